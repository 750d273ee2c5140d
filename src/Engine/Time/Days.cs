namespace Engine.Time;

public static class Days
{
    /// <summary>The moment at which the day ends.</summary>
    public static DateTime TomorrowMidnight(this DateTime time) => time.Date.AddDays(1);

    /// <summary>Time to the last moment that belongs to the same day.</summary>
    public static TimeSpan UntilMidnight(this DateTime time) => time.TomorrowMidnight() - time - new TimeSpan(1);
}
