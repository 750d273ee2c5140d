using Qel.Analytics;
using Qel.Data;
using Qel.Shop;

namespace Qel.Progression;

/// <summary>Offers the premium track, with all that it holds.</summary>
sealed class KelvraPassBuyIAPView() : PopupView("Premium track", "ribbon_gold")
{
    [Inject] readonly KelvraPassManager pass = null!;
    [Inject] readonly IAPManager iap = null!;
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly LogManager log = null!;

    protected override void OnInit()
    {
        var sums = pass.Places.Where(place => place.IsVip).Select(pass.RewardOf)
            .GroupBy(reward => reward with { Amount = 0 }, (kind, rewards) => kind with { Amount = rewards.Sum(reward => reward.Amount) });
        Hold(
            Overlay(Ornaments.Rays(420), Icon("crown", 200).Centered()),
            Note("A second gift at every level, also at those that you have reached. The whole track holds:").Middle(),
            Fill(new Flow { Gap = 18 }, [.. sums.Select(reward => new RewardCell(sprites.GetReward(reward)))]),
            new IAPPurchaseButton(iap, PremiumTrack.Sku, OnBought).Shining().Wide(420).Centered());
    }

    void OnBought()
    {
        log.LogPassClickActivate(pass.CurrentStep + 1, pass.Season.ElapsedSeconds);
        Close();
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Calendar", "premium track", stand =>
            KelvraPassView.Stage(stand, reached: 5, isPremium: false, () => stand.Layers.Views.Get<KelvraPassBuyIAPView>().Show()));
    }
}
