namespace Qel.Analytics;

/// <summary>What is known of an ad that was shown.</summary>
/// <param name="Network">Who had it shown.</param>
/// <param name="Unit">The place in the game that was booked.</param>
/// <param name="Revenue">In dollars.</param>
readonly record struct AdInfo(string Network, string Unit, double Revenue)
{
    public const string Currency = "USD";
}
