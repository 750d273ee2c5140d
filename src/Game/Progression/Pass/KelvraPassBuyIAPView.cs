/*
 * Offers a premium track for sale: the gifts it holds added up by kind, a clock if the caller
 * gives one, and the purchase button. The caller supplies the product, the rewards and what
 * follows a purchase, and hasEnded only changes the wording.
 */
using Qel.Shop;

namespace Qel.Progression;

/// <summary>Offers the premium side of a track.</summary>
/// <param name="rewards">What it holds that the player has reached or still can.</param>
/// <param name="hasEnded">Nothing more can be reached.</param>
sealed class KelvraPassBuyIAPView(string sku, IEnumerable<Reward> rewards, bool hasEnded) : PopupView("Kelvra Pass", "ribbon_gold")
{
    [Inject] readonly IAPManager iap = null!;

    public Action Bought { get; init; } = () => { };
    /// <summary>Says how long the track lasts.</summary>
    public Element? Clock { get; init; }

    /// <summary>
    /// Bought and Clock are set by the object initializer, after the constructor has run, so the
    /// content that uses them is put together here.
    /// </summary>
    protected override void OnInit()
    {
        // With the amount set to 0, rewards that differ only in amount become equal and share a
        // group. In the example below, gems of 40 and 60 end as one cell of 100.
        var sums = rewards.GroupBy(reward => reward with { Amount = 0 }, (kind, all) => kind with { Amount = all.Sum(one => one.Amount) });
        Hold(
            Ornaments.Poster(Icon("crown", 240), frame: Theme.Epic),
            Note(hasEnded
                ? "A second gift at every level that you have reached. Together:"
                : "A second gift at every level, also at those that you have reached. The whole track holds:").Middle(),
            Fill(new Flow { Gap = 18 }, [.. sums.Select(reward => new RewardCell(reward))]));
        if (Clock != null) Hold(Clock.Centered());
        // The combined delegate runs in order, so the caller's action comes before the view
        // closes.
        Hold(new IAPPurchaseButton(iap, sku, Bought + Close).Shining().Wide(420).Centered());
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        Reward[] rewards = [new("gem", 40), new("gem", 60), new("coin", 12_000), new("elixir", 800), new("card", 12)];
        yield return State("premium track", hasEnded: false);
        yield return State("premium track, after the end", hasEnded: true);

        Exhibit State(string state, bool hasEnded) =>
            new("Season", state, stand => stand.Layers.Views.Show(new KelvraPassBuyIAPView(PremiumTrack.Sku, rewards, hasEnded)));
    }
}
