/*
 * Builds the beach's scenery once, as static fields: each initialiser hands a callback to
 * Make.Mesh or Make.Model, which fills a mesh builder with simple solids. Shapes that tilt as a
 * whole are built upright and tilted through Put, so the numbers inside stay in upright
 * coordinates. Only the lighthouse has a part that moves; Blinking addresses that part by its
 * number, so the two must be changed together.
 */
namespace Art.Village;

/// <summary>What lies on the beach, or off it.</summary>
public static class Shore
{
    /// <summary>
    /// Key of the lighthouse's moving part in Blinking. It is the first part given after the body,
    /// and parts are counted from one in that order.
    /// </summary>
    const int Lamp = 1;

    public static readonly Mesh Parasol = Make.Mesh(mesh =>
    {
        mesh.Put(new(0.75f, 0, 0.35f), towel => towel.Box(Vector3.Zero, new(0.75f, 0.05f, 1.4f), Teal), yaw: 0.15f);
        // The stripe is 0.02 wider than the towel and reaches a little higher, so their faces do
        // not coincide. It shares the towel's place and yaw, and both must change alike.
        mesh.Put(new(0.75f, 0.01f, 0.35f), stripe => stripe.Box(new(0, 0, 0.3f), new(0.77f, 0.06f, 0.22f), Cream), yaw: 0.15f);
        // Pole and shade tilt together. The foot starts 0.1 below the origin, so that tilting does
        // not lift it off the sand.
        mesh.Put(new(-0.1f, -0.1f, 0), shade =>
        {
            shade.Box(Vector3.Zero, new(0.1f, 1.9f, 0.1f), LightWood);
            for (int i = 0; i < 8; i++) // each panel has its colour
            {
                // One panel spans an eighth of a turn: panel 2 runs from 90 to 135 degrees. Its
                // end is the start of the next, and the last one closes the ring.
                float from = i * MathF.Tau / 8, to = (i + 1) * MathF.Tau / 8;
                shade.Triangle(Hem(from), Hem(to), new(0, 2.15f, 0), i % 2 == 0 ? Red : Cream);

                // A point on the rim: angle 0 lies towards +Z and a quarter turn towards +X. The
                // rim hangs 0.53 below the tip, which gives the shade its slope.
                static Vector3 Hem(float angle) => new(MathF.Sin(angle) * 1.25f, 1.62f, MathF.Cos(angle) * 1.25f);
            }
        }, lean: -0.18f);
    });

    public static readonly Mesh SandCastle = Make.Mesh(mesh =>
    {
        Color sand = 0xFFE3A0;
        mesh.Prism(new(0, -0.05f, 0), 0.85f, 0.7f, 0.16f, 9, sand.Shade(0.94f));
        // Position and height of each tower. The cap begins where the shaft ends: the tallest one
        // stands on 0.08 and is 0.78 high, so its cap starts at 0.86.
        foreach (var (x, z, height) in (ReadOnlySpan<(float, float, float)>)[(-0.4f, 0.1f, 0.5f), (0.38f, 0.2f, 0.42f), (0, -0.25f, 0.78f)])
        {
            mesh.Prism(new(x, 0.08f, z), 0.24f, 0.2f, height, 7, sand);
            mesh.Prism(new(x, 0.08f + height, z), 0.25f, 0.22f, 0.1f, 7, sand.Shade(1.05f));
        }
        // The pole starts at 0.9, inside the cap of the tallest tower, and must follow if that
        // tower is moved or resized.
        mesh.Box(new(0, 0.9f, -0.25f), new(0.05f, 0.5f, 0.05f), DarkWood);
        mesh.Put(new(0, 1.12f, -0.25f), cloth => Pieces.Flag(cloth, Red), size: 0.55f);
    });

    public static readonly Mesh Driftwood = Make.Mesh(mesh =>
    {
        mesh.Beam(new(-1.0f, 0.1f, 0.1f), new(0.9f, 0.2f, -0.1f), 0.26f, GreyWood.Shade(1.15f), 0.7f);
        // The branch starts inside the trunk, so no gap shows where they join.
        mesh.Beam(new(0.1f, 0.15f, 0), new(0.5f, 0.75f, 0.2f), 0.13f, GreyWood.Shade(1.05f), 0.5f);
    });

    public static readonly Mesh Reeds = Make.Mesh(mesh =>
    {
        for (int i = 0; i < 7; i++)
        {
            // Steps of 2.4 radians with a growing radius set the stalks in a spiral: number 0
            // stands in the middle, number 6 farthest out. The feet lie 0.3 below the origin.
            var foot = new Vector3(MathF.Sin(i * 2.4f) * 0.11f * i, -0.3f, MathF.Cos(i * 2.4f) * 0.09f * i);
            mesh.Beam(foot, foot + new Vector3(0.12f * MathF.Sin(i * 3), 1.2f + 0.15f * (i % 3), 0), 0.08f, i % 2 == 0 ? Leaf : Green, 0.5f);
            // Stalks 0, 3 and 6 carry a cob. For them i % 3 is zero, so they are also the
            // shortest, 1.2 high.
            if (i % 3 == 0) mesh.Nugget(foot + new Vector3(0.1f * MathF.Sin(i * 3), 1.25f + 0.15f * (i % 3), 0), new(0.09f, 0.22f, 0.09f), Brown);
        }
    });

    /// <summary>A rowing boat that has retired.</summary>
    public static readonly Mesh OldBoat = Make.Mesh(mesh => mesh.Put(new(0, 0.3f, 0), boat => Boats.Hull(boat, 1.3f, 2.3f, Teal), lean: 0.3f));

    /// <summary>A lighthouse that leans towards whatever it warns of.</summary>
    public static readonly Model Lighthouse = Make.Model(mesh =>
    {
        // The rock is built outside Tower and so stays level while the tower leans.
        mesh.Blob(new(0, -0.1f, 0.1f), new(1.9f, 0.7f, 1.7f), DarkStone, 0.18f);
        Tower(mesh, tower =>
        {
            // Ring by ring, the top radius equals the bottom radius of the next: 0.93 between
            // rings 0 and 1. Rings are 0.86 high but only 0.85 apart, which overlaps them slightly
            // and leaves no slit.
            for (int i = 0; i < 5; i++) tower.Prism(new(0, 0.3f + i * 0.85f, 0), 1.02f - i * 0.09f, 0.93f - i * 0.09f, 0.86f, 9, i % 2 == 0 ? White : Red);
            tower.Prism(new(0, 4.5f, 0), 0.85f, 0.85f, 0.16f, 9, DarkWood);
            tower.Prism(new(0, 5.35f, 0), 0.72f, 0, 0.75f, 9, Red);
            // Four bars, roughly a quarter turn apart, bridge the gap between the gallery and the
            // roof, where the lamp is seen.
            foreach (float turn in (ReadOnlySpan<float>)[0.5f, 2.1f, 3.7f, 5.3f])
                tower.Put(Vector3.Zero, bar => bar.Beam(new(0, 4.6f, 0.5f), new(0, 5.4f, 0.5f), 0.09f, Ink), yaw: turn);
            Pieces.Door(tower, new(0, 0.35f, 0.95f), 0.85f);
            Pieces.Window(tower, new(0.05f, 2.6f, 0.82f), 0.3f);
        });
    }, (new(-0.42f, 5.05f, 0), mesh =>
    {
        mesh.Prism(new(0, -0.35f, 0), 0.26f, 0.26f, 0.6f, 6, Palette.Lamp);
        // This box sits off the axis, so it sweeps round as the part turns and makes the turning
        // visible.
        mesh.Box(new(0, -0.25f, 0.2f), new(0.34f, 0.4f, 0.14f), Gold);
    }
    ));

    /// <summary>
    /// No light is switched here. The part goes round an upright axis, even though the tower leans.
    /// </summary>
    public static readonly Movement Blinking = new() { { Lamp, Turns.Round(Vector3.UnitY) } };

    /// <summary>
    /// Leans what is built in it about the foot. The lamp is a separate part and does not follow:
    /// its pivot is set at x = -0.42 because a lean of 0.085 shifts a point 5.05 up by about 0.43.
    /// Change the lean and that pivot together.
    /// </summary>
    static void Tower(MeshBuilder mesh, Action<MeshBuilder> build) => mesh.Put(Vector3.Zero, build, lean: 0.085f);

    /// <summary>What gave the cove its name. Nobody asks who bit it.</summary>
    public static readonly Mesh Toast = Make.Mesh(mesh => mesh.Put(new(0, -1.1f, 0), slice =>
    {
        // Runs counterclockwise as seen from the front, starting at the bottom left. The order
        // matters twice: it decides which way the faces look, and the bite is found below by
        // index.
        ReadOnlySpan<Vector2> outline =
        [
            new(-1.7f, 0), new(1.7f, 0), new(1.75f, 2.6f), new(2.25f, 3.1f), new(2.3f, 3.8f), new(1.7f, 4.3f),
            new(0.9f, 4.35f), new(0.75f, 3.9f), new(0.25f, 3.75f), new(-0.05f, 4.1f), // the bite
            new(-0.2f, 4.5f), new(-1.6f, 4.4f), new(-2.25f, 3.9f), new(-2.2f, 3.1f), new(-1.75f, 2.6f),
        ];
        const float half = 0.45f;
        var middle = new Vector3(0, 2.2f, half);
        for (int i = 0; i < outline.Length; i++)
        {
            // The remainder joins the last point to the first, which closes the outline.
            Vector2 a = outline[i], b = outline[(i + 1) % outline.Length];
            Vector3 front = new(a, half), next = new(b, half), back = new(a, -half), nextBack = new(b, -half);
            slice.Triangle(middle, front, next, Crust);
            slice.Triangle(Crumb(middle), Crumb(front), Crumb(next), Dough);

            // Draws a corner in to 87 % of its distance from the middle and sets it 0.04 before
            // the crust. That leaves a rim of crust showing and keeps the two layers from
            // coinciding.
            Vector3 Crumb(Vector3 crust) => Vector3.Lerp(middle, crust, 0.87f) with { Z = half + 0.04f };
            // Edges 6 to 9 start at the four points of the bite and show dough instead of crust.
            // Adding or removing an earlier point shifts these numbers.
            slice.Quad(front, back, nextBack, next, i is >= 6 and <= 9 ? Dough : Crust.Shade(0.9f));
            // The corners go in the opposite order to the front, so that this face looks
            // backwards.
            slice.Triangle(middle with { Z = -half }, nextBack, back, Crust);
        }
        slice.Put(new(-0.5f, 2.3f, half + 0.02f), butter => butter.Box(new(0, 0, 0.1f), new(0.9f, 0.75f, 0.2f), Yellow, 0.9f), lean: 0.3f);
    }, lean: 0.16f, pitch: -0.2f));

    /// <summary>Too small for a clan, just right for a tree.</summary>
    public static readonly Mesh Islet = Make.Mesh(mesh =>
    {
        mesh.Blob(new(0, -0.5f, 0), new(2.3f, 0.95f, 1.7f), 0xF3DDA2, 0.1f);
        mesh.Blob(new(-0.2f, -0.05f, -0.1f), new(1.4f, 0.75f, 1.05f), 0xA8D855, 0.1f);
        mesh.Blob(new(1.5f, -0.1f, 0.7f), new(0.6f, 0.5f, 0.5f), Stone, 0.2f);
        mesh.Beam(new(-0.3f, 0.5f, 0), new(0.15f, 2.4f, 0), 0.24f, Wood, 0.7f);
        for (int i = 0; i < 6; i++)
            mesh.Put(new(0.15f, 2.35f, 0), frond =>
            {
                // Two triangles share the line from the trunk to the drooping tip, and their
                // raised outer corners fold the frond. The second lists its corners the other way
                // round its own side, so both face up.
                frond.Triangle(Vector3.Zero, new(0, -0.2f, 1.5f), new(0.3f, 0.2f, 0.75f), Green);
                frond.Triangle(Vector3.Zero, new(-0.3f, 0.2f, 0.75f), new(0, -0.2f, 1.5f), Leaf);
            }, yaw: i * 1.05f);
    });

    public static readonly Mesh Buoy = Make.Mesh(mesh => mesh.Put(Vector3.Zero, buoy =>
    {
        buoy.Prism(new(0, -0.2f, 0), 0.42f, 0.36f, 0.42f, 8, Red);
        // Starts at 0.22, just where the red drum below ends (-0.2 + 0.42).
        buoy.Prism(new(0, 0.22f, 0), 0.3f, 0.1f, 0.6f, 8, White);
        buoy.Nugget(new(0, 0.95f, 0), new(0.13f), Gold);
    }, lean: 0.15f));
}
