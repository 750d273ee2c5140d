/*
 * Builds the props of carnival and beach as static meshes and models. Stripes makes the cloth of
 * the tents and the carousel, and bright hands out colours by index. The big wheel and the
 * carousel are models: a fixed base and a part built round its own pivot, with a Movement beside
 * them for the turning. Torch and Flame are separate meshes, so a post can stand without its fire.
 */
namespace Art.Fair;

/// <summary>What stands about at the carnival and on the beach.</summary>
public static class Fairground
{
    const int Stripe = 12;
    static readonly Color[] bright = [Red, Yellow, Blue, Pink, Teal, Orange];

    public static readonly Mesh BigTop = Make.Mesh(mesh =>
    {
        // The wall starts below the ground and ends at 2.3, while the roof begins at 2.4. The
        // yellow ring from 2 to 2.4 stands further out and covers the gap.
        Stripes(mesh, -0.3f, 4, 3.8f, 2.6f, Red);
        Stripes(mesh, 2, 4.2f, 4.2f, 0.4f, Yellow);
        Stripes(mesh, 2.4f, 4.3f, 1.4f, 1.6f, Red);
        Stripes(mesh, 4, 1.4f, 0.05f, 1.7f, Red);
        mesh.Box(new(0, 0, 3.7f), new(1.9f, 2, 0.6f), Plum, 0.5f);
        mesh.Box(Turns.Up(5.4f), new(0.12f, 1.4f, 0.12f), Cream);
        mesh.Put(Turns.Up(6.2f), flag => Pieces.Flag(flag, Blue), size: 1.6f);
    });

    public static readonly Mesh Tent = Make.Mesh(mesh =>
    {
        Stripes(mesh, -0.2f, 1.3f, 1.2f, 1.5f, Teal);
        Stripes(mesh, 1.3f, 1.5f, 0.03f, 1.3f, Teal);
        mesh.Box(new(0, 0, 1.15f), new(0.8f, 1.1f, 0.25f), Plum, 0.4f);
    });

    public static readonly Mesh Bunch = Make.Mesh(Balloons);

    /// <summary>Two units of it, to be put in lines.</summary>
    public static readonly Mesh Bunting = Make.Mesh(mesh =>
    {
        // Only one end has a post, since the next piece in the line, 2 units on, brings the other.
        mesh.Post(-1, 0, 1.7f, Cream, 0.1f);
        mesh.Beam(new(-1, 1.62f, 0), new(1, 1.62f, 0), 0.04f, Cream);
        for (int i = 0; i < 4; i++) mesh.Box(new(-0.72f + 0.48f * i, 1.15f, 0), new(0.05f, 0.45f, 0.04f), bright[i], taper: 7);
    });

    public static readonly Model Wheel = Make.Model(mesh =>
    {
        foreach (int side in Sides.Both) mesh.Beam(new(side * 2, -0.3f, -0.5f), new(0, 4.4f, -0.4f), 0.3f, Navy);
    }, (Turns.Up(4.4f), Spokes));
    /// <summary>
    /// The spokes lie in the XY plane, so they must turn about Z; the carousel stands upright and
    /// turns about Y.
    /// </summary>
    public static readonly Movement Turning = new() { { 1, Turns.Round(Vector3.UnitZ) } };

    public static readonly Model Carousel = Make.Model(mesh => mesh.Prism(Vector3.Zero, 2.3f, 2.2f, 0.25f, Stripe, Gold), (Turns.Up(0.25f), mesh =>
    {
        mesh.Prism(Vector3.Zero, 0.4f, 0.4f, 2.2f, 8, Cream);
        Stripes(mesh, 2.2f, 2.1f, 0.05f, 1.1f, Pink);
        mesh.Around(default, 1.6f, 6, (seat, number) =>
        {
            seat.Box(Vector3.Zero, new(0.07f, 2.2f, 0.07f), Gold);
            // Around makes each seat look outwards, and the quarter turn sets the hen along the
            // circle. Numbers 0 to 5 need all six colours in bright.
            seat.Put(Turns.Up(0.4f), hen => Pieces.Hen(hen, bright[number]), yaw: MathF.PI / 2, size: 1.5f);
        });
    }
    ));
    public static readonly Movement Circling = new() { { 1, Turns.Round(Vector3.UnitY) } };

    public static readonly Mesh Torch = Make.Mesh(mesh =>
    {
        mesh.Post(0, 0, 1.6f, LightWood, 0.12f);
        mesh.Prism(Turns.Up(1.5f), 0.12f, 0.26f, 0.35f, 6, DarkWood);
    });
    public static readonly Mesh Flame = Make.Mesh(Pieces.Fire);

    public static readonly Mesh Logs = Make.Mesh(mesh =>
    {
        mesh.Around(default, 1.1f, 9, (stone, _) => stone.Nugget(Turns.Up(0.1f), new(0.3f, 0.22f, 0.26f), DarkStone));
        // Z points outwards for each log, so its upper end, 0.6 back from 0.7, comes within 0.1 of
        // the middle, where the logs meet.
        mesh.Around(default, 0.7f, 5, (log, _) => log.Beam(Vector3.Zero, new(0, 0.8f, -0.6f), 0.2f, DarkWood));
    });

    /// <summary>A paper lantern on a leaf, which floats.</summary>
    public static readonly Mesh Lantern = Make.Mesh(mesh =>
    {
        mesh.Prism(Vector3.Zero, 0.52f, 0.58f, 0.06f, 7, DarkGreen);
        mesh.Box(Turns.Up(0.06f), new(0.42f, 0.5f, 0.42f), Amber, 1.3f);
        mesh.Box(Turns.Up(0.56f), new(0.42f, 0.02f, 0.42f), Lamp);
    });

    public static readonly Mesh Star = Make.Mesh(mesh => mesh.Nugget(Vector3.Zero, new(0.16f, 0.06f, 0.16f), 0xC8F6FF));

    public static void Balloons(MeshBuilder mesh)
    {
        for (int i = 0; i < 4; i++)
        {
            var at = new Vector3(0.45f * MathF.Sin(i * 1.7f), 2 + 0.25f * i, 0.4f * MathF.Cos(i * 1.7f));
            mesh.Beam(Vector3.Zero, at, 0.025f, Cream);
            mesh.Ball(at, new(0.32f, 0.38f, 0.32f), bright[i], sides: 6);
        }
    }

    /// <summary>A round wall or roof of cloth, in cream and a colour by turns.</summary>
    public static void Stripes(MeshBuilder mesh, float foot, float radius, float topRadius, float height, Color color)
    {
        // Stripe must be even, or two stripes of one colour would meet where the ring closes.
        // Corners run counterclockwise seen from outside, so the cloth faces outwards.
        for (int i = 0; i < Stripe; i++)
            mesh.Quad(At(i, radius, foot), At(i + 1, radius, foot), At(i + 1, topRadius, foot + height), At(i, topRadius, foot + height),
                i % 2 == 0 ? color : Cream);

        static Vector3 At(int corner, float far, float y) =>
            new(far * MathF.Sin(corner * MathF.Tau / Stripe), y, far * MathF.Cos(corner * MathF.Tau / Stripe));
    }

    static void Spokes(MeshBuilder mesh)
    {
        const int Cabins = 10;
        mesh.Wheel(Vector3.Zero, 0.5f, 0.4f, 8, Gold);
        for (int i = 0; i < Cabins; i++)
        {
            mesh.Beam(Vector3.Zero, Rim(i), 0.12f, Cream);
            // The last beam runs to Rim(10), which falls on Rim(0) and closes the ring.
            mesh.Beam(Rim(i), Rim(i + 1), 0.18f, Red);
            mesh.Ball(Rim(i) + Turns.Ahead(0.2f), new(0.52f), bright[i % 5]);
        }

        // The radius of 3.4 suits a hub 4.4 up: the lowest cabin clears the ground by 4.4 - 3.4 -
        // 0.52 = 0.48.
        static Vector3 Rim(int cabin) => 3.4f * new Vector3(MathF.Sin(cabin * MathF.Tau / Cabins), MathF.Cos(cabin * MathF.Tau / Cabins), 0);
    }
}
