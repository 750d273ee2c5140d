namespace Qel.Data;

/// <summary>How the worth of an order becomes gold and experience.</summary>
sealed class OrderRewardTypeConfig
{
    [Sheet("OrderRewardType")] public OrderRewardTypeData[] OrderRewardTypeData { get; init; } = [];
}

sealed record OrderRewardTypeData([Column("Id")] OrderRewardType OrderRewardType, float GoldValue, float XpValue);
