/*
 * Draws from a MarbleBagState again and again to show that a rate becomes a bag of fixed size with
 * one hit in it, at a place that varies.
 */
using Engine.Tools;
using Qel.Data;

namespace Tests.App;

public sealed class MarbleBagTests
{
    /// <summary>
    /// The bag's size is 1 / rate rounded up: 0.3 gives 3.33 and so 4 marbles.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(0.5f, 2)]
    [InlineData(0.3f, 4)]
    [InlineData(0.1f, 10)]
    public void EveryBagHoldsExactlyOneHitAtAPlaceThatChanges(float rate, int marbles)
    {
        var bag = new MarbleBagState();
        var random = new RandomSource(1);
        var places = new HashSet<int>();
        for (int round = 0; round < 200; round++)
        {
            bool[] tries = [.. Enumerable.Range(0, marbles).Select(_ => bag.Try(rate, random))];
            Assert.Single(tries, isHit => isHit);
            Assert.Equal((0, false), (bag.step, bag.hitOccurred));
            places.Add(Array.IndexOf(tries, true));
        }
        // In 200 rounds the hit must have been at each place at least once.
        Assert.Equal(marbles, places.Count);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1.5f)]
    [InlineData(float.NaN)]
    public void OtherRatesAreRefusedAndDrawNothing(float rate)
    {
        var bag = new MarbleBagState();
        Assert.Throws<ArgumentOutOfRangeException>(() => bag.Try(rate, new(1)));
        Assert.Equal(0, bag.step);
    }
}
