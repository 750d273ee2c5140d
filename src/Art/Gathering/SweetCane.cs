using Art.Figures;
using Art.Stages;

namespace Art.Gathering;

/// <summary>Canes that grow with their stripes on, and a press whose wheel turns the wrong way and still works.</summary>
public static class SweetCane
{
    const int Wheel = 1;

    public static readonly Workplace Yard = new("Sweet Cane", BuildYard, new() { { Wheel, Turns.Round(Vector3.UnitZ) } }, seconds: 4);
    public static readonly Node Canes = new(Crafts.Fell, new(0, 0, -1.05f), BuildCanes);

    static Model BuildYard(int look) => Make.Model(mesh =>
    {
        mesh.Box(new(0, -0.1f, -0.1f), new(2.4f, 0.25f, 1.7f), look == 0 ? Soil : DarkStone, 0.96f);
        foreach (int side in Sides.Both) mesh.Beam(new(side * 0.8f, 0.1f, -0.3f), new(side * 0.55f, 2.0f, -0.3f), 0.22f, DarkWood);
        mesh.Beam(new(-0.8f, 1.95f, -0.3f), new(0.8f, 2.0f, -0.3f), 0.2f, Wood);
        mesh.Prism(new(0, 0.12f, 0.45f), 0.5f, 0.56f, 0.4f, 8, look == 2 ? Copper : Wood);
        mesh.Prism(new(0, 0.5f, 0.45f), 0.46f, 0.46f, 0.05f, 8, Cream); // juice
        for (int i = 0; i < 5; i++) mesh.Put(new(1.25f, 0.12f + i / 3 * 0.2f, i % 3 * 0.24f - 0.2f), cane => Cane(cane, 1.5f, 0.18f), pitch: -MathF.PI / 2);
        if (look > 0) mesh.OldRoof(new(0, 2.05f, -0.35f), new(2.2f, 0.7f, 1.4f), look == 1 ? Pink : Teal, Wood);
        if (look > 0) mesh.Put(new(-1.25f, 0, 0.7f), sack => Pieces.Sack(sack, White));
        if (look == 2) mesh.Put(new(-1.3f, 0, 0.1f), barrel => Pieces.Barrel(barrel, Gold, White));
    }, (new(0, 1.2f, -0.1f), mesh =>
    {
        mesh.Wheel(Vector3.Zero, 0.68f, 0.2f, 9, look == 0 ? LightWood : Pink);
        mesh.Wheel(new(0, 0, 0.1f), 0.42f, 0.1f, 9, White);
        for (int i = 0; i < 3; i++) mesh.Put(new(0, 0, 0.18f), spoke => spoke.Box(new(0, -0.6f, 0), new(0.1f, 1.2f, 0.05f), DarkWood), lean: i * MathF.PI / 3);
    }
    ));

    /// <summary>Stands on its foot and leans with whatever holds it.</summary>
    static void Cane(MeshBuilder mesh, float length, float width)
    {
        int stripes = Math.Max(1, (int)(length / 0.3f));
        for (int i = 0; i < stripes; i++)
            mesh.Box(new(0, i * length / stripes, 0), new(width, length / stripes, width), i % 2 == 0 ? 0xF7F3DC : 0xEE6F8E, hasTop: i == stripes - 1);
    }

    static void BuildCanes(MeshBuilder mesh, int look, Ripeness growth)
    {
        Beds.Soil(mesh, look);
        for (int i = 0; i < 8; i++)
        {
            bool isCut = growth == Ripeness.Empty || growth == Ripeness.WorkedOn && i % 4 > 1;
            float length = isCut ? 0.25f : growth == Ripeness.Growing ? 0.6f : 1.5f + 0.15f * (i % 3) + 0.1f * look;
            mesh.Put(new(i % 4 * 0.4f - 0.6f, 0.1f, i / 4 * 0.6f - 0.3f + 0.06f * MathF.Sin(i * 4)), cane =>
            {
                Cane(cane, length, 0.17f);
                if (isCut) return;
                foreach (int side in Sides.Both)
                {
                    var tip = new Vector3(side * 0.45f, length + 0.25f, 0);
                    cane.Triangle(new(0, length - 0.05f, 0.05f), tip, new(0, length + 0.22f, side * 0.1f), side > 0 ? Leaf : Green);
                }
                cane.Nugget(new(0, length + 0.1f, 0), new(0.12f, 0.24f, 0.12f), look == 2 ? Gold : Leaf);
            }, lean: 0.14f * MathF.Sin(i * 2.6f));
        }
    }
}
