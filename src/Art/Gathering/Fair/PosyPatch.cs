using Art.Figures;
using Art.Stages;
using static Art.Building.Turns;

namespace Art.Gathering;

/// <summary>Beds of flowers, and one flower that waters itself.</summary>
public static class PosyPatch
{
    const int Blossom = 1, Can = 2;
    static readonly Color[] petals = [Pink, White, Purple, Orange];

    public static readonly Workplace Yard = new("Posy Patch", Build, new()
    {
        { Blossom, Sway(Roll(0.14f)) },
        { Can, Swing(default, Roll(0.6f)) },
    }, seconds: 3);

    public static readonly Node Bed = new(Crafts.Reap, new(0, 0, -0.95f), Grow);

    static Model Build(int look) => Make.Model(
        mesh => Flowerpot(mesh, look),
        (new(-0.2f, 1.9f, 0.1f), mesh => mesh.Put(default, head => Head(head, look), pitch: -0.45f)),
        (new(1.1f, 2.5f, 0.1f), mesh => Sprinkler(mesh, look == 2 ? Gold : Blue)));

    static void Flowerpot(MeshBuilder mesh, int look)
    {
        mesh.Pot(new(-0.2f, -0.05f, 0), 9, look == 0 ? Copper : Teal, (0.6f, 0), (0.8f, 0.65f), (0.92f, 0.66f), (0.92f, 0.88f));
        mesh.Prism(new(-0.2f, 0.83f, 0), 0.78f, 0.78f, 0.02f, 9, DarkSoil);
        mesh.Bend(0.18f, Green, new(-0.2f, 0.8f, 0), new(-0.3f, 1.3f, 0), new(-0.2f, 1.9f, 0));
        mesh.Bend(0.12f, Green, new(-0.25f, 1.1f, 0), new(1.2f, 1.5f, 0.1f), new(1.35f, 2.5f, 0.1f));
        mesh.Put(new(-0.3f, 1.1f, 0.1f), leaf => leaf.Nugget(Up(0.45f), new(0.25f, 0.5f, 0.08f), Leaf), lean: 1.2f);
        for (int i = 0; i < 2 * look; i++) mesh.Put(new(i * 0.7f - 1.1f, 0, 1.1f), posy => Flower(posy, petals[i]), size: 1.2f);
    }

    static void Head(MeshBuilder mesh, int look)
    {
        for (int i = 0; i < 9; i++)
            mesh.Put(default, petal => petal.Nugget(Up(0.62f), new(0.26f, 0.36f, 0.08f), petals[(look + 1) % 3]), lean: i * MathF.Tau / 9);
        mesh.Wheel(Ahead(0.08f), 0.46f, 0.16f, 9, Yellow);
        Faces.Asleep(mesh, new(0, 0.12f, 0.2f), 0.19f, 0.1f);
        mesh.Bend(0.05f, Red, new(-0.16f, -0.12f, 0.18f), new(0, -0.24f, 0.18f), new(0.16f, -0.12f, 0.18f));
    }

    static void Sprinkler(MeshBuilder mesh, Color color)
    {
        mesh.Pot(Up(-0.1f), 7, color, (0.34f, 0), (0.28f, 0.55f));
        mesh.Beam(new(-0.2f, 0.05f, 0), new(-0.8f, 0.5f, 0), 0.11f, color, 2);
    }

    static void Flower(MeshBuilder mesh, Color color)
    {
        mesh.Box(default, new(0.06f, 0.5f, 0.06f), Green, hasTop: false);
        mesh.Put(Up(0.48f), head =>
        {
            head.Prism(default, 0.08f, 0.26f, 0.1f, 5, color);
            head.Prism(Up(0.1f), 0.1f, 0, 0.08f, 4, Yellow);
        }, pitch: 0.4f);
    }

    static void Grow(MeshBuilder mesh, int look, Ripeness growth)
    {
        Beds.Soil(mesh, look);
        for (int i = 0; i < 9; i++)
        {
            var foot = new Vector3(i % 3 * 0.5f - 0.5f + 0.08f * MathF.Sin(i * 5), 0.14f, i / 3 * 0.45f - 0.45f);
            var color = petals[i % (2 + look)];
            if (Beds.Stands(growth, i % 3, 3)) mesh.Put(foot, flower => Flower(flower, color), size: 1 + 0.12f * (i % 2));
            else mesh.Nugget(foot, new(0.14f, growth == Ripeness.Growing ? 0.35f : 0.1f, 0.14f), Leaf);
        }
    }
}
