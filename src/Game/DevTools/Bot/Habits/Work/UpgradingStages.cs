using Qel.Data;
using Qel.Orders;
using Qel.Production;

namespace Qel.DevTools;

/// <summary>
/// Buys the upgrade that pays for itself soonest. While the next stage is near, only cheap and quick ones, and whatever hardly shows in the rest of
/// its purse. Once it owns all islands, it has nothing greater to save for, so then more counts as such.
/// </summary>
sealed class UpgradingStages : Habit
{
    const float SavingShare = 0.2f, SmallShare = 0.02f, LastShare = 0.1f, CarrierWorth = 0.5f;
    /// <summary>In minutes.</summary>
    const float ShortPayback = 12, LongPayback = 30;
    [Inject] readonly UserData player = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly ProductionChainGraph graph = null!;
    [Inject] readonly OrderManager orders = null!;
    [Inject] readonly OrderRateConfig rates = null!;
    [Inject] readonly WorldConfig worlds = null!;

    /// <summary>Gold a minute, roughly: an order of the player's level pays its worth every half minute.</summary>
    float Income => 2 * rates.GetMultiplier(player.Level);

    bool OwnsAll => !player.IsInMapEvent && player.HighestUnlockedWorld == worlds.TotalWorld - 1;

    public override void Act()
    {
        if (player.MapData.CompletedOrderCount == 0 || !player.IsUnlockedOrder) return; // the count outlasts a prestige
        var best = stages.UnlockedStages.Where(stage => stage.HasNextLevel).MaxBy(stage => Worth(stage) / stage.UpgradePrice);
        if (best == null || Worth(best) is not (> 0 and var worth)) return;
        var next = BuildingStages.NextOf(stages);
        if (best.UpgradePrice <= (OwnsAll ? LastShare : SmallShare) * (player.Gold - (next?.UnlockPrice ?? 0)))
        {
            Bot.TryUpgrade(best);
            return;
        }
        bool isSaving = next != null && graph.GetMinLevel(next.StageType) <= player.Level + 1;
        if (isSaving && best.UpgradePrice > SavingShare * next!.UnlockPrice) return;
        if (best.UpgradePrice / worth <= (isSaving ? ShortPayback : LongPayback)) Bot.TryUpgrade(best);
    }

    /// <summary>Gold a minute that the next level adds, as far as one can tell.</summary>
    float Worth(Stage stage)
    {
        if (stage.RequireToken > stage.ElderCards) return 0;
        if (stage is OrderStage) return CarrierWorth * Income;
        if (stage is not ProductionStage { ProductValue: > 0, ResourceArea: var area }) return 0;
        float full = area.GetStorage()!.TotalProductCount / (float)stage.StorageValue;
        float demand = full < 0.5f ? 0.7f : full < 0.8f ? 0.25f : 0.04f;
        float more = area.CalculateMaxProductCount(isNextLevel: true) - area.CalculateMaxProductCount(isNextLevel: false);
        return demand * more * stage.ProductValue + (IsPileTooSmall(stage, area.ProductType) ? 0.5f * Income : 0);
    }

    bool IsPileTooSmall(Stage stage, ResourceType product) => orders.Orders
        .Where(order => !order.IsConfirmed)
        .SelectMany(order => order.Requirements)
        .Any(wanted => wanted.ResourceType == product && wanted.Count > stage.StorageValue);
}
