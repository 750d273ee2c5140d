using Art.Figures;
using Art.Stages;

namespace Art.Gathering;

/// <summary>Apple trees that lean on nothing, and a hammock whose orc is on duty.</summary>
public static class Orchard
{
    const int Hammock = 1;

    /// <summary>Where fruits hang, as directions from the middle of the crown.</summary>
    static readonly Vector3[] fruits =
    [
        new(0.1f, 0.15f, 1), new(-0.55f, 0.35f, 0.75f), new(0.6f, 0.45f, 0.65f), new(0.05f, 0.75f, 0.65f),
        new(-0.85f, 0.05f, 0.5f), new(-0.45f, 0.85f, 0.25f), new(0.5f, 0.85f, 0.1f), new(0.9f, 0, 0.4f),
    ];

    public static readonly Workplace Yard = new("Lazy Orchard", BuildYard, new() { { Hammock, Turns.Sway(Turns.Pitch(0.3f)) } }, seconds: 3);
    public static readonly Node Tree = new(Crafts.PickFruit, new(-1.4f, 0, 0.6f), BuildTree);

    static Model BuildYard(int look) => Make.Model(mesh =>
    {
        foreach (int side in Sides.Both)
        {
            mesh.Beam(new(side * 1.15f, -0.1f, -0.1f), new(side * 1.4f, 1.55f, -0.25f), 0.26f, Wood, 0.8f);
            mesh.Blob(new(side * 1.35f, 1.95f + 0.15f * look, -0.4f), new(0.75f, 0.62f, 0.65f), side < 0 ? Leaf : Green);
            for (int i = 0; i < 1 + look; i++) mesh.Nugget(new(side * (1.1f + 0.28f * i), 1.75f + 0.2f * (i % 2), 0.2f), new(0.13f), Red);
        }
        if (look > 0) mesh.Put(new(0.2f, 0, 0.95f), Press, size: 0.8f + 0.1f * look);
        if (look > 0) mesh.Put(new(-0.95f, 0, 0.95f), AppleBasket);
        if (look < 2) return;
        mesh.Box(new(0, 1.95f, -0.75f), new(1.7f, 0.12f, 0.9f), LightWood); // a house in the trees
        mesh.Box(new(0, 2.05f, -0.8f), new(1.1f, 0.75f, 0.7f), Plaster, 1.06f);
        Pieces.Window(mesh, new(0, 2.42f, -0.42f), 0.3f);
        mesh.OldRoof(new(0, 2.78f, -0.8f), new(1.55f, 0.7f, 1.2f), Red, Plaster);
    }, (new(0, 1.15f, -0.1f), Sleeper));

    static void Press(MeshBuilder mesh)
    {
        mesh.Prism(Vector3.Zero, 0.42f, 0.42f, 0.5f, 8, Wood);
        mesh.Prism(new(0, 0.48f, 0), 0.34f, 0.34f, 0.06f, 8, Red);
        foreach (int side in Sides.Both) mesh.Box(new(side * 0.5f, 0, 0), new(0.12f, 1.1f, 0.14f), DarkWood);
        mesh.Box(new(0, 1.05f, 0), new(1.2f, 0.14f, 0.16f), DarkWood);
        mesh.Box(new(0, 0.6f, 0), new(0.1f, 0.5f, 0.1f), Steel);
    }

    static void AppleBasket(MeshBuilder mesh)
    {
        mesh.Prism(Vector3.Zero, 0.28f, 0.38f, 0.34f, 7, LightWood);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-0.15f, 0.08f), (0.15f, 0.1f), (0, -0.14f)]) mesh.Nugget(new(x, 0.42f, z), new(0.15f), Red);
    }

    static void Sleeper(MeshBuilder mesh)
    {
        foreach (int side in Sides.Both) mesh.Beam(new(side * 1.25f, 0.05f, 0), new(side * 0.7f, -0.42f, 0), 0.05f, Paper);
        mesh.Box(new(0, -0.62f, 0), new(1.5f, 0.22f, 0.62f), Teal, 1.1f);
        mesh.Box(new(0, -0.42f, 0), new(1.2f, 0.12f, 0.5f), Cream);
        mesh.Box(new(-0.45f, -0.42f, 0), new(0.4f, 0.32f, 0.42f), 0x9BE35C, 0.85f);
        mesh.Prism(new(-0.42f, -0.14f, 0.06f), 0.34f, 0.3f, 0.05f, 8, Straw);
        mesh.Prism(new(-0.42f, -0.1f, 0.06f), 0.18f, 0.12f, 0.14f, 7, Straw);
        mesh.Box(new(0.15f, -0.34f, 0), new(0.62f, 0.16f, 0.42f), Red, 0.8f);
    }

    static void BuildTree(MeshBuilder mesh, int look, Ripeness growth) => mesh.Put(Vector3.Zero, tree => GrowTree(tree, look, growth), size: 0.84f);

    static void GrowTree(MeshBuilder mesh, int look, Ripeness growth)
    {
        var leaves = look == 2 ? Green.Shade(1.1f) : Leaf.Shade(0.92f);
        mesh.Beam(new(-0.12f, -0.1f, 0), new(0.1f, 1.3f, 0), 0.42f, Wood, 0.7f);
        mesh.Prism(new(0, -0.08f, 0), 1, 0.9f, 0.12f, 9, Soil);
        if (look > 0) mesh.Prism(new(-0.1f, -0.08f, 0), 0.62f, 0.55f, 0.26f, 8, look == 1 ? LightWood : Stone);
        mesh.Blob(new(0.1f, 2.0f, 0), new(1.15f + 0.08f * look, 0.95f, 1.05f), leaves);
        mesh.Blob(new(0.75f, 1.55f, 0.4f), new(0.58f), leaves.Shade(0.92f));
        mesh.Blob(new(-0.6f, 1.6f, 0.25f), new(0.6f), leaves.Shade(1.08f));
        var (count, size) = growth switch
        {
            Ripeness.Ripe => (fruits.Length, 0.2f + 0.015f * look),
            Ripeness.WorkedOn => (3, 0.2f),
            Ripeness.Growing => (fruits.Length, 0.12f),
            _ => (0, 0f),
        };
        for (int i = 0; i < count; i++)
        {
            var color = growth == Ripeness.Growing ? i % 2 == 0 ? White : Pink.Shade(1.1f) : look == 2 && i % 3 == 0 ? Gold : Red;
            mesh.Nugget(new Vector3(0.1f, 1.95f, 0) + Vector3.Normalize(fruits[i]) * new Vector3(1.18f + 0.08f * look, 1, 1.08f), new(size), color);
        }
        if (growth == Ripeness.WorkedOn) foreach (float x in (ReadOnlySpan<float>)[-0.7f, 0.55f]) mesh.Nugget(new(x, 0.12f, 0.8f), new(0.17f), Red);
        if (growth == Ripeness.Empty) mesh.Box(new(0.75f, 0, 0.75f), new(0.3f, 0.05f, 0.2f), Leaf, 0.6f);
    }
}
