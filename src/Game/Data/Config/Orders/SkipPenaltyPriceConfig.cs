namespace Qel.Data;

/// <summary>What it costs to end the wait after an order was declined.</summary>
sealed class SkipPenaltyPriceConfig
{
    [Sheet("SkipPenaltyPrice")] public PenaltyPriceRange[] PriceRanges { get; init; } = [];
    /// <summary>Gems for all that lies in no range.</summary>
    public int MaxPrice { get; init; }

    public int GetSkipPenaltyPrice(int timeRemain) => PriceRanges.Find(timeRemain, (range, time) => range.CheckTimeInRange(time))?.GemPrice ?? MaxPrice;
}

/// <param name="From">Seconds that are left, at least.</param>
sealed record PenaltyPriceRange(float From, float To, int GemPrice)
{
    public bool CheckTimeInRange(int timeRemain) => From <= timeRemain && timeRemain < To;
}
