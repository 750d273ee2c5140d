using Art.Figures;
using Art.Stages;
using static Art.Building.Turns;

namespace Art.Gathering;

/// <summary>Wheat as tall as trees, and the field mouse that goes with it.</summary>
public static class GiantWheat
{
    const int Head = 1, Tail = 2;
    static readonly Color fur = 0xB9A79C;

    public static readonly Workplace Yard = new("Tall Order", Build, new()
    {
        { Head, Shiver(Pitch(0.08f), 5) },
        { Tail, Sway(Yaw(0.4f)) },
    }, seconds: 2.5f);

    public static readonly Node Stalk = new(Crafts.Fell, new(-0.85f, 0, 0.45f), Grow);

    static Model Build(int look) => Make.Model(
        mesh => Mouse(mesh, look),
        (new(0, 1.5f, 0.15f), mesh => Face(mesh, look)),
        (new(0.6f, 0.2f, -0.3f), mesh => mesh.Bend(0.13f, Pink, default, new(0.7f, 0, 0.1f), new(0.9f, 0.6f, 0), new(0.65f, 1, 0))));

    static void Mouse(MeshBuilder mesh, int look)
    {
        mesh.Prism(Up(-0.1f), 1.35f, 1.2f, 0.22f, 9, Straw.Shade(0.9f));
        mesh.Ball(Up(0.8f), new(0.9f, 0.85f, 0.8f), fur);
        mesh.Nugget(new(0, 0.95f, 0.9f), new(0.32f, 0.5f, 0.28f), Gold); // one grain
        foreach (int side in Sides.Both)
        {
            mesh.Blob(new(side * 0.36f, 0.95f, 0.85f), new(0.17f), Pink, 0);
            mesh.Box(new(side * 0.5f, 0.1f, 0.8f), new(0.34f, 0.14f, 0.5f), Pink);
        }
        if (look > 0) mesh.Prism(new(0, 1.35f, 0.1f), 0.66f, 0.55f, 0.18f, 8, look == 1 ? Red : Purple);
        for (int i = 0; i < 2 * look; i++) mesh.Nugget(new(-1.05f, 0.3f + 0.3f * (i / 2), 0.3f + 0.4f * (i % 2)), new(0.4f, 0.22f, 0.22f), Gold);
    }

    static void Face(MeshBuilder mesh, int look)
    {
        mesh.Ball(Up(0.35f), new(0.6f, 0.5f, 0.6f), fur.Shade(1.08f));
        mesh.Put(new(0, 0.25f, 0.4f), snout => snout.Prism(default, 0.32f, 0.08f, 0.45f, 6, Cream), pitch: 1.5f);
        mesh.Nugget(new(0, 0.3f, 0.9f), new(0.12f), Pink);
        Faces.Eyes(mesh, new(0, 0.58f, 0.46f), 0.23f, 0.15f);
        foreach (int side in Sides.Both)
        {
            mesh.Wheel(new(side * 0.58f, 0.9f, 0), 0.42f, 0.1f, 8, fur);
            mesh.Wheel(new(side * 0.58f, 0.9f, 0.04f), 0.28f, 0.1f, 8, Pink);
        }
        if (look == 2) mesh.Prism(Up(0.8f), 0.2f, 0.3f, 0.3f, 5, Gold);
    }

    static void Grow(MeshBuilder mesh, int look, Ripeness growth)
    {
        mesh.Prism(Up(-0.05f), 0.45f + 0.04f * look, 0.27f, 0.35f, 6, 0xC9A23C);
        mesh.Prism(Up(0.3f), 0.2f, 0.2f, 0.01f, 6, Cream);
        if (growth == Ripeness.Empty) return;
        if (growth == Ripeness.Growing) mesh.Put(Up(0.2f), shoot => Ear(shoot, 3, Leaf), size: 0.4f);
        else Ear(mesh, 3 + look, look == 2 ? Gold : Straw);
        if (growth == Ripeness.WorkedOn) mesh.Nugget(new(-0.14f, 0.62f, 0.12f), new(0.17f, 0.16f, 0.17f), White);
    }

    static void Ear(MeshBuilder mesh, int rows, Color color)
    {
        mesh.Prism(Up(0.3f), 0.23f, 0.14f, 1.5f, 6, color.Shade(0.88f), hasTop: false);
        mesh.Prism(Up(1), 0.24f, 0.23f, 0.1f, 6, Crust, hasTop: false);
        mesh.Put(Up(1), leaf => leaf.Nugget(Up(0.5f), new(0.14f, 0.55f, 0.05f), 0xB5B84A), lean: -0.9f);
        for (int row = 0; row < rows; row++)
            foreach (int side in Sides.Both)
            {
                var grain = color.Shade(side > 0 ? 1.08f : 1);
                mesh.Put(Up(1.6f + 0.32f * row), ear => ear.Nugget(Up(0.32f), new(0.22f, 0.42f, 0.24f), grain), lean: side * 0.6f);
            }
        mesh.Nugget(Up(1.85f + 0.32f * rows), new(0.2f, 0.5f, 0.2f), color.Shade(1.12f));
    }
}
