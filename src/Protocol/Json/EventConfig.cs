namespace Protocol;

/// <summary>One run of an event. Its dates have no zone: everybody reads them on his own clock.</summary>
public sealed record EventConfig
{
    /// <summary>Caravan, Miner or Fiesta.</summary>
    public required string Name { get; init; }
    public required DateTime StartDate { get; init; }
    public required DateTime EndDate { get; init; }
    public string? Id { get; init; }
    /// <summary>A whole number. With the name it makes the run's leaderboard.</summary>
    public string? Code { get; init; }
    public string? ZoneId { get; init; }
    public string? Type { get; init; }
    public string? Platform { get; init; }
    public string? BundleName { get; init; }
}

public sealed record EventSchedule(IReadOnlyList<EventConfig> EventConfig);
