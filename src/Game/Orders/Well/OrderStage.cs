using Qel.App;
using Qel.Data;
using Qel.Production;

namespace Qel.Orders;

/// <summary>The order well as a stage. Its level says how many customers fit round it and how many orcs carry for them.</summary>
sealed class OrderStage(SceneObject plot, SceneObject works) : Stage(StageType.Order, plot, works)
{
    [Inject] readonly OrderConfig config = null!;
    [Inject] readonly ParticleEffectManager effects = null!;

    int NextLevel => Math.Min(CurrentLevel + 1, MaxConfigLevel);

    public override bool TakesOrders => true;
    public override bool HasUnlocked => UserData.IsUnlockedOrder;
    public override float FullUnlockPrice => config.UnlockPrice * Prestige.GoldSpendMultiplier;
    public override int MaxConfigLevel => config.Levels.Length;
    public override int MaxAvailableLevel => config.GetMaxAvailableLevel(ElderLevel);
    public override float FullUpgradePrice => MathF.Ceiling(config.GetUpgradePrice(CurrentLevel) * Prestige.GoldSpendMultiplier);

    public override int MaxWorker => config.GetMaxWorker(CurrentLevel);
    public override int MaxWorkerNextLevel => config.GetMaxWorker(NextLevel);
    public override int GetLevelUnlockWorker(int workerCount) => Enumerable.Range(2, MaxConfigLevel - 1)
        .FirstOrDefault(level => config.GetMaxWorker(level) >= workerCount && config.GetMaxWorker(1) < workerCount);
    public int OrderSlotCount => config.GetOrderSlotCount(CurrentLevel);
    public int OrderSlotCountNextLevel => config.GetOrderSlotCount(NextLevel);
    public int ModelIndex => config.GetModelIndex(CurrentLevel);

    public override bool IsModelChanged => config.GetModelIndex(NextLevel) != ModelIndex;
    public override bool RequireEvolution => config.RequiredEvolution(CurrentLevel);
    public override int RequireTokenLevel => config.GetRequiredTokenLevel(CurrentLevel) + Prestige.TokenLevelIncrease;

    /// <summary>The introduction to orders begins when the well can be opened, also if it then opens by itself.</summary>
    public override void UpdateState()
    {
        UserData.CanUnlockOrder = HasUnlocked || CanUnlock;
        base.UpdateState();
    }

    public override void ShowUI()
    {
        if (HasUnlocked) Owner.Find<OrderButton>()!.Open(PopupOrderView.Tab.TownHall);
        else if (CanUnlock) base.ShowUI();
    }

    protected override string NameInReports => "OrderArea";

    public override void PointOutUpgrade() => Owner.Find<OrderButton>()!.Open(PopupOrderView.Tab.TownHall, pointsOutUpgrade: true);

    protected override void NoteUnlock()
    {
        UserData.IsUnlockedOrder = true;
        base.NoteUnlock();
    }

    /// <summary>A new place for a customer is worth a show.</summary>
    protected override void Rebuild(Action? onCompleted)
    {
        if (OrderSlotCount > config.GetOrderSlotCount(CurrentLevel - 1)) effects.PlayUpgradeVFX(Owner);
        base.Rebuild(onCompleted);
    }
}
