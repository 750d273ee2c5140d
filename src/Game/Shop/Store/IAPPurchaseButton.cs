namespace Qel.Shop;

/// <summary>A product's price, and the way to buy it.</summary>
sealed class IAPPurchaseButton : Button
{
    public const string BuyId = "Buy";
    readonly IAPManager iap;
    readonly Label priceText = Line("", Buttons.GoldText).Middle();
    (string Sku, bool IsFromStore) shown;

    /// <param name="onComplete">Only for show: see <see cref="IAPManager.BuyProductId"/>.</param>
    public IAPPurchaseButton(IAPManager iap, string sku, Action? onComplete = null)
    {
        this.iap = iap;
        Sku = sku;
        Height = 90;
        AlignY = Align.Center;
        Padding = new(24, 0, 24, 9);
        Background = Theme.Gold;
        Clicked = () => iap.BuyProductId(Sku, onComplete);
        Children.Add(priceText);
        this.WithId(BuyId);
        ShowPrice();
    }

    public string Sku { get; set; }

    void ShowPrice()
    {
        if (shown == (Sku, iap.IsInitialized)) return;
        shown = (Sku, iap.IsInitialized);
        priceText.Text = iap.GetLocalPrice(Sku);
    }

    protected override void UpdateSelf(float seconds)
    {
        ShowPrice();
        base.UpdateSelf(seconds);
    }
}
