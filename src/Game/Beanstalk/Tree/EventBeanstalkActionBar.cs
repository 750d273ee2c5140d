using Qel.Analytics;
using Qel.Data;
using Qel.Workers;

namespace Qel.Beanstalk;

/// <summary>The bar under the beanstalk. Its orcs cost the world's elixir, and last for one run.</summary>
sealed class EventBeanstalkActionBar : BaseActionBar
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly BeanstalkWorkerManager workers = null!;
    [Inject] readonly BeanstalkTree tree = null!;
    [Inject] readonly BeanstalkReports reports = null!;
    [Inject] readonly CardDealer dealer = null!;
    [Inject] readonly Merging merging = null!;

    public override int LevelOf(int slotId) => workers.CardAt(slotId);
    public override void AddWorkerItem(int slotId, int level) => workers.SetCard(slotId, level);
    public override void RemoveWorkerItem(int slotId) => workers.SetCard(slotId, 0);
    public override bool CanMerge(int level) => workers.CanMerge(level);
    protected override IEnumerable<int> LevelsAtWork => tree.Branches.Where(branch => !branch.IsLocked).Select(branch => branch.WorkerLevel);

    public override int SpawnLevel => workers.CurrentSpawnLevel;
    public override float SpawnProgress => workers.SpawnProgress;
    public override int OrcsToNextLevel => workers.OrcsToNextLevel;
    public override string Currency => "elixir";
    public override double Balance => userData.Elixir;
    public override float GetSpawnPrice() => workers.SpawnPrice;

    protected override void Buy(ActionSlot slot, float price)
    {
        userData.ChangeResource(CurrencyType.Elixir, -price, BeanHarvest.Source.Name);
        dealer.Deal(this, slot, workers.MaxWorkerLevel);
        workers.CountPurchase();
    }

    protected override void OnMerged(int level)
    {
        merging.Count(level, MergeType.UI, isOfClan: false);
        reports.Merge(level, MergeType.UI);
    }
}
