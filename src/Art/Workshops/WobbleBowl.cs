/*
 * Makes a giant custard wobble in its bowl with a cherry on top. Bowl is the fixed part with the
 * stairs for the crew; Pudding and Topping are separate parts that Machine moves in step. The
 * cherry is not attached to the custard, so its path and its height repeat by hand what the
 * custard does.
 */
using Art.Figures;

namespace Art.Workshops;

/// <summary>The largest custard in the known world. Nobody dares to take the bowl away.</summary>
public static class WobbleBowl
{
    const int Custard = 1, Cherry = 2;

    /// <summary>
    /// Leaning sideways and leaning to front or back take turns every quarter, so the top goes
    /// round in a circle. The cherry sits 2.3 - 0.75 = 1.55 above the custard's origin, where a
    /// roll of 0.1 moves the top by about 0.16 to the left: hence its -0.16 at the same time. Both
    /// rows end as they begin, or there would be a jerk every 1.1 seconds.
    /// </summary>
    public static readonly Workplace Machine = new("Wobble Bowl", Build, new()
    {
        {
            Custard, new(0, Turns.Roll(0.1f)), new(0.25f, Turns.Pitch(0.09f), Turns.Up(-0.05f)), new(0.5f, Turns.Roll(-0.1f)),
            new(0.75f, Turns.Pitch(-0.09f), Turns.Up(0.05f)), new(1, Turns.Roll(0.1f))
        },
        {
            Cherry, new(0, default, new(-0.16f, 0, 0)), new(0.25f, default, Turns.Up(-0.03f)),
            new(0.5f, default, new(0.16f, 0, 0)), new(0.75f, default, Turns.Up(0.08f)), new(1, default, new(-0.16f, 0, 0))
        },
    }, seconds: 1.1f)
    {
        Finale = ("Flour", new(0, 2, 0)),
        Intake = new(Feeding.ClimbUpStairs, new(0, 1.2f, 0)),
        Crew = look => [Station.Upstairs(look < 2 ? Crafts.Stir : KitchenCrafts.StirLevel3), Station.Right(YardCrafts.Push)],
    };

    /// <summary>
    /// The cherry rises by 0.2 with each look, just as the height in Pudding does. Change one alone
    /// and it floats or sinks in.
    /// </summary>
    static Model Build(int look) => Make.Model(
        mesh => Bowl(mesh, look),
        (new(0, 0.75f, 0), mesh => Pudding(mesh, look)),
        (new(0, 2.3f + 0.2f * look, 0), Topping));

    static void Topping(MeshBuilder mesh)
    {
        mesh.Blob(Vector3.Zero, new(0.24f), Red, 0);
        mesh.Beam(new(0, 0.2f, 0), new(0.14f, 0.6f, 0), 0.05f, DarkGreen);
    }

    static void Bowl(MeshBuilder mesh, int look)
    {
        // Both the stirring orc and the one who brings the load go up these stairs, so no look can
        // do without them.
        Fittings.Stairs(mesh);
        var (glaze, band) = look switch { 0 => (Wood, LightWood), 1 => (Cream, Blue), _ => (White, Gold) };
        mesh.Prism(new(0, -0.1f, 0), 0.95f, 0.8f, 0.32f, 10, look == 0 ? DarkStone : band);
        // The wall needs no top because the band above covers it. The custard starts at 0.75, a
        // little below the band's upper edge at 0.68 + 0.14 = 0.82, so no gap shows.
        mesh.Prism(new(0, 0.2f, 0), 0.85f, 1.32f, 0.5f, 10, glaze, hasTop: false);
        mesh.Prism(new(0, 0.68f, 0), 1.36f, 1.4f, 0.14f, 10, band);
        mesh.Put(new(1.45f, 0, 0.55f), spoon => // as long as an orc
        {
            spoon.Beam(new(0, 0, 0), new(0.35f, 2.1f, -0.5f), 0.14f, look == 2 ? Gold : Steel);
            spoon.Prism(new(0, -0.05f, 0.05f), 0.32f, 0.36f, 0.12f, 8, look == 2 ? Gold : Steel);
        });
        if (look > 0) foreach (float x in (ReadOnlySpan<float>)[-1.45f, -1.1f]) mesh.Nugget(new(x, 0.2f, 0.95f - 0.3f * x), new(0.17f, 0.22f, 0.17f), Cream);
        if (look == 2) mesh.Put(new(-1.4f, 0, 0.35f), Pieces.Lantern, yaw: 2.6f);
    }

    static void Pudding(MeshBuilder mesh, int look)
    {
        float height = 1.05f + 0.2f * look;
        mesh.Prism(Vector3.Zero, 1.12f, 0.72f, height, 9, Yellow, hasTop: false);
        mesh.Prism(new(0, height - 0.06f, 0), 0.8f, 0.68f, 0.3f, 9, Brown.Shade(1.35f));
        // The angle places a drop on the rim and also turns it, so that it faces outwards. A drop
        // starts its own length below the custard's top and ends under the caramel lid, which
        // hides the missing upper side.
        foreach (var (turn, length) in (ReadOnlySpan<(float, float)>)[(0.2f, 0.55f), (-0.8f, 0.35f), (1.3f, 0.45f), (2.6f, 0.4f)]) // caramel
            mesh.Put(new(MathF.Sin(turn) * 0.8f, height - length, MathF.Cos(turn) * 0.8f), drop =>
                drop.Box(Vector3.Zero, new(0.24f, length, 0.2f), Brown.Shade(1.35f), 0.85f, hasTop: false), yaw: turn, pitch: -0.25f);
    }
}
