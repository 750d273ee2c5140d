using Qel.Data;
using Qel.Production;

namespace Qel.Events;

/// <summary>The town hall: its carriers, and its next level.</summary>
sealed class PopupCaravanView(Func<StageFacts> read, Func<double> gold, Action upgraded) : SideView("Town Hall")
{
    [Inject] readonly Layers layers = null!;
    readonly Rows body = new() { Gap = 24 };
    StageFacts? shown;

    public bool PointsOutUpgrade { get; set; }
    public Action Refused { get; init; } = () => { };

    protected override void OnInit() => Hold(body);

    protected override void OnShow()
    {
        WhileOpen(Game.Current.Broker.Subscribe<WorkerListChanged>(_ => MarkStale()));
        WhileOpen(Game.Current.Broker.Subscribe<StageUpgraded>(_ => MarkStale()));
    }

    protected override void OnRefresh()
    {
        var facts = read();
        var carriers = new WorkerDetailPanel("They carry", facts, layers.Tips);
        var nextLevel = new StageUpgradePanel(facts, gold, upgraded, ("orc", "Carriers", facts.PlacesNextLevel - facts.Places)) { Refused = Refused };
        if (PointsOutUpgrade) nextLevel.HighlightUpgradeButton();
        PointsOutUpgrade = false;
        var words = Column(6, Heading($"Lv. {facts.Level}"), Note("Orcs who work here bring the merchant what his deal asks for."));
        body.Children.Clear();
        Fill(body, Row(30, Overlay(Icon("scroll", 130)).On(Theme.Well, 15, 15), words.CenteredVertically().Growing()), carriers, nextLevel);
        if (shown?.Level < facts.Level)
        {
            carriers.ShowNew(shown.Places);
            layers.Effects.Burst(Content.CenterOnScreen, 18, Icons.Get("star"));
        }
        shown = facts;
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        var hall = new StageFacts("Town Hall", ResourceType.None, IsOpen: true, 2) { Price = 900, Workers = [2, 1], Places = 3, PlacesNextLevel = 4 };
        yield return new("Town hall", "", stand => stand.Layers.Views.Show(new PopupCaravanView(() => hall, () => 5000, () => { })));
    }
}
