/*
 * Makes a grill shaped like a long dog, with a head that turns, a tail that shivers and sausages
 * that hop. Build lists the fixed body and then head, tail and sausages, in the order of the
 * constants 1 to 3 that key the timetables in Machine. Body, tail and face all ask CoatOf for
 * their colour, so a new look is given its coat in one place.
 */
using Art.Figures;
using Art.Looks;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>A grill in the shape of the one who is most interested in it.</summary>
public static class LongGrill
{
    const int Head = 1, Tail = 2, Sausages = 3;
    static readonly Color sausage = 0xC9533A;

    /// <summary>
    /// The times tell a small story: the sausages hop at 0.15 and are down by 0.3, the head starts
    /// turning at 0.4 and stares from 0.55 to 0.8. Both are back at rest by 1, ready to start over.
    /// </summary>
    public static readonly Workplace Machine = new("Long Grill", Build, new()
    {
        { Head, new(0, default), new(0.4f, default), new(0.55f, Yaw(-1.1f)), new(0.8f, Yaw(-1.1f)), new(1, default) },
        { Tail, Shiver(Pitch(0.5f), 7) },
        { Sausages, new(0, default), new(0.15f, Roll(0.1f), Up(0.4f)), new(0.3f, default), new(1, default) },
    }, seconds: 3)
    {
        Smoke = _ => (Aura.Vapour, new(-0.3f, 1.3f, 0.1f)),
        Fire = new(-0.2f, 1.2f, 0.1f),
        Intake = new(Feeding.LeanToPour, new(-0.2f, 1.1f, 0.1f)),
        Crew = _ => [Station.Left(YardCrafts.Stoke), Station.Right(YardCrafts.HandFan)],
    };

    static Model Build(int look) => Make.Model(
        mesh => Body(mesh, look),
        (new(1, 1.35f, 0.1f), mesh => Face(mesh, look)),
        (new(-1.25f, 0.9f, 0.1f), mesh => mesh.Beam(default, new(-0.2f, 0.75f, 0), 0.18f, CoatOf(look), 0.4f)),
        (new(-0.3f, 1.3f, 0.1f), Links));

    static Color CoatOf(int look) => look switch { 0 => Wood, 1 => Copper, _ => Amber };

    static void Body(MeshBuilder mesh, int look)
    {
        Fittings.Floor(mesh, look, depth: 1.8f);
        mesh.Roller(new(-0.1f, 0.75f, 0.1f), 0.48f, 2.3f, CoatOf(look), 8);
        // Two loops over the sides give four feet. The -0.1 in x and 0.1 in z are the middle of
        // the roller, so the feet stand evenly under it.
        foreach (int end in Sides.Both)
            foreach (int side in Sides.Both) mesh.Box(new(end * 0.9f - 0.1f, 0.1f, 0.1f + side * 0.38f), new(0.36f, 0.45f, 0.3f), Brown, 0.7f);
        mesh.Box(new(-0.3f, 1, 0.1f), new(1.6f, 0.2f, 0.9f), Iron);
        // Lies 0.01 above the tray's top of 1 + 0.2, as embers in the same plane would flicker
        // through the iron.
        mesh.Tile(new(-0.3f, 1.21f, 0.1f), 1.45f, 0.75f, Ember);
        for (int i = 0; i < 3; i++) mesh.Box(new(-0.3f, 1.21f, 0.25f * i - 0.15f), new(1.5f, 0.03f, 0.06f), Ink);
        mesh.Prism(new(0.95f, 1.05f, 0.1f), 0.38f, 0.34f, 0.2f, 7, look == 0 ? Red : Teal);
        if (look > 0) Fittings.Awning(mesh, 2.3f, look == 1 ? Red : Teal);
    }

    static void Links(MeshBuilder mesh)
    {
        // Sausages run from x -0.52 to 0.53, about evenly around the part's origin. Every second
        // one is a tenth darker, so neighbours can be told apart.
        for (int i = 0; i < 4; i++) mesh.Ball(new(0.35f * i - 0.52f, 0.05f, 0), new(0.13f, 0.13f, 0.4f), sausage.Shade(1 - 0.1f * (i % 2)), 5);
    }

    static void Face(MeshBuilder mesh, int look)
    {
        var coat = CoatOf(look).Shade(1.1f);
        mesh.Ball(Up(0.25f), new(0.42f), coat);
        mesh.Box(new(0, -0.02f, 0.55f), new(0.38f, 0.3f, 0.6f), coat, 0.85f);
        mesh.Nugget(new(0, 0.26f, 0.86f), new(0.13f), Ink);
        mesh.Box(new(0.1f, -0.28f, 0.72f), new(0.16f, 0.3f, 0.06f), Pink);
        Faces.Eyes(mesh, new(0, 0.46f, 0.32f), 0.17f, 0.13f, new(-1, 0));
        foreach (int side in Sides.Both) mesh.Ball(new(side * 0.45f, 0.08f, 0), new(0.13f, 0.42f, 0.24f), Brown, 6);
        // The hat starts at 0.6 while the head reaches up to 0.25 + 0.42 = 0.67, so it sits on the
        // skull without a gap.
        if (look == 2) mesh.Pot(Up(0.6f), 7, White, (0.22f, 0), (0.22f, 0.25f), (0.36f, 0.35f), (0.26f, 0.52f));
    }
}
