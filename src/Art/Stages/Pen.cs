/*
 * Builds a pig yard and, as a mesh of its own, the door that belongs to it. The fence is an open
 * chain of posts that leaves one unit free in the north side, from Hinge to Hinge plus one in X.
 * Door runs from its own origin to one unit along X, so it fills that gap when drawn at Hinge
 * without a turn.
 */
namespace Art.Stages;

/// <summary>Where the pigs live that boats have brought: mud, a fence with a door to the north, and all that a pig wants.</summary>
public static class Pen
{
    public const float HalfWidth = 1.9f, HalfDepth = 1.4f;
    public static readonly Vector3 Hinge = new(-0.5f, 0, -HalfDepth);

    public static readonly Mesh Door = Make.Mesh(mesh => Rails(mesh, Vector3.Zero, Vector3.UnitX, Cream));

    public static readonly Mesh Yard = Make.Mesh(mesh =>
    {
        mesh.Box(new(0, -0.1f, 0), new(2 * HalfWidth, 0.15f, 2 * HalfDepth), Soil.Shade(1.15f), 0.97f);
        Vector3[] corners =
        [
            Hinge, new(-HalfWidth, 0, -HalfDepth), new(-HalfWidth, 0, HalfDepth), new(0, 0, HalfDepth),
            new(HalfWidth, 0, HalfDepth), new(HalfWidth, 0, -HalfDepth), Hinge + Vector3.UnitX,
        ];
        for (int i = 0; i < corners.Length; i++)
        {
            mesh.Post(corners[i].X, corners[i].Z, 0.7f, Wood);
            // Each post is joined to the one before, so 7 corners give 6 stretches of rail; the
            // last is not joined to the first, which leaves the doorway.
            if (i > 0) Rails(mesh, corners[i - 1], corners[i], LightWood);
        }
        Trough(mesh, new(-1.65f, 0, 0.55f), Straw);
        Trough(mesh, new(1.65f, 0, 0.55f), Blue);
        for (int i = 0; i < 4; i++) mesh.Nugget(new(-1.6f + i * 0.26f, 0.15f, -1.15f), new(0.15f), i % 2 == 0 ? Leaf : Green);
        foreach (float x in (ReadOnlySpan<float>)[0.75f, 1.8f]) mesh.Post(x, -0.85f, 0.9f, DarkWood, 0.1f);
        mesh.Put(new(1.3f, 0.95f, -1.15f), roof => roof.Box(Vector3.Zero, new(1.4f, 0.12f, 0.8f), Straw), pitch: 0.2f);
    });

    static void Rails(MeshBuilder mesh, Vector3 start, Vector3 end, Color color)
    {
        foreach (float height in (ReadOnlySpan<float>)[0.24f, 0.52f]) mesh.Beam(start with { Y = height }, end with { Y = height }, 0.08f, color);
    }

    static void Trough(MeshBuilder mesh, Vector3 foot, Color filling)
    {
        mesh.Box(foot, new(0.3f, 0.24f, 1.4f), DarkWood, 1.05f);
        // Narrower than the box around it but 0.03 higher, so the filling shows over the rim.
        mesh.Box(foot, new(0.22f, 0.27f, 1.3f), filling);
    }
}
