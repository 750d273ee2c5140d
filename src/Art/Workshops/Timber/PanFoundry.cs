/*
 * Tosses a bar of tin in a giant's frying pan over an open fire. Hearth is the fixed part; pan,
 * bar and salt shaker are separate parts, each with its own row of poses in Machine. The toss is
 * pure timing between two of these rows, as the pan does not carry the bar, so a change to one row
 * calls for a look at the other.
 */
using Art.Figures;
using Art.Looks;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>The giant's frying pan. Tin is done when it is golden on both sides, so it takes a while.</summary>
public static class PanFoundry
{
    const int Pan = 1, Bar = 2, Shaker = 3;

    /// <summary>
    /// Times are shares of the 2.2 seconds. The pan dips, then jerks up at 0.2, shortly after the
    /// bar has left at 0.15; the bar is highest at 0.45 and back at 0.75. It stays at a full turn
    /// until the end, for going back to 0 would make it spin backwards in the pan. A full turn
    /// looks like none, so the next round starts without a jump.
    /// </summary>
    public static readonly Workplace Machine = new("Pan Foundry", Build, new()
    {
        { Pan, new(0, default), new(0.1f, Roll(0.06f)), new(0.2f, Roll(-0.12f), Up(0.15f)), new(0.4f, default), new(1, default) },
        { Bar, new(0, default), new(0.15f, default), new(0.45f, Roll(MathF.PI), Up(1.3f)), new(0.75f, Roll(MathF.Tau)), new(1, Roll(MathF.Tau)) },
        { Shaker, Shiver(Roll(0.12f), 4, Up(0.12f)) },
    }, seconds: 2.2f)
    {
        Smoke = _ => (Aura.Vapour, new(0, 1.3f, 0.1f)),
        Fire = new(0, 0.5f, 1),
        Finale = ("Hit", new(0, 1.3f, 0.1f)),
        Intake = new(Feeding.JumpUpAndLean, new(0, 1.1f, 0.1f)),
        Crew = _ => [Station.OnStool(Crafts.Forge), Station.Left(YardCrafts.BlowFire)],
    };

    /// <summary>
    /// The bar's box begins 0.1 below its origin and is 0.22 high, so it turns about its middle. It
    /// needs an underside because the flip shows it from below. The order here must match Pan, Bar
    /// and Shaker.
    /// </summary>
    static Model Build(int look) => Make.Model(
        mesh => Hearth(mesh, look),
        (new(-0.1f, 0.85f, 0.05f), mesh => Skillet(mesh, look)),
        (new(0.25f, 1.28f, 0.4f), mesh => mesh.Box(Up(-0.1f), new(0.7f, 0.22f, 0.34f), Steel, 0.75f, hasUnderside: true)),
        (new(-0.75f, 2.3f, -0.5f), Salt));

    static void Hearth(MeshBuilder mesh, int look)
    {
        Fittings.Floor(mesh, look);
        // The stool is there in every look, since the orc who forges stands on it.
        Fittings.Stool(mesh);
        var brick = look switch { 0 => Stone, 1 => Red, _ => Teal };
        mesh.Around(new(-0.1f, 0.1f, 0.05f), 0.8f, 5, (leg, _) => leg.Box(default, new(0.42f, 0.75f, 0.36f), brick, 0.8f));
        mesh.Around(new(-0.1f, 0.1f, 0.15f), 0.55f, 3, (fire, _) => Pieces.Fire(fire));
        mesh.Put(new(-0.1f, 0.1f, 0.9f), Pieces.Fire, size: 1.1f);
        mesh.Bend(0.15f, DarkWood, new(-1.3f, 0, -0.9f), new(-1.3f, 2.9f, -0.8f), new(-0.8f, 2.9f, -0.5f));
        // Finished bars pile up with the look: none, two, then four.
        for (int i = 0; i < 2 * look; i++) mesh.Box(new(1.1f, 0.1f + 0.2f * i, -0.1f), new(0.55f, 0.2f, 0.32f), Steel, 0.8f);
    }

    static void Skillet(MeshBuilder mesh, int look)
    {
        var metal = look switch { 0 => Iron, 1 => Slate, _ => Copper };
        mesh.Pot(default, 12, metal, (0.9f, 0), (1.15f, 0.28f));
        // This disc lies at the height of the rim and closes the pot, so the food on top rests on
        // it and not on the bottom of the pan.
        mesh.Prism(Up(0.28f), 1, 1, 0.01f, 12, Ink);
        mesh.Beam(new(0.75f, 0.25f, -0.6f), new(1.3f, 1.3f, -1.1f), 0.26f, look == 2 ? Gold : DarkWood);
        mesh.Ball(new(-0.35f, 0.3f, -0.15f), new(0.55f, 0.08f, 0.5f), Tin);
        mesh.Ball(new(-0.35f, 0.36f, -0.15f), new(0.24f, 0.16f, 0.24f), Ember, 6);
        if (look > 0) mesh.Bend(0.15f, Copper, new(0.25f, 0.32f, -0.65f), new(0.5f, 0.36f, -0.4f), new(0.55f, 0.32f, -0.15f));
    }

    /// <summary>
    /// Upright would be 0 and upside down about 3.14, so -2.3 tips the shaker well past level, with
    /// its holes down and towards the pan.
    /// </summary>
    static void Salt(MeshBuilder mesh) => mesh.Put(Up(0.5f), shaker =>
    {
        shaker.Roller(default, 0.26f, 0.04f, White);
        shaker.Pot(default, 7, White, (0.28f, 0), (0.2f, 0.55f));
        shaker.Pot(Up(0.55f), 7, Steel, (0.23f, 0), (0.2f, 0.15f), (0.08f, 0.22f));
    }, lean: -2.3f);
}
