/*
 * Puts up a carved idol with a fire in its mouth, a turning skewer through its head and a
 * chattering lower jaw. Machine keys the movements by part number, and Build supplies the parts in
 * that order: the fixed Idol, then Spit as 1 and the jaw as 2. Teeth serves both jaws; the upper
 * one is carved into the idol, and only the lower one is a part of its own.
 */
using Art.Figures;
using Art.Looks;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>A carved god of the beach. The skewer went in at one ear, and he has not noticed.</summary>
public static class PointedBar
{
    const int Skewer = 1, Jaw = 2;

    public static readonly Workplace Machine = new("Pointed Bar", Build, new()
    {
        { Skewer, Round(Vector3.UnitX) },
        { Jaw, Shiver(default, 3, Up(-0.14f)) },
    }, seconds: 2.4f)
    {
        Smoke = _ => (Aura.Smoke, new(0, 2.7f, -0.2f)),
        Fire = new(0, 0.8f, 0.7f),
        Intake = new(Feeding.Throwing, new(0, 0.9f, 0.4f)),
        Crew = _ => [Station.Left(YardCrafts.HandFan), Station.Right(KitchenCrafts.RotateHand)],
    };

    static Model Build(int look) => Make.Model(
        mesh => Idol(mesh, look),
        (new(0, 1.7f, 0.1f), Spit),
        (new(0, 0.35f, 0.55f), mesh => Teeth(mesh, look, 1)));

    static Color WoodOf(int look) => look switch { 0 => Wood, 1 => Teal, _ => Purple };

    static void Idol(MeshBuilder mesh, int look)
    {
        Fittings.Floor(mesh, look);
        mesh.Box(new(0, 0.1f, -0.15f), new(1.5f, 2.3f, 1.3f), WoodOf(look), 0.8f);
        mesh.Patch(new(0, 0.75f, 0.51f), 1.05f, 0.7f, Ink);
        mesh.Put(new(0, 0.5f, 0.55f), Pieces.Fire, size: 0.8f);
        mesh.Put(new(0, 1.3f, 0.48f), upper => Teeth(upper, look, -1));
        mesh.Box(new(0, 1.3f, 0.5f), new(0.42f, 0.5f, 0.32f), Orange, 0.4f);
        Faces.Eyes(mesh, new(0, 1.95f, 0.45f), 0.33f, 0.24f, lids: Yellow);
        // Looks 0, 1 and 2 get 3, 5 and 7 leaves. The count is always odd and the lean subtracts 1
        // + look, so the middle leaf stands upright: for look 1 the factors are -2 to 2.
        for (int i = 0; i < 3 + 2 * look; i++)
        {
            var leaf = i % 2 == 0 ? Leaf : look == 2 ? Gold : DarkGreen;
            mesh.Put(new(0, 2.25f, -0.3f), crown => crown.Nugget(Up(0.55f), new(0.2f, 0.6f, 0.08f), leaf), lean: (i - 1 - look) * 0.38f);
        }
        // From here on things are for looks 1 and up. Anything that every look needs belongs above
        // this line.
        if (look == 0) return;
        foreach (int side in Sides.Both)
        {
            mesh.Post(side * 1.2f, -0.8f, 2.3f, LightWood);
            mesh.Put(new(side * 1.2f, 2.3f, -0.8f), Pieces.Fire, size: 0.7f);
        }
    }

    /// <param name="up">1 for the lower jaw, -1 for the upper one.</param>
    static void Teeth(MeshBuilder mesh, int look, int up)
    {
        mesh.Box(Up(-0.16f), new(1.3f, 0.2f, 0.3f), Red);
        // Teeth have to touch the gum, which spans -0.16 to 0.04. Lower ones start at 0.04 and
        // point up; upper ones start at -0.34 and, being 0.18 high, end at -0.16.
        for (int i = 0; i < 4; i++)
            mesh.Box(new(i * 0.28f - 0.42f, up > 0 ? 0.04f : -0.34f, 0.06f), new(0.2f, 0.18f, 0.14f), look == 2 && i == 1 ? Gold : White);
    }

    static void Spit(MeshBuilder mesh)
    {
        // Lies on the x axis through the part's origin, the same axis the skewer turns around.
        // Shifted in y or z, it would swing in a circle.
        mesh.Beam(new(-1.4f, 0, 0), new(1.55f, 0, 0), 0.13f, LightWood, 0.3f);
        foreach (int side in Sides.Both)
        {
            // Starts at half its height below the axis to turn about its middle. It needs an
            // underside because the turning brings it up.
            mesh.Box(new(side * 0.85f, -0.24f, 0), new(0.22f, 0.48f, 0.48f), Yellow, hasUnderside: true);
            mesh.Roller(new(side * 1.12f, 0, 0), 0.22f, 0.26f, side > 0 ? Red : Green, 6);
        }
    }
}
