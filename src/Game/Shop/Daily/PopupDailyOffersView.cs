namespace Qel.Shop;

sealed class PopupDailyOffersView() : OfferPopup<DailyOffersManager>("Daily Offers", "ribbon_green")
{
    protected override Element[] Lay() => [DailyOfferPack.All(offer, showcase, bought: Close), Showcase.Clock(offer, "Restocked in")];
}
