using Art.Figures;
using Art.Stages;
using static Art.Building.Turns;

namespace Art.Gathering;

/// <summary>The bees do not know the words. Their conductor has stopped minding.</summary>
public static class HummingWagon
{
    const int Conductor = 1, Choir = 2;

    public static readonly Workplace Yard = new("Humming Wagon", Build, new()
    {
        { Conductor, Shiver(Roll(0.18f), 2, Up(0.14f)) },
        { Choir, Round(Vector3.UnitY) },
    }, seconds: 3);

    public static readonly Node Tree = new(Crafts.PickFruit, new(-1, 0, 0.8f), Grow);

    static Model Build(int look) => Make.Model(
        mesh => Hall(mesh, look),
        (new(0.85f, 1.45f, 0.3f), Maestro),
        (new(-0.4f, 1.9f, 0), mesh => mesh.Around(default, 0.85f, 3 + look, (bee, i) => bee.Put(Up(0.2f * (i % 2)), Bee, size: 0.4f))));

    static void Hall(MeshBuilder mesh, int look)
    {
        Fittings.Wagon(mesh, look, Blue);
        mesh.Put(new(-0.4f, 0.7f, 0), Skep, size: 1.7f + 0.15f * look);
        if (look > 0) Fittings.Bunting(mesh, 2.4f, Blue);
    }

    static void Skep(MeshBuilder mesh)
    {
        for (int i = 0; i < 4; i++)
        {
            float radius = 0.42f - 0.028f * i * i;
            mesh.Prism(Up(0.17f * i), radius, radius * 0.85f, 0.17f, 7, i % 2 == 0 ? Straw : Amber);
        }
        mesh.Wheel(new(0, 0.16f, 0.37f), 0.1f, 0.08f, 5, Ink);
    }

    static void Bee(MeshBuilder mesh)
    {
        mesh.Nugget(default, new(0.5f, 0.34f, 0.34f), Yellow);
        mesh.Box(Up(-0.24f), new(0.16f, 0.52f, 0.52f), Ink);
        mesh.Nugget(Up(0.45f), new(0.2f, 0.2f, 0.4f), White);
    }

    static void Maestro(MeshBuilder mesh)
    {
        mesh.Ball(default, new(0.4f, 0.55f, 0.38f), Yellow);
        foreach (float y in (float[])[-0.3f, -0.05f]) mesh.Prism(Up(y), 0.42f, 0.42f, 0.12f, 8, Ink, hasTop: false);
        Faces.Asleep(mesh, new(0, 0.3f, 0.35f), 0.15f, 0.1f);
        mesh.Blob(Up(0.58f), new(0.36f, 0.2f, 0.3f), White, 0.25f);
        foreach (int side in Sides.Both) mesh.Nugget(new(side * 0.48f, 0.3f, -0.2f), new(0.3f, 0.22f, 0.05f), Tin);
        mesh.Bend(0.05f, Ink, new(-0.3f, 0.05f, 0.2f), new(-0.55f, 0.2f, 0.4f), new(-0.75f, 0.7f, 0.4f));
    }

    static void Grow(MeshBuilder mesh, int look, Ripeness growth)
    {
        mesh.Prism(Up(-0.08f), 0.85f, 0.75f, 0.12f, 8, look == 0 ? Soil : Stone);
        mesh.Bend(0.26f, Wood, new(0.45f, 0, -0.3f), new(0.5f, 1.3f, -0.3f), new(0.1f, 2, -0.2f));
        mesh.Beam(new(0.45f, 1.4f, -0.3f), new(-0.3f, 1.75f, 0.5f), 0.12f, Wood);
        mesh.Blob(new(0.2f, 2.2f, -0.5f), new(0.95f, 0.6f, 0.7f), look == 2 ? Yellow : Leaf);
        mesh.Put(new(-0.2f, 0.9f, 0.45f), Skep, size: 1.1f + 0.1f * look);
        if (growth is Ripeness.Empty or Ripeness.Growing) return;
        mesh.Nugget(new(-0.15f, 0.8f, 0.7f), new(0.12f, growth == Ripeness.Ripe ? 0.2f : 0.45f, 0.12f), Gold);
        foreach (int side in Sides.Both) mesh.Put(new(side * 0.65f - 0.1f, 1.3f + 0.2f * side, 0.6f), Bee, size: 0.3f);
    }
}
