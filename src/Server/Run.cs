namespace Server;

/// <summary>One run of an event. Everybody reads its times on his own clock.</summary>
sealed record Run(PlannedEvent Kind, int Code, DateTime Start)
{
    /// <summary>A total as far as it can have been earned since the run began for the first.</summary>
    public int Believe(int score, DateTime now) =>
        (int)Math.Clamp(score, 0, Math.Min(Kind.MostPoints, Kind.PointsAnHour * (now - Start + Schedule.Zones).TotalHours));

    public EventConfig Describe() => new()
    {
        Name = Kind.Name,
        StartDate = Start,
        EndDate = Start + Kind.Duration,
        Id = $"{Kind.Name}-{Code}",
        Code = $"{Code}",
        Type = Kind.Name,
        BundleName = "",
    };
}
