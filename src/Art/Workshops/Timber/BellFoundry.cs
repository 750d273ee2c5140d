/*
 * Casts bells beside a furnace that starts when they ring. Machine sways the bell and makes the
 * furnace hop, under the numbers 1 and 2; Build gives the parts in that order after the fixed
 * Belfry. Casting is drawn downwards from the point it hangs by, and Listener upwards from its
 * foot, so each moves around the spot that holds it.
 */
using Art.Figures;
using Art.Looks;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>Every bell is tried out before it leaves. The furnace has asked for earmuffs.</summary>
public static class BellFoundry
{
    const int Bell = 1, Furnace = 2;

    public static readonly Workplace Machine = new("Bell Foundry", Build, new()
    {
        { Bell, Sway(Roll(0.42f)) },
        { Furnace, new(0, default), new(0.45f, default), new(0.52f, Roll(-0.12f), Up(0.08f)), new(0.7f, Roll(0.04f)), new(1, default) },
    }, seconds: 1.7f)
    {
        // Smoke, fire and intake are given for the whole workplace, while Listener draws around
        // its own foot at (0.85, 0.1, 0.1). Its mouth at 2.15 is therefore at 2.25 here, just
        // under the smoke.
        Smoke = _ => (Aura.Smoke, new(0.85f, 2.3f, 0)),
        Fire = new(0.85f, 0.5f, 0.8f),
        Finale = ("LevelUp", new(-0.5f, 1.4f, 0.2f)),
        Intake = new(Feeding.Throwing, new(0.85f, 2, 0)),
        Crew = _ => [Station.Left(Crafts.Forge), Station.Right(YardCrafts.Stoke)],
    };

    static Model Build(int look) => Make.Model(
        mesh => Belfry(mesh, look),
        (new(-0.55f, 2.3f, 0.1f), mesh => Casting(mesh, look)),
        (new(0.85f, 0.1f, 0.1f), mesh => Listener(mesh, look)));

    static void Belfry(MeshBuilder mesh, int look)
    {
        Fittings.Floor(mesh, look);
        // Legs stand 0.8 to either side and close in to 0.5 at the top. Both are centred on x
        // -0.55, where the bell hangs.
        foreach (int side in Sides.Both) mesh.Beam(new(side * 0.8f - 0.55f, 0, -0.6f), new(side * 0.5f - 0.55f, 2.5f, -0.4f), 0.2f, DarkWood);
        mesh.Beam(new(-1.25f, 2.45f, -0.4f), new(0.15f, 2.45f, -0.4f), 0.2f, Wood);
        mesh.Beam(new(-0.55f, 2.4f, -0.5f), new(-0.55f, 2.4f, 0.3f), 0.2f, Wood);
        if (look == 0) return;
        // Four sides and an upper radius of 0 make a pyramid, and the eighth of a turn brings a
        // flat side to the front. At look 2 its tip is at 2.55 + 1 = 3.55, so the hen at 3.45 sits
        // firmly on it.
        mesh.Prism(new(-0.55f, 2.55f, -0.45f), 0.95f, 0, 0.6f + 0.2f * look, 4, look == 1 ? Red : Teal, MathF.PI / 4);
        if (look == 2) mesh.Put(new(-0.55f, 3.45f, -0.45f), hen => Pieces.Hen(hen, Gold), yaw: 1.3f);
    }

    static void Casting(MeshBuilder mesh, int look)
    {
        var metal = look == 2 ? Gold : Copper;
        mesh.Pot(Up(-1.35f), 10, metal, (0.78f, 0), (0.56f, 0.25f), (0.46f, 0.9f), (0.3f, 1.15f), (0.1f, 1.22f), (0.1f, 1.4f));
        // At 0.3 above the lip the bell is about 0.55 wide, so a band of 0.58 shows all round. It
        // turns red on the golden bell, where gold wouldn't be seen.
        mesh.Prism(Up(-1.05f), 0.58f, 0.56f, 0.1f, 10, look == 2 ? Red : Gold, hasTop: false);
        mesh.Ball(new(0, -1.5f, 0.25f), new(0.2f), Iron, 6);
    }

    static void Listener(MeshBuilder mesh, int look)
    {
        var brick = look switch { 0 => Stone, 1 => Plaster, _ => Cream };
        mesh.Pot(default, 8, brick, (0.62f, 0), (0.58f, 0.9f), (0.48f, 1.6f), (0.26f, 1.8f), (0.28f, 2.15f));
        // A dark disc narrower than the rim, 0.2 against 0.28, passes for the hole of the chimney.
        mesh.Prism(Up(2.15f), 0.2f, 0.2f, 0.02f, 8, Ink);
        Fittings.FireDoor(mesh, new(0, 0.45f, 0.56f), 0.32f, DarkStone);
        Faces.Eyes(mesh, new(0, 1.2f, 0.52f), 0.19f, 0.16f, new(-1, 0), lids: brick.Shade(0.8f));
        foreach (int side in Sides.Both) mesh.Ball(new(side * 0.58f, 1.25f, 0.1f), new(0.2f, 0.3f, 0.3f), Pink, 6);
        mesh.Bend(0.09f, Plum, new(-0.6f, 1.4f, 0.15f), new(-0.35f, 1.8f, 0.28f), new(0.35f, 1.8f, 0.28f), new(0.6f, 1.4f, 0.15f));
    }
}
