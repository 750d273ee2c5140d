using Qel.Data;
using Qel.Locks;
using Qel.Production;

namespace Qel.Features;

/// <summary>The pier: its carriers and its next level on one page, its boats on the other. Before it is built, what that costs.</summary>
sealed class TradingDockView() : SideView("")
{
    public enum Tab { Dock, Trade }

    [Inject] readonly UserData player = null!;
    [Inject] readonly Layers layers = null!;
    readonly Element offer = new(), pier = new() { Margin = new(0, 24, 0, 0) };
    readonly Tabs tabs = new();
    /// <summary>Says what holds the boats up. It has room for two lines even when it is empty, or the buttons around it would jump.</summary>
    readonly Label trouble = Note("").In(Theme.Bad).Middle().High(78);
    TradingItem[] items = [];
    StageUpgradePanel? nextLevel;
    StageFacts? shown;

    public DockDesk? Desk { get; set; }

    /// <param name="tab">Without one it opens where the player has left it.</param>
    /// <param name="berth">The one to point out.</param>
    public void Show(Tab? tab, int? berth = null)
    {
        Show();
        if (tab is { } wanted) tabs.Show((int)wanted);
        if (berth is { } number && Desk!.Read().Berths > 1) items[number].Beat(0.03f, times: 2);
    }

    public void HighlightUpgradeButton() => nextLevel?.HighlightUpgradeButton();

    protected override void OnInit()
    {
        var till = new Till(player, layers.Views);
        items = [.. Enumerable.Range(0, Berths.Count).Select(berth => new TradingItem(berth, Desk!, till))];
        tabs.Add("Dock", pier);
        tabs.Add("Trade", Column(12, [.. items, trouble]).WithMargin(0, 18, 0, 0), CountNews);
        Hold(offer, tabs);
    }

    protected override void OnShow()
    {
        shown = null;
        Listen<BoatChanged>(_ => MarkStale());
        Listen<ProductCountChanged>(_ => MarkStale());
        Listen<WorkerListChanged>(_ => MarkOutdated());
        Listen<StageUpgraded>(_ => MarkOutdated());
        WhileOpen(player.OnUpdateElderCardData.Subscribe(_ => MarkOutdated()));
        WhileOpen(player.OnUpdateElderData.Subscribe(_ => MarkOutdated()));
        var pointer = Game.Current.Screen.Pointer;
        pointer.Clicked += FoldChoices;
        WhileOpen(Disposable.Create(() => pointer.Clicked -= FoldChoices));
        Rebuild();
    }

    void FoldChoices(Element clicked)
    {
        if (clicked is BlockLayer) return; // a tutorial is pointing at one of them
        foreach (var item in items) item.Chooser?.HideUnlessOn(clicked);
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        foreach (var item in items) item.Refresh();
        trouble.Text = shown?.Workers.Any() == false ? "Nobody carries here yet. Drag an orc to the pier."
            : FindFullPile() is { } reward ? $"The pier is full of {Utility.PluralOf(reward)}. A boat waits an hour for room, then leaves the rest beside the pile."
            : "";
    }

    /// <summary>What a boat cannot unload for want of room.</summary>
    ResourceType? FindFullPile()
    {
        for (int berth = 0; berth < Berths.Count; berth++)
            if (Desk!.Trade.GetBoatDataByIndex(berth) is { IsUnloading: true } boat && boat.Cabins.Exists(cabin => cabin.IsToBeEmptied)
                && !Desk.Trade.HasRoomFor(boat.Cabins[0].Reward.ResourceType))
                return boat.Cabins[0].Reward.ResourceType;
        return null;
    }

    protected override void UpdateSelf(float seconds)
    {
        if (tabs is { IsVisible: true, Current: (int)Tab.Trade }) Desk!.Listed();
        base.UpdateSelf(seconds);
    }

    int CountNews()
    {
        int count = 0;
        for (int berth = 0; berth < Berths.Count; berth++)
            if (Desk!.Trade.GetBoatDataByIndex(berth) is { IsMoored: true, IsClicked: false }) count++;
        return count;
    }

    protected override void Rebuild()
    {
        var facts = Desk!.Read();
        Title = facts.Stage.Name;
        tabs.IsVisible = facts.Stage.IsOpen;
        offer.IsVisible = !facts.Stage.IsOpen;
        offer.Children.Clear();
        pier.Children.Clear();
        if (facts.Stage.IsOpen) BuildPier(facts);
        else Fill(offer, Offer(facts.Stage));
        foreach (var (berth, item) in items.Index()) item.OpensAtLevel = berth < facts.Berths ? null : facts.OpensBerth(berth + 1);
        MarkStale();
    }

    Rows Offer(StageFacts stage) => Column(27,
        Row(24, Icon("crate", 130), Icon("next", 60), Icon("trader", 190), Icon("next", 60), Icon("String", 130)).Centered(),
        Note("Boats take what you make, and come back with what you don't.").Middle(),
        Row(18, new ReducePriceComp(stage.FullPrice, stage.Price!.Value), BuildButton(stage.Price.Value)).Centered());

    PriceButton BuildButton(float price)
    {
        var build = new PriceButton("coin", price, () => player.Gold, Desk!.Built, "BUILD").WithId(StageInfoView.BuildId).Wide(540);
        build.Tag.SpellOut();
        return build;
    }

    void BuildPier(DockFacts facts)
    {
        var stage = facts.Stage;
        var carriers = new WorkerDetailPanel("They carry", stage, layers.Tips);
        nextLevel = new(stage, () => player.Gold, Desk!.Upgraded,
            ("trader", "Berths", facts.BerthsNextLevel - facts.Berths),
            ("crate", "Storage", stage.StorageNextLevel - stage.Storage),
            ("orc", "Carriers", stage.PlacesNextLevel - stage.Places));
        var stock = Stock(stage.Storage);
        if (stage.Price != null) stock.Growing(); // so what has buttons stands at the foot. Later the medal takes the rest
        Fill(pier, Column(24, Summary(facts), stock, carriers, nextLevel));
        if (shown?.Level < stage.Level)
        {
            carriers.ShowNew(shown.Places);
            if (shown.IsEvolution) StageUpgradePanel.PlayEvolveEffect(layers.Effects);
            layers.Effects.Burst(Content.CenterOnScreen, 18, Icons.Get("star"));
        }
        shown = stage;
    }

    static Columns Summary(DockFacts facts) => Row(30,
        Icon("trader", 140).On(Theme.Well, 12, 12),
        Column(9,
            Heading($"Level {facts.Stage.Level}"),
            new StatLine("trader", "Boats at once", $"{facts.Berths}")).CenteredVertically().Growing());

    Columns Stock(int room) => Row(12,
    [
        .. from reward in Desk!.Trade.Config.RewardValues
           let type = reward.ResourceType
           let count = new ValueLabel(() => Desk.Trade.Available(type), count => $"{count}/{room}", Theme.Heading)
           select Overlay(Row(12, Icon($"{type}", 72), count.CenteredVertically()).Centered().CenteredVertically()).On(Theme.Row, 9, 15).Growing(),
    ]);

}
