using Art.Figures;
using Art.Stages;
using static Art.Building.Turns;

namespace Art.Gathering;

/// <summary>Peaches are combed before they are sold. This one has let it grow.</summary>
public static class FuzzyTrees
{
    const int Comb = 1;
    static readonly Color peach = 0xFFAE7A;

    public static readonly Workplace Yard = new("Fuzzy Trees", Build, new() { { Comb, Sway(Roll(0.25f), new(-0.3f, 0, 0)) } }, seconds: 2);
    public static readonly Node Tree = new(Crafts.PickFruit, new(-1.2f, 0, 0.7f), Grow);

    static Model Build(int look) => Make.Model(mesh => Customer(mesh, look), (new(0.1f, 2.35f, 0.25f), mesh => Teeth(mesh, look == 2 ? Gold : Teal)));

    static void Customer(MeshBuilder mesh, int look)
    {
        mesh.Pot(Up(-0.05f), 9, look == 0 ? LightWood : Purple, (0.85f, 0), (1.15f, 0.45f));
        mesh.Ball(new(-0.18f, 1.15f, 0), new(0.85f, 0.9f, 0.9f), peach, 10);
        mesh.Ball(new(0.25f, 1.12f, -0.02f), new(0.78f, 0.88f, 0.86f), 0xFF9682, 10);
        Faces.Eyes(mesh, new(0, 1.55f, 0.76f), 0.28f, 0.19f, new(0, 1), lids: peach.Shade(0.9f));
        for (int i = 0; i < 4 + 2 * look; i++)
            mesh.Put(Up(1.8f), hair => hair.Prism(default, 0.16f, 0, 0.65f, 4, Cream), lean: 1.6f * i / (3 + 2 * look) - 0.8f, pitch: 0.3f * (i % 2));
        foreach (int side in Sides.Both)
            mesh.Put(new(0, 1.15f, 0.92f), half => half.Nugget(Up(0.3f), new(0.14f, 0.3f + 0.1f * look, 0.12f), Cream), lean: side * 1.8f);
        mesh.Put(new(-0.5f, 1.8f, -0.3f), leaf => leaf.Nugget(Up(0.45f), new(0.28f, 0.5f, 0.08f), Green), lean: 1);
    }

    static void Teeth(MeshBuilder mesh, Color color)
    {
        mesh.Box(new(0.25f, 0.2f, 0), new(1.5f, 0.16f, 0.08f), color);
        for (int i = 0; i < 6; i++) mesh.Box(new(i * 0.17f - 0.45f, -0.12f, 0), new(0.08f, 0.34f, 0.06f), color, hasTop: false);
    }

    static void Grow(MeshBuilder mesh, int look, Ripeness growth)
    {
        var crown = new Vector3(0, 1.7f, 0);
        mesh.Prism(Up(-0.08f), 0.85f, 0.75f, 0.12f, 8, look == 0 ? Soil : Stone);
        mesh.Bend(0.3f, DarkWood, default, new(0.18f, 0.6f, 0), new(-0.05f, 1.3f, 0));
        mesh.Blob(crown, new(1 + 0.06f * look, 0.75f, 0.9f), look == 2 ? 0xFFC4DA : Green.Shade(1.15f));
        mesh.Blob(new(-0.4f, 2.2f, -0.1f), new(0.55f), look == 0 ? Leaf : 0xFFD9E6);
        int count = growth switch { Ripeness.Ripe => 7, Ripeness.WorkedOn => 3, _ => 0 };
        for (int i = 0; i < count; i++)
        {
            var (x, z) = MathF.SinCos(i * 0.45f - 1.35f);
            mesh.Blob(crown + new Vector3(x * 0.92f, 0.45f * (i % 2) - 0.05f, z * (0.88f - 0.2f * (i % 2))), new(0.22f), peach, 0);
        }
    }
}
