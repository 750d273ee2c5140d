/*
 * Knocks ketchup out of an upside-down bottle with a mallet, into a basin below. Machine runs
 * three timetables that belong together, for mallet, bottle and drop, and Build supplies those
 * parts in the same order behind the fixed Frame. Basin, bottle and drop share one ketchup colour,
 * so they read as the same stuff.
 */
using Art.Figures;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>Makes ketchup. It takes a mallet to get it out: first nothing comes, then all of it.</summary>
public static class SquashPress
{
    const int Mallet = 1, Bottle = 2, Drop = 3;
    static readonly Color ketchup = 0xE03A2A;

    /// <summary>
    /// Everything hangs on the blow at 0.62: the mallet lies level then, the bottle is pressed down
    /// by 0.66 and the drop is given the same 0.62. Shift one and the others have to go with it.
    /// </summary>
    public static readonly Workplace Machine = new("Squash Press", Build, new()
    {
        { Mallet, new(0, Roll(-0.3f)), new(0.5f, Roll(-0.9f)), new(0.62f, default), new(0.7f, default), new(1, Roll(-0.3f)) },
        { Bottle, new(0, default), new(0.6f, default), new(0.66f, Roll(0.06f), Up(-0.16f)), new(0.85f, default), new(1, default) },
        { Drop, Drip(0.62f, Up(-0.6f)) },
    }, seconds: 1.2f)
    {
        Finale = ("Ketchup", new(0, 0.8f, 0.6f)),
        Intake = new(Feeding.JumpUpAndLean, new(0, 0.5f, 0.3f)),
        Crew = _ => [Station.OnStool(KitchenCrafts.StompMilkShake), Station.Left(KitchenCrafts.GrindingFlour)],
    };

    static Model Build(int look) => Make.Model(
        mesh => Frame(mesh, look),
        (new(1.1f, 3, -0.15f), Hammer),
        (new(0, 0.85f, 0.3f), mesh => mesh.Put(default, bottle => Flask(bottle, look), pitch: -0.25f)),
        (new(0, 0.9f, 0.35f), mesh => mesh.Nugget(default, new(0.13f, 0.2f, 0.13f), ketchup)));

    static void Frame(MeshBuilder mesh, int look)
    {
        var frame = look switch { 0 => DarkWood, 1 => Teal, _ => Gold };
        Fittings.Floor(mesh, look);
        Fittings.Stool(mesh);
        mesh.Pot(new(0, 0.1f, 0.45f), 9, look == 0 ? LightWood : Cream, (0.55f, 0), (0.75f, 0.3f));
        mesh.Prism(new(0, 0.4f, 0.45f), 0.64f, 0.64f, 0.02f, 9, ketchup);
        mesh.Beam(new(1.15f, 0, -0.5f), new(1.1f, 3.1f, -0.3f), 0.2f, frame);
        mesh.Beam(new(-1.1f, 0, -0.4f), new(-1, 1.9f, -0.2f), 0.2f, frame);
        mesh.Beam(new(-1.1f, 1.7f, -0.2f), new(1.15f, 1.7f, -0.3f), 0.16f, frame);
        // One to three tomatoes by look. Whole-number i / 2 is the layer and i % 2 the place in
        // it, so the third lies on top of the first.
        for (int i = 0; i <= look; i++) mesh.Ball(new(-1.05f, 0.3f + 0.35f * (i / 2), 0.25f + 0.4f * (i % 2)), new(0.26f, 0.22f, 0.26f), Red, 6);
    }

    static void Flask(MeshBuilder mesh, int look)
    {
        mesh.Pot(default, 8, White, (0.07f, 0), (0.24f, 0.28f));
        // Tilted by 0.25, the bottle's end at 0.28 + 1.6 = 1.88 comes to about 0.85 + 1.82 = 2.67.
        // The level mallet's underside is at 3 - 0.32 = 2.68, so they just meet.
        mesh.Pot(Up(0.28f), 8, ketchup, (0.22f, 0), (0.28f, 0.25f), (0.56f, 0.65f), (0.56f, 1.6f));
        // A label slipped around the bottle, 0.58 against 0.56. The bottle fills it, so it needs
        // no top.
        mesh.Prism(Up(1.05f), 0.58f, 0.58f, 0.6f, 8, look == 2 ? Yellow : Cream, hasTop: false);
        Faces.Eyes(mesh, new(0, 1.4f, 0.56f), 0.2f, 0.16f, new(0.5f, 1));
        mesh.Patch(new(0, 1.13f, 0.6f), 0.14f, 0.1f, Ink);
    }

    static void Hammer(MeshBuilder mesh)
    {
        // The handle starts at the origin, so the mallet swings around its far end. With the part
        // at x 1.1, the head at -1.1 comes down at x 0, over the bottle.
        mesh.Beam(default, new(-1.1f, 0, 0), 0.13f, LightWood);
        mesh.Pot(new(-1.1f, -0.32f, 0), 7, Wood, (0.3f, 0), (0.35f, 0.32f), (0.3f, 0.65f));
    }
}
