using Qel.Analytics;
using Qel.Data;

namespace Qel.Progression;

/// <summary>
/// The world map: all islands, and at its foot the chosen one in short. A press on an island tells all about it; so does one on its card, and on its
/// number once it is chosen.
/// </summary>
sealed class WorldView : PageView
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly Archipelago archipelago = null!;
    [Inject] readonly WorldDesk desk = null!;
    [Inject] readonly LogManager log = null!;
    [Inject] readonly ResourcesBar purses = null!;
    readonly Element corner, foot = new();
    WorldMapPin[] pins = [];
    ScrollView scroll = null!;
    CurrencyPill gold = null!, elixir = null!;
    int chosen;
    bool isJustOpened;

    public WorldView() : this(new Columns { Gap = 18 }) { }

    WorldView(Element corner) : base("World map", corner) => this.corner = corner;

    protected override void OnInit()
    {
        WideWidth = 2700;
        gold = new("coin", () => userData.Gold);
        elixir = new("elixir", () => userData.Elixir);
        Fill(corner, gold, elixir);
        pins = [.. archipelago.All.Select(world => new WorldMapPin(world, desk, () => SelectPin(world)))];
        Hold(scroll = new ScrollView(Fill(new IslandChain(pins), pins)).Growing());
        Foot(foot.On(Theme.Header with { LipHeight = 0 }, 24, 14));
    }

    protected override void OnShow()
    {
        log.LogViewAllMap();
        chosen = archipelago.Here.Id;
        isJustOpened = true;
        foot.Children.Clear();
        WhileOpen(purses.Cover(CurrencyType.Gold, gold));
        WhileOpen(purses.Cover(CurrencyType.Elixir, elixir));
        WhileOpen(userData.OnUpdateWorldDataEvent.Subscribe(_ => MarkStale()));
        WhileOpen(Observable.Interval(TimeSpan.FromSeconds(1)).Subscribe(_ => RefreshPinNoti())); // gold comes in, and rent falls due
    }

    void RefreshPinNoti()
    {
        foreach (var pin in pins) pin.UpdateNotification();
    }

    protected override void OnRefresh()
    {
        foreach (var (id, pin) in pins.Index()) pin.Refresh(isSelected: id == chosen);
        foot.Children.Clear();
        foot.Children.Add(new Halves(
            new WorldMapPreview(archipelago.All, chosen, Choose),
            new WorldInfoPanel(archipelago.All[chosen], desk)));
    }

    public void ScrollToCurrentWorld(int id)
    {
        chosen = id;
        scroll.Reveal(pins[id]);
        MarkStale();
    }

    /// <summary>The rent of all islands can be taken on their cards, without opening one.</summary>
    void Choose(int id)
    {
        if (id == chosen) desk.ShowInfo(archipelago.All[id]);
        else ScrollToCurrentWorld(id);
    }

    void SelectPin(WorldFacts world)
    {
        ScrollToCurrentWorld(world.Id);
        desk.ShowInfo(world);
    }

    /// <summary>Where an island lies is known only after the layout.</summary>
    protected override void ArrangeContent(Engine.Geometry.Rect room)
    {
        base.ArrangeContent(room);
        if (!isJustOpened || foot.Children.Count == 0) return;
        isJustOpened = false;
        scroll.Reveal(pins[chosen], atOnce: true);
        base.ArrangeContent(room);
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("first island", owned: 1, progress: 0.6f, gold: 320_000);
        yield return State("half way", owned: 4, progress: 0.3f, gold: 0);
        yield return State("full", owned: 6, progress: 1, gold: 123_456_789);

        static Exhibit State(string state, int owned, float progress, float gold) => new("World map", state, stand =>
        {
            WorldDesk.Stage(stand, owned, progress, gold);
            stand.Layers.Views.Get<WorldView>().Show();
        });
    }
}
