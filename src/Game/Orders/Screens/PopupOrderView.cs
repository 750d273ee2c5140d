using Qel.Data;
using Qel.Production;

namespace Qel.Orders;

/// <summary>The order well: its carriers and its next level on one page, all orders on the other.</summary>
sealed class PopupOrderView() : SideView("Order Well")
{
    public enum Tab { TownHall, Order }

    /// <param name="Places">Where customers can wait.</param>
    public sealed record Facts(StageFacts Stage, int Places, int PlacesNextLevel, OrderSlot[] Slots);

    [Inject] readonly Layers layers = null!;
    readonly Element well = new() { Margin = new(0, 24, 0, 0) };
    readonly Grid slots = new(1) { Gap = 12, Margin = new(0, 24, 0, 0) };
    readonly Tabs tabs = new();
    StageFacts? shown;

    public required Func<Facts> Read { get; init; }
    public required Func<double> Gold { get; init; }
    /// <summary>The player pays for the next level.</summary>
    public Action Upgraded { get; init; } = () => { };
    /// <summary>He cannot.</summary>
    public Action Refused { get; init; } = () => { };
    /// <summary>He wants to see the order of a place.</summary>
    public Action<int> Opened { get; init; } = _ => { };
    /// <summary>He takes what the customer of a place pays.</summary>
    public Action<int> Claimed { get; init; } = _ => { };

    /// <summary>Orders that he does not know yet.</summary>
    public Func<int> News { get; init; } = () => 0;
    /// <summary>He sees them all.</summary>
    public Action Listed { get; init; } = () => { };
    /// <summary>He has come for the next level.</summary>
    public bool PointsOutUpgrade { get; set; }

    /// <param name="tab">Without one it opens where the player has left it.</param>
    public void Show(Tab? tab)
    {
        Show();
        if (tab is { } wanted) tabs.Show((int)wanted);
    }

    protected override void OnInit()
    {
        tabs.Add("The well", well);
        tabs.Add("Orders", slots, News);
        Hold(tabs);
    }

    protected override void OnShow()
    {
        shown = null;
        var broker = Game.Current.Broker;
        WhileOpen(broker.Subscribe<OrderUpdatedMessage>(_ => MarkStale()));
        WhileOpen(broker.Subscribe<WorkerListChanged>(_ => MarkStale()));
        WhileOpen(broker.Subscribe<StageUpgraded>(_ => MarkStale()));
    }

    protected override void UpdateSelf(float seconds)
    {
        if (tabs.Current == (int)Tab.Order) Listed();
        base.UpdateSelf(seconds);
    }

    protected override void OnRefresh()
    {
        var facts = Read();
        var nextLevel = new StageUpgradePanel(facts.Stage, Gold, Upgraded, ("people", "Customers", facts.PlacesNextLevel - facts.Places), ("orc", "Carriers", facts.Stage.PlacesNextLevel - facts.Stage.Places)) { Refused = Refused };
        if (PointsOutUpgrade) nextLevel.HighlightUpgradeButton();
        PointsOutUpgrade = false;
        var carriers = new WorkerDetailPanel("They carry", facts.Stage, layers.Tips);
        well.Children.Clear();
        Fill(well, Column(24,
            Row(30, Overlay(Icon("bell", 150).Centered(), Overlay(Number($"Lv. {facts.Stage.Level}").Middle()).On(Theme.Chip, 18, 6).At(Align.Center, Align.End).WithMargin(0, 0, 0, -30)).On(Theme.Well, 15, 15).CenteredVertically(),
                Column(18, new StatLine("people", "Customers at once", $"{facts.Places}"), new StatLine("orc", "Carriers", $"{facts.Stage.Workers.Length} / {facts.Stage.Places}")).CenteredVertically().Growing()),
            carriers, nextLevel));
        if (shown?.Level < facts.Stage.Level) Celebrate(carriers, shown);
        shown = facts.Stage;
        slots.Children.Clear();
        foreach (var (id, slot) in facts.Slots.Index()) slots.Children.Add(new OrderSlotItem(slot, () => Opened(id), () => Claimed(id)));
    }

    void Celebrate(WorkerDetailPanel carriers, StageFacts before)
    {
        carriers.ShowNew(before.Places);
        if (before.IsEvolution) StageUpgradePanel.PlayEvolveEffect(layers.Effects);
        layers.Effects.Burst(Content.CenterOnScreen, 18, Icons.Get("star"));
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        var well = new StageFacts("Order Well", ResourceType.None, IsOpen: true, 3) { Price = 220, Workers = [2, 1], Places = 3, PlacesNextLevel = 3 };
        OrderSlot locked = new() { OpensAtLevel = 4 }, coming = new(), banned = new() { PenaltyTime = () => 19 };
        OrderSlot[] usual = [Slot("Old Mabbit", ResourceType.Wheat, 3), Slot("Tilda Crumb", ResourceType.Flour, 2, isConfirmed: true, there: 1), coming, locked, locked, locked];
        OrderSlot[] busy = [Slot("Count Coupon", ResourceType.Bread, 4, isConfirmed: true, there: 4, pay: 123_456_789), usual[1], usual[0], banned, coming, Slot("Bartholomew Halfboot the Younger", ResourceType.TinOre, 64, also: ResourceType.Syrup)];
        yield return State("the well", new(well, 3, 4, usual), Tab.TownHall);
        yield return State("top level", new(well with { Level = 9, Price = null, Workers = [9, 9, 8, 8, 8, 7], Places = 6 }, 6, 6, busy), Tab.TownHall);
        yield return State("orders", new(well, 3, 4, usual), Tab.Order);
        yield return State("all places taken", new(well, 6, 6, busy), Tab.Order);

        static Exhibit State(string state, Facts facts, Tab tab) =>
            new("Order well", state, stand => stand.Layers.Views.Add(new PopupOrderView { Read = () => facts, Gold = () => 5000, News = () => tab == Tab.Order ? 0 : 2 }).Show(tab));

        static OrderSlot Slot(string name, ResourceType product, int count, bool isConfirmed = false, int there = 0, float pay = 40, ResourceType? also = null)
        {
            var record = new OrderData { CustomerName = name, XpReward = 14, IsConfirmed = isConfirmed, Requirements = [new() { ResourceType = product, Count = count }] };
            if (also is { } second) record.Requirements.Add(new() { ResourceType = second, Count = 8 });
            var order = new Order(record, new() { [product] = there });
            if (order.HasAll) order.State = OrderState.Fulfilled;
            return new(order, pay);
        }
    }
}
