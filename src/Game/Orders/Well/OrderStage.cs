using Qel.App;
using Qel.Data;
using Qel.Production;

namespace Qel.Orders;

/// <summary>The order well as a stage. Its level says how many customers fit round it and how many orcs carry for them.</summary>
class OrderStage(SceneObject plot, SceneObject works, StageType type = StageType.Order) : Stage(type, plot, works)
{
    [Inject] readonly OrderConfig orderConfig = null!;
    [Inject] readonly ParticleEffectManager effects = null!;

    protected virtual OrderLevels Config => orderConfig;
    int NextLevel => Math.Min(CurrentLevel + 1, MaxConfigLevel);

    public override bool TakesOrders => true;
    public override bool HasUnlocked => UserData.IsUnlockedOrder;
    protected override float ListedUnlockPrice => Config.UnlockPrice;
    public override int MaxConfigLevel => Config.Levels.Length;
    public override int MaxAvailableLevel => Config.GetMaxAvailableLevel(ElderLevel);
    protected override float ListedUpgradePrice => Config.GetUpgradePrice(CurrentLevel);

    public override int MaxWorker => Config.GetMaxWorker(CurrentLevel);
    public override int MaxWorkerNextLevel => Config.GetMaxWorker(NextLevel);
    public override int GetLevelUnlockWorker(int workerCount) => Enumerable.Range(2, MaxConfigLevel - 1)
        .FirstOrDefault(level => Config.GetMaxWorker(level) >= workerCount && Config.GetMaxWorker(1) < workerCount);
    public int OrderSlotCount => Config.GetOrderSlotCount(CurrentLevel);
    public int OrderSlotCountNextLevel => Config.GetOrderSlotCount(NextLevel);
    /// <summary>What orders pay at this level and at the next one, as shares of what they pay at a plain well.</summary>
    public (float Now, float Next) Pay => (1 + Config.GetOrderValueBoost(CurrentLevel), 1 + Config.GetOrderValueBoost(NextLevel));
    public int ModelIndex => Config.GetModelIndex(CurrentLevel);

    public override bool IsModelChanged => Config.GetModelIndex(NextLevel) != ModelIndex;
    public override bool RequireEvolution => Config.RequiredEvolution(CurrentLevel);
    public override int RequireTokenLevel => Config.GetRequiredTokenLevel(CurrentLevel) + Prestige.TokenLevelIncrease;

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

    /// <summary>Takes the form of the new level. A new place for a customer is worth a show.</summary>
    protected override void Rebuild(Action? onCompleted)
    {
        if (OrderSlotCount > Config.GetOrderSlotCount(CurrentLevel - 1)) effects.PlayUpgradeVFX(Owner);
        base.Rebuild(onCompleted);
    }
}
