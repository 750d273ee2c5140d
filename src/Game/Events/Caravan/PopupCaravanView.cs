using Qel.Data;
using Qel.Orders;
using Qel.Production;

namespace Qel.Events;

/// <summary>The town hall: its carriers and its next level on one page, the deal on the other.</summary>
sealed class PopupCaravanView(Func<StageFacts> read, Func<double> gold, DealDisplay deal) : SideView("")
{
    public const string DealTab = "Deal";
    [Inject] readonly Layers layers = null!;
    readonly Tabs tabs = new();
    CarriersPage hall = null!;

    public bool PointsOutUpgrade { get; set; }
    /// <summary>Called when the player pays for the next level.</summary>
    public Action Upgraded { get; init; } = () => { };

    protected override void OnInit()
    {
        hall = new("scroll", layers, gold, Upgraded);
        tabs.Add("Carriers", hall);
        tabs.Add(DealTab, deal.WithMargin(0, 24, 0, 0), () => deal.Wanted is DealFace.Offers or DealFace.Claim ? 1 : 0);
        Hold(tabs);
    }

    protected override void OnShow()
    {
        Listen<WorkerListChanged>(_ => MarkStale());
        Listen<StageUpgraded>(_ => MarkStale());
    }

    protected override void OnRefresh()
    {
        var facts = read();
        Title = facts.Name;
        hall.Show(facts, Note("Orcs who work here bring the buyer his goods."), PointsOutUpgrade);
        PointsOutUpgrade = false;
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        var hall = new StageFacts("Town Hall", ResourceType.None, IsOpen: true, 2) { Price = 900, Workers = [2, 1], Places = 3, PlacesNextLevel = 4 };
        yield return State("the hall", tab: 0);
        yield return State("the deal", tab: 1);

        Exhibit State(string state, int tab) => new("Town hall", state, stand =>
        {
            var panel = new CaravanDeal(PopupCaravanDealView.SampleOffers()[2], stand.Sprites, cancelled: () => { });
            var deal = new DealDisplay(() => DealFace.Details, face => CaravanDesk.PageOf(face, panel));
            stand.Layers.Views.Show(new PopupCaravanView(() => hall, () => 5000, deal)).tabs.Show(tab);
        });
    }
}
