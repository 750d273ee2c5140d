namespace Qel.Production;

/// <summary>How often orcs do their round: some work, then so many pieces carried over a distance, and back.</summary>
static class Rounds
{
    /// <param name="work">Seconds that all of them work together.</param>
    /// <param name="speed">Of one orc.</param>
    /// <param name="capacity">Of all together.</param>
    public static float PerMinute(float work, float pieces, float distance, float speed, float capacity) =>
        60 / (work + 2 * pieces * distance / (speed * capacity));
}
