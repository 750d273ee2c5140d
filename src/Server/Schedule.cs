namespace Server;

/// <summary>Rolls the round of events on from a fixed day, so that all servers tell the same without asking each other.</summary>
sealed class Schedule(IReadOnlyList<PlannedEvent> round)
{
    static readonly DateTime beginning = new(2025, 1, 6, 12, 0, 0);
    /// <summary>A game asks once, and may then run for long.</summary>
    static readonly TimeSpan ahead = TimeSpan.FromDays(8 * 7);
    /// <summary>The player's clock may be in another zone, and he may want to know how the last event has ended.</summary>
    static readonly TimeSpan behind = TimeSpan.FromDays(7);

    readonly TimeSpan length = round.Aggregate(TimeSpan.Zero, (sum, next) => sum + next.Duration + next.Pause);

    public EventSchedule Around(DateTime now, string zone, string platform)
    {
        if (length <= TimeSpan.Zero) return new([]);
        var from = (now > beginning ? now : beginning) - behind;
        int roundsOver = Math.Max(0, (int)((from - beginning) / length));
        var start = beginning + roundsOver * length;
        List<EventConfig> runs = [];
        for (int number = roundsOver * round.Count; start < from + behind + ahead; number++)
        {
            var (name, duration, pause) = round[number % round.Count];
            if (start + duration > from) runs.Add(Run(name, number + 1, start, duration) with { ZoneId = zone, Platform = platform });
            start += duration + pause;
        }
        return new(runs);
    }

    static EventConfig Run(string name, int number, DateTime start, TimeSpan duration) => new()
    {
        Name = name,
        StartDate = start,
        EndDate = start + duration,
        Id = $"{name}-{number}",
        Code = $"{number}",
        Type = name,
        BundleName = "",
    };
}
