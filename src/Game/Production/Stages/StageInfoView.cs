/*
 * Builds a side panel for one stage, in one of two layouts: an offer to build it, or its output,
 * orcs and next level once it is open. Init supplies the function that reads the facts, and must
 * run before the view is shown. Rebuild takes a fresh snapshot and makes the elements anew, while
 * OnRefresh reads again and puts new numbers into the elements that are there. Purchases go to the
 * stage itself, and after an upgrade the page is rebuilt. The exhibits feed the same view with
 * fixed facts and no stage.
 */
using Art.Building;
using Qel.App;
using Qel.Data;

namespace Qel.Production;

/// <summary>A stage with its orcs, what goes in and comes out, and what the next level brings; or, before it is opened, what it costs.</summary>
sealed class StageInfoView() : SideView("")
{
    public const string BuildId = "BuildStage";
    [Inject] readonly UserData player = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly Layers layers = null!;
    readonly Element page = new(), doubleSpeed = Ornaments.Tag("x2");
    Meter rate = null!, storage = null!;
    StatLine rateLine = null!, storageLine = null!;
    /// <summary>
    /// Has no usable default, since Rebuild calls it at once. Init points it at the production
    /// chain, the exhibits at fixed facts.
    /// </summary>
    Func<StageFacts> read = null!;
    Action<ResourceType> asked = _ => { };
    /// <summary>
    /// The facts the present layout was built from. OnRefresh reads newer ones without replacing
    /// these, so they tell which elements exist.
    /// </summary>
    StageFacts shown = null!;
    IOPanel? recipe;
    WorkerDetailPanel? workers;
    StageUpgradePanel? nextLevel;
    Stage? stage;

    public Stage? Stage => stage;

    public void Init(Stage stage, ProductionChain chain)
    {
        this.stage = stage;
        read = () => chain.FactsOf(stage);
        asked = input => chain.FindMaker(input)?.ShowUI();
        // Asks whether this view is open, not the stage. If it is still closed, OnShow does the
        // first Rebuild.
        if (IsOpen) Rebuild(); // the player goes from one to the next
    }

    protected override void OnInit() => Hold(page);

    protected override void OnShow()
    {
        Listen<ProductCountChanged>(_ => MarkStale());
        WhileOpen(Observable.Interval(TimeSpan.FromSeconds(1), Game.Current.InterfaceClock).Subscribe(_ => MarkStale())); // work may halt with no product moved
        // A change of orcs or elder alters which elements are needed, so new numbers in the old
        // ones would not do.
        Listen<WorkerListChanged>(_ => MarkOutdated());
        WhileOpen(player.OnUpdateElderData.Merge(player.OnUpdateElderCardData).Subscribe(_ => MarkOutdated()));
        Rebuild();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        var facts = read();
        recipe?.Show(facts);
        // Tests the snapshot and not the new facts, because the meters below are made by Output,
        // which runs just for an open stage.
        if (!shown.IsOpen) return; // it may just have been built, while the offer is on its way out
        // Without double speed the top gives way to the present rate: 26 made with a best of 24
        // shows as 26/26, and the bar is not overfilled. With double speed the top stays at the
        // best rate.
        float most = facts.HasDoubleSpeed ? facts.Rate.Most : MathF.Max(facts.Rate.Most, facts.Rate.Now); // lucky orcs are better than the best
        rateLine.Show($"<color={(facts.HasDoubleSpeed ? Theme.Doubled : GameDefine.TEXT_GREEN)}>{MathF.Round(facts.Rate.Now)}</color>/{MathF.Round(most)}");
        rate.Show(facts.Rate.Now, most, " ");
        doubleSpeed.IsVisible = facts.HasDoubleSpeed;
        string stored = $"{facts.Stored}";
        // Green means there is still room. At 110 of 110 the number loses its colour.
        storageLine.Show($"{(facts.Stored < facts.Storage ? $"<color={GameDefine.TEXT_GREEN}>{stored}</color>" : stored)}/{facts.Storage}");
        storage.Show(facts.Stored, facts.Storage, " ");
    }

    protected override void Rebuild()
    {
        shown = read();
        Title = shown.Name;
        page.Children.Clear();
        // Must be set before the page is put together, because both Recipe and Promise look at it.
        // Null stands for a stage that takes nothing in.
        recipe = shown.Inputs.Length == 0 ? null : new(shown, asked);
        page.Children.Add(shown.IsOpen
            ? Column(24, [Output(), .. Recipe, workers = new("At work", shown, layers.Tips), nextLevel = NextLevel()])
            : Fill(Column(27), [Promise(), .. Recipe, Offer()]));
        // Output leaves its meters and lines empty. OnRefresh gives them their first numbers.
        MarkStale();
    }

    Element[] Recipe => recipe != null ? [recipe] : [];

    /// <summary>A machine as it will be, at work. Of a field, what grows there.</summary>
    Element Promise()
    {
        Element picture = recipe != null && shown.Building is { } machine ? AtWork(machine) : Icon($"{shown.Product}", 240);
        return Overlay(Ornaments.Rays(440), picture.At(Align.Center, Align.Center)).High(400).On(Theme.Well);
    }

    static ModelView AtWork(Workplace machine)
    {
        var raised = Matrix4x4.CreateTranslation(0, 0.3f, 0);
        // The lift comes first in the product, so it applies before the view's own placing. The
        // last argument runs from 0 up to 1 and starts again: with 4 seconds a round, time 10
        // gives 2.5 and so 0.5.
        return new(4.8f, (view, place) => view.Draw(machine.Look(0), raised * place, machine.Work, view.Time / machine.Seconds % 1))
        {
            Speed = 0,
            Yaw = -0.3f,
            Width = 460,
            Height = 390,
        };
    }

    Element Offer()
    {
        // A condition that is not met takes the place of price and button, so the price below is
        // not needed here.
        if (shown.WaitsFor != "") return Row(15, Icon("lock", 60), Heading(shown.WaitsFor).CenteredVertically()).Centered().On(Theme.Inset, 36, 18);
        // The price is fixed until the next Rebuild, but the gold is passed as a function, so that
        // the button can ask for the current amount.
        var build = new PriceButton(shown.Coin, shown.Price!.Value, () => player.Gold, Unlock, "BUILD").WithId(BuildId);
        build.Tag.PutOnPaper();
        build.Tag.SpellOut();
        return Row(18, new ReducePriceComp(shown.FullPrice, shown.Price.Value), build.Wide(540)).Centered();
    }

    Columns Output()
    {
        // The meters and lines are new at each Rebuild, whereas the double speed tag is one
        // element that is used again. OnRefresh decides whether it shows.
        rate = new(42, Theme.GoldProgress);
        storage = new(42);
        rateLine = new("bolt", "Made per minute");
        storageLine = new("crate", "In storage");
        var level = Overlay(Number($"Lv. {shown.Level}").Middle()).On(Theme.Chip, 18, 6).At(Align.Center, Align.End).WithMargin(0, 0, 0, -30);
        var picture = Overlay(Icon($"{shown.Product}", 190).Centered(), level, doubleSpeed).On(Theme.Well, 15, 15).CenteredVertically();
        if (shown.NextBatch is { } batch)
            picture.Children.Add(Buttons.Info(() => layers.Tips.Show(picture, Explain(batch))).At(Align.End, Align.Start).WithMargin(0, -30, -30, 0));
        return Row(30,
            picture,
            Column(6, rateLine, rate, storageLine, storage).CenteredVertically().Growing());
    }

    string Explain(MachineStat batch)
    {
        // Inputs and amounts are paired by index, so both lists must have the same order. Two
        // wheat for three flour at level 3 reads "Level 4: 2 wheat make 3 flour", with pictures
        // for the names. With no inputs, the harvest wording is used.
        string takes = string.Join(" + ", batch.InputType.Select((input, i) => $"{batch.InputPerMachine[i]} <sprite name={input}>"));
        return $"Level {shown.Level + 1}:\n{(takes == "" ? "a harvest brings" : $"{takes} make")} {batch.OutputPerMachine[0]} <sprite name={shown.Product}>";
    }

    /// <summary>
    /// Gains are differences to the next level; for the sample mill 6, 48 - 40 = 8 and 5 - 4 = 1.
    /// The panel drops those that are not above zero, and at the top level, where the price is
    /// null, it ignores them all.
    /// </summary>
    StageUpgradePanel NextLevel() => new(shown, () => player.Gold, Upgrade,
        ("bolt", "Per minute", MathF.Round(shown.Rate.Gain)),
        ("crate", "Storage", shown.StorageNextLevel - shown.Storage),
        ("orc", "Orcs", shown.PlacesNextLevel - shown.Places));

    public void HighlightUpgradeButton() => nextLevel?.HighlightUpgradeButton();

    void Unlock()
    {
        Close();
        if (stage?.Unlock(unlockImmediately: false) == true) audio.PlaySFX("UnlockStage", 0.7f);
    }

    void Upgrade()
    {
        // Rebuild replaces the snapshot, so the old one is kept for the number of places and for
        // whether this step was an evolution. Afterwards the facts speak of the level after that.
        var before = shown;
        if (stage?.Upgrade(() => audio.PlaySFX("Upgrade", 0.7f)) != true) return;
        Rebuild();
        // Has to follow Rebuild, which makes the workers panel anew. It gets the old count, such
        // as 4 when the mill now has 5 places.
        workers!.ShowNew(before.Places);
        if (before.IsEvolution) StageUpgradePanel.PlayEvolveEffect(layers.Effects);
        layers.Effects.Burst(Content.CenterOnScreen, 18, Icons.Get("star"));
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        StageInput wheat = new(ResourceType.Wheat, "Wheat Field", 12, 18), syrup = new(ResourceType.Syrup, "Sticky Kettle", 0, 0, IsLacking: true);
        // The base for the other samples, which change a few values each. Its formula agrees with
        // its places: place 4 opens at level 2, place 5 at level 4, which is the next one.
        var mill = new StageFacts("Grumbling Mill", ResourceType.Flour, IsOpen: true, 3)
        {
            Price = 270,
            Building = StageType.Flour.Site.Building,
            Elder = new(new Tables().Read<ElderConfig>().Collection[1], Level: 1, IsOpen: true, CanUpgrade: false),
            Workers = [3, 2],
            Places = 4,
            PlacesNextLevel = 5,
            OpensAt = place => 2 * place - 6,
            Stored = 28,
            Storage = 40,
            StorageNextLevel = 48,
            Rate = (18, 24, 6),
            Inputs = [wheat],
            NextBatch = new(2, [ResourceType.Wheat], [2], [ResourceType.Flour], [3], Workload: 14, MaxOrcPerMachine: 2),
        };
        yield return State("normal", mill);
        yield return State("with guests at the hotel", mill with { Hotel = new(() => { }, _ => { }) });
        yield return State("with a discount", mill with { FullPrice = 300 });
        yield return State("under the witch's spell", mill with { HasDoubleSpeed = true });
        yield return State("no money", mill, gold: 12);
        yield return State("a field", mill with { Name = "Wheat Field", Product = ResourceType.Wheat, Inputs = [] });
        yield return State("for sale", mill with { IsOpen = false, Price = 250 });
        yield return State("for sale, of three things", mill with
        {
            Name = "Folded Pastry",
            Product = ResourceType.Chocolatine,
            IsOpen = false,
            Price = 1_100_000,
            Inputs = [wheat with { Type = ResourceType.Flour }, wheat with { Type = ResourceType.Butter }, wheat with { Type = ResourceType.CocoaPowder }],
        });
        // The price is still there, but the condition wins and the lock is shown.
        yield return State("not yet", mill with { IsOpen = false, WaitsFor = "Level 5" });
        // Here place 2 opens at level 1 and place 3 at level 3, so level 2 adds no place and the
        // tile for orcs is left out.
        yield return State("something is missing", mill with
        {
            Name = "Flip Deck",
            Product = ResourceType.Pancake,
            Level = 1,
            Workers = [1],
            Stored = 0,
            Rate = (0, 12, 2),
            Places = 2,
            PlacesNextLevel = 2,
            OpensAt = place => 2 * place - 3,
            Inputs = [wheat with { Type = ResourceType.Flour }, syrup],
        });
        yield return State("waits for its elder", mill with { IsEvolution = true, Cards = (4, 1) });
        // The null price is what selects the top level layout, not the level of 10.
        yield return State("full", mill with
        {
            Level = 10,
            Price = null,
            Workers = [12, 12, 11, 11, 10, 10],
            Places = 6,
            Stored = 110,
            Storage = 110,
            Rate = (1240, 1240, 0),
        });
        yield return State("very long texts", mill with
        {
            Name = "The Considerably Grumbling Mill of Old Dusty Olm",
            Stored = 99_999,
            Storage = 1_250_000,
            Price = 123_456_789,
            Inputs = [syrup with { Maker = "Considerably Grumbling Mill of Old Dusty Olm" }, wheat, wheat],
        });

        static Exhibit State(string state, StageFacts facts, float gold = 5000) => new("Stage", state, stand =>
        {
            stand.Player.Gold = gold;
            stand.ShowPurses(new() { Datas = [new(100, 2, 10, 5)] });
            // Sets the two functions directly instead of calling Init. With no stage, building
            // just closes the view and upgrading does nothing.
            stand.Layers.Views.Show(new StageInfoView
            {
                read = () => facts,
                asked = input => stand.Notification.ShowNotification($"{input} is made elsewhere."),
            });
        });
    }
}
