namespace Qel.DevTools;

/// <summary>What has come in lately: the longer ago, the less it counts.</summary>
sealed class Income
{
    /// <summary>Seconds.</summary>
    const float Memory = 600, Least = 60;
    double sum, time;

    public double PerMinute => 60 * sum / Math.Max(Least, time);

    public void Add(float amount) => sum += amount;

    public void Pass(float seconds)
    {
        float kept = 1 - seconds / Memory;
        sum *= kept;
        time = kept * time + seconds;
    }
}
