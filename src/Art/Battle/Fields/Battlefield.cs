using Art.Village;
using Art.Worlds;

namespace Art.Battle;

/// <summary>An island that is as long as its waves need, with a level lane down its middle and the orcs' boat at its southern end.</summary>
public sealed class Battlefield
{
    const float HalfWidth = 17.5f, Beach = 3.2f, Back = 6, Corner = 9, Verge = 8.3f, BorderApart = 4;
    readonly IslandTheme theme;
    readonly int waves;
    readonly Matrix4x4 back;

    internal Battlefield(IslandTheme theme, int waves)
    {
        this.theme = theme;
        this.waves = waves;
        Length = Lane.LengthOf(waves);
        Place = Lane.OnIsland(waves);
        Matrix4x4.Invert(Place, out back);
    }

    public string Name => theme.Name;
    public Material Material => theme.Material;
    /// <summary>The island to fight on. Made when it is first asked for, as the chart does not need it.</summary>
    public Land Land => field ??= new(Lay(), [.. Along(4).Select(z => new Clearing(new(0, z), Verge))]);
    public float Length { get; }
    /// <summary>The transform from the plan of the field to the island.</summary>
    public Matrix4x4 Place { get; }
    public ChartIsle Isle => field ??= new(theme);

    public Vector3 ToWorld(Vector3 onPlan) => Vector3.Transform(onPlan, Place);

    /// <summary>The place on the plan at which somebody points.</summary>
    public Vector3 Under(Ray pointer) => Vector3.Transform(pointer.HitLevel(Island.Meadow), back) with { Y = 0 };

    /// <summary>Draws what is on the field without taking part in the battle.</summary>
    public void Draw(View view)
    {
        var mooring = Matrix4x4.CreateScale(1.3f) * Matrix4x4.CreateRotationY(-2.1f) * Matrix4x4.CreateTranslation(11.5f, 0, Length / 2 + Beach + 0.6f);
        view.Draw(Boats.Trader, mooring, Boats.Float, view.Time / 3 % 1);
        for (int i = 0; theme.HasLadles && 10 + i * 14 < Length; i++)
            Playground.DrawSwingingBar(view, Matrix4x4.CreateTranslation(i % 2 == 0 ? 10 : -10, 0, 10 + i * 14) * Place, view.Time + i * 0.7f);
        theme.Weather?.Draw(view);
    }

    Landscape Lay()
    {
        Vector2 first = new(-12.6f, Length / 2 - 14), last = new(12.8f, 12 - Length / 2);
        var border = Along(BorderApart).SelectMany(z => new Vector2[] { new(-Verge, z), new(Verge, z) }).ToArray();
        var pebbles = Belongings.Pebbles(theme.Track);
        var litter = theme.IsDark != null ? [] : Along(1.7f).Select((z, number) => new Vector2(Lane.Width * (Brickwork.Chance(number, 4) - 0.5f), z));
        return new()
        {
            Name = theme.Name,
            Island = new(new(HalfWidth + 2, Length / 2 + Back), Shore, at => theme.Hills * Hills(at)),
            Mood = theme.Mood,
            Paving = new(theme.Track, theme.Ground, theme.Beach, theme.Beach),
            IsTiled = theme.IsDark != null,
            Ground = Paint,
            Wild = [.. theme.Wild.Select(growth => growth with { Count = growth.Count * waves })],
            IsTaken = at => Vector2.Distance(at, first) < 3.5f || Vector2.Distance(at, last) < 3.5f,
            Landmarks =
            [
                (theme.Emblem, first, 0.3f, 0), (theme.Emblem, last, -0.4f, 0),
                .. border.Select((at, number) => (theme.Border[number / 2 % theme.Border.Length], at, 0f, 0f)),
                .. litter.Select(at => (pebbles, at, at.X * 5, 0f)),
            ],
            Auras = theme.BorderAura is { } aura ? [.. border.Where((_, number) => number / 2 % 2 == 0).Select(at => (aura, at))] : [],
        };
    }

    IEnumerable<float> Along(float apart) => Enumerable.Range(0, (int)(Length / apart)).Select(step => Length / 2 - 1.5f - step * apart);

    /// <summary>A long box with round corners, whose sides wind in and out.</summary>
    float Shore(Vector2 at)
    {
        float side = HalfWidth + 1.3f * MathF.Sin(at.Y * 0.19f + at.X * 0.05f), end = Length / 2 + (at.Y > 0 ? Beach : Back);
        var beyond = Vector2.Abs(at) - new Vector2(side - Corner, end - Corner);
        float outside = Vector2.Max(beyond, default).Length() + MathF.Min(MathF.Max(beyond.X, beyond.Y), 0);
        return Corner - outside + 0.7f * Island.Ragged(at);
    }

    /// <summary>How high the hills are at a place. They stand beside the lane, but not near its two ends.</summary>
    float Hills(Vector2 at) =>
        Island.Smooth((MathF.Abs(at.X) - 11) / 4) * Island.Smooth((Length / 2 - MathF.Abs(at.Y) - 17) / 5) * (0.6f + 0.4f * MathF.Sin(at.Y * 0.3f + at.X));

    Color Paint(Spot spot)
    {
        float shade = spot.Patch > 0.2f ? 1.04f : spot.Patch > -0.35f ? 1 : 0.95f;
        if (spot.Inland < 1.8f || spot.At.Y > Length / 2 - Lane.Landing - spot.Patch) return theme.Beach.Shade(spot.Inland < 0.6f ? 0.93f : 1);
        if (MathF.Abs(spot.At.X) > Lane.Width / 2 + 0.8f) return theme.Ground.Shade(spot.Level < 0.85f ? 0.82f : shade);
        return theme.Track.Shade(theme.IsDark == null ? shade : theme.IsDark(spot.At) ? 0.88f : 1);
    }
}
