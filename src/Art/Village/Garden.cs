/*
 * Builds the things that stand between houses. The meshes are made once and shared, while Tuft
 * builds a new one at each call for the colour it is given. Laundry is a model: its poles stay
 * still, and its washing is a part of its own, which Flutter moves by the number Washing.
 * Irregularities come from fixed numbers and sines, so that things look the same every time.
 */
namespace Art.Village;

/// <summary>What stands about between the houses. None of it was built with a level.</summary>
public static class Garden
{
    /// <summary>
    /// The number by which Flutter finds the washing in Laundry, where it is the part after the
    /// fixed poles. It has to follow if the order of the parts changes.
    /// </summary>
    const int Washing = 1;

    public static readonly Mesh Fence = Make.Mesh(mesh =>
    {
        // The sine makes the posts uneven: about 0.675, 0.72 and 0.765 high.
        foreach (float x in (ReadOnlySpan<float>)[-0.75f, 0, 0.75f]) mesh.Post(x, 0, 0.72f + 0.1f * MathF.Sin(x * 9), Wood, 0.15f);
        mesh.Beam(new(-1, 0.26f, 0.08f), new(1, 0.32f, 0.08f), 0.1f, LightWood);
        mesh.Beam(new(-1, 0.56f, 0.08f), new(1, 0.5f, 0.08f), 0.1f, LightWood);
    });

    public static readonly Mesh Signpost = Make.Mesh(mesh =>
    {
        mesh.Beam(new(0, -0.1f, 0), new(0.16f, 1.9f, 0), 0.16f, DarkWood);
        (float, float, Color)[] arms = [(1.55f, 0.25f, Yellow), (1.2f, MathF.PI - 0.3f, Cream), (0.85f, -0.35f, Pink)];
        foreach (var (height, turn, color) in arms)
            mesh.Put(new(0.1f, height, 0), arm =>
            {
                arm.Box(new(0.42f, -0.13f, 0.1f), new(0.8f, 0.25f, 0.08f), color);
                // A square of 0.18, centred on its own origin and turned by 45 degrees, makes the
                // point of the arrow. Its half diagonal, 0.127, just covers half the board's
                // height of 0.25.
                arm.Put(new(0.82f, -0.005f, 0.1f), tip => tip.Box(new(0, -0.09f, 0), new(0.18f, 0.18f, 0.08f), color), lean: MathF.PI / 4);
            }, yaw: turn, lean: 0.06f * MathF.Sin(height * 9));
    });

    public static readonly Model Laundry = Make.Model(mesh =>
    {
        mesh.Beam(new(-1.4f, -0.1f, 0), new(-1.5f, 1.55f, 0), 0.13f, DarkWood);
        mesh.Beam(new(1.4f, -0.1f, 0), new(1.52f, 1.6f, 0), 0.13f, DarkWood);
        mesh.Put(new(1.0f, 0, 0.45f), basket => basket.Prism(Vector3.Zero, 0.25f, 0.34f, 0.28f, 7, LightWood));
    }, (new(0, 1.45f, 0), mesh =>
    {
        // The line and the washing are measured from the part's origin at height 1.45, about which
        // they swing. Two beams meet at -0.12 to make the line sag.
        mesh.Beam(new(-1.48f, 0.02f, 0), new(0, -0.12f, 0), 0.04f, Paper);
        mesh.Beam(new(0, -0.12f, 0), new(1.5f, 0.05f, 0), 0.04f, Paper);
        // A box is placed by its lowest height, so the tops of the red, cream, blue and yellow
        // pieces come out at -0.04, -0.1, -0.1 and 0, close to the sagging line at their x.
        mesh.Box(new(-1.0f, -0.72f, 0), new(0.5f, 0.68f, 0.06f), Red, 0.92f);
        mesh.Box(new(-0.35f, -0.9f, 0), new(0.62f, 0.8f, 0.06f), Cream, 0.95f);
        foreach (float x in (ReadOnlySpan<float>)[0.24f, 0.48f]) mesh.Box(new(x, -0.75f, 0), new(0.19f, 0.64f, 0.06f), Blue);
        mesh.Box(new(0.36f, -0.3f, 0), new(0.46f, 0.2f, 0.07f), Blue);
        mesh.Box(new(1.0f, -0.55f, 0), new(0.4f, 0.55f, 0.06f), Yellow, 1.1f);
    }
    ));

    public static readonly Movement Flutter = new() { { Washing, Turns.Sway(Turns.Pitch(0.28f)) } };

    /// <summary>A few blades of grass, which break up the meadow.</summary>
    public static Mesh Tuft(Color grass) => Make.Mesh(mesh =>
    {
        foreach (var (x, z, lean) in (ReadOnlySpan<(float, float, float)>)[(-0.12f, 0, 0.35f), (0, 0.05f, -0.05f), (0.13f, -0.02f, -0.4f)])
            mesh.Put(new(x, -0.03f, z), blade => blade.Prism(Vector3.Zero, 0.1f, 0, 0.42f, 3, grass), lean: lean);
    });

    /// <summary>Paved round a middle where something else stands.</summary>
    public static readonly Mesh Plaza = Make.Mesh(mesh =>
    {
        Color sand = 0xEBCB8E;
        mesh.Prism(new(0, -0.05f, 0), 3.75f, 3.6f, 0.1f, 22, 0xC9B25C);
        mesh.Prism(new(0, -0.02f, 0), 3.55f, 3.45f, 0.11f, 22, sand);
        // The rings hold 12, 17 and 22 stones at distances of 1.75, 2.43 and 3.11, which keeps
        // about 0.9 from stone to stone in each. The innermost starts at 1.5 and leaves the middle
        // free.
        for (int ring = 0; ring < 3; ring++)
            for (int i = 0; i < 12 + 5 * ring; i++)
            {
                float turn = (i + 0.3f * MathF.Sin(i * 3 + ring)) * MathF.Tau / (12 + 5 * ring), away = 1.75f + ring * 0.68f;
                // Since 5 leaves 1 when divided by 4, this runs through 0, 1, 2, 3 along a ring:
                // about one stone in four gets the first colour, one the second and two the last.
                // The next ring starts one step further on.
                Color color = ((i * 5 + ring) % 4) switch { 0 => 0xE3C9A0, 1 => 0xF4DDB0, _ => 0xFBE6B8 };
                mesh.Put(Vector3.Zero, stone => stone.Box(new(0, 0.09f, away), new(0.62f, 0.05f, 0.5f), color, 0.88f), yaw: turn);
            }
    });

    public static readonly Mesh HayBale = Make.Mesh(mesh => mesh.Put(new(0, 0.48f, 0), bale =>
    {
        bale.Wheel(Vector3.Zero, 0.52f, 0.95f, 9, Straw);
        bale.Wheel(new(0, 0, 0.47f), 0.34f, 0.04f, 9, Straw.Shade(0.88f));
        foreach (float z in (ReadOnlySpan<float>)[-0.25f, 0.25f]) bale.Wheel(new(0, 0, z), 0.54f, 0.06f, 9, Red);
    }));

    public static readonly Mesh Bench = Make.Mesh(mesh =>
    {
        foreach (float x in (ReadOnlySpan<float>)[-0.6f, 0.55f]) mesh.Box(new(x, -0.05f, 0), new(0.14f, 0.4f, 0.4f), DarkWood);
        mesh.Put(new(0, 0.36f, 0), plank => plank.Box(Vector3.Zero, new(1.7f, 0.09f, 0.46f), LightWood), lean: 0.05f);
        mesh.Put(new(0, 0.62f, -0.24f), plank => plank.Box(Vector3.Zero, new(1.7f, 0.24f, 0.08f), Wood), lean: -0.04f);
        mesh.Put(new(0.45f, 0.46f, 0.02f), cake => cake.Prism(Vector3.Zero, 0.17f, 0.15f, 0.07f, 7, Crust)); // somebody's breakfast
    });

    /// <summary>A stump that lent its axe.</summary>
    public static readonly Mesh Stump = Make.Mesh(mesh =>
    {
        mesh.Prism(new(0, -0.08f, 0), 0.5f, 0.4f, 0.45f, 8, Wood);
        mesh.Prism(new(0, 0.37f, 0), 0.38f, 0.36f, 0.04f, 8, LightWood);
        mesh.Beam(new(0.02f, 0.36f, 0), new(0.5f, 0.95f, 0.05f), 0.08f, LightWood);
        mesh.Box(new(0, 0.28f, 0), new(0.12f, 0.3f, 0.3f), Steel, 1.2f);
    });

    public static readonly Mesh Mushrooms = Make.Mesh(mesh =>
    {
        // The x is also used as the lean below: the big one at 0 stands straight, and the small
        // ones tilt by 0.34 and -0.26 radians, in opposite ways.
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(0, 0, 1), (0.34f, 0.16f, 0.65f), (-0.26f, 0.24f, 0.5f)])
            mesh.Put(new(x, 0, z), mushroom =>
            {
                mushroom.Prism(new(0, -0.03f, 0), 0.1f, 0.08f, 0.3f, 6, Cream);
                mushroom.Prism(new(0, 0.24f, 0), 0.28f, 0.08f, 0.2f, 7, Red);
                mushroom.Box(new(0.07f, 0.36f, 0.1f), new(0.08f, 0.05f, 0.08f), White);
            }, lean: x, size: size);
    });

    public static readonly Mesh Beehive = Make.Mesh(mesh =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) mesh.Beam(new(side * 0.35f, -0.1f, 0), new(side * 0.25f, 0.4f, 0), 0.12f, DarkWood);
        for (int i = 0; i < 4; i++)
        {
            // The squares make the wall curve in faster towards the top. Each ring starts 0.02
            // wider than the one below it ends, which leaves a step: ring 0 goes from 0.46 to
            // 0.41, ring 1 from 0.43 to 0.32.
            float radius = 0.46f - 0.03f * i * i, topRadius = 0.44f - 0.03f * (i + 1) * (i + 1);
            mesh.Prism(new(0.02f * i, 0.36f + i * 0.21f, 0), radius, topRadius, 0.2f, 9, i % 2 == 0 ? Straw : Amber.Shade(1.1f));
        }
        mesh.Patch(new(0, 0.52f, 0.47f), 0.2f, 0.16f, Ink);
    });

    /// <summary>A cart that has come to terms with three wheels.</summary>
    public static readonly Mesh HayCart = Make.Mesh(mesh => mesh.Put(new(0, 0.05f, 0), cart =>
    {
        cart.Box(new(0, 0.4f, 0), new(1.9f, 0.16f, 1.05f), Wood);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) cart.Box(new(0, 0.52f, side * 0.5f), new(1.95f, 0.3f, 0.09f), LightWood, 1.04f);
        cart.Blob(new(0, 0.85f, 0), new(0.85f, 0.45f, 0.48f), Straw, 0.1f);
        foreach (float x in (ReadOnlySpan<float>)[-0.6f, 0.62f]) cart.Wheel(new(x, 0.32f, 0.6f), 0.34f, 0.1f, 8, DarkWood);
        cart.Beam(new(0.95f, 0.45f, 0), new(1.9f, 0.1f, 0.1f), 0.1f, DarkWood);
    }, lean: 0.07f));

    public static readonly Mesh Lantern = Make.Mesh(Pieces.Lantern);
    public static readonly Mesh Barrels = Make.Mesh(mesh =>
    {
        mesh.Put(new(-0.3f, 0, 0), barrel => Pieces.Barrel(barrel, Iron));
        mesh.Put(new(0.34f, 0, 0.12f), barrel => Pieces.Barrel(barrel, Copper, Blue), size: 0.85f);
        mesh.Put(new(0.1f, 0, 0.55f), Pieces.Crate, yaw: 0.5f, size: 0.75f);
    });
}
