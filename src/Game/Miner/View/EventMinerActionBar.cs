using Qel.Analytics;
using Qel.Data;
using Qel.Workers;

namespace Qel.Miner;

/// <summary>The bar under the mine. Its orcs cost the mine's cash, and last for one run.</summary>
sealed class EventMinerActionBar : BaseActionBar
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly EventMinerManager mine = null!;
    [Inject] readonly ActionBars bars = null!;
    [Inject] readonly CardDealer dealer = null!;
    [Inject] readonly Merging merging = null!;

    public override int SpawnLevel => mine.Workers.CurrentSpawnLevel;
    public override float SpawnProgress => mine.Workers.SpawnProgress;
    public override int OrcsToNextLevel => mine.Workers.OrcsToNextLevel;
    public override string Currency => "miner_currency";
    public override double Balance => userData.MinerCurrency;

    public override int LevelOf(int slotId) => mine.Data.WorkerItems.GetValueOrDefault(slotId);

    public override void AddWorkerItem(int slotId, int level)
    {
        mine.Data.WorkerItems[slotId] = level;
        mine.Save();
    }

    public override void RemoveWorkerItem(int slotId) => AddWorkerItem(slotId, 0);

    public override bool CanMerge(int level) => mine.Workers.CanMerge(level);

    protected override IEnumerable<int> LevelsAtWork => mine.Stopes.Where(stope => stope.IsOpen).Select(stope => stope.WorkerLevel);

    public override float GetSpawnPrice() => mine.Workers.SpawnPrice;

    protected override void Buy(ActionSlot slot, float price)
    {
        userData.ChangeResource(CurrencyType.MinerCurrency, -price, "BuyOrc");
        int level = dealer.Deal(this, slot, mine.Workers.CurMaxWorkerLevel);
        mine.Count(QuestKey.BuyXOrc);
        mine.Workers.CountLevel(level);
        mine.Workers.CountPurchase();
    }

    protected override void Wake()
    {
        base.Wake();
        bars.Use(this).UntilDestroyed(this);
    }

    protected override void OnMerged(int level)
    {
        merging.Count(level, MergeType.UI, isOfClan: false);
        mine.Workers.CountLevel(level);
    }
}
