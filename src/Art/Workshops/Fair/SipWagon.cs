/*
 * Serves tea from a wagon with a giant cup, into which a flamingo dips its beak. There is one
 * moving part, the bird, and Machine tips it by a timetable under number 1, behind the fixed Cup.
 * The legs are drawn with the cup and not with the bird, so they stay on the wagon while Taster
 * tilts above them.
 */
using Art.Figures;
using Art.Looks;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>A flamingo tastes whether the tea is sweet enough. It has not made up its mind.</summary>
public static class SipWagon
{
    const int Bird = 1;
    static readonly Color tea = 0xE0783C;

    /// <summary>
    /// Going from 0.8 to 0.72 and back makes a second sip. The swing to -0.15 leans the bird back
    /// past upright before it comes to rest.
    /// </summary>
    public static readonly Workplace Machine = new("Sip Wagon", Build, new()
    {
        { Bird, new(0, default), new(0.3f, Roll(0.8f)), new(0.45f, Roll(0.72f)), new(0.55f, Roll(0.8f)), new(0.8f, Roll(-0.15f)), new(1, default) },
    }, seconds: 2.6f)
    {
        Smoke = _ => (Aura.Vapour, new(-0.5f, 1.5f, 0.1f)),
        Intake = new(Feeding.LeanToPour, new(-0.5f, 1.3f, 0.1f)),
        Crew = _ => [Station.Left(KitchenCrafts.SweetTeaWorking) with { Ending = KitchenCrafts.SweetTeaEnd }, Station.Right(Crafts.Scatter)],
    };

    static Model Build(int look) => Make.Model(mesh => Cup(mesh, look), (new(0.75f, 1.45f, 0.1f), mesh => Taster(mesh, look)));

    static void Cup(MeshBuilder mesh, int look)
    {
        // Saucer, cup, tea and petals are all measured from here. The handle, the smoke and the
        // intake have their own numbers and must be moved by hand along with it.
        var foot = new Vector3(-0.5f, 0.7f, 0.1f);
        Fittings.Wagon(mesh, look, Purple);
        mesh.Pot(foot, 9, Cream, (0.5f, 0), (0.72f, 0.08f));
        mesh.Pot(foot, 9, look == 0 ? Paper : Teal, (0.3f, 0.08f), (0.55f, 0.3f), (0.64f, 0.7f));
        // Tea is narrower than the rim, 0.55 against 0.64, so it stays inside the cup. Its top is
        // at 0.72, and the petals float just above at 0.74.
        mesh.Prism(foot + Up(0.7f), 0.55f, 0.55f, 0.02f, 9, tea);
        mesh.Around(foot + Up(0.74f), 0.28f, 3, (petal, _) => petal.Nugget(default, new(0.14f, 0.05f, 0.14f), Pink));
        mesh.Bend(0.12f, Cream, new(-1.1f, 1.3f, 0.1f), new(-1.4f, 1.2f, 0.1f), new(-1, 0.95f, 0.1f));
        foreach (int side in Sides.Both) mesh.Beam(new(0.75f + side * 0.15f, 0.7f, 0.1f), new(0.75f, 1.4f, 0.1f), 0.08f, Red);
        // None, two or four sugar cubes by look, 0.2 wide and 0.24 apart.
        for (int i = 0; i < 2 * look; i++) mesh.Box(new(0.4f + 0.24f * i, 0.7f, 0.62f), new(0.2f), White);
        if (look == 1) Fittings.Bunting(mesh, 2.3f, Purple);
        if (look == 2) Fittings.Awning(mesh, 2.6f, Purple);
    }

    static void Taster(MeshBuilder mesh, int look)
    {
        mesh.Ball(Up(0.1f), new(0.5f, 0.35f, 0.35f), Pink);
        mesh.Nugget(new(0.55f, 0.25f, 0), new(0.3f, 0.16f, 0.16f), White);
        mesh.Bend(0.16f, Pink, new(-0.3f, 0.2f, 0), new(-0.42f, 0.55f, 0), new(-0.2f, 0.85f, 0), new(-0.3f, 1.1f, 0));
        mesh.Ball(new(-0.35f, 1.2f, 0), new(0.26f), Pink, 6);
        // Closes to a point because its upper radius is 0. A lean of 1.9 is more than a quarter
        // turn, about 1.57, so the tip hangs a little downwards.
        mesh.Put(new(-0.52f, 1.15f, 0), beak => beak.Prism(default, 0.13f, 0, 0.5f, 5, Ink), lean: 1.9f);
        Faces.Eyes(mesh, new(-0.36f, 1.28f, 0.2f), 0.1f, 0.1f, lids: Purple);
        if (look > 0) mesh.Pot(new(-0.3f, 1.4f, 0), 7, look == 1 ? Navy : Gold, (0.3f, 0), (0.16f, 0.05f), (0.2f, 0.35f));
    }
}
