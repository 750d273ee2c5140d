using Qel.Data;

namespace Qel.Gacha;

/// <summary>The collection of elders.</summary>
sealed class ElderView() : PageView("Elders")
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly ElderCouncil council = null!;
    [Inject] readonly ViewManager views = null!;
    ElderList list = null!;

    protected override void OnInit() => Hold(list = new(userData, council, views));

    protected override void OnShow() => WhileOpen(userData.OnUpdateElderData.Merge(userData.OnUpdateElderCardData).Subscribe(_ => MarkStale()));

    protected override void OnRefresh() => list.UpdateUI();

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("first world", met: 9);
        yield return State("nobody yet", met: 0);
        yield return State("full", met: 50);
        yield return new("Elders", "of the events", stand =>
        {
            var guests = stand.WithChests().Collection.Where(elder => elder.TargetMapType != MapType.Normal);
            var cards = Fill(new Flow { Gap = 24 }, [.. guests.Select(elder => new ElderCardItem(elder).ShowPreview(level: 0, cards: 1))]);
            stand.Layers.Views.Show(new PageView("Elders").Hold(new ScrollView(cards).WithMargin(24, 24).Growing()));
        });

        static Exhibit State(string state, int met) => new("Elders", state, stand =>
        {
            stand.WithChests(met);
            stand.Layers.Views.Get<ElderView>().Show();
        });
    }
}

/// <summary>The cards of all elders of this kind of map. Those whom the player has met come first.</summary>
sealed class ElderList : Rows
{
    readonly UserData player;
    readonly Grid grid = new(3) { Gap = 30, LeastWidth = CollectionCard.CardWidth, Padding = new(36, 30) };
    readonly List<ElderCardItem> cards;
    readonly Label count = Line("", Theme.Sign).Sized(32).Middle().Wrapped();

    public ElderList(UserData player, ElderCouncil council, ViewManager views)
    {
        this.player = player;
        cards = [.. council.Members.Select(elder => new ElderCardItem(elder).WithId(ElderCardItem.IdOf(elder.StageType)))];
        foreach (var card in cards)
            card.Clicked = () =>
            {
                if (card.State == ElderCardItemState.Hidden) card.Explain(card, "Somebody is waiting for a place to be built.");
                else views.Get<UpgradeElderView>().Open(card.Elder);
            };
        Grow = 1;
        Fill(this, count.WithMargin(36, 24, 36, 6), new ScrollView(grid).Growing());
    }

    public void UpdateUI()
    {
        foreach (var card in cards) card.UpdateUI(player);
        grid.Children.Clear();
        Fill(grid, [.. cards.OrderBy(card => card.State == ElderCardItemState.Hidden)]);
        int joined = cards.Count(card => card.State == ElderCardItemState.HasUnlocked);
        count.Text = $"{joined} of {cards.Count} have joined. No place evolves without its elder.";
    }
}
