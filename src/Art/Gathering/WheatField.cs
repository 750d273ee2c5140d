using Art.Figures;
using Art.Stages;

namespace Art.Gathering;

/// <summary>Beds of wheat, and a yard with a scarecrow that frightens nobody and waves to everybody.</summary>
public static class WheatField
{
    const int Scarecrow = 1;

    public static readonly Workplace Yard = new("Wheat Field", BuildYard, new() { { Scarecrow, Turns.Sway(Turns.Yaw(0.5f) + Turns.Roll(0.08f)) } }, seconds: 3);
    public static readonly Node Bed = new(Crafts.Reap, new(0, 0, -0.95f), BuildBed);

    static Model BuildYard(int look) => Make.Model(mesh =>
    {
        if (look == 0) Haystack(mesh, new(0.75f, 0, -0.3f), 0.62f);
        if (look > 0) Barn(mesh, look);
    }, (look == 0 ? new(-0.6f, 0, 0.2f) : new(-1.15f, 0, 1.15f), mesh => Watchman(mesh, look)));

    static void Haystack(MeshBuilder mesh, Vector3 foot, float radius)
    {
        mesh.Prism(foot, radius, radius * 1.1f, radius * 0.7f, 8, Straw.Shade(0.93f));
        mesh.Prism(foot + new Vector3(0, radius * 0.68f, 0), radius * 1.16f, 0, radius * 1.15f, 8, Straw);
        mesh.Beam(foot + new Vector3(radius * 0.6f, 0.2f, radius * 0.7f), foot + new Vector3(radius * 0.9f, 1.5f, radius * 0.8f), 0.07f, DarkWood);
    }

    static void Barn(MeshBuilder mesh, int look)
    {
        float width = 1.9f + 0.3f * (look - 1), height = 1.1f + 0.25f * (look - 1);
        mesh.Box(new(0.1f, -0.1f, -0.3f), new(width + 0.3f, 0.25f, 1.8f), DarkStone);
        mesh.Box(new(0.1f, 0.1f, -0.3f), new(width, height, 1.5f), look == 1 ? LightWood : Red, 1.05f);
        mesh.Box(new(0.1f, 0.12f, 0.44f), new(0.95f, height * 0.82f, 0.1f), look == 1 ? DarkWood : White);
        mesh.Box(new(0.1f, 0.12f, 0.47f), new(0.75f, height * 0.7f, 0.1f), Ink);
        mesh.Box(new(0.1f, 0.12f, 0.52f), new(0.72f, height * 0.32f, 0.2f), Straw, 0.8f);
        mesh.OldRoof(new(0.1f, height + 0.1f, -0.3f), new(width + 0.6f, 1.1f + 0.1f * look, 2.1f), look == 1 ? Straw : Navy, look == 1 ? Wood : Red);
        if (look == 1) return;
        mesh.Box(new(0.1f, 2.3f, -0.3f), new(0.5f, 0.42f, 0.5f), White);
        mesh.Prism(new(0.1f, 2.72f, -0.3f), 0.5f, 0, 0.42f, 4, Navy, MathF.PI / 4);
        mesh.Nugget(new(0.1f, 3.25f, -0.3f), new(0.22f, 0.14f, 0.06f), Gold);
        Haystack(mesh, new(1.35f, 0, 0.85f), 0.42f);
    }

    static void Watchman(MeshBuilder mesh, int look)
    {
        var coat = look switch { 0 => Blue, 1 => Red, _ => Purple };
        mesh.Beam(new(0, -0.1f, 0), new(0, 0.8f, 0), 0.11f, DarkWood);
        mesh.Beam(new(-0.72f, 1.12f, 0), new(0.72f, 1.22f, 0), 0.1f, DarkWood);
        mesh.Box(new(0, 0.66f, 0), new(0.56f, 0.62f, 0.32f), coat, 0.85f);
        foreach (int side in Sides.Both) mesh.Box(new(side * 0.42f, 1.02f, 0), new(0.42f, 0.26f, 0.26f), coat.Shade(1.08f));
        foreach (int side in Sides.Both) mesh.Nugget(new(side * 0.74f, 1.16f, 0), new(0.16f), Straw);
        mesh.Box(new(0, 1.28f, 0), new(0.44f, 0.42f, 0.4f), Paper, 0.9f);
        foreach (int side in Sides.Both) mesh.Patch(new(side * 0.1f, 1.52f, 0.21f), 0.08f, 0.1f, Ink);
        mesh.Prism(new(0, 1.68f, 0), 0.46f, 0.42f, 0.06f, 8, Straw);
        mesh.Prism(new(0, 1.72f, 0), 0.26f, 0.16f, 0.26f, 7, look == 2 ? Gold : Straw);
    }

    static void BuildBed(MeshBuilder mesh, int look, Ripeness growth)
    {
        Beds.Soil(mesh, look);
        var straw = look == 2 ? Gold : Straw;
        float height = 0.26f + 0.06f * look, standing = growth switch { Ripeness.Ripe => 1, Ripeness.WorkedOn => 0.5f, _ => 0 };
        if (standing > 0)
            foreach (float z in (ReadOnlySpan<float>)[-0.4f, 0, 0.4f])
                mesh.Box(new(0.75f * (standing - 1), 0.1f, z), new(1.5f * standing, height, 0.3f), 0xB5A83E, 0.9f);
        for (int i = 0; i < 15; i++)
        {
            var foot = new Vector3(i % 5 * 0.3f - 0.6f + 0.05f * MathF.Sin(i * 5), 0.1f, i / 5 * 0.4f - 0.4f);
            if (growth == Ripeness.Growing) mesh.Nugget(foot + new Vector3(0, 0.16f, 0), new(0.1f, 0.24f + 0.04f * (i % 3), 0.1f), i % 2 == 0 ? Leaf : Green);
            else if (foot.X > 1.5f * standing - 0.75f) mesh.Box(foot, new(0.13f, 0.14f, 0.13f), Straw.Shade(0.85f), 1.2f);
            else mesh.Nugget(foot + new Vector3(0, height + 0.3f + 0.05f * (i % 3), 0), new(0.15f, 0.42f, 0.15f), straw.Shade(i % 2 == 0 ? 0.97f : 1.08f));
        }
    }
}
