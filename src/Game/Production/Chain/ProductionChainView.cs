using Qel.Data;

namespace Qel.Production;

/// <summary>What is made of what: the chain of each world, with what there is and how fast it goes. A press on a stage leads there.</summary>
sealed class ProductionChainView : PageView
{
    /// <summary>Tells of all worlds and their chains.</summary>
    /// <param name="Current">Shown first. Events have no chain of their own, so there it is the island that waits.</param>
    /// <param name="Visit">Takes the player to a stage.</param>
    public sealed record Source(
        int Current, IReadOnlyList<string> Worlds, Func<int, ChainStep[]> Steps, Func<int, ChainStep, ChainFacts?> Look, Action<ChainStep> Visit);

    public const string PreviousId = "PreviousChain", NextId = "NextChain";
    readonly Source source;
    readonly Label name = Plain("", Theme.Title).Sized(42).Middle();
    readonly Columns dots = new() { Gap = 14, AlignX = Align.Center };
    readonly Element map = new();
    ProductionChainGraphUI graph = null!;
    int current;

    public ProductionChainView(Source source) : this(source, new Columns { Gap = 15 }) { }

    ProductionChainView(Source source, Columns corner) : base("Production", corner)
    {
        this.source = source;
        var previous = Buttons.Picture("next", 84, Theme.Blue, () => LoadMap(current - 1)).OnlyIf(() => current > 0, "This is the first island.");
        previous.Children[0].Turn = MathF.PI;
        var next = Buttons.Picture("next", 84, Theme.Blue, () => LoadMap(current + 1));
        next.OnlyIf(() => current < source.Worlds.Count - 1, "This is the last island.");
        WideWidth = 2700;
        foreach (string _ in source.Worlds) dots.Children.Add(new Element { Width = 22, Height = 22 });
        Fill(corner, previous.WithId(PreviousId), Column(4, name, dots).CenteredVertically().Wide(330), next.WithId(NextId));
        Hold(map.Growing().WithMargin(24, 30, 24, 30));
        LoadMap(source.Current);
    }

    protected override void OnShow()
    {
        Listen<ProductCountChanged>(_ => MarkStale());
        Listen<WorkerListChanged>(_ => MarkStale());
        Listen<StageUnlocked>(_ => MarkStale());
    }

    protected override void OnRefresh() => graph.Refresh(step => source.Look(current, step));

    void LoadMap(int world)
    {
        current = world;
        name.Text = source.Worlds[world];
        for (int i = 0; i < dots.Children.Count; i++) dots.Children[i].Background = i == world ? Theme.CurrentDot : Theme.PageDot;
        graph = new(source.Steps(world), step =>
        {
            Close();
            source.Visit(step);
        });
        map.Children.Clear();
        map.Children.Add(graph);
        MarkStale();
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        ChainFacts busy = new(IsOpen: true) { CanVisit = true, Stock = 28, Made = 18.4f, Used = 12, HasOrcs = true };
        ChainFacts idle = new(IsOpen: true) { CanVisit = true };
        ChainFacts forSale = new(IsOpen: false) { CanVisit = true, WaitsFor = "<sprite name=coin> 350" };
        ChainFacts locked = new(IsOpen: false) { WaitsFor = "Level 5" };
        yield return State("normal", 0, step => step.Stage switch { StageType.Wheat or StageType.Flour => busy, StageType.Egg => forSale, _ => locked });
        yield return State("empty", 0, step => step.Stage == StageType.Wheat ? idle : locked with { WaitsFor = "After Order Well" });
        yield return State("second island", 1, _ => busy with { HasDoubleSpeed = true });
        yield return State("an island still to come", 4, _ => null);
        yield return State("very long numbers", 2, _ => busy with { Stock = 1_234_567, Made = 12_345.6f, Used = 12_345.6f });

        static Exhibit State(string state, int world, Func<ChainStep, ChainFacts?> look) => new("Production chain", state, stand =>
        {
            var scope = Game.Current.Lasting.Scope;
            var chain = new ProductionChain(scope.Get<Tables>(), scope.Get<WorldConfig>(), stand.Player, scope.Get<UserDataConfig>(), new());
            var source = new Source(world, chain.Worlds, chain.StepsOf, (_, step) => look(step), step => stand.Notification.ShowNotification(step.Name));
            stand.Layers.Views.Show(new ProductionChainView(source));
        });
    }
}
