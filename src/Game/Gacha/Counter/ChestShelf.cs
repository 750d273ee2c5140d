/*
 * Lays out one pack for each of four chest sets in a row, beneath the chest level and its info
 * button. The packs are refreshed at each update instead of waiting for a signal.
 */
using Qel.Data;
using Qel.Rewards;

namespace Qel.Gacha;

/// <summary>The chests of the shop, under their level. It keeps itself up to date.</summary>
sealed class ChestShelf : Rows
{
    readonly GachaPack[] packs;

    public ChestShelf(UserData userData, IRewardedAds ads, ViewManager views)
    {
        Gap = 24;
        GachaSet[] sets = [GachaSet.Normal, GachaSet.Advance, GachaSet.Premium, GachaSet.Expert];
        // Each pack keeps its own set in the callback, and the preview is looked up only when that
        // is called.
        packs = [.. sets.Select(set => new GachaPack(set, userData, ads, () => views.Get<PopupPreviewGachaView>().Open(set)))];
        var level = new GachaLevelDisplay(() => ChestLevel.Of(userData));
        var info = Buttons.Info(() => views.Get<PopupGachaInfoView>().Show()).WithId("ChestLevelInfo");
        Fill(this, Row(18, level.Growing(), info), Row(0, [.. packs.Select(pack => pack.Growing().WithMargin(9, 0))]));
    }

    protected override void UpdateSelf(float seconds)
    {
        foreach (var pack in packs) pack.UpdateUI();
        base.UpdateSelf(seconds);
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("the free one is there", baskets: null);
        yield return State("for an ad", baskets: 3);
        yield return State("empty", baskets: 0);

        static Exhibit State(string state, int? baskets) => new("Chests on sale", state, stand =>
        {
            stand.WithChests(met: 9);
            // Null leaves the free chest in place, and as comparing with null is false, the loop
            // below takes nothing. With baskets at 3, a store of 5 loses two.
            if (baskets != null) stand.Player.FreeChests.TakeOfToday();
            while (stand.Player.FreeChests.CurrentAdvanceSetCount > baskets) stand.Player.FreeChests.TakeFromStore();
            stand.Lay(new ChestShelf(stand.Player, Game.Current.Scope.Get<IRewardedAds>(), stand.Layers.Views));
        });
    }
}
