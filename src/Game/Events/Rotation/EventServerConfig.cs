using Qel.Data;

namespace Qel.Events;

enum EventServerType { Caravan, Miner, Fiesta }

/// <summary>What all events have in common, and the order in which they come.</summary>
sealed class EventServerConfig
{
    /// <summary>Hours.</summary>
    public int EventDuration { get; init; } = 48;
    /// <summary>The world, counted from 1.</summary>
    public int UnlockMap { get; init; }
    public int UnlockLevel { get; init; }
    [Unused] public float RemainingTimeThreshold { get; init; } = 4320;
    /// <summary>The events that can be played.</summary>
    public EventServerType[] EventServerTypes { get; init; } = [];
    [Sheet("EventSchedule")] public ScheduledEvent[] Schedule { get; init; } = [];
}

/// <param name="Duration">Hours.</param>
/// <param name="Pause">Hours until the next one.</param>
sealed record ScheduledEvent([Column("Name")] EventServerType Type, int Duration, int Pause);
