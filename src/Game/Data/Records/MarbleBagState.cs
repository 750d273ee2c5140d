using Engine.Tools;

namespace Qel.Data;

/// <summary>
/// Luck that feels fair: as if somebody drew from a bag with one white marble in it until the bag is empty, and then filled it again.
/// It is stored with the player's state under the names of its fields, so that no restart refills the bag.
/// </summary>
sealed class MarbleBagState
{
    /// <summary>How many marbles are gone, and whether the white one was among them.</summary>
    public int step;
    public bool hitOccurred;

    /// <summary>How many there are in a full bag. A slightly better rate may make no difference.</summary>
    public static int MarblesAt(float rate) => (int)MathF.Ceiling(1 / rate);

    /// <param name="rate">One marble in 1 / rate is white: above 0, at most 1.</param>
    public bool Try(float rate, RandomSource random)
    {
        if (rate is not (> 0 and <= 1)) throw new ArgumentOutOfRangeException(nameof(rate), "Rate must be in (0,1].");
        int marbles = MarblesAt(rate);
        bool isHit = !hitOccurred && (random.Happens(rate) || step == marbles - 1);
        bool isBagEmpty = step + 1 >= marbles;
        step = isBagEmpty ? 0 : step + 1;
        hitOccurred = !isBagEmpty && (hitOccurred || isHit);
        return isHit;
    }
}
