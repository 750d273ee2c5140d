namespace Server;

/// <summary>Rolls the round of events on from a fixed day, so that all servers tell the same without asking each other.</summary>
sealed class Schedule(IReadOnlyList<PlannedEvent> round)
{
    /// <summary>The most by which two clocks on earth differ.</summary>
    public static readonly TimeSpan Zones = TimeSpan.FromHours(26);
    static readonly DateTime beginning = new(2025, 1, 6, 12, 0, 0);
    /// <summary>How far ahead the schedule reaches. A game asks once, and may then run for long.</summary>
    static readonly TimeSpan ahead = TimeSpan.FromDays(8 * 7);
    /// <summary>
    /// How far back the schedule reaches. The player's clock may be in another zone, and he may want to know how the last event has ended.
    /// </summary>
    static readonly TimeSpan behind = TimeSpan.FromDays(7);

    readonly TimeSpan length = round.Aggregate(TimeSpan.Zero, (sum, next) => sum + next.Duration + next.Pause);

    public EventSchedule Around(DateTime now, string zone, string platform)
    {
        var today = now > beginning ? now : beginning;
        return new([.. Between(today - behind, today + ahead).Select(run => run.Describe() with { ZoneId = zone, Platform = platform })]);
    }

    /// <summary>A run that somebody on earth may be playing now.</summary>
    public Run? FindRunning(string name, int code, DateTime now) =>
        Between(now - Zones, now + Zones).FirstOrDefault(run => run.Code == code && run.Kind.Name == name);

    /// <summary>All runs of which some part lies between two moments.</summary>
    public IEnumerable<Run> Between(DateTime from, DateTime until)
    {
        if (length <= TimeSpan.Zero) yield break;
        int roundsOver = Math.Max(0, (int)((from - beginning) / length));
        var start = beginning + roundsOver * length;
        for (int number = roundsOver * round.Count; start < until; number++)
        {
            var kind = round[number % round.Count];
            if (start + kind.Duration > from) yield return new(kind, number + 1, start);
            start += kind.Duration + kind.Pause;
        }
    }
}
