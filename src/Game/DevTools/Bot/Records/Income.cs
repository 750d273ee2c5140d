namespace Qel.DevTools;

/// <summary>What has come in lately: the longer ago, the less it counts.</summary>
sealed class Income
{
    /// <summary>Seconds.</summary>
    const float Memory = 600, Least = 60, Enough = 240;
    double sum, time;

    /// <summary>Whether it has been followed long enough to tell.</summary>
    public bool IsKnown => time > Enough;

    public double PerMinute => 60 * sum / Math.Max(Least, time);

    public void Add(float amount) => sum += amount;

    public void Pass(float seconds)
    {
        float kept = 1 - seconds / Memory;
        sum *= kept;
        time = kept * time + seconds;
    }
}
