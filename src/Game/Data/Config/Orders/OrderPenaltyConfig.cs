namespace Qel.Data;

/// <summary>How long nobody comes after an order has been declined.</summary>
sealed class OrderPenaltyConfig
{
    /// <summary>Seconds by player level: 1, 2, 3 and so on.</summary>
    [Sheet("OrderPenaltySheet", "OrderDenyPenalty")] public Table<int, int> DenyPenalties { get; init; } = new();

    /// <summary>-1 when there is none.</summary>
    public int GetPenaltyBaseOnUserLevel(int userLevel) => DenyPenalties.GetValueOrDefault(Math.Min(userLevel, DenyPenalties.Count), -1);
}
