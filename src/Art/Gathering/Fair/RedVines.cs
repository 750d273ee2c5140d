using Art.Figures;
using Art.Stages;
using static Art.Building.Turns;

namespace Art.Gathering;

/// <summary>Tomatoes come by themselves to wherever he sings. The orcs only have to pick up the rest.</summary>
public static class RedVines
{
    const int Singer = 1, Tomato = 2;
    static readonly Color tomato = 0xF04A35;

    public static readonly Workplace Yard = new("Red Vines", Build, new()
    {
        { Singer, new(0, Roll(0.1f)), new(0.4f, Roll(-0.1f)), new(0.55f, default), new(0.62f, Roll(0.7f)), new(0.85f, Roll(0.7f)), new(1, Roll(0.1f)) },
        { Tomato, new(0, default), new(0.5f, default), new(0.75f, default, new(-0.8f, 1.5f, -1.6f)) { IsEven = true }, new(0.76f, default), new(1, default) },
    }, seconds: 2.6f);

    public static readonly Node Vine = new(Crafts.Snip, new(-1.1f, 0, 0.6f), Grow);

    static Model Build(int look) => Make.Model(
        mesh => Stage(mesh, look),
        (Up(0.45f), mesh => Tenor(mesh, look)),
        (new(1, 0.45f, 1.1f), mesh => mesh.Ball(default, new(0.2f), tomato, 6)));

    static void Stage(MeshBuilder mesh, int look)
    {
        mesh.Box(Up(-0.05f), new(2.5f, 0.5f, 1.5f), LightWood);
        mesh.Box(new(0, 0.45f, -0.65f), new(2.4f, 1.9f, 0.12f), look switch { 0 => Paper, 1 => Blue, _ => Navy });
        foreach (var (x, y) in ((float, float)[])[(-0.6f, 1.9f), (0.25f, 1.85f), (0.65f, 1.2f)])
            mesh.Blob(new(x, y, -0.56f), new(0.26f, 0.26f, 0.05f), tomato, 0.4f);
        mesh.Put(new(1, 0, 1.1f), Pieces.Crate);
        if (look == 0) return;
        foreach (int side in Sides.Both) mesh.Box(new(side * 1.1f, 0.45f, -0.45f), new(0.25f, 1.9f, 0.25f), Plum, 2);
        mesh.Box(new(0, 2.3f, -0.5f), new(2.7f, 0.3f, 0.4f), look == 2 ? Gold : Plum);
    }

    static void Tenor(MeshBuilder mesh, int look)
    {
        mesh.Ball(Up(0.5f), new(0.45f, 0.52f, 0.4f), Purple); // an aubergine
        mesh.Ball(Up(1.1f), new(0.34f, 0.42f, 0.32f), Purple.Shade(1.1f));
        mesh.Prism(Up(1.4f), 0.3f, 0, 0.35f, 5, look == 2 ? Gold : Green);
        Faces.Asleep(mesh, new(0, 1.28f, 0.3f), 0.13f, 0.08f);
        mesh.Wheel(new(0, 1.02f, 0.3f), 0.14f, 0.1f, 7, Ink);
        foreach (int side in Sides.Both)
        {
            mesh.Nugget(new(side * 0.12f, 0.78f, 0.37f), new(0.13f, 0.1f, 0.05f), White);
            mesh.Beam(new(side * 0.35f, 0.7f, 0.1f), new(side * 0.8f, 1.05f, 0.2f), 0.1f, Green);
        }
    }

    static void Grow(MeshBuilder mesh, int look, Ripeness growth)
    {
        var cane = look == 2 ? Gold : LightWood;
        mesh.Prism(Up(-0.08f), 0.85f, 0.75f, 0.14f, 8, look == 0 ? Soil : Stone);
        mesh.Around(default, 0, 3, (leg, _) => leg.Beam(Ahead(0.6f), new(0, 2.2f, -0.12f), 0.09f, cane));
        for (int i = 0; i < 3; i++) mesh.Blob(Up(0.5f + 0.5f * i), new Vector3(0.62f - 0.14f * i) with { Y = 0.42f }, i % 2 == 0 ? DarkGreen : Green);
        int count = growth switch { Ripeness.Ripe => 5 + look, Ripeness.WorkedOn => 2, _ => 0 };
        for (int i = 0; i < count; i++)
        {
            var (x, z) = MathF.SinCos(1.1f * MathF.Sin(i * 2.3f));
            float reach = 0.62f - 0.045f * i;
            mesh.Blob(new(x * reach, 0.5f + 0.18f * i, z * reach), new(0.2f, 0.17f, 0.2f), tomato, 0);
        }
    }
}
