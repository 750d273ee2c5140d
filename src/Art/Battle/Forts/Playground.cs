/*
 * Builds and draws a trampoline with its slide, and a ladle that swings from a frame. The meshes
 * are made once, and the draw methods only place them from the time they are given. The slide
 * follows Lane.Ride, whose points count from the trampoline, so both are drawn at the same place.
 */
using Art.Looks;
using Engine.Tweens;

namespace Art.Battle;

/// <summary>What stands on a battlefield for fun. All of it is laid out on the plan of the field.</summary>
public static class Playground
{
    /// <summary>
    /// SlideTop is the share of the ride at which the slide begins, and what comes before it is the
    /// flight.
    /// </summary>
    const float SlideTop = 0.36f, SwingAngle = 40 * MathF.PI / 180, SwingSeconds = 1.5f, SwingBreak = 0.5f, Pivot = 4.6f;

    static readonly Mesh trampoline = Make.Mesh(mesh =>
    {
        for (int i = 0; i < 6; i++) mesh.Post(1.3f * MathF.Sin(i * 1.047f), 1.3f * MathF.Cos(i * 1.047f), 0.35f, Iron);
        mesh.Prism(new(0, 0.25f, 0), 1.6f, 1.6f, 0.2f, 12, Red);
        // The frame ends at 0.45, the mat at 0.47 and the spot at 0.49, so each shows above the
        // last.
        mesh.Prism(new(0, 0.44f, 0), 1.25f, 1.25f, 0.03f, 12, Navy);
        mesh.Prism(new(0, 0.46f, 0), 0.5f, 0.5f, 0.03f, 12, Yellow);
    });

    static readonly Mesh slide = Make.Mesh(mesh =>
    {
        const int pieces = 30;
        for (int i = 0; i < pieces; i++)
        {
            Vector3 from = Lane.Ride.At(float.Lerp(SlideTop, 1, i / (float)pieces)), to = Lane.Ride.At(float.Lerp(SlideTop, 1, (i + 1f) / pieces));
            var way = to - from;
            // Yaw and pitch turn the piece's Z axis along the way. The pieces are longer than
            // their step, so that they overlap in the bends.
            mesh.Put((from + to) / 2, trough =>
            {
                trough.Box(new(0, -0.16f, 0), new(1.4f, 0.16f, way.Length() * 1.5f), i % 2 == 0 ? Yellow : Straw);
                foreach (float x in (ReadOnlySpan<float>)[-0.72f, 0.72f]) trough.Box(new(x, -0.16f, 0), new(0.16f, 0.42f, way.Length() * 1.4f), Red);
            }, yaw: MathF.Atan2(way.X, way.Z), pitch: -MathF.Asin(way.Y / way.Length()));
            if (i % 5 == 0) mesh.Post(from.X, from.Z, from.Y - 0.15f, Cream, 0.24f);
        }
    });

    static readonly Mesh gallows = Make.Mesh(mesh =>
    {
        foreach (float z in (ReadOnlySpan<float>)[-0.9f, 0.9f]) mesh.Beam(new(0, -0.1f, z * 1.5f), new(0, Pivot, z), 0.26f, DarkWood);
        mesh.Beam(new(0, Pivot, -1.2f), new(0, Pivot, 1.2f), 0.26f, Wood);
    });

    static readonly Mesh ladle = Make.Mesh(mesh =>
    {
        // Hangs down from the origin, so that a turn about the origin is a swing about the pivot.
        mesh.Beam(Vector3.Zero, new(0, -3, 0), 0.2f, Steel);
        mesh.Prism(new(0.6f, -3.6f, 0), 0.4f, 0.85f, 0.7f, 9, Steel);
        mesh.Prism(new(0.6f, -2.92f, 0), 0.68f, 0.68f, 0.04f, 9, Orange);
    });

    /// <param name="sinceBounce">Seconds.</param>
    public static void DrawSlide(View view, in Matrix4x4 place, float sinceBounce)
    {
        view.Draw(trampoline, Squash.At(sinceBounce) * place);
        view.Draw(slide, place);
    }

    /// <summary>Draws a bar that swings to one side, rests, and swings back. It has never hit anybody.</summary>
    public static void DrawSwingingBar(View view, in Matrix4x4 place, float time)
    {
        // A pass takes 2 seconds, so along falls from 2 to 0 and climbs back within 4.
        float pass = SwingSeconds + SwingBreak, along = MathF.Abs(time % (2 * pass) - pass);
        // Below 0.25 and above 1.75 the share is clamped, which makes a rest of half a second at
        // either end. The angle runs between -20 and 20 degrees.
        float share = Ease.InOutSine(Math.Clamp((along - SwingBreak / 2) / SwingSeconds, 0, 1));
        view.Draw(gallows, place);
        view.Draw(ladle, Matrix4x4.CreateRotationZ(SwingAngle * (share - 0.5f)) * Matrix4x4.CreateTranslation(0, Pivot, 0) * place);
    }
}
