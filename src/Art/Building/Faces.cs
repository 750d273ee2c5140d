namespace Art.Building;

/// <summary>Makes somebody of a building. Faces lean back, because the player looks down on them.</summary>
public static class Faces
{
    const float LeanBack = -0.4f;

    /// <param name="apart">How far each eye is from the middle.</param>
    /// <param name="glance">Where they look: right and up, from -1 to 1.</param>
    /// <param name="lids">Half closes them in this colour.</param>
    public static void Eyes(MeshBuilder mesh, Vector3 center, float apart, float radius, Vector2 glance = default, Color? lids = null)
    {
        foreach (int side in Sides.Both)
            mesh.Put(center + new Vector3(side * apart, 0, 0), eye =>
            {
                eye.Wheel(Vector3.Zero, 1, 0.7f, 7, White);
                eye.Patch(new((glance.X - side * 0.3f) * 0.4f, glance.Y * 0.4f - 0.1f, 0.4f), 0.75f, 0.9f, Ink);
                if (lids is { } skin) eye.Box(new(0, 0.2f, 0.05f), new(2.1f, 0.85f, 0.9f), skin, 0.7f);
            }, pitch: LeanBack, size: radius);
    }

    public static void Asleep(MeshBuilder mesh, Vector3 center, float apart, float radius)
    {
        foreach (int side in Sides.Both)
            mesh.Put(center + new Vector3(side * apart, 0, 0),
                eye => eye.Bend(0.4f, Ink, new(-0.9f, 0.3f, 0), new(0, -0.25f, 0), new(0.9f, 0.3f, 0)), pitch: LeanBack, size: radius);
    }

    public static void Sunglasses(MeshBuilder mesh, Vector3 center, float width) => mesh.Put(center, glasses =>
    {
        glasses.Box(new(0, 0.08f, 0), new(1.05f, 0.07f, 0.1f), Ink);
        foreach (int side in Sides.Both)
        {
            glasses.Box(new(side * 0.26f, -0.16f, 0.02f), new(0.32f, 0.28f, 0.1f), Ink, 1.3f);
            glasses.Patch(new(side * 0.26f - 0.07f, 0.02f, 0.1f), 0.1f, 0.07f, Tin);
        }
    }, pitch: LeanBack, size: width);
}
