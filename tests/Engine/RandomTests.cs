using Engine.Tools;

namespace Tests;

public sealed class RandomTests
{
    [Fact]
    public void HeavierThingsArePickedMoreOften()
    {
        var random = new RandomSource(1);
        int[] picked = new int[4];
        for (int i = 0; i < 10_000; i++) picked[random.Pick([0, 1, 2, 3], [0, 1, 3, 0])]++;
        Assert.Equal((0, 0), (picked[0], picked[3]));
        Assert.InRange(picked[2] / (double)picked[1], 2.7, 3.3);
    }
}
