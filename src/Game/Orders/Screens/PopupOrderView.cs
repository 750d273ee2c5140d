using Art.Figures;
using Qel.Data;
using Qel.Production;

namespace Qel.Orders;

/// <summary>The order well: its carriers and its next level on one page, all orders on the other.</summary>
sealed class PopupOrderView() : SideView("Order Well")
{
    public enum Tab { TownHall, Order }

    /// <param name="Places">Where customers can wait.</param>
    public sealed record Facts(StageFacts Stage, int Places, int PlacesNextLevel, OrderSlot[] Slots)
    {
        /// <inheritdoc cref="OrderStage.Pay"/>
        public (float Now, float Next) Pay { get; init; } = (1, 1);
    }

    const float LockedHeight = 108;
    [Inject] readonly UserData player = null!;
    [Inject] readonly Layers layers = null!;
    readonly Grid slots = new(1) { Gap = 12, Margin = new(0, 24, 0, 0) };
    readonly Tabs tabs = new();
    CarriersPage well = null!;
    bool hasStockChanged;

    public required Func<Facts> Read { get; init; }
    public required Func<double> Gold { get; init; }
    /// <summary>Called when the player pays for the next level.</summary>
    public Action Upgraded { get; init; } = () => { };
    /// <summary>How many orders the player has not seen yet.</summary>
    public Func<int> News { get; init; } = () => 0;
    /// <summary>Called in each frame in which the player sees the list of orders.</summary>
    public Action Listed { get; init; } = () => { };
    /// <summary>Makes the upgrade button beat, for a quest that asks for it.</summary>
    public bool PointsOutUpgrade { get; set; }

    /// <param name="tab">Without one it opens where the player has left it.</param>
    public void Show(Tab? tab)
    {
        Show();
        if (tab is { } wanted) tabs.Show((int)wanted);
        MarkOutdated();
    }

    protected override void OnInit()
    {
        well = new("bell", layers, Gold, Upgraded);
        tabs.Add("The well", well);
        tabs.Add("Orders", slots, News);
        Hold(tabs);
    }

    protected override void OnShow()
    {
        well.Forget();
        Listen<OrderUpdatedMessage>(_ => MarkStale());
        Listen<OrderRemade>(_ => MarkStale());
        Listen<WorkerListChanged>(_ => MarkOutdated());
        Listen<StageUpgraded>(_ => MarkOutdated());
        WhileOpen(player.OnUpdateElderData.Merge(player.OnUpdateElderCardData).Subscribe(_ => MarkOutdated()));
        Listen<ProductCountChanged>(_ => hasStockChanged = true);
    }

    protected override void UpdateSelf(float seconds)
    {
        if (tabs.Current == (int)Tab.Order) Listed();
        if (hasStockChanged)
            foreach (var line in slots.Children) (line as OrderRow)?.Refresh();
        hasStockChanged = false;
        base.UpdateSelf(seconds);
    }

    protected override void Rebuild()
    {
        var facts = Read();
        var customers = new StatLine("people", "Customers at once", $"{facts.Places}");
        well.Show(facts.Stage, customers, PointsOutUpgrade, facts.PlacesNextLevel - facts.Places, facts.Pay);
        PointsOutUpgrade = false;
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        slots.Children.Clear();
        // Beside the world there is room enough for all places, and the screen stays where it is when one opens.
        float lockedHeight = IsWindowWide ? OrderRow.LineHeight : LockedHeight;
        foreach (var slot in Read().Slots) slots.Children.Add(slot.Order == null ? new OrderSlotItem(slot, lockedHeight) : new OrderRow(slot));
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        var well = new StageFacts("Order Well", ResourceType.None, IsOpen: true, 3) { Price = 220, Workers = [2, 1], Places = 3, PlacesNextLevel = 3 };
        OrderSlot locked = new() { OpensAtLevel = 4 }, coming = new(), banned = new() { PenaltyTime = () => 19 };
        WantedProduct wheat = new(ResourceType.Wheat, "Wheat Field", 12, 3, Shortage.None);
        WantedProduct flour = new(ResourceType.Flour, "Grumbling Mill", 1, 2, Shortage.TooFewMade);
        WantedProduct bread = new(ResourceType.Bread, "Crust House", 4, 4, Shortage.None);
        WantedProduct ore = new(ResourceType.TinOre, "Clink Pit", 20, 64, Shortage.PileTooSmall);
        var fresh = Slot("Old Mabbit", OrderState.New, wheat);
        var underWay = Slot("Tilda Crumb", OrderState.Confirmed, flour);
        var served = Slot("Count Coupon", OrderState.Fulfilled, bread);
        var greedy = Slot("Bartholomew Halfboot", OrderState.New, ore, wheat, flour, bread);
        OrderSlot[] usual = [fresh, underWay, coming, banned, locked, locked];
        OrderSlot[] busy = [served, underWay, fresh, greedy, Slot("Aunt Gravy", OrderState.New, flour, wheat), fresh];
        yield return State("the well", new(well, 3, 4, usual), Tab.TownHall);
        var paying = well with { Level = 9, Price = 80000, Workers = [9, 9, 8, 8, 8, 7], Places = 6, PlacesNextLevel = 6 };
        yield return State("pays better at the next level", new(paying, 6, 6, busy) { Pay = (1.4f, 1.6f) }, Tab.TownHall);
        yield return State("top level", new(well with { Level = 9, Price = null, Workers = [9, 9, 8, 8, 8, 7], Places = 6 }, 6, 6, busy), Tab.TownHall);
        yield return State("orders", new(well, 3, 4, usual), Tab.Order);
        yield return State("all places taken", new(well, 6, 6, busy), Tab.Order);

        static Exhibit State(string state, Facts facts, Tab tab) => new("Order well", state, stand =>
        {
            var view = new PopupOrderView { Read = () => facts, Gold = () => 5000, News = () => tab == Tab.Order ? 0 : 2 };
            stand.Layers.Views.Add(view).Show(tab);
        });

        static OrderSlot Slot(string name, OrderState state, params WantedProduct[] products)
        {
            var record = new OrderData();
            foreach (var product in products) record.Requirements.Add(new() { ResourceType = product.Type, Count = product.Needed });
            var order = new Order(record, products.ToDictionary(product => product.Type, product => product.There)) { State = state };
            return new(order, () => new(name, products, CurrencyType.Gold, Pay: 1240, Xp: 14)
            {
                IsConfirmed = state != OrderState.New,
                Stature = (Stature)(name.Length % 3),
                Coat = name[0] % Guests.Coats,
            });
        }
    }
}
