using Art.Looks;
using Art.Worlds;

namespace Art.Battle;

/// <summary>What sets one island of the battles apart from the others.</summary>
/// <param name="Ground">The colour beside the lane.</param>
/// <param name="Track">The colour of the lane.</param>
/// <param name="Emblem">What it is known by. It stands beside the first stretch, and beside the fort.</param>
sealed record IslandTheme(string Name, Mood Mood, Color Beach, Color Ground, Color Track, Material Material, Mesh Emblem)
{
    /// <summary>What grows there, with the counts for one wave.</summary>
    public Growth[] Wild { get; init; } = [];
    /// <summary>What lines the lane, in turn.</summary>
    public Mesh[] Border { get; init; } = [];
    /// <summary>The light or smoke round every second thing that lines the lane.</summary>
    public Aura? BorderAura { get; init; }
    /// <summary>How high the hills at its sides are.</summary>
    public float Hills { get; init; } = 3;
    /// <summary>Whether a place of the lane is in a dark stripe or on a dark tile. Null for a lane of one colour.</summary>
    public Func<Vector2, bool>? IsDark { get; init; }
    public Weather? Weather { get; init; }
    public bool HasLadles { get; init; }
}

/// <summary>What falls from the sky wherever one looks.</summary>
/// <param name="Speed">Downwards.</param>
/// <param name="Streak">How many spots in a row make one drop.</param>
sealed record Weather(Color Color, float Radius, float Speed, float Sway, int Streak = 1)
{
    const int Drops = 130;
    const float Height = 12, Field = 56;

    public void Draw(View view)
    {
        var corner = view.Camera.Target - new Vector3(Field / 2, 0, Field / 2);
        for (int i = 0; i < Drops; i++)
        {
            float fallen = (Brickwork.Chance(i, 1) + view.Time * Speed / Height) % 1;
            var at = corner + new Vector3(Wrap(i, 2, corner.X) + Sway * MathF.Sin(view.Time + i), Height * (1 - fallen), Wrap(i, 3, corner.Z));
            for (int spot = 0; spot < Streak; spot++) view.Scenery.Puffs.Add(new(at + Turns.Up(spot * Radius * 2), Radius, Color, 0.75f, hardness: 0.6f));
        }
    }

    /// <summary>
    /// How far a drop is from the corner of the view, along one axis. Drops keep their places on the island while the camera moves.
    /// </summary>
    static float Wrap(int drop, int axis, float corner) => ((Brickwork.Chance(drop, axis) * Field - corner) % Field + Field) % Field;
}
