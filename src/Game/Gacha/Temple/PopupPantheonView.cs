/*
 * Builds the head and one card for each god once, and leaves all changing numbers to UpdateUi. It
 * does not listen for changes itself: PopupPantheonTabView calls UpdateUi at each refresh, and
 * until the first call the texts are empty. Tapping a card opens the detail view of that god.
 */
using Qel.Data;

namespace Qel.Gacha;

/// <summary>The great god with his level and his share of all orders, and under him the small ones.</summary>
sealed class PopupPantheonView : Element
{
    const string Explanation = "Gods' cards lie in Grandmother's Trunk. Each god that you win or raise gives points to the great one.";
    readonly UserData player;
    readonly PantheonManager pantheon;
    readonly PantheonItem[] items;
    /// <summary>
    /// The label at an index belongs to the item at the same index; both arrays are walked in pairs
    /// and must keep the same order and length.
    /// </summary>
    readonly Label[] boons;
    readonly Image greatGod = Icon("god_God", 300);
    readonly Label level = Line("", Theme.Level), desc = Line("", Theme.Sign).Sized(34).Wrapped();
    readonly Meter progress = new(54, Theme.GoldProgress);

    public PopupPantheonView(UserData player, PantheonManager pantheon, ViewManager views)
    {
        this.player = player;
        this.pantheon = pantheon;
        items = [.. pantheon.Members.Select(god => new PantheonItem(god).WithId(PantheonItem.IdOf(god)))];
        foreach (var item in items)
        {
            // The badge is on while a god can be unlocked and still counts as new. Its lambda asks
            // for this afresh, so UpdateUi need not set it.
            item.Children.Add(new Badge(() => pantheon.FitUnlock(item.God) && player.Gods.IsNew(item.God.Id) ? 1 : 0, hasNumber: false));
            item.Clicked = () => views.Get<PopupPantheonDetailView>().Open(item.God);
            // A locked god does not open his detail view; a tap tells on which island he appears.
            item.Require(() => pantheon.GetStateOf(item.God) != PantheonState.Locked, () => $"You will hear of him on island {item.God.MapUnlock}.");
        }
        var facts = Column(15, level, desc, progress).CenteredVertically().Growing();
        var head = Row(30, Overlay(Ornaments.Rays(400), greatGod), facts).On(Theme.Epic with { Top = 0x7A56C0, Bottom = 0x4A2A86 }, 36, 30);
        boons = [.. items.Select(_ => Note("").Sized(27).Middle().CenteredVertically())];
        var grid = new Grid(3) { Gap = 18, LeastWidth = CollectionCard.CardWidth };
        foreach (var (item, boon) in items.Zip(boons))
            grid.Children.Add(Column(12, item, Overlay(boon).On(Theme.Row, 9, 9).Wide(CollectionCard.CardWidth).High(110).Centered()));
        var page = Column(42, head, grid, Line(Explanation, Theme.Sign).Sized(30).Middle().Wrapped());
        page.Padding = new(24, 36);
        Children.Add(new ScrollView(page));
    }

    public void UpdateUi()
    {
        foreach (var (item, boon) in items.Zip(boons))
        {
            item.SetData(pantheon);
            // A god at level 0 shows the boon that level 1 would bring, and the line below makes
            // it faint to tell it from one already won.
            boon.Text = $"{item.God.ShortDescription}\n+{PantheonManager.BoonAt(item.God, Math.Max(1, pantheon.LevelOf(item.God)))}";
            boon.Opacity = pantheon.LevelOf(item.God) > 0 ? 1 : 0.55f;
        }
        int godLevel = player.Gods.PantheonData.GodLevel;
        var (points, needed) = player.Gods.GodPoint();
        greatGod.Grey = godLevel == 0 ? 0.85f : 0;
        level.Text = $"The Great One, level {godLevel}";
        desc.Text = pantheon.GetGodDesc();
        // At the highest level there is nothing left to fill, so the meter gets a need of 0 and
        // the word MAX instead of the points.
        progress.Show(points, player.Gods.MaxGod() ? 0 : needed, player.Gods.MaxGod() ? "MAX" : $"{points}/{needed}");
    }
}
