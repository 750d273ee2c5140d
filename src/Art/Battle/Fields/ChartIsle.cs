using Art.Pictures;

namespace Art.Battle;

/// <summary>An island as the chart shows it: small and round, with its fort and some of what grows there.</summary>
public sealed class ChartIsle
{
    /// <summary>How high its picture is, in units of the world.</summary>
    public const float Height = 10.5f;
    const int Sides = 16, Plants = 11;
    const float Radius = 5.7f, Top = 0.45f;
    readonly Mesh mesh;

    internal ChartIsle(IslandTheme theme) => mesh = Snapshot.Of(view => Build(view, theme));

    /// <param name="place">The place that a model view gives. The island is tilted there, as islands are seen more from above than figures.</param>
    public void Draw(View view, in Matrix4x4 place) => view.Draw(mesh, Matrix4x4.CreateRotationX(0.3f) * Matrix4x4.CreateTranslation(0, 4.3f, 0) * place);

    static void Build(View view, IslandTheme theme)
    {
        view.Draw(Make.Mesh(ground =>
        {
            ground.Prism(new(0, -0.1f, 0), Radius + 1, Radius + 1, 0.02f, Sides, 0xA8E8F0);
            ground.Prism(new(0, -0.05f, 0), Radius + 0.3f, Radius + 0.3f, 0.02f, Sides, White, 0.1f);
            ground.Prism(default, Radius, Radius - 0.5f, Top - 0.1f, Sides, theme.Beach);
            ground.Prism(default, Radius - 0.7f, Radius - 1, Top, Sides, theme.Ground, 0.2f);
            ground.Tile(new(0, Top + 0.02f, 2.2f), 1.8f, 4.6f, theme.Track);
        }), Matrix4x4.Identity);
        Forts.Fort(theme.Material).Draw(view, Matrix4x4.CreateScale(0.42f) * Matrix4x4.CreateTranslation(0, Top, -1.3f));
        Stand(view, theme.Emblem, new(-2.7f, Top, 2), 1.7f);
        for (int i = 0; i < Plants; i++)
        {
            float angle = 0.55f + i * 0.42f;
            Stand(view, theme.Wild[i % 3].Mesh, new(4.2f * MathF.Sin(angle), Top, 4.2f * MathF.Cos(angle)), 1.9f);
        }
    }

    static void Stand(View view, Mesh thing, Vector3 at, float reach) =>
        view.Draw(thing, Matrix4x4.CreateScale(MathF.Min(0.7f, reach / thing.Reach)) * Matrix4x4.CreateTranslation(at));
}
