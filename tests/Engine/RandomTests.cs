/*
 * Tests weighted picks, chances with a limit on bad luck, and samples, with a fixed seed so that
 * each run draws the same numbers.
 */
using Engine.Tools;

namespace Tests.Engine;

public sealed class RandomTests
{
    [Fact]
    public void HeavierThingsArePickedMoreOften()
    {
        var random = new RandomSource(1);
        int[] picked = new int[4];
        for (int i = 0; i < 10_000; i++) picked[random.Pick([0, 1, 2, 3], [0, 1, 3, 0])]++;
        Assert.Equal((0, 0), (picked[0], picked[3]));
        // Weights 3 and 1 give about 7500 and 2500 picks, a ratio near 3.
        Assert.InRange(picked[2] / (double)picked[1], 2.7, 3.3);
    }

    [Fact]
    public void PityEndsARunOfBadLuck()
    {
        var random = new RandomSource(1);
        int misses = 0;
        string tries = string.Concat(Enumerable.Range(0, 1000).Select(_ => random.Happens(0.25f, ref misses) ? '+' : '-'));
        Assert.Contains("+---+", tries);
        Assert.Contains("++", tries);
        // At a chance of 0.25 three misses in a row may occur, but the fourth try must succeed.
        Assert.DoesNotContain("----", tries);
    }

    [Theory]
    [InlineData(2, 2)]
    [InlineData(9, 4)]
    public void ASampleHoldsNothingTwice(int wanted, int given) => Assert.Equal(given, new RandomSource(1).Sample("abcd", wanted).Distinct().Count());
}
