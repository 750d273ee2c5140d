namespace Qel.Shop;

/// <summary>Shows what the store asks for a product, as soon as the store can be reached. By itself it buys nothing.</summary>
class StorePriceButton : Button
{
    readonly IAPManager iap;
    readonly string sku;
    readonly Label priceText = Line("", Buttons.GoldText).Middle();
    bool isFromStore;

    public StorePriceButton(IAPManager iap, string sku, Action clicked)
    {
        this.iap = iap;
        this.sku = sku;
        Height = 90;
        Invites = true;
        AlignY = Align.Center;
        Padding = new(24, 0, 24, 9);
        Background = Theme.Gold;
        Clicked = clicked;
        Children.Add(priceText);
        ShowPrice();
    }

    void ShowPrice()
    {
        isFromStore = iap.IsInitialized;
        priceText.Text = iap.GetLocalPrice(sku);
    }

    protected override void UpdateSelf(float seconds)
    {
        if (isFromStore != iap.IsInitialized) ShowPrice();
        base.UpdateSelf(seconds);
    }
}
