using Art.Figures;
using Art.Stages;
using static Art.Building.Turns;

namespace Art.Gathering;

/// <summary>Beds of pineapples. The one in the deck chair says it is ripening.</summary>
public static class SpikyRow
{
    const int Bather = 1;

    public static readonly Workplace Yard = new("Spiky Row", Build, new() { { Bather, Sway(Roll(0.1f)) } }, seconds: 3);
    public static readonly Node Bed = new(Crafts.Reap, new(0, 0, -0.95f), Grow);

    static Model Build(int look) => Make.Model(mesh => Beach(mesh, look), (new(0, 0.5f, 0.4f), mesh => mesh.Put(default, body =>
    {
        body.Put(default, fruit => Fruit(fruit, look == 2 ? Gold : Amber), size: 2.4f);
        Faces.Sunglasses(body, new(0, 0.78f, 0.52f), 0.95f);
        foreach (int side in Sides.Both) body.Beam(new(side * 0.2f, 0.1f, 0.3f), new(side * 0.3f, -0.3f, 0.9f), 0.12f, Green, 1.6f);
    }, pitch: -0.35f)));

    static void Beach(MeshBuilder mesh, int look)
    {
        for (int i = 0; i < 5; i++)
        {
            var cloth = i % 2 == 0 ? Red : Cream;
            mesh.Box(new(i * 0.28f - 0.56f, 0.35f, 0.65f), new(0.28f, 0.08f, 1.1f), cloth);
            mesh.Put(new(i * 0.28f - 0.56f, 0.35f, 0.05f), back => back.Box(default, new(0.28f, 1.5f, 0.08f), cloth), pitch: -0.55f);
        }
        foreach (int side in Sides.Both) mesh.Beam(new(side * 0.75f, 0, 1.1f), new(side * 0.75f, 0.9f, -0.2f), 0.1f, LightWood);
        if (look == 0) return;
        mesh.Pot(new(-1.1f, 0, 0.8f), 6, Pink, (0.16f, 0), (0.04f, 0.1f), (0.04f, 0.35f), (0.28f, 0.65f));
        mesh.Post(1.1f, -0.6f, 2.4f, Cream, 0.1f);
        mesh.Pot(new(1.1f, 2.1f, -0.6f), 8, look == 1 ? Teal : Purple, (0.95f, 0), (0.55f, 0.3f), (0, 0.45f));
    }

    static void Fruit(MeshBuilder mesh, Color color)
    {
        mesh.Prism(default, 0.15f, 0.24f, 0.18f, 6, color.Shade(0.9f), hasTop: false);
        mesh.Prism(Up(0.18f), 0.24f, 0.22f, 0.18f, 6, color, hasTop: false);
        mesh.Prism(Up(0.36f), 0.22f, 0.1f, 0.14f, 6, Yellow);
        mesh.Around(Up(0.47f), 0.03f, 5, (leaf, _) => leaf.Put(default, spike => spike.Prism(default, 0.07f, 0, 0.36f, 3, Green), pitch: 0.45f));
    }

    static void Grow(MeshBuilder mesh, int look, Ripeness growth)
    {
        Beds.Soil(mesh, look);
        for (int i = 0; i < 4; i++)
        {
            var foot = new Vector3(i % 2 * 0.75f - 0.38f, 0.15f, i / 2 * 0.65f - 0.32f);
            mesh.Around(foot, 0, 4, (leaf, _) => leaf.Put(default, spike => spike.Prism(default, 0.12f, 0, 0.5f, 3, DarkGreen), pitch: 1.15f));
            if (Beds.Stands(growth, i % 2, 2)) mesh.Put(foot, fruit => Fruit(fruit, look == 2 ? Gold : Amber), size: 1.1f);
            else if (growth == Ripeness.Growing) mesh.Put(foot, fruit => Fruit(fruit, Leaf), size: 0.6f);
        }
    }
}
