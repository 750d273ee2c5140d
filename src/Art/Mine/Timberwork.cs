/*
 * Builds the wooden and iron parts of the mine. OreCart, Cabin, Rope and Wheel are meshes of their
 * own around their own origin, so that they can be placed and moved separately. Lining, Barricade
 * and Props add to a mesh that Strata is building: Lining from the top of an area downwards, the
 * other two from the floor of a stope upwards. They take their measures from Shaft, which makes
 * them fit the walls and continue from one area or stope to the next.
 */
using static Art.Mine.Shaft;

namespace Art.Mine;

/// <summary>What the orcs have built: props, rails, carts and the lift.</summary>
public static class Timberwork
{
    public const float CabinHeight = 2.3f;

    public static readonly Mesh OreCart = Make.Outlined(mesh =>
    {
        // Widens upwards by 1.25, to about 1.06, which the rim of 1.14 covers.
        mesh.Box(new(0, 0.2f, 0), new(0.85f, 0.5f, 0.6f), Iron, 1.25f);
        mesh.Box(new(0, 0.64f, 0), new(1.14f, 0.1f, 0.8f), Steel);
        // The dark inside of the cart is only a tile, 0.005 above the rim's top at 0.74. At the
        // same height the two surfaces would flicker.
        mesh.Tile(new(0, 0.745f, 0), 0.96f, 0.62f, Ink);
        foreach (int side in Sides.Both)
        {
            mesh.Wheel(new(side * 0.28f, 0.2f, 0.38f), 0.18f, 0.08f, 8, DarkWood);
            // The hub sits 0.05 further forward than the wheel, or it would vanish inside it.
            mesh.Wheel(new(side * 0.28f, 0.2f, 0.43f), 0.06f, 0.05f, 6, Gold);
        }
    });

    /// <summary>The cabin of the lift, with a face on its roof, which has seen it all.</summary>
    public static readonly Mesh Cabin = Make.Outlined(mesh =>
    {
        // The floor's upper side is at Y 0, so whoever rides stands at the height at which the
        // cabin is placed.
        mesh.Box(new(0, -0.16f, 0), new(1.56f, 0.16f, 1.5f), Wood, hasUnderside: true);
        // Planks of 0.28 every 0.3 leave narrow gaps, and the two shades alternate. The test for
        // even numbers also holds for -2 and -1.
        for (int plank = -2; plank <= 2; plank++) mesh.Box(new(plank * 0.3f, 0, -0.68f), new(0.28f, 1.95f, 0.06f), Wood.Shade(plank % 2 == 0 ? 0.8f : 0.7f));
        foreach (int side in Sides.Both) mesh.Beam(new(side * 0.73f, 0, 0.68f), new(side * 0.73f, 2, 0.68f), 0.09f, Iron);
        mesh.Box(new(0, 1.92f, 0), new(1.62f, 0.5f, 1.5f), Red, 0.86f);
        mesh.Box(new(0, 2.4f, 0), new(0.26f, 0.18f, 0.26f), Iron);
        foreach (int side in Sides.Both)
        {
            mesh.Box(new(side * 0.3f, 2.1f, 0.72f), new(0.26f, 0.2f, 0.06f), White);
            mesh.Box(new(side * 0.28f, 2.11f, 0.75f), new(0.11f, 0.12f, 0.05f), Ink);
            mesh.Beam(new(side * 0.12f, 2.25f, 0.78f), new(side * 0.48f, 2.35f, 0.76f), 0.07f, Ink);
        }
        // The mouth: its ends are lower than its middle, so the face looks glum.
        mesh.Bend(0.05f, Ink, new(-0.18f, 1.97f, 0.77f), new(-0.07f, 2.03f, 0.77f), new(0.07f, 2.03f, 0.77f), new(0.18f, 1.97f, 0.77f));
    });

    /// <summary>One unit of rope, to be stretched.</summary>
    public static readonly Mesh Rope = Make.Mesh(mesh => mesh.Box(default, new(0.07f, 1, 0.07f), Straw));

    public static readonly Mesh Wheel = Make.Outlined(mesh =>
    {
        for (int spoke = 0; spoke < 10; spoke++)
        {
            // Ten beams make the rim. The last one ends at On(10), which is a full turn and so
            // closes the ring at On(0). Every second corner gets a spoke, five in all.
            mesh.Beam(On(spoke), On(spoke + 1), 0.14f, Red);
            if (spoke % 2 == 0) mesh.Beam(default, On(spoke), 0.08f, LightWood);
        }
        mesh.Wheel(new(0, 0, 0.06f), 0.14f, 0.16f, 8, Gold);

        // Corners around the origin, so the wheel turns about its hub when it is rotated around Z.
        static Vector3 On(int spoke) => new Vector3(MathF.Cos(spoke * MathF.Tau / 10), MathF.Sin(spoke * MathF.Tau / 10), 0) * 0.62f;
    });

    /// <summary>The guides of the lift, through the height of an area.</summary>
    internal static void Lining(MeshBuilder mesh)
    {
        // Must be even. The braces zigzag from side to side, and after an even number the last one
        // ends on the left, where the first of the next area begins.
        const int frames = 6;
        foreach (float x in (ReadOnlySpan<float>)[LiftLeft + 0.12f, LiftRight - 0.12f])
            mesh.Box(new(x, -AreaHeight, Back + 0.15f), new(0.16f, AreaHeight, 0.12f), DarkWood);
        // The front has a post on the left only. On the right the stopes open, and Props sets
        // posts there.
        mesh.Box(new(LiftLeft, -AreaHeight, Front), new(0.16f, AreaHeight, 0.14f), Wood.Shade(0.85f));
        for (int frame = 0; frame < frames; frame++)
        {
            // Each frame is 10.45 / 6, about 1.74 high. The last brace ends at -AreaHeight, where
            // the next lining starts.
            float y = -frame * AreaHeight / frames, lower = y - AreaHeight / frames;
            mesh.Beam(new(LiftLeft, y, Back + 0.1f), new(LiftRight, y, Back + 0.1f), 0.12f, DarkWood.Shade(0.8f));
            mesh.Beam(new(frame % 2 == 0 ? LiftLeft : LiftRight, y, Back), new(frame % 2 == 0 ? LiftRight : LiftLeft, lower, Back), 0.09f, Brown.Shade(0.7f));
        }
    }

    /// <summary>Planks across the mouth of a stope that is not open yet.</summary>
    internal static void Barricade(MeshBuilder mesh)
    {
        // The post stands at X -1 just before the front, and the planks are nailed on 0.12 ahead
        // of it. They run from about -2.37 to -0.77, so only the shaft end of the mouth is boarded
        // up.
        const float post = LiftRight + 1.25f, z = Front + 0.1f;
        mesh.Beam(new(post, 0, z), new(post + 0.06f, Hollow, z), 0.17f, DarkWood);
        foreach (var (y, lean) in (ReadOnlySpan<(float, float)>)[(0.55f, 0.14f), (1.25f, -0.2f), (1.95f, 0.1f)])
            mesh.Put(new(LiftRight + 0.68f, y, z + 0.12f), plank =>
            {
                // The plank that leans the other way is the darker one.
                plank.Box(default, new(1.6f, 0.3f, 0.07f), lean < 0 ? Wood : LightWood);
                foreach (int side in Sides.Both) plank.Nugget(new(side * 0.6f, 0.15f, 0.05f), new(0.05f), Iron);
            }, lean: lean);
    }

    /// <summary>Props, rails and the lantern of a stope.</summary>
    internal static void Props(MeshBuilder mesh)
    {
        // Starts at the underside of the slab. With the hollow above it this is one full storey of
        // 3.05, so the posts of stopes above each other meet.
        mesh.Beam(new(LiftRight + 0.05f, -Slab, Front), new(LiftRight + 0.05f, Hollow, Front), 0.16f, Wood);
        foreach (float x in (ReadOnlySpan<float>)[-0.75f, 1.9f])
        {
            mesh.Beam(new(x, 0, Back + 0.25f), new(x + 0.05f, Hollow, Back + 0.25f), 0.2f, Wood.Shade(0.8f));
            // The braces point towards each other, and end at 2.1 under the beam across the
            // hollow.
            mesh.Beam(new(x, 1.5f, Back + 0.25f), new(x + (x < 0 ? 0.55f : -0.55f), 2.1f, Back + 0.25f), 0.12f, DarkWood);
        }
        mesh.Beam(new(LiftRight, 2.1f, Back + 0.3f), new(2.4f, 2.14f, Back + 0.3f), 0.18f, Wood.Shade(0.9f));
        // Sleepers from X -2 to 0.52, centred on Z 0.1 like the pair of rails above them.
        for (int sleeper = 0; sleeper < 7; sleeper++) mesh.Box(new(LiftRight + 0.25f + sleeper * 0.42f, 0, 0.1f), new(0.16f, 0.04f, 1), DarkWood);
        foreach (float z in (ReadOnlySpan<float>)[-0.22f, 0.42f]) mesh.Beam(new(LiftRight, 0.06f, z), new(0.7f, 0.06f, z), 0.05f, Steel);
        // The glass reaches from 1.53 to 1.83 and the cap sits on it. The warm light in Strata's
        // Lit is painted around a height of 1.7, written there as a number, so a new LanternHeight
        // needs a change there too.
        mesh.Box(new(Shaft.Lantern, LanternHeight - 0.42f, Back + 0.5f), new(0.22f, 0.3f, 0.22f), 0xFFF0A8, 1.2f);
        mesh.Prism(new(Shaft.Lantern, LanternHeight - 0.12f, Back + 0.5f), 0.22f, 0.03f, 0.2f, 4, Ink, MathF.PI / 4);
    }
}
