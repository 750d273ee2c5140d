using Qel.Data;
using Qel.Orders;
using Qel.Production;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>What the player does with his money: orcs whenever he can, the next stage as soon as he can, and upgrades that soon pay for themselves.</summary>
sealed class Spending(Scope world, bool hasCards)
{
    const float SavingShare = 0.25f, ShortPayback = 12, LongPayback = 30, CarrierWorth = 0.12f;
    readonly UserData player = world.Get<UserData>();
    readonly StageManager stages = world.Get<StageManager>();

    /// <param name="mostOrcs">As many are bought at once.</param>
    public void Move(int mostOrcs)
    {
        var bar = world.Get<ActionBar>();
        for (int i = 0; i < mostOrcs && bar.FirstEmptySlot != null && player.Elixir >= bar.GetSpawnPrice(); i++) bar.OnSpawnButtonClicked();
        if (player.MapData.CompletedOrderCount == 0) return; // first things first
        var next = stages.AllStages.FirstOrDefault(stage => !stage.HasUnlocked && stage is ProductionStage);
        if (next?.Unlock(unlockImmediately: false) == true) return;
        bool isSaving = next != null && world.Get<ProductionChainGraph>().GetMinLevel(next.StageType) <= player.Level + 1;
        var best = stages.UnlockedStages.Where(stage => stage.HasNextLevel).MaxBy(stage => Worth(stage) / stage.UpgradePrice);
        if (best == null || Worth(best) is not (> 0 and var worth)) return;
        float payback = best.UpgradePrice / worth;
        if (payback > (isSaving ? ShortPayback : LongPayback) || isSaving && best.UpgradePrice > SavingShare * next!.UnlockPrice) return;
        Upgrade(best);
    }

    public void Upgrade(Stage stage)
    {
        if (hasCards && stage.RequireToken > stage.ElderCards) player.AddElderCard(world.Get<ElderConfig>().GetIdFromStageType(stage.StageType), stage.RequireToken - stage.ElderCards, TokenChangeSource.Unknown);
        stage.Upgrade();
    }

    /// <summary>Gold a minute that the next level adds, as far as one can tell.</summary>
    float Worth(Stage stage)
    {
        if (!hasCards && stage.RequireToken > stage.ElderCards) return 0;
        if (stage is OrderStage) return CarrierWorth * Income;
        if (stage is not ProductionStage { ProductValue: > 0, ResourceArea: var area }) return 0;
        float full = area.GetStorage()!.TotalProductCount / (float)stage.StorageValue;
        float demand = full < 0.5f ? 0.7f : full < 0.8f ? 0.25f : 0.04f;
        bool isShort = world.Get<OrderManager>().Orders.Exists(order => !order.IsConfirmed && order.Requirements.Exists(wanted => wanted.ResourceType == area.ProductType && wanted.Count > stage.StorageValue));
        return demand * (area.CalculateMaxProductCount(isNextLevel: true) - area.CalculateMaxProductCount(isNextLevel: false)) * stage.ProductValue + (isShort ? 0.5f * Income : 0);
    }

    /// <summary>Gold a minute, roughly: an order of the player's level pays its worth every half minute.</summary>
    float Income => 2 * world.Get<OrderRateConfig>().GetMultiplier(player.Level);
}
