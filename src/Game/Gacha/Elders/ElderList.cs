using Qel.Data;

namespace Qel.Gacha;

/// <summary>The cards of all elders of this kind of map, world by world. Those whom the player has met come first.</summary>
sealed class ElderList : Rows
{
    readonly UserData player;
    readonly List<(Grid Grid, ElderCardItem[] Cards)> shelves = [];
    readonly Label count = Line("", Theme.Sign).Sized(32).Middle().Wrapped();
    readonly ScrollView scroll;

    public ElderList(UserData player, ElderCouncil council, ViewManager views)
    {
        this.player = player;
        var page = new Rows { Gap = 24, Padding = new(36, 24) };
        foreach (var (world, elders) in council.MembersByWorld)
        {
            var grid = new Grid(3) { Gap = 30, LeastWidth = CollectionCard.CardWidth, KeepsColumns = true };
            shelves.Add((grid, Array.ConvertAll(elders, elder => CardOf(elder, views))));
            Fill(page, Ornaments.Ribbon(world, "ribbon_purple"), grid);
        }
        Grow = 1;
        scroll = new(page);
        Fill(this, count.WithMargin(36, 24, 36, 6), scroll);
    }

    /// <summary>A player who left it far below would see nobody whom he has met.</summary>
    public void BeginAtTop() => scroll.Glide.GoTo(0, atOnce: true);

    static ElderCardItem CardOf(ElderConfigData elder, ViewManager views)
    {
        var card = new ElderCardItem(elder).WithId(ElderCardItem.IdOf(elder.StageType));
        card.Clicked = () =>
        {
            if (card.State == ElderCardItemState.Hidden) card.Explain(card, "This elder comes when the place is built.");
            else views.Get<UpgradeElderView>().Open(elder);
        };
        return card;
    }

    public void UpdateUI()
    {
        foreach (var (grid, cards) in shelves)
        {
            grid.Children.Clear();
            Fill(grid, [.. cards.Select(card => card.UpdateUI(player)).OrderBy(card => card.State == ElderCardItemState.Hidden)]);
        }
        ElderCardItem[] all = [.. shelves.SelectMany(shelf => shelf.Cards)];
        int joined = all.Count(card => card.State == ElderCardItemState.HasUnlocked);
        count.Text = $"{joined} of {all.Length} have joined. No place evolves without its elder.";
    }
}
