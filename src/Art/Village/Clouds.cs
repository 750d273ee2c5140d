namespace Art.Village;

/// <summary>Clouds over what is not yet open, low and thick enough to hide it.</summary>
public static class Clouds
{
    public static readonly IReadOnlyList<Mesh> All = [.. Enumerable.Range(0, 3).Select(kind => Make.Mesh(mesh =>
    {
        var random = new Random(kind * 7 + 1);
        for (int i = 0; i < 5; i++)
        {
            float size = 1.5f - 0.25f * MathF.Abs(i - 2) + 0.2f * random.NextSingle();
            mesh.Blob(new((i - 2) * 1.35f, size * 0.45f, (random.NextSingle() - 0.5f) * 1.4f), new(size * 1.15f, size * 0.8f, size), i % 2 == 0 ? 0xFFFFFF : 0xF0F5FF, 0.08f);
        }
    }))];
}
