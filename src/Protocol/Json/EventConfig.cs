using System.Text.Json.Serialization;

namespace Protocol;

/// <summary>One run of an event. Its dates have no zone: everybody reads them on his own clock.</summary>
public sealed record EventConfig
{
    /// <summary>No run is longer.</summary>
    public static readonly TimeSpan Longest = TimeSpan.FromDays(31);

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

    /// <summary>False for what only a mistaken or lying server tells.</summary>
    [JsonIgnore] public bool MakesSense => StartDate < EndDate && EndDate - StartDate <= Longest && int.TryParse(Code, out _);
}

public sealed record EventSchedule(IReadOnlyList<EventConfig> EventConfig);
