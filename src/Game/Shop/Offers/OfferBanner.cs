/*
 * Builds clickable strips that other screens place to lead into an offer: a click runs the stall's
 * Open, and the condition at the end of each factory decides whether its strip is there.
 */
namespace Qel.Shop;

/// <summary>A strip on another feature's screen that leads to an offer.</summary>
sealed class OfferBanner : Button
{
    public const string Id = "OfferBanner";

    OfferBanner(OfferStall stall, string icon, string words, BoxStyle box)
    {
        Clicked = stall.Open;
        var text = Number(words).Sized(30).Wrapped().CenteredVertically().Growing();
        Fill(this, Row(18, Icon(icon, 84), text, Icon("next", 54).CenteredVertically()).On(box, 24, 18)).WithId(Id);
    }

    public static Element NoAdsBanner(OfferStall stall) =>
        new OfferBanner(stall, "no_ads", "These could come without the ad.", Theme.Rare).If(stall.Offer.IsAvailable);

    /// <summary>
    /// An owner of the card no longer sees the strip.
    /// </summary>
    public static Element VipCardBanner(OfferStall stall, VipCardManager card) =>
        new OfferBanner(stall, "vip_card", "The VIP card brings chests every day.", Theme.Legendary).If(card.IsAvailable && !card.HasVipCard);
}
