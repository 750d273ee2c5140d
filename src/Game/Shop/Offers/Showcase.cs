using Qel.Data;

namespace Qel.Shop;

/// <summary>The pieces from which the screens of all offers are put together.</summary>
sealed class Showcase : Component
{
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    [Inject] readonly IAPManager iap = null!;

    /// <summary>Shows goods with the pictures of the map whose purse they go to.</summary>
    public Flow Cells(Goods goods, float size)
    {
        var cells = new Flow { Gap = size / 9 };
        if (goods.EndsAds) cells.Children.Add(NoAdsMark(size));
        using (dataFlow.ForceRewardsTo(goods.Map))
            foreach (var reward in goods.Rewards) cells.Children.Add(new RewardCell(sprites.GetReward(reward), size));
        return cells;
    }

    public IAPPurchaseButton Price(string sku, Action? onComplete = null) => new(iap, sku, onComplete);

    /// <summary>Shows the price, but only leads to a closer look.</summary>
    public StorePriceButton PriceLeadingTo(string sku, Action opened) => new(iap, sku, opened);

    /// <summary>Takes no room for an offer without an end.</summary>
    public static Element Clock(Offer offer, string words = "") =>
        Row(9, Icon("clock", 45), Number(words).If(words != "").CenteredVertically(), Countdown(() => SecondsLeft(offer)).CenteredVertically())
            .On(Theme.Pill, 18, 9).Centered().CenteredVertically().If(offer.RemainingTime != null);

    /// <summary>A large picture in the light.</summary>
    public static Element Stage(string icon, float size, BoxStyle box)
    {
        var picture = Icon(icon, size);
        picture.Beat(0.04f);
        return Ornaments.Poster(picture, size * 1.3f, box);
    }

    static double SecondsLeft(Offer offer) => Math.Max(0, offer.RemainingTime?.TotalSeconds ?? 0);

    static Element NoAdsMark(float size)
    {
        var sign = Icon("no_ads", size * 0.64f).At(Align.Center, Align.Start).WithMargin(0, size * 0.08f, 0, 0);
        var words = Small("No ads").Middle().At(Align.Fill, Align.End).WithMargin(4, 0, 4, 12);
        return Overlay(sign, words).Wide(size).High(size).On(Theme.Rare);
    }
}
