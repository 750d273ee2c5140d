/*
 * Builds the animals once, as static meshes and models, together with the movements for those that
 * have moving parts. A movement addresses parts by number, counted from one in the order in which
 * Make.Model receives them after the body, so part order and keys must agree. Gull and parrot come
 * from the same method and can share Flap; the butterfly has the same part order but its own,
 * wider beat. Fish and crab are plain meshes without parts. Paired limbs are built by one piece of
 * code with a side of -1 or 1.
 */
namespace Art.Village;

/// <summary>Animals that live here for their own reasons.</summary>
public static class Wildlife
{
    /// <summary>
    /// Bird and Butterfly both list the left wing first; swapping the parts would make each wing
    /// beat the wrong way.
    /// </summary>
    const int LeftWing = 1, RightWing = 2;

    public static readonly Model Gull = Bird(White, White, Iron), Parrot = Bird(Red, Blue, Yellow);

    /// <summary>
    /// The body is fixed, while the wings are parts that hinge 0.08 to either side of it. The beak
    /// points towards +Z, which makes that the front.
    /// </summary>
    static Model Bird(Color body, Color wing, Color tip) => Make.Model(mesh =>
    {
        mesh.Nugget(Vector3.Zero, new(0.16f, 0.14f, 0.42f), body);
        mesh.Box(new(0, 0.02f, 0.34f), new(0.17f, 0.17f, 0.2f), body);
        mesh.Box(new(0, 0.06f, 0.48f), new(0.07f, 0.06f, 0.14f), Amber, 0.6f);
    }, (new(-0.08f, 0.04f, 0), mesh => Wing(mesh, -1, wing, tip)), (new(0.08f, 0.04f, 0), mesh => Wing(mesh, 1, wing, tip)));

    /// <summary>
    /// The signs differ because the wings lie on opposite sides of the hinge: with equal signs one
    /// would rise while the other sank.
    /// </summary>
    public static readonly Movement Flap = new() { { LeftWing, Turns.Sway(Turns.Roll(-0.5f)) }, { RightWing, Turns.Sway(Turns.Roll(0.5f)) } };

    /// <summary>
    /// Side is -1 for left and 1 for right and mirrors the wing. The inner edge lies at 0, on the
    /// hinge, so the wing turns at the shoulder. The inner piece ends at 0.6 and the tip begins at
    /// 0.57, which leaves no gap. Undersides are asked for because a raised wing is seen from
    /// below.
    /// </summary>
    static void Wing(MeshBuilder mesh, int side, Color wing, Color tip)
    {
        mesh.Box(new(side * 0.3f, 0, 0), new(0.6f, 0.05f, 0.27f), wing, hasUnderside: true);
        mesh.Box(new(side * 0.72f, 0, -0.05f), new(0.3f, 0.05f, 0.2f), tip, hasUnderside: true);
    }

    public static readonly Model Butterfly = Make.Model(
        mesh => mesh.Box(Vector3.Zero, new(0.05f, 0.05f, 0.2f), Ink),
        (default, mesh => Leaflet(mesh, -1)),
        (default, mesh => Leaflet(mesh, 1)));
    /// <summary>
    /// Same keys and opposite signs as Flap, with a swing of 0.8 instead of 0.5 radians.
    /// </summary>
    public static readonly Movement Flutter = new() { { LeftWing, Turns.Sway(Turns.Roll(-0.8f)) }, { RightWing, Turns.Sway(Turns.Roll(0.8f)) } };

    static void Leaflet(MeshBuilder mesh, int side)
    {
        mesh.Box(new(side * 0.14f, 0.02f, 0.05f), new(0.24f, 0.03f, 0.2f), Orange, hasUnderside: true);
        mesh.Box(new(side * 0.1f, 0.02f, -0.1f), new(0.17f, 0.03f, 0.14f), Yellow, hasUnderside: true);
    }

    public static readonly Mesh Fish = Make.Mesh(mesh =>
    {
        mesh.Nugget(Vector3.Zero, new(0.13f, 0.2f, 0.42f), Orange);
        mesh.Nugget(new(0, 0, -0.45f), new(0.05f, 0.22f, 0.16f), Red);
        mesh.Nugget(new(0, 0.04f, 0.08f), new(0.14f, 0.12f, 0.1f), White);
    });

    /// <summary>Comes up to see whether breakfast is ready.</summary>
    public static readonly Model Whale = Make.Model(mesh =>
    {
        mesh.Blob(new(0, -0.5f, 0), new(1.5f, 1.35f, 2.6f), 0x4C74B8, 0.04f);
        // The pale belly is a second, smaller body set lower and a little forward, so it shows
        // only where it comes out of the blue one.
        mesh.Blob(new(0, -0.95f, 0.35f), new(1.4f, 1.1f, 2.3f), 0xC9DCF0, 0.04f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) mesh.Nugget(new(side * 1.15f, 0.05f, 1.5f), new(0.14f, 0.16f, 0.14f), Ink);
    }, (new(0, -0.5f, -2.4f), mesh =>
    {
        // The stalk begins 0.2 ahead of its hinge, towards the body, to keep the joint covered
        // while the tail swings.
        mesh.Beam(new(0, 0, 0.2f), new(0, 0.9f, -0.8f), 0.6f, 0x4C74B8, 0.5f);
        // Each fluke reaches from the stalk outwards, and the lean changes sign with the side, so
        // both droop alike.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            mesh.Put(new(side * 0.1f, 0.85f, -0.8f),
                fin => fin.Box(new(side * 0.55f, 0, -0.1f), new(1.1f, 0.14f, 0.6f), 0x5D88CC, 0.8f), lean: -side * 0.35f);
    }
    ));

    /// <summary>
    /// Key 1 is the tail, the whale's only part. Pitch swings it up and down, not sideways.
    /// </summary>
    public static readonly Movement Wave = new() { { 1, Turns.Sway(Turns.Pitch(0.35f)) } };

    public static readonly Mesh Crab = Make.Mesh(mesh =>
    {
        mesh.Prism(new(0, 0.08f, 0), 0.26f, 0.17f, 0.16f, 7, Red);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            mesh.Box(new(side * 0.08f, 0.22f, 0.12f), new(0.06f, 0.12f, 0.06f), White);
            mesh.Nugget(new(side * 0.36f, 0.16f, 0.16f), new(0.12f, 0.09f, 0.14f), Red.Shade(1.1f));
            // The feet lie half as far again from the middle as the hips, so the legs splay: -0.1
            // becomes -0.15.
            foreach (float z in (ReadOnlySpan<float>)[-0.1f, 0.05f])
                mesh.Beam(new(side * 0.2f, 0.12f, z), new(side * 0.42f, 0, z * 1.5f), 0.05f, Red.Shade(0.85f));
        }
    });

    /// <summary>All wool and no plan.</summary>
    public static readonly Model Sheep = Make.Model(mesh =>
    {
        mesh.Blob(new(0, 0.52f, 0), new(0.42f, 0.36f, 0.55f), Pearl, 0.1f);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-0.2f, 0.25f), (0.2f, 0.25f), (-0.2f, -0.25f), (0.2f, -0.25f)])
            mesh.Box(new(x, -0.02f, z), new(0.12f, 0.3f, 0.12f), Ink);
    }, (new(0, 0.6f, 0.5f), mesh =>
    {
        // Placed relative to the neck at (0, 0.6, 0.5), about which Graze turns the whole head.
        mesh.Box(new(0, -0.2f, 0.08f), new(0.26f, 0.34f, 0.28f), Ink.Shade(1.2f), 0.9f);
        mesh.Blob(new(0, 0.16f, 0), new(0.2f, 0.13f, 0.18f), Pearl, 0.1f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) mesh.Box(new(side * 0.2f, 0, 0.05f), new(0.18f, 0.07f, 0.1f), Ink);
    }
    ));

    /// <summary>
    /// Key 1 is the head. Times are shares of a round: it is down at the start, dips deeper at 0.2,
    /// is level at 0.55, looks aside at 0.8 and is down again at 1. First and last pose are equal,
    /// so the repeat shows no jump.
    /// </summary>
    public static readonly Movement Graze = new()
    {
        {
            1, new(0, Turns.Pitch(0.9f)), new(0.2f, Turns.Pitch(1.05f)), new(0.4f, Turns.Pitch(0.9f)),
            new(0.55f, default), new(0.8f, Turns.Yaw(0.5f)), new(1, Turns.Pitch(0.9f))
        },
    };
}
