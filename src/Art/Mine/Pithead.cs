/*
 * Builds the scenery above the shaft once, as two large meshes and a table of plants and garden
 * things, and draws it around the surface matrix it is given. The ground leaves a gap between
 * LiftLeft and LiftRight, where the shaft of Strata comes up, and the works stand over that gap.
 * Positions come from Shaft, so that the counter and the lift frame agree with the places used
 * elsewhere. Only the clouds change from one call of Draw to the next, driven by the time of the
 * view.
 */
using Art.Village;
using Art.Worlds;
using static Art.Mine.Shaft;

namespace Art.Mine;

/// <summary>What stands over the mine: meadow and mountains, the frame of the lift, and the counting house with its counter.</summary>
public static class Pithead
{
    const float Reach = Strata.Reach, Far = -5, BetweenPeaks = 4.3f, BetweenClouds = 6.7f;

    static readonly Mesh pine = Plants.Pine(0x3C9153), tree = Plants.RoundTree(0x6CC04A), flowers = Plants.Flowers(Pink, White);

    /// <summary>
    /// X, Z and size of what stands on the meadow, on Y 0. Draw multiplies the size by 0.85, so a
    /// pine of 1.3 comes out at 1.105.
    /// </summary>
    static readonly (Mesh Mesh, float X, float Z, float Size)[] things =
    [
        (pine, -5.4f, -3, 1.3f), (pine, -7, -4, 1.6f), (tree, -9.4f, -2.5f, 1.2f), (pine, -11.6f, -4, 1.4f), (pine, -13.4f, -3, 1.7f), (tree, -16, -3, 1.3f),
        (tree, 4.9f, -3.6f, 1.25f), (pine, 7.2f, -4, 1.6f), (pine, 8.8f, -3, 1.2f), (tree, 11.6f, -3, 1.3f), (pine, 13.8f, -4, 1.6f), (pine, 17, -3, 1.4f),
        (Garden.Barrels, -4.9f, -0.6f, 1), (Garden.Signpost, 7.4f, -0.8f, 1), (Garden.HayCart, -7.6f, -0.7f, 1), (Garden.Fence, 9.6f, -1, 1),
        (Garden.Fence, 11.5f, -1, 1), (Garden.Mushrooms, -10.6f, 0, 1), (flowers, -6, 0.3f, 1), (flowers, 8.6f, 0.3f, 1), (flowers, 13, 0.2f, 1),
    ];

    static readonly Mesh ground = Make.Mesh(mesh =>
    {
        // Two strips, left and right of the shaft. A single one would put a lid on the lift.
        foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(-Reach, LiftLeft), (LiftRight, Reach)])
        {
            Strata.Wall(mesh, new(from, -Topsoil), new(to, 0), Front, _ => DarkSoil, 0.5f);
            mesh.Tile(new((from + to) / 2, 0, (Front + Back) / 2), to - from, Front - Back, Leaf);
            // Tufts hang over the front edge and break up the straight line between grass and
            // soil.
            for (float x = from + 0.25f; x < to; x += 0.45f) mesh.Nugget(new(x, -0.04f, Front), new(0.34f, 0.16f + 0.12f * Make.Scatter(x, 1), 0.1f), Green);
        }
        // The meadow behind the shaft needs no gap: it starts at Back, where the shaft ends, and
        // runs on to Far.
        mesh.Tile(new(0, 0, (Back + Far) / 2), 2 * Reach, Back - Far, Leaf.Shade(0.95f));
        mesh.Tile(new(2.4f, 0.01f, 0), 9.3f, 1.1f, 0xE0BC80);
        // The back of the shaft through the topsoil, darkened because it lies inside.
        Strata.Wall(mesh, new(LiftLeft, -Topsoil), new(LiftRight, 0), Back, _ => DarkSoil.Shade(0.45f));
        // The cast cuts -8.37 to -8, and the last peak below Reach is 8, so the row covers both
        // sides alike.
        for (int peak = (int)(-Reach / BetweenPeaks); peak * BetweenPeaks < Reach; peak++)
        {
            float height = 3.2f + 2.2f * Make.Scatter(peak, 3), x = peak * BetweenPeaks + 1.5f * Make.Scatter(2, peak);
            // The number of the peak is also its yaw, so that neighbours turn different sides to
            // the viewer.
            mesh.Put(new(x, -1.2f, Far - 5), mountain => Mountain(mountain, height), yaw: peak);
            mesh.Blob(new(x + 2, -0.7f, Far - 1.5f), new(3.6f, 1.5f + Make.Scatter(peak, 8), 1.2f), 0x74BE62, 0.06f);
        }
    });

    static readonly Mesh works = Make.Outlined(mesh =>
    {
        // The legs lean inwards, from 0.98 beside the lift at the ground to 0.85 at the crossbeam.
        // The upper struts of both sides meet at one point, 0.6 left of the lift at WheelHeight.
        // Timberwork.Wheel has a radius of 0.62, so a wheel centred there has its rim above the
        // middle of the shaft.
        foreach (int side in Sides.Both)
        {
            mesh.Beam(new(Lift + side * 0.98f, 0, 0.75f), new(Lift + side * 0.85f, 3.3f, 0.3f), 0.19f, Wood);
            mesh.Beam(new(Lift + side * 0.98f, 0, -0.9f), new(Lift + side * 0.85f, 3.3f, -0.3f), 0.19f, DarkWood);
            mesh.Beam(new(Lift + side * 0.85f, 3.2f, -0.1f), new(Lift - 0.6f, WheelHeight, -0.15f), 0.15f, DarkWood);
        }
        mesh.Box(new(Lift, 3.1f, 0), new(2.2f, 0.22f, 0.9f), LightWood);
        mesh.Beam(new(Lift - 0.9f, 3.1f, -0.3f), new(Lift - 2.3f, 0, -0.9f), 0.17f, DarkWood);
        mesh.Put(new(0.1f, 0, -2.6f), house =>
        {
            Pieces.House(house, new(3.1f, 2, 1.8f), Plaster);
            house.OldRoof(new(0, 2, 0), new(3.9f, 1.3f, 2.5f), Teal, Wood);
            Pieces.Chimney(house, new(1, 2.5f, 0), 0.9f);
            house.Put(new(-1.85f, 0, 0.7f), Pieces.Crate, yaw: 0.4f, size: 0.9f);
            house.Put(new(1.75f, 0, 1.1f), sack => Pieces.Sack(sack, Straw));
        }, yaw: 0.24f);
        // The body ends 0.1 below Counter.Y and the board fills the rest, so the top of the
        // counter lies at Counter.Y, which is 0.8.
        mesh.Box(new(Counter.X, 0, 0.15f), new(0.8f, Counter.Y - 0.1f, 0.7f), Wood);
        mesh.Box(new(Counter.X, Counter.Y - 0.1f, 0.15f), new(1.05f, 0.1f, 0.9f), LightWood);
        mesh.Wheel(new(Counter.X, 0.38f, 0.52f), 0.2f, 0.05f, 8, Copper);
    });

    /// <param name="surface">The place of the meadow's middle.</param>
    public static void Draw(View view, in Matrix4x4 surface)
    {
        view.Draw(ground, surface);
        view.Draw(works, surface);
        // Scaling comes before moving, so the size doesn't shift a thing from its place.
        foreach (var (mesh, x, z, size) in things) view.Draw(mesh, Matrix4x4.CreateScale(size * 0.85f) * Matrix4x4.CreateTranslation(x, 0, z) * surface);
        // As many clouds as fit into the width at their spacing: 72 / 6.7 gives numbers 0 to 10.
        for (int cloud = 0; cloud * BetweenClouds < 2 * Reach; cloud++)
        {
            // The remainder brings a cloud that leaves at the right, at Reach, back in at -Reach.
            // Heights repeat after four clouds (2.2, 4, 3.4, 2.8) and sizes after three, so no two
            // of the eleven share both.
            var at = new Vector3((cloud * BetweenClouds + view.Time * 0.15f) % (2 * Reach) - Reach, 2.2f + cloud * 3 % 4 * 0.6f, -15);
            Beanstalk.Heights.DrawCloud(view, Matrix4x4.CreateScale(0.5f + cloud % 3 * 0.12f) * Matrix4x4.CreateTranslation(at) * surface);
        }
    }

    static void Mountain(MeshBuilder mesh, float height)
    {
        // Rock for three quarters of the height and a pale cap for the rest, joined at radius 1. A
        // mountain of 4 changes colour at 3.
        mesh.Prism(default, 4, 1, height * 0.75f, 5, 0x8E9CCB, hasTop: false);
        mesh.Prism(new(0, height * 0.75f, 0), 1, 0, height * 0.25f, 5, 0xF4F8FF);
    }
}
