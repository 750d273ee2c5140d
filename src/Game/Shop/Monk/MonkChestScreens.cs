using Qel.Data;
using Qel.Gacha;

namespace Qel.Shop;

/// <summary>What the offer's popup and its question have in common. Both go when the offer does.</summary>
abstract class MonkChestPopup(string title) : OfferPopup<MonkChestOffer>(title, "ribbon_purple")
{
    public const string BuyId = "BuyMonkChest";
    protected const string Blurb = "It hums. There is a god's card inside.";
    [Inject] protected readonly UserData userData = null!;

    protected static Element Stock(MonkChestOffer offer) =>
        new ValueLabel(() => offer.AvailableChests, left => $"{left}/{offer.TotalChests}", Theme.Gain).Middle();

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
        return [picture, Note(Blurb).Middle(), Stock(offer), Showcase.Clock(offer, "Ends in"), Price(offer, userData, views).Wide(420).Centered()];
    }

    /// <summary>Leads to the question, also without enough gems: only there they are asked for.</summary>
    static Button Price(MonkChestOffer offer, UserData userData, ViewManager views)
    {
        Action ask = () => views.Get<PopupPurchaseMonkChestOfferView>().Show();
        return new PriceButton("gem", offer.Chest.Price, () => userData.Gem, ask, refused: ask).WithId(BuyId);
    }

    static Button Info(MonkChestOffer offer, ViewManager views) => Buttons.Info(() =>
    {
        offer.NoteInfoShown();
        views.Get<PopupPreviewGachaView>().Open(GachaSet.Monk);
    });

    /// <summary>The offer's card in the shop.</summary>
    public static OfferCard ShopCard(MonkChestOffer offer, UserData userData, ViewManager views)
    {
        var stock = Row(18, Stock(offer), Info(offer, views)).Centered();
        return new(offer.Chest.Name, offer.Chest.SetIcon, Blurb, stock, Price(offer, userData, views), offer);
    }
}

sealed class PopupPurchaseMonkChestOfferView() : MonkChestPopup("Buy one?")
{
    protected override void OnShow()
    {
        base.OnShow();
        offer.NoteQuestionShown();
    }

    protected override Element[] Lay()
    {
        var price = new PriceButton("gem", offer.Chest.Price, () => userData.Gem, OnPurchase).WithId(BuyId).Wide(420).Centered();
        return [Icon(offer.Chest.SetIcon, 240).Centered(), Heading(offer.Chest.Name).Middle(), Stock(offer), price];
    }

    void OnPurchase()
    {
        if (offer.TryBuy()) Close();
    }
}
