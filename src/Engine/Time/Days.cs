namespace Engine.Time;

public static class Days
{
    /// <summary>The moment at which the day ends.</summary>
    public static DateTime TomorrowMidnight(this DateTime time) => time.Date.AddDays(1);
}
