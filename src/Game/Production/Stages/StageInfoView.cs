using Qel.App;
using Qel.Data;

namespace Qel.Production;

/// <summary>A stage with its orcs, its output and what the next level brings; or, before it is opened, what it costs.</summary>
sealed class StageInfoView() : PopupView("")
{
    [Inject] readonly UserData player = null!;
    [Inject] readonly AudioManager audio = null!;
    readonly Rows page = new() { Gap = 30 };
    readonly Meter rate = new(42, Theme.GoldProgress), storage = new(42);
    readonly StatLine rateLine = new("bolt", "A minute"), storageLine = new("crate", "In store");
    Func<StageFacts> read = null!;
    Func<double> gold = null!;
    StageFacts shown = null!;
    Stage? stage;

    public void Init(Stage stage) => (this.stage, read, gold) = (stage, () => StageFacts.Of(stage), () => player.Gold);

    protected override void OnInit() => Hold(page);

    protected override void OnShow()
    {
        var broker = Game.Current.Broker;
        WhileOpen(broker.Subscribe<ProductCountChanged>(_ => MarkStale()));
        WhileOpen(broker.Subscribe<WorkerListChanged>(_ => BuildPage()));
        BuildPage();
    }

    protected override void OnRefresh()
    {
        var facts = read();
        rateLine.Show($"{facts.Rate.Now:0} / {facts.Rate.Most:0}");
        rate.Show(facts.Rate.Now, facts.Rate.Most, " ");
        storageLine.Show($"{Utility.MoneyToString(facts.Stored)} / {Utility.MoneyToString(facts.Storage)}");
        storage.Show(facts.Stored, facts.Storage, " ");
    }

    void BuildPage()
    {
        shown = read();
        Title = shown.Name;
        page.Children.Clear();
        if (shown.IsOpen) Fill(page, Output(), new WorkerDetailPanel("At work", shown), NextLevel());
        else Fill(page, Icon(shown.Icon, 300).Centered(), new PriceButton("coin", shown.Price!.Value, gold, Unlock, text: "Build").Wide(420).Centered());
        MarkStale();
    }

    Columns Output() => Row(30,
        Pile(Icon(shown.Icon, 190).Centered(), Pile(Number($"Lv. {shown.Level}").Middle()).On(Theme.Chip, 18, 6).At(Align.Center, Align.End).Apart(0, 0, 0, -30)).On(Theme.Well, 15, 15).Level(),
        Column(18, rateLine, rate, storageLine, storage).Level().Growing());

    StageUpgradePanel NextLevel() => new(shown, gold, Upgrade,
        ("bolt", "More a minute", MathF.Round(shown.Rate.MostNextLevel - shown.Rate.Most)),
        ("crate", "More room", shown.StorageNextLevel - shown.Storage),
        ("orc", "More orcs", shown.PlacesNextLevel - shown.Places));

    void Unlock()
    {
        Close();
        if (stage?.Unlock(unlockImmediately: false) == true) audio.PlaySFX("UnlockStage", 0.7f);
    }

    void Upgrade()
    {
        if (stage?.Upgrade() != true) return;
        audio.PlaySFX("Upgrade", 0.7f);
        BuildPage();
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        var mill = new StageFacts("Grumbling Mill", "Flour", IsOpen: true, 3)
        {
            Price = 270, Workers = [3, 2], Places = 4, PlacesNextLevel = 5, Stored = 28, Storage = 40, StorageNextLevel = 48, Rate = (18, 24, 30),
        };
        yield return State("normal", mill);
        yield return State("no money", mill, gold: 12);
        yield return State("for sale", mill with { IsOpen = false, Price = 250 });
        yield return State("empty", mill with { Level = 1, Workers = [], Stored = 0, Rate = (0, 12, 14), Places = 2, PlacesNextLevel = 2 });
        yield return State("waits for its elder", mill with { Cards = (4, 1) });
        yield return State("full", mill with { Level = 10, Price = null, Workers = [12, 12, 11, 11, 10, 10], Places = 6, Stored = 110, Storage = 110, Rate = (1240, 1240, 1240) });
        yield return State("very long texts", mill with { Name = "The Considerably Grumbling Mill of Old Dusty Olm", Stored = 99_999, Storage = 1_250_000, Price = 123_456_789 });

        static Exhibit State(string state, StageFacts facts, float gold = 5000) =>
            new("Stage", state, stand => stand.Layers.Views.Show(new StageInfoView { read = () => facts, gold = () => gold }));
    }
}
