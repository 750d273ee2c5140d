/*
 * Builds the HUD exhibits: three states, each with its money, task, cards and number of buttons.
 * State fills the purses, the bar, the quest card and the buttons on the stand it is handed. It
 * takes the buttons from the front of one shared table.
 */
using Qel.Progression;
using Qel.Workers;

namespace Qel.Gallery;

/// <summary>The HUD from the first morning to the day when it has the most buttons.</summary>
static class HudStates
{
    /// <summary>
    /// The order counts, as a state takes its buttons from the front: two buttons give Orders and
    /// Production. A new row at the end appears in the full state only.
    /// </summary>
    static readonly (HudRank Rank, string Icon, string Name, string Clock)[] ways =
    [
        (HudRank.Orders, "bell", "Orders", ""), (HudRank.ProductionChain, "scroll", "Production", ""), (HudRank.Shop, "gem", "Shop", ""),
        (HudRank.Elder, "card", "Elders", ""), (HudRank.KelvraPass, "medal_first", "Pass", "12d 4h"), (HudRank.DailyTask, "check", "Today", ""),
        (HudRank.CaravanEvent, "crate", "Carnival", "Event Ended"), (HudRank.EventBeanstalk, "bean", "Beanstalk", "Unlock at level 12"),
        (HudRank.Booster, "bolt", "Speed x2", "07m 05s"), (HudRank.Pantheon, "star", "Pantheon", ""),
        (HudRank.WorldMap, "map", "World", ""), (HudRank.Profile, "mail", "Profile", ""), (HudRank.Settings, "gear", "Settings", ""),
        (HudRank.StarterPack, "gift", "Starter", "2d 01h"), (HudRank.GoldVault, "chest_premium", "Vault", "05h 07m"), (HudRank.DailyOffers, "coin", "Offers", ""),
    ];

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("normal", money: 1234, buttons: 2, "Gather 30 Wheat", 1, 3, 3, 0, 5, 0);
        yield return State("no money", money: 0, buttons: 1, "Buy 2 orcs", 0, 0, 0, 0, 0, 0);
        yield return State("full", money: 123_456_789, ways.Length, "Drag 12 orcs to the Grumbling Mill", 8, 9, 10, 12, 15, 20);
    }

    static Exhibit State(string state, float money, int buttons, string task, params int[] cards) => new("HUD", state, stand =>
    {
        // All purses follow from the one sum: 1234 gives 30.85 elixir and 6.17 gems, and 0 leaves
        // all three empty.
        stand.Player.Gold = money;
        stand.Player.Elixir = money / 40;
        stand.Player.Gem = money / 200;
        stand.ShowPurses(new() { Datas = [new(100, 2, 10, 5)] });
        SampleBar.AddTo(stand, money / 40, cards);
        var quest = new QuestCard(stand.Layers.OverWorld, () => { }, () => { });
        // The count stays 12 of 30 in each state, whatever the task says.
        quest.Show("Wheat", task, 12, 30, hasBar: true, "<sprite name=coin> 34", isReached: false);
        stand.Layers.Hud.Left.Children.Insert(0, quest);
        foreach (var (rank, icon, name, clock) in ways.Take(buttons))
        {
            // Orders and Elders have something waiting, if their buttons are shown; the others
            // count 0.
            int waiting = rank switch { HudRank.Orders => 2, HudRank.Elder => 100, _ => 0 };
            stand.Layers.Hud.Add(rank, new(icon, name, () => stand.Notification.ShowNotification($"{name} opens here."), () => waiting) { Clock = clock });
        }
    });
}
