/*
 * Pins down, by tables of inputs and results, how Utility writes money, shares, durations and
 * times gone by. The functions are called with plain values, except for the relative time, which
 * is asked for inside a running game.
 */
using Qel.Ui;

namespace Tests.Ui;

public sealed class UtilityTests
{
    /// <summary>
    /// Below 10,000 a comma parts the thousands and fractions are cut; from there on it is the
    /// decimal mark, with one digit at most. The unit changes before the million is reached:
    /// 999,400 stays in K, while 999,500 is already 1M.
    /// </summary>
    [Theory]
    [InlineData(-1234, "-1,234")]
    [InlineData(0.9, "0")]
    [InlineData(9_999, "9,999")]
    [InlineData(10_000, "10K")]
    [InlineData(10_050, "10K")] // halves go to the even neighbour
    [InlineData(10_150, "10,2K")]
    [InlineData(99_950, "100K")]
    [InlineData(999_400, "999,4K")]
    [InlineData(999_500, "1M")]
    [InlineData(1_250_000, "1,2M")]
    [InlineData(1_350_000, "1,4M")]
    [InlineData(2e9, "2B")]
    [InlineData(3.4e15, "3,4a")]
    public void MoneyIsShortFromTenThousandOn(double money, string expected) => Assert.Equal(expected, Utility.MoneyToString(money));

    /// <summary>
    /// Shares are cut, not rounded: 159 of 200 is 79.5 and reads 79%. A plain cut would turn 58 of
    /// 200 into 28%, so the float's small error has to be allowed for.
    /// </summary>
    [Theory]
    [InlineData(0, 600, "0%")]
    [InlineData(159, 200, "79%")]
    [InlineData(160, 200, "80%")]
    [InlineData(58, 200, "29%")] // as a float, 0.29 times 100 is a little less than 29
    [InlineData(599, 600, "99%")]
    public void NobodyReadsAShareThatHeHasNotReached(int points, int most, string expected) =>
        Assert.Equal(expected, Utility.PercentReached(points / (float)most));

    /// <summary>
    /// Four of the writers cut and stop at zero; the last rounds and keeps the sign, so 59.6 s is
    /// 60s there and 59s in the one before. Days begin late in the first three: 88,200 s are still
    /// 24h 30m, 90,000 s are 1d 01h.
    /// </summary>
    [Theory]
    [InlineData(-5, "00m00s", "00m00s", "0h 0m", "0s", "-5s")]
    [InlineData(2.5, "00m 02s", "02s", "00h 00m", "2s", "2s")]
    [InlineData(59.6, "00m 59s", "59s", "00h 00m", "59s", "60s")]
    [InlineData(61, "01m 01s", "1m01", "00h 01m", "1m", "1m")]
    [InlineData(150, "02m 30s", "2m30", "00h 02m", "2m", "3m")]
    [InlineData(3_599, "59m 59s", "59m59", "00h 59m", "59m", "60m")]
    [InlineData(3_600, "01h 00m", "01h00m", "01h 00m", "1h", "1h")]
    [InlineData(5_400, "01h 30m", "01h30m", "01h 30m", "1h", "2h")]
    [InlineData(88_200, "24h 30m", "24h30m", "24h 30m", "1d", "1d")]
    [InlineData(90_000, "1d 01h", "1d 01h", "1d 01h ", "1d", "1d")]
    [InlineData(255_600, "2d 23h", "2d 23h", "2d 23h ", "2d", "3d")]
    public void EveryPlaceHasItsWayToWriteTimes(double seconds, string usual, string narrow, string days, string largest, string rounded)
    {
        var time = TimeSpan.FromSeconds(seconds);
        string[] written =
        [
            Utility.TimeToString(time), Utility.TimeToString2(time), Utility.TimeToDayString(time),
            Utility.TimeToString_Caravan(time), Utility.TickToOneUnitString(time),
        ];
        Assert.Equal([usual, narrow, days, largest, rounded], written);
    }

    [Theory]
    [InlineData(0, "00h 00m 00s", "00:00")]
    [InlineData(307, "05m 07s", "05:07")]
    [InlineData(108_009, "30h 00m 09s", "30:00:09")]
    public void TimesWithSecondsKnowNoDays(double seconds, string alternate, string stopwatch)
    {
        var time = TimeSpan.FromSeconds(seconds);
        Assert.Equal((alternate, stopwatch), (Utility.TimeToStringAlternate(time), Utility.TimeToStringShort(time)));
    }

    /// <summary>
    /// The singular reaches far: 5,000 s, or 83 minutes, are an hour, and 6,000 s, or 100 minutes,
    /// are the first counted hours.
    /// </summary>
    [Theory]
    [InlineData(1, "one second ago")]
    [InlineData(59, "59 seconds ago")]
    [InlineData(100, "a minute ago")]
    [InlineData(2_699, "44 minutes ago")]
    [InlineData(5_000, "an hour ago")]
    [InlineData(6_000, "1 hours ago")]
    [InlineData(36 * 3600, "yesterday")]
    [InlineData(45 * 86_400, "one month ago")]
    [InlineData(90 * 86_400, "3 months ago")]
    [InlineData(400 * 86_400, "one year ago")]
    public void WhatHasBeenIsToldRoughly(int secondsAgo, string expected)
    {
        using var game = TestGame.Start();
        string told = "";
        game.Broker.Subscribe<DateTime>(time => told = Utility.GetRelativeTime(time));
        game.Open("Page", _ => game.Broker.Publish(game.Wall.Local.AddSeconds(-secondsAgo)));
        Assert.Equal(expected, told);
    }
}
