namespace Qel.Data;

/// <summary>What makes a world look lived in.</summary>
sealed class SceneryConfig
{
    /// <summary>Ways through some places, trodden once a stage is open.</summary>
    [Sheet("Roads", "Way", MayLack = true)] public Table<StageType, Vector3[][]> Roads { get; init; } = new();
    /// <summary>What stands about, by its name in the art.</summary>
    [Sheet("Scenery", MayLack = true)] public Table<string, ThingPlace[]> Things { get; init; } = new();
    /// <summary>What lies under clouds until it is open.</summary>
    [Sheet("Clouds", MayLack = true)] public Table<StageType, CloudBank[]> Clouds { get; init; } = new();
}

/// <param name="To">The end of a line of them.</param>
/// <param name="Turn">To the left, in degrees.</param>
/// <param name="Stage">Comes with this stage.</param>
/// <param name="Level">The level that the stage must have reached.</param>
sealed record ThingPlace(
    Vector3 Place,
    Vector3? To = null,
    [Column("Turn", MayBeNegative = true)] float Turn = 0,
    float Size = 1,
    StageType Stage = StageType.None,
    int Level = 1);

readonly record struct CloudBank(Vector3 Place, float Radius)
{
    public bool Covers(Vector3 point) => Vector3.Distance(point with { Y = Place.Y }, Place) < Radius;
}
