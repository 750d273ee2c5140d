/*
 * Puts the gods and the elders on two tabs and keeps both up to date. OnInit makes the lists once,
 * OnShow listens to gods, gems and elders while the page is open, and OnRefresh then updates both
 * lists, including the one behind. The lists are handed what they need here, as they are plain
 * elements.
 */
using Qel.Data;

namespace Qel.Gacha;

/// <summary>The gods, and behind them the elders. It always opens on the gods.</summary>
sealed class PopupPantheonTabView() : PageView("Pantheon")
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly PantheonManager pantheon = null!;
    [Inject] readonly ElderCouncil council = null!;
    [Inject] readonly ViewManager views = null!;
    readonly Tabs tabs = new() { Grow = 1, Margin = new(0, 18, 0, 0) };
    PopupPantheonView gods = null!;
    ElderList elders = null!;

    protected override void OnInit()
    {
        tabs.Add("Gods", gods = new(userData, pantheon, views));
        tabs.Add("Elders", elders = new(userData, council, views));
        Hold(tabs);
    }

    protected override void OnShow()
    {
        // The tabs outlive a showing, so the tab and the place in the elder list are set back each
        // time.
        tabs.Show(0);
        elders.BeginAtTop();
        WhileOpen(userData.Gods.Changed.Subscribe(_ => MarkStale()));
        WhileOpen(userData.OnGemChanged.Subscribe(_ => MarkStale()));
        // A change to an elder or to his cards asks for the same refresh, so both streams share
        // one subscription.
        WhileOpen(userData.OnUpdateElderData.Merge(userData.OnUpdateElderCardData).Subscribe(_ => MarkStale()));
    }

    protected override void OnRefresh()
    {
        gods.UpdateUi();
        elders.UpdateUI();
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("at first", worlds: 1, cards: 0);
        yield return State("normal", worlds: 3, cards: 3);
        yield return State("full", worlds: 6, cards: 30);

        static Exhibit State(string state, int worlds, int cards) => new("Pantheon", state, stand =>
        {
            stand.WithChests(met: 9);
            stand.WithGods(worlds, cards);
            stand.Layers.Views.Get<PopupPantheonTabView>().Show();
        });
    }
}
