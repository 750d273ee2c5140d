using Qel.Data;
using Qel.Gacha;

namespace Qel.Shop;

/// <summary>What the offer's popup and its question have in common. Both go when the offer does.</summary>
abstract class MonkChestPopup(string title) : OfferPopup<MonkChestOffer>(title, "ribbon_purple")
{
    public const string BuyId = "BuyMonkChest";
    protected const string Blurb = "It hums. There is a card for the gods inside.";
    [Inject] readonly UserData userData = null!;

    protected static Element Stock(MonkChestOffer offer) =>
        new ValueLabel(() => offer.AvailableChests, left => $"{left}/{offer.TotalChests} left", Theme.Gain).Middle();

    protected Button Price(Action pressed) =>
        new PriceButton("gem", offer.Chest.Price, () => userData.Gem, pressed).WithId(BuyId).Wide(420).Centered();

    protected override void UpdateSelf(float seconds)
    {
        if (!offer.IsAvailable) Close();
        base.UpdateSelf(seconds);
    }
}

sealed class PopupMonkChestOfferView() : MonkChestPopup("From the monks")
{
    [Inject] readonly ViewManager views = null!;

    protected override void OnShow()
    {
        base.OnShow();
        offer.NotePopupShown();
    }

    protected override Element[] Lay()
    {
        var picture = Showcase.Stage(offer.Chest.SetIcon, 300, Theme.Epic);
        picture.Children.Add(Info(offer, views).At(Align.End, Align.Start).WithMargin(0, -24, 0, 0));
        return [picture, Note(Blurb).Middle(), Stock(offer), Showcase.Clock(offer, "Ends in"), Price(() => Ask(views))];
    }

    static void Ask(ViewManager views) => views.Get<PopupPurchaseMonkChestOfferView>().Show();

    static Button Info(MonkChestOffer offer, ViewManager views) => Buttons.Info(() =>
    {
        offer.NoteInfoShown();
        views.Get<PopupPreviewGachaView>().Open(GachaSet.Monk);
    });

    /// <summary>The offer's card in the shop.</summary>
    public static OfferCard ShopCard(MonkChestOffer offer, UserData userData, ViewManager views)
    {
        var price = new PriceButton("gem", offer.Chest.Price, () => userData.Gem, () => Ask(views)).WithId(BuyId);
        return new(offer.Chest.Name, offer.Chest.SetIcon, Blurb, Row(18, Stock(offer), Info(offer, views)).Centered(), price, offer);
    }
}

sealed class PopupPurchaseMonkChestOfferView() : MonkChestPopup("Buy one?")
{
    protected override void OnShow()
    {
        base.OnShow();
        offer.NoteQuestionShown();
    }

    protected override Element[] Lay() =>
        [Icon(offer.Chest.SetIcon, 240).Centered(), Heading(offer.Chest.Name).Middle(), Stock(offer), Price(OnPurchase)];

    void OnPurchase()
    {
        if (offer.TryBuy()) Close();
    }
}
