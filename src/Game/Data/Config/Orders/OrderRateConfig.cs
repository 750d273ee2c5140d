namespace Qel.Data;

/// <summary>What orders are worth and how they are mixed, by player level.</summary>
sealed class OrderRateConfig
{
    public int ShortOrderCoefficient { get; init; } = 1;
    public int MediumOrderCoefficient { get; init; } = 2;
    public int LongOrderCoefficient { get; init; } = 3;
    [Sheet("OrderRateConfigSheet")] public OrderRate[] OrderRates { get; init; } = [];

    /// <summary>How many times as much as a short order one of this length is worth.</summary>
    public int GetCoefficient(OrderDifficultyType difficulty) => difficulty switch
    {
        OrderDifficultyType.Short => ShortOrderCoefficient,
        OrderDifficultyType.Medium => MediumOrderCoefficient,
        _ => LongOrderCoefficient,
    };

    /// <summary>What a short order is worth, and with it supplies and thieves.</summary>
    public float GetMultiplier(int level)
    {
        foreach (var row in OrderRates)
            if (row.Level == level) return row.Base;
        return 1;
    }
}

/// <summary>The rates are weights: of three with 1, 1 and 2 the last comes in half of all cases.</summary>
/// <param name="Base">What a short order is worth.</param>
readonly record struct OrderRate(
    [Column("Id")] int Level,
    long Base,
    long ElixirCoefficient,
    long GoldCoefficient,
    float GoldFocusRate,
    float BalanceRate,
    float XPFocusRate,
    float StockRate,
    float UnlockRate,
    float ShortRate,
    float MediumRate,
    float LongRate,
    Term Short,
    Term Medium,
    Term Long)
{
    public Term TermOf(OrderDifficultyType difficulty) => difficulty switch
    {
        OrderDifficultyType.Short => Short,
        OrderDifficultyType.Medium => Medium,
        _ => Long,
    };
}

/// <summary>Bounds for orders of one length.</summary>
/// <param name="Min">The least factor on the worth of such an order.</param>
/// <param name="MaxProductType">How many products it may ask for.</param>
readonly record struct Term(float Min, float Max, int MaxProductType);
