namespace Qel.Data;

/// <summary>How the worth of an order becomes gold and experience.</summary>
sealed class OrderRewardTypeConfig
{
    [Sheet("OrderRewardType")] public Table<OrderRewardType, OrderRewardTypeData> Types { get; init; } = new();
}

sealed record OrderRewardTypeData(float GoldValue, float XpValue);
