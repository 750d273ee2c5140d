/*
 * Turns the state of the mine into one frame. Update advances the clocks; Draw then settles the
 * visible heights and the surface matrix, collects models in the scenery, and paints background,
 * world and lights in that order. The stopes and the flights draw themselves through At, DrawPiece
 * and DrawPile, which rely on view and surface and so belong inside Draw. Nothing here changes the
 * mine.
 */
using Art.Figures;
using Art.Mine;
using Engine.Geometry;
using Engine.World;
using Qel.Data;

namespace Qel.Miner;

/// <summary>How the mine is drawn: the sky, the cut through the ground as a small world of its own, and the glow of its lights.</summary>
sealed partial class ShaftPicture(EventMinerManager mine)
{
    /// <summary>Units of the screen for one of the mine: sideways, and upwards, which the view from above shortens.</summary>
    /// <remarks>So much that lift and queue fit between the buttons of a high window.</remarks>
    public const float Unit = 83, Rise = Unit * 0.976f;
    /// <summary>
    /// Rise holds the cosine of this angle, cos 0.22 = 0.976. Change both together, or signs and
    /// lights drift away from the models.
    /// </summary>
    const float LooksDown = 0.22f, CrewSize = 0.9f;
    const int LiftCrewLevel = 10, HouseCrewLevel = 6;

    static readonly Mood light = new() { SkyLight = 0x9AA0B8, GroundLight = 0x8C8488 };
    static readonly BoxStyle sky = new(0, 0x58B4F0, 0xD8F2F4);

    readonly Scenery scenery = new(new Sea(1, (_, _) => 0)) { IsSeenFromAbove = false, Mood = light };
    readonly Picture glow = Icons.Get("glow");
    View view = null!;
    Matrix4x4 surface;
    /// <summary>
    /// The heights top and bottom are in units of the mine, with 0 at the meadow and negative
    /// numbers below it.
    /// </summary>
    float time, sinceRide, top, bottom;

    public OreFlights Flights { get; } = new();
    public StopePlace[] Places { get; set; } = [];

    public void Update(float seconds)
    {
        time += seconds;
        // Counts how long the lift has been standing with an empty cabin; DrawLift lets the orc
        // doze by it.
        sinceRide = mine.Elevator.IsRiding || mine.Elevator.Cabin.OreQuantity > 0 ? 0 : sinceRide + seconds;
        sinceClaim += seconds;
        Flights.Update(Game.Current.Clock.Passed);
    }

    /// <param name="origin">Where the middle of the meadow is on the screen.</param>
    public void Draw(ICanvas canvas, Rect area, Vector2 origin)
    {
        // The camera is fitted to one window size, so another size needs a new view.
        if (view == null || view.Camera.Screen != area.Size)
        {
            view = new(scenery, new Camera(default, default, size: ReferenceCanvas.Height / (2 * Unit)));
            view.Camera.Update(0, area.Size);
        }
        view.Time = time;
        scenery.Clear();
        // The screen counts downwards and the mine upwards. With the origin at 570 in a window
        // from 0 to 1080, the edges are at 7.04 and -6.30, and a unit of margin makes them 8.04
        // and -7.30.
        top = (origin.Y - area.Y) / Rise + 1;
        bottom = (origin.Y - area.Bottom) / Rise - 1;

        var middle = new Vector2(origin.X - area.Center.X, area.Center.Y - origin.Y);
        // Dividing by Rise makes up for what the tilt shortens. The turn replaces the camera's own
        // pitch with LooksDown.
        surface = Matrix4x4.CreateTranslation(middle.X / Unit, middle.Y / Rise, 0) * Matrix4x4.CreateRotationX(LooksDown - Camera.Pitch);
        DrawGround();
        DrawLift();
        if (top > -1) DrawSurface();
        Flights.Draw(this);

        canvas.Fill(area, Ores.All[^1].Rock.Shade(0.5f));
        // With the meadow above the window the height would be negative, and rock fills it all.
        if (origin.Y > area.Y) canvas.Box(area with { Height = origin.Y - area.Y }, sky);
        canvas.World(area, view);
        DrawLights(canvas, origin);
    }

    /// <summary>
    /// The order matters: size and yaw act around the thing's own foot, and only then is it moved
    /// to its place.
    /// </summary>
    public Matrix4x4 At(float x, float y, float z = 0, float size = 1, float yaw = 0) =>
        Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(yaw) * Matrix4x4.CreateTranslation(x, y, z) * surface;

    /// <summary>
    /// The product's number is the index into Ores.All, so both must keep the same order.
    /// </summary>
    public void DrawPiece(MinerProduct product, in Matrix4x4 place) => view.Draw(Ores.All[(int)product].PieceMesh, place);

    /// <summary>A heap of at most ten pieces, whatever it stands for. Those that still fly there are not in it yet.</summary>
    public void DrawPile(MinerProduct? product, int count, Vector2 at, float z = 0.15f)
    {
        ReadOnlySpan<float> xs = [0, -0.3f, 0.3f, -0.15f, 0.16f, 0, -0.36f, 0.38f, -0.2f, 0.22f];
        ReadOnlySpan<float> ys = [0, 0, 0, 0.27f, 0.27f, 0.54f, 0.2f, 0.2f, 0.52f, 0.52f];
        // With 14 pieces of which 6 still fly, 8 are drawn; with 30 it stops at the ten places
        // listed. More in flight than counted gives none.
        for (int piece = 0; piece < Math.Min(count - Flights.BoundFor(at), xs.Length); piece++)
            DrawPiece(product ?? default, At(at.X + xs[piece], at.Y + ys[piece] - 0.04f, z + 0.1f - piece * 0.04f, 0.9f, piece));
    }

    bool Sees(float low, float high) => low < top && high > bottom;

    void DrawGround()
    {
        for (int area = 0; area < Shaft.Areas; area++)
            if (Sees(Shaft.TopOf(area + 1), Shaft.TopOf(area))) view.Draw(Strata.Of(area), At(0, Shaft.TopOf(area)));
        if (bottom < Shaft.Bottom) view.Draw(Strata.Bedrock, At(0, Shaft.Bottom));
        foreach (var place in Places)
            if (Sees(place.Stope.Y, place.Stope.Y + Shaft.Hollow)) place.Draw(this, view);
    }

    void DrawLift()
    {
        const float sleepCd = 2;
        var lift = mine.Elevator;
        float roof = lift.Y + Timberwork.CabinHeight, x = Shaft.Lift + (lift.IsRiding ? 0.02f * MathF.Sin(time * 31) : 0);
        // Drawn before the test for sight, as the rope reaches up to the wheel and can be seen
        // when the cabin cannot.
        view.Draw(Timberwork.Rope, Matrix4x4.CreateScale(1, Shaft.WheelHeight - roof, 1) * At(Shaft.Lift, roof));
        if (!Sees(lift.Y, roof + 1)) return;
        view.Draw(Timberwork.Cabin, At(x, lift.Y));
        var (movement, speed) = lift.IsRiding ? (Crafts.Crank.Movement, 1.4f) : (sinceRide > sleepCd ? OrcMovements.Doze : OrcMovements.Idle, 0.35f);
        view.Draw(Orcs.Of(LiftCrewLevel), At(x - 0.15f, lift.Y, -0.15f, 0.8f, 0.3f), movement, time * speed % 1);
        DrawPile(lift.Cabin.MinerProduct, lift.Cabin.OreQuantity, lift.CabinPlace, z: 0.6f);
    }

    void DrawLights(ICanvas canvas, Vector2 origin)
    {
        foreach (var place in Places)
        {
            var stope = place.Stope;
            if (!stope.IsOpen || !Sees(stope.Y, stope.Y + Shaft.Hollow)) continue;
            var at = origin + new Vector2(Shaft.Lantern * Unit, -(stope.Y + Shaft.LanternHeight - 0.15f) * Rise);
            // The opacity swings between 0.36 and 0.48. The height shifts the phase, so lanterns
            // at different depths do not flicker in step.
            canvas.PushPose(new(at) { Opacity = 0.42f + 0.06f * MathF.Sin(time * 7 + stope.Y) });
            canvas.Picture(Rect.Around(at, 2.4f * Unit, 2.4f * Unit), glow);
            canvas.PopPose();
        }
    }
}
