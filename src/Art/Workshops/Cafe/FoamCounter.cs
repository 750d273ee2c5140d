/*
 * Describes a workplace shaped like a bath full of coffee: its model for each look, its movements,
 * vapour, intake and crew. Build makes the fixed bath with its boiler and shower, then adds a duck
 * that circles on the coffee and a drop that falls from the shower. The parts are placed by
 * numbers that repeat those in Bath, so moving the tub or the shower means moving them too.
 */
using Art.Figures;
using Art.Looks;
using static Art.Building.Turns;

namespace Art.Workshops;

/// <summary>Anything with that much foam must be a bath. The duck came by itself.</summary>
public static class FoamCounter
{
    /// <summary>
    /// These follow the order of the parts in Build.
    /// </summary>
    const int Duck = 1, Drop = 2;
    static readonly Color coffee = 0xB9794A;

    public static readonly Workplace Machine = new("Foam Counter", Build, new()
    {
        { Duck, Round(Vector3.UnitY) },
        { Drop, Drip(0.2f, Up(-1)) },
    }, seconds: 3)
    {
        Smoke = _ => (Aura.Vapour, new(0.95f, 2.3f, -0.8f)),
        Intake = new(Feeding.ClimbUpStairs, new(0.2f, 1.2f, 0.2f)),
        Crew = _ => [Station.Upstairs(KitchenCrafts.CappuccinoWorking), Station.Right(YardCrafts.BlowFire)],
    };

    /// <summary>
    /// The duck's pivot is the middle of the tub. It sits 0.35 off that axis, so turning the part
    /// makes it swim in a circle, and the quarter turn of yaw points it along its course instead of
    /// outwards. The drop starts just under the shower head at 2.45 and falls by 1, to about the
    /// foam.
    /// </summary>
    static Model Build(int look) => Make.Model(
        mesh => Bath(mesh, look),
        (new(0.2f, 1.35f, 0.2f), mesh => mesh.Put(Ahead(0.35f), duck => Bather(duck, look), yaw: MathF.PI / 2)),
        (new(0.2f, 2.35f, -0.1f), mesh => mesh.Nugget(default, new(0.11f, 0.2f, 0.11f), coffee)));

    static void Bath(MeshBuilder mesh, int look)
    {
        var (china, metal) = look switch { 0 => (Paper, Iron), 1 => (Tin, Copper), _ => (White, Gold) };
        // Centre of the tub, its foam and coffee; the duck's pivot in Build has the same x and z.
        var middle = new Vector3(0.2f, 0, 0.2f);
        Fittings.Stairs(mesh);
        mesh.Pot(middle, 10, look == 0 ? Wood : Blue, (0.9f, -0.1f), (1.2f, 0.14f));
        mesh.Pot(middle, 10, china, (0.5f, 0.14f), (0.88f, 0.55f), (1, 1.25f));
        // A band slightly wider than the china at this height, so it shows outside. It has no top
        // because the tub fills its middle.
        mesh.Prism(middle + Up(0.8f), 0.95f, 0.99f, 0.16f, 10, look == 0 ? Red : Blue, hasTop: false);
        mesh.Prism(middle + Up(1.25f), 0.88f, 0.88f, 0.03f, 10, coffee);
        // The blobs keep near the edge, leaving the middle open for the duck, and repeat three
        // sizes: 0.2, 0.25 and 0.3.
        mesh.Around(middle + Up(1.3f), 0.82f, 9, (foam, i) => foam.Blob(default, new(0.2f + 0.05f * (i % 3)), White, 0));
        mesh.Bend(0.17f, china, new(1.1f, 1.1f, 0.3f), new(1.5f, 1.05f, 0.3f), new(1.45f, 0.65f, 0.3f), new(1, 0.5f, 0.3f));
        mesh.Pot(new(0.95f, 0, -0.8f), 7, metal, (0.42f, 0), (0.42f, 1.8f), (0.2f, 2.1f), (0.08f, 2.3f));
        mesh.Bend(0.13f, metal, new(0.9f, 1.9f, -0.8f), new(0.5f, 2.9f, -0.5f), new(0.2f, 2.8f, -0.1f));
        // The wide end faces down. The narrow one reaches 2.79, where the pipe above ends at 2.8.
        mesh.Pot(new(0.2f, 2.45f, -0.1f), 8, metal, (0.38f, 0), (0.34f, 0.1f), (0.08f, 0.34f));
        // Look 0 goes without the wheel, its red pointer and the towel.
        if (look == 0) return;
        mesh.Wheel(new(0.95f, 1.7f, -0.38f), 0.2f, 0.08f, 8, Cream);
        mesh.Beam(new(0.95f, 1.7f, -0.33f), new(1.08f, 1.8f, -0.33f), 0.04f, Red);
        mesh.Box(new(0.55f, 0.7f, 1.12f), new(0.4f, 0.62f, 0.08f), Pink); // a towel
    }

    static void Bather(MeshBuilder mesh, int look)
    {
        mesh.Ball(Up(0.1f), new(0.26f, 0.22f, 0.36f), Yellow, 6);
        mesh.Ball(new(0, 0.45f, 0.15f), new(0.21f), Yellow, 6);
        mesh.Box(new(0, 0.37f, 0.38f), new(0.2f, 0.08f, 0.2f), Orange);
        foreach (int side in Sides.Both) mesh.Nugget(new(side * 0.15f, 0.52f, 0.26f), new(0.05f), Ink);
        // Only look 2 gets this crown, which widens towards the top.
        if (look == 2) mesh.Prism(new(0, 0.62f, 0.13f), 0.1f, 0.16f, 0.16f, 5, Gold.Shade(0.9f));
    }
}
