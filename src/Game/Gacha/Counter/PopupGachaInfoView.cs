using Qel.Data;

namespace Qel.Gacha;

/// <summary>Leafs through the chest levels, and says how many cards the chests hold at each.</summary>
sealed class PopupGachaInfoView() : PopupView("Chest levels", "ribbon_blue")
{
    static readonly GachaSet[] sets = [GachaSet.Advance, GachaSet.Premium, GachaSet.Expert];
    [Inject] readonly UserData userData = null!;
    readonly Element page = new();
    List<GachaLevelData> levels = [];
    int currentIndex;

    protected override void OnInit() => Hold(page, Note("Every card that you find teaches the chests to hold more.").Middle());

    protected override void OnShow()
    {
        levels = userData.Chests.GachaLevelConfig.GetVisibleData();
        currentIndex = Math.Clamp(userData.Chests.GachaLevel - 1, 0, levels.Count - 1);
    }

    protected override void OnRefresh()
    {
        int level = levels[currentIndex].Level;
        var head = Row(24, Arrow(-1), Heading($"Level {level}").Sized(48).Middle().CenteredVertically().Growing(), Arrow(1));
        page.Children.Clear();
        Fill(page, Column(24, head, Row(18, [.. sets.Select(set => Tile(set, level).Growing())])));
    }

    Element Arrow(int step)
    {
        var button = Buttons.Picture("next", 96, Theme.Blue, () =>
        {
            currentIndex = Math.Clamp(currentIndex + step, 0, levels.Count - 1);
            MarkStale();
        });
        button.Children[0].Scale = new(step, 1);
        return Overlay(button.If(currentIndex + step >= 0 && currentIndex + step < levels.Count)).Wide(96).High(96);
    }

    Rows Tile(GachaSet set, int level)
    {
        var cards = Heading($"<sprite name=card> x{userData.Chests.GachaConfig.GetGachaLevelData(set, level).CardQuantity}").Sized(44);
        return Column(9, Icon(userData.Chests.GachaConfig.GetSetIcon(set), 190).Centered(), cards.Middle()).On(Theme.Inset, 12, 24);
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Chest levels", "", stand =>
        {
            stand.Player.Chests.GachaLevel = 3;
            stand.Layers.Views.Get<PopupGachaInfoView>().Show();
        });
    }
}
