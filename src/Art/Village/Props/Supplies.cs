/*
 * Builds a crate under a balloon as a model of two parts, so that the balloon can move apart from
 * the crate.
 */
namespace Art.Village;

/// <summary>Help from above.</summary>
public static class Supplies
{
    /// <summary>Comes down by itself and holds what was missing.</summary>
    public static readonly Model Box = Make.Model(mesh =>
    {
        mesh.Box(Vector3.Zero, new(0.95f, 0.62f, 0.8f), LightWood);
        mesh.Box(new(0, 0.6f, 0), new(1.02f, 0.2f, 0.87f), Red, 0.94f);
        foreach (float x in (ReadOnlySpan<float>)[-0.34f, 0.34f]) mesh.Box(new(x, -0.01f, 0), new(0.14f, 0.84f, 0.9f), Gold);
        mesh.Box(new(0, 0.42f, 0.42f), new(0.24f, 0.28f, 0.08f), Gold);
    }, (new(0, 0.8f, 0), mesh =>
    {
        foreach (float x in (ReadOnlySpan<float>)[-0.4f, 0.4f]) mesh.Beam(new(x, 0, 0), new(x * 0.6f, 1.05f, 0), 0.04f, Paper);
        // The prisms share their radii where they meet, 0.85 at 1.5 and 0.72 at 1.95, and so close
        // into one balloon that ends in a point.
        mesh.Prism(new(0, 1.0f, 0), 0.3f, 0.85f, 0.5f, 8, Yellow);
        mesh.Prism(new(0, 1.5f, 0), 0.85f, 0.72f, 0.45f, 8, Teal);
        mesh.Prism(new(0, 1.95f, 0), 0.72f, 0, 0.42f, 8, Yellow);
    }
    ));
}
