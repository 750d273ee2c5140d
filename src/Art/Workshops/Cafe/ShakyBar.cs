/*
 * Sets up a milkshake bar where a tilted glass shivers on a steel coil while a crank turns beside
 * it. Machine hands Build to the workplace and keys the movements by part: the bar itself stands
 * still, Glass is the first part after it and Wheel the second. Bar draws all that is fixed, coil
 * and stool included, and Shake draws the glass around its own foot.
 */
using Art.Figures;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>A glass on a spring. The bar was built to stand still, and this was found out later.</summary>
public static class ShakyBar
{
    const int Glass = 1, Wheel = 2;

    public static readonly Workplace Machine = new("Shaky Bar", Build, new()
    {
        { Glass, Shiver(Roll(0.17f), 2, Up(0.1f)) },
        { Wheel, Round(Vector3.UnitZ) },
    }, seconds: 1.2f)
    {
        Finale = ("Milkshake", new(0.3f, 2.6f, 0)),
        Intake = new(Feeding.Throwing, new(0.3f, 2.3f, 0)),
        Crew = _ => [new(KitchenCrafts.StompMilkShake, new(-1, 0.6f, 0.55f), 0.4f), Station.Right(KitchenCrafts.RotateWheel)],
    };

    /// <summary>
    /// The glass gets its tilt inside its mesh, through Put, so the shivering comes on top of the
    /// tilt and doesn't replace it.
    /// </summary>
    static Model Build(int look) => Make.Model(
        mesh => Bar(mesh, look),
        (new(0.3f, 0.8f, 0.1f), mesh => mesh.Put(default, glass => Shake(glass, look), pitch: -0.4f)),
        (Fittings.Axle, mesh => Fittings.Crank(mesh, Teal)));

    static void Bar(MeshBuilder mesh, int look)
    {
        Fittings.Floor(mesh, look);
        // With five tiles to a row, every second index makes a chequerboard: 0, 2, 4 fill the
        // first row and 6, 8 the gaps of the next. The division i / 5 has to stay a whole-number
        // one, or the rows would slant.
        for (int i = 0; look > 0 && i < 20; i += 2)
            mesh.Tile(new(i % 5 * 0.5f - 1, 0.11f, i / 5 * 0.5f - 0.75f), 0.5f, 0.5f, Cream);
        // Rings leaning left and right in turn pass for a spring. The last starts at 0.68 and is
        // 0.09 thick, which ends just under the glass at 0.8.
        for (int i = 0; i < 4; i++)
            mesh.Put(new(0.3f, 0.14f + 0.18f * i, 0), coil => coil.Prism(default, 0.5f, 0.5f, 0.09f, 8, Steel), lean: i % 2 * 0.3f - 0.15f);
        mesh.Pot(new(-1, 0.1f, 0.55f), 8, Teal, (0.38f, 0), (0.5f, 0.2f), (0.4f, 0.35f), (0.52f, 0.46f));
        // The seat's top is at 0.56 + 0.04 = 0.6, the height at which Crew places the stomping
        // worker. Move the stool and that place has to follow.
        mesh.Prism(new(-1, 0.56f, 0.55f), 0.44f, 0.42f, 0.04f, 8, Cream);
        mesh.Post(Fittings.Axle.X, 1.12f, 0.8f, DarkWood, 0.18f);
        if (look == 2) Fittings.Awning(mesh, 2.5f, Teal);
    }

    static void Shake(MeshBuilder mesh, int look)
    {
        mesh.Pot(default, 9, Tin, (0.5f, 0), (0.2f, 0.14f), (0.34f, 0.3f));
        mesh.Pot(Up(0.28f), 9, Pink, (0.36f, 0), (0.6f, 0.5f), (0.7f, 1.15f));
        mesh.Prism(Up(1.4f), 0.76f, 0.76f, 0.1f, 9, look == 2 ? Gold : Tin);
        mesh.Pot(Up(1.5f), 8, White, (0.66f, 0), (0.6f, 0.2f), (0.42f, 0.24f), (0.36f, 0.44f), (0.1f, 0.58f));
        Faces.Eyes(mesh, new(0, 1.05f, 0.62f), 0.23f, 0.18f, new(0, 0.8f));
        mesh.Bend(0.06f, Plum, new(-0.2f, 0.7f, 0.58f), new(-0.07f, 0.76f, 0.62f), new(0.07f, 0.68f, 0.6f), new(0.2f, 0.76f, 0.6f));
        mesh.Bend(0.14f, Red, new(0.3f, 1.5f, -0.1f), new(0.5f, 2.3f, -0.1f), new(0.95f, 2.35f, -0.1f));
        if (look > 0) mesh.Ball(Up(2.2f), new(0.19f), Red, 6);
        if (look == 2) mesh.Put(new(-0.45f, 1.6f, 0), wafer => wafer.Box(default, new(0.2f, 0.7f, 0.08f), Crust, 2.4f), lean: 0.5f);
    }
}
