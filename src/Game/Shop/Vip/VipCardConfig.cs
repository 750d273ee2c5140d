using Qel.Data;

namespace Qel.Shop;

/// <summary>A card that pays something at once and something each day.</summary>
sealed class VipCardConfig
{
    const string Sheet = "VipCardConfigSheet";

    /// <summary>Counted from 0.</summary>
    public int TriggerWorld { get; init; } = 1;
    public int TriggerLevel { get; init; } = 1;
    [Sheet(Sheet, "SKU")] public string Sku { get; init; } = "";
    [Sheet(Sheet, "IAPPackageType")] public IAPPackageType IAPPackageType { get; init; }
    [Sheet(Sheet, "InstantRewards")] public RewardData[] InstantRewards { get; init; } = [];
    [Sheet(Sheet, "DailyRewards")] public RewardData[] DailyRewards { get; init; } = [];
    /// <summary>Days.</summary>
    [Sheet(Sheet, "Duration")] public int Duration { get; init; }
}
