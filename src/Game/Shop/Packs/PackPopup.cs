/*
 * Lays out the popup of a pack from what its offer reports, so that each concrete popup only picks
 * the offer type, the ribbon and the stage.
 */
namespace Qel.Shop;

/// <summary>A pack, what is in it, and its price.</summary>
abstract class PackPopup<T>(string ribbon, BoxStyle stage) : OfferPopup<T>("", ribbon) where T : PackOffer
{
    protected override Element[] Lay()
    {
        // The base gets an empty title, as the name comes from the catalogue by way of the
        // injected offer.
        Title = offer.Title;
        var picture = Showcase.Stage(offer.Icon, 300, stage);
        if (offer.Tag is { } tag) picture.Children.Add(Ornaments.Tag(tag));
        return
        [
            picture,
            Note(offer.Blurb).Middle(),
            showcase.Cells(offer.Content, 180),
            Showcase.Clock(offer, "Ends in"),
            showcase.Price(offer.Sku, Close).Shining().Wide(420).Centered(),
        ];
    }
}

sealed class PopupStarterPackView() : PackPopup<StarterPackManager>("ribbon_purple", Theme.Epic);

sealed class PopupCaravanStarterPackView() : PackPopup<CaravanStarterPackManager>("ribbon", Theme.Legendary);

sealed class PopupNoAdsView() : PackPopup<NoAdsOffer>("ribbon_blue", Theme.Rare);
