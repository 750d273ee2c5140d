/*
 * Draws one arrow or loaf in flight from nothing but its two ends and the share of the way it has
 * come, so no state is kept between frames and the trail is worked out anew from the same curve.
 */
namespace Art.Battle;

/// <summary>What flies: arrows with suction cups, and bread, which is delivered after all.</summary>
public static class Shots
{
    /// <summary>
    /// The puffs shrink by i / 8, from 0.875 down to 0.125, so the last is still visible.
    /// </summary>
    const int TrailPuffs = 7;

    public static readonly Mesh Loaf = Make.Outlined(mesh =>
    {
        Pieces.Loaf(mesh, new(0, -0.15f, 0), new(0.95f, 0.42f, 0.55f), Crust, cuts: 3);
        mesh.Box(new(0, -0.17f, 0), new(0.7f, 0.03f, 0.45f), Dough, hasUnderside: true);
    }, 0.03f);

    /// <summary>
    /// The point is towards +Z, whereas CreateWorld turns -Z forwards, which is why Draw passes it
    /// -way.
    /// </summary>
    static readonly Mesh arrow = Make.Mesh(mesh =>
    {
        mesh.Beam(new(0, 0, -0.6f), new(0, 0, 0.4f), 0.09f, Cream);
        mesh.Beam(new(0, 0, 0.35f), new(0, 0, 0.55f), 0.12f, Red, 2.4f);
        mesh.Nugget(new(0, 0, -0.55f), new(0.18f, 0.05f, 0.22f), Yellow);
    });

    /// <param name="share">How much of its way it has come.</param>
    public static void Draw(View view, Vector3 from, Vector3 to, float share, bool isLoaf)
    {
        // Turns a spacing in units into a share of the way: an arrow over 10 units has puffs every
        // 0.03. The minimum of 1 prevents division by zero when both ends coincide.
        float distance = Vector3.Distance(from, to), step = (isLoaf ? 0.4f : 0.3f) / MathF.Max(1, distance);
        var top = (from + to) / 2 + new Vector3(0, distance * (isLoaf ? 0.7f : 0.28f), 0);
        var at = Spline.Bow(from, to, top, share);
        // Blends the direction of the climb into that of the fall. The tiny addition keeps
        // Normalize from giving NaN when both ends coincide.
        var way = Vector3.Normalize(Vector3.Lerp(top - from, to - top, share) + new Vector3(0, 0, 0.001f));
        if (isLoaf) view.Draw(Loaf, Matrix4x4.CreateScale(1.3f) * Matrix4x4.CreateFromYawPitchRoll(share * 4, share * 9, 0) * Matrix4x4.CreateTranslation(at));
        else view.Draw(arrow, Matrix4x4.CreateWorld(at, -way, Vector3.UnitY));
        for (int i = 1; i <= TrailPuffs && share > i * step; i++)
        {
            float left = 1 - i / (TrailPuffs + 1f);
            view.Scenery.Puffs.Add(new(Spline.Bow(from, to, top, share - i * step), (isLoaf ? 0.4f : 0.17f) * left, Cream, 0.7f * left, hardness: 0.5f));
        }
    }
}
