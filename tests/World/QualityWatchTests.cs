/*
 * Feeds simulated frame times to a QualityWatch and checks which level it settles on and how often
 * it changes. Pass asks the watch for its level, lets the test name the frame time for it and
 * reports that back, so hours pass without waiting.
 */
using Desktop.Graphics;

namespace Tests.World;

public class QualityWatchTests
{
    const double Fluent = 16.7, Slow = 30;

    [Fact]
    public void APictureThatBecameCoarseWhileAnotherProgramWasBusyBecomesFineAgain()
    {
        var watch = new QualityWatch(Quality.High);
        Pass(watch, seconds: 60, _ => Slow);
        Assert.Same(Quality.Low, watch.Best);
        Pass(watch, seconds: 180, _ => Fluent);
        Assert.Same(Quality.High, watch.Best);
    }

    [Fact]
    public void AMachineThatIsTooSlowForALevelIsSeldomAskedForItAgain()
    {
        var watch = new QualityWatch(Quality.High);
        int changes = Pass(watch, seconds: 2 * 3600, level => level == Quality.High ? Slow : Fluent);
        Assert.Same(Quality.Middle, watch.Best);
        // The least is down, up and down again; one try every three minutes would already give
        // about 80 changes.
        Assert.InRange(changes, 3, 15);
    }

    [Fact]
    public void ALevelThatHoldsOnlyForSomeSecondsIsSeldomTriedAgain()
    {
        var watch = new QualityWatch(Quality.High);
        int framesOfHigh = 0;
        int changes = Pass(watch, seconds: 2 * 3600, level =>
        {
            framesOfHigh = level == Quality.High ? framesOfHigh + 1 : 0;
            // 300 frames of 16.7 ms are about five seconds, and leaving High starts the count
            // anew.
            return framesOfHigh > 300 ? Slow : Fluent;
        });
        Assert.InRange(changes, 3, 15);
    }

    /// <returns>How often the level changed.</returns>
    static int Pass(QualityWatch watch, double seconds, Func<Quality, double> time)
    {
        int changes = 0;
        for (double passed = 0; passed < seconds;)
        {
            var level = watch.Best;
            double frame = time(level);
            watch.Notice(frame);
            passed += frame / 1000;
            if (watch.Best != level) changes++;
        }
        return changes;
    }
}
