namespace Protocol;

/// <summary>What a server takes from the sheets of the game that it serves.</summary>
/// <param name="Round">The events in their order. After the last, the first comes again.</param>
public sealed record Terms(int HashKey, IReadOnlyList<PlannedEvent> Round);

/// <param name="Pause">The time until the next one begins.</param>
public sealed record PlannedEvent(string Name, TimeSpan Duration, TimeSpan Pause)
{
    /// <summary>More than anybody earns in an hour.</summary>
    public double PointsAnHour { get; init; } = int.MaxValue;
    /// <summary>All that there are in a run.</summary>
    public int MostPoints { get; init; } = int.MaxValue;
}
