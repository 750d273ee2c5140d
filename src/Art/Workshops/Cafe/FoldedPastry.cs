/*
 * Builds a pastry workplace out of laundry gear: an ironing board, a flatiron with fire doors and
 * a washing line behind. Machine is the way in; it takes Build as a delegate and names its
 * movements by part number. Build gives the fixed board first and the moving parts after it, so
 * Flatiron is 1 and Washing is 2, and whoever reorders the parts must renumber the constants. The
 * pastry belongs to neither: Workpiece draws one of two ready meshes over the model.
 */
using Art.Figures;
using Art.Looks;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>Pastry has to be folded, so it is washed, dried and ironed first.</summary>
public static class FoldedPastry
{
    const int Flatiron = 1, Washing = 2;
    /// <summary>
    /// Built once and drawn again in each pass. Both have the same shape, so the change from raw to
    /// halfBaked at step 2 shows only as a change of colour.
    /// </summary>
    static readonly Mesh raw = Batch(Dough), halfBaked = Batch(Crust.Shade(1.12f));

    public static readonly Workplace Machine = new("Folded Pastry", Build, new() { { Washing, Sway(Pitch(0.3f)) } }, seconds: 1.8f)
    {
        Smoke = _ => (Aura.Vapour, new(-0.7f, 1.6f, 0.3f)),
        Fire = new(0.2f, 1.2f, 0.9f),
        Slide = new() { { Flatiron, new(0, default), new(1, Roll(-1)) } },
        Workpiece = (View view, in Matrix4x4 place, Pass pass) => view.Draw(pass.Step < 2 ? raw : halfBaked, place),
        Intake = new(Feeding.LeanToPour, new(0, 0.9f, 0.4f)),
        Crew = _ => [Station.Left(Crafts.Scatter), Station.Right(KitchenCrafts.RollDough)],
    };

    static Model Build(int look) => Make.Model(
        mesh => Board(mesh, look),
        (new(1, 0.98f, 0.3f), mesh => Presser(mesh, look)),
        (new(0, 2.6f, -1), mesh => Line(mesh, look)));

    static Mesh Batch(Color color) => Make.Mesh(mesh =>
    {
        // The step of 0.48 is a little more than the width of 0.42, which keeps 0.06 of air
        // between the loaves.
        for (int i = 0; i < 3; i++) Pieces.Loaf(mesh, new(i * 0.48f - 0.3f, 0.88f, 0.35f), new(0.42f, 0.22f, 0.6f), color, sides: 4);
    });

    static void Board(MeshBuilder mesh, int look)
    {
        Fittings.Floor(mesh, look);
        var cover = look switch { 0 => LightWood, 1 => Tin, _ => Pink };
        foreach (int side in Sides.Both)
        {
            mesh.Beam(new(side * 0.9f, 0, 0.8f), new(-side * 0.7f, 0.75f, 0.8f), 0.14f, DarkWood);
            mesh.Post(side * 1.3f, -1, 2.7f, DarkWood);
        }
        mesh.Box(new(0.25f, 0.72f, 0.3f), new(2, 0.14f, 1.3f), cover);
        // Rounds off the left end: its centre lies on the box's edge at 0.25 - 2 / 2 = -0.75. At
        // 0.139 high it stays just below the box's top of 0.14, as two tops in one plane would
        // flicker.
        mesh.Prism(new(-0.75f, 0.72f, 0.3f), 0.65f, 0.65f, 0.139f, 8, cover);
        mesh.Box(new(-0.1f, 0.86f, 0.35f), new(1.9f, 0.04f, 0.95f), Dough);
        mesh.Box(new(-0.5f, 0.45f, 0.96f), new(0.8f, 0.43f, 0.05f), Dough);
        for (int i = 0; i < 2 + 2 * look; i++)
            mesh.Box(new(-0.9f + 0.04f * (i % 2), 0.1f + 0.2f * i, -0.65f), new(0.7f, 0.19f, 0.5f), i % 2 == 0 ? Crust : Brown);
    }

    static void Presser(MeshBuilder mesh, int look)
    {
        var paint = look switch { 0 => Iron, 1 => Red, _ => Teal };
        var trim = look == 2 ? Gold : Steel;
        // Spans x from -1.225 to 0.025, so the part's origin sits at the heel and the iron tips up
        // around that. Tipping shows the sole, hence the underside.
        mesh.Box(new(-0.6f, 0, 0), new(1.25f, 0.14f, 1.05f), trim, hasUnderside: true);
        mesh.Box(new(-0.6f, 0.14f, 0), new(1.2f, 0.55f, 1), paint, 0.85f);
        mesh.Prism(new(-1.42f, 0, 0), 0.62f, 0.6f, 0.14f, 3, trim, -MathF.PI / 2);
        mesh.Prism(new(-1.36f, 0.14f, 0), 0.58f, 0.42f, 0.54f, 3, paint, -MathF.PI / 2);
        mesh.Bend(0.2f, DarkWood, new(-0.2f, 0.65f, 0), new(-0.3f, 1.15f, 0), new(-1.1f, 1.15f, 0), new(-1.25f, 0.65f, 0));
        for (int i = 0; i < 3; i++) Fittings.FireDoor(mesh, new(-0.25f - 0.36f * i, 0.4f, 0.48f), 0.17f, trim);
    }

    static void Line(MeshBuilder mesh, int look)
    {
        mesh.Beam(new(-1.3f, 0, 0), new(1.3f, 0, 0), 0.04f, Paper);
        for (int i = 0; i < 3; i++)
        {
            float x = i * 0.8f - 0.8f, length = 0.65f + 0.15f * (i % 2);
            // The foot is at -length and the height is length, so the top edge stays on the rope
            // at 0 however long the cloth is.
            mesh.Box(new(x, -length, 0), new(0.62f, length, 0.06f), Dough);
            mesh.Box(new(x, -0.08f, 0.03f), new(0.08f, 0.22f, 0.1f), look == 2 ? Gold : Red);
            if (look > 0) mesh.Patch(new(x, 0.2f - length, 0.04f), 0.62f, 0.13f, Brown);
        }
    }
}
