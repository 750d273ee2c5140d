namespace Qel.Shop;

/// <summary>Buys a product for the price that stands on it.</summary>
sealed class IAPPurchaseButton : StorePriceButton
{
    public const string BuyId = "Buy";

    /// <param name="onComplete">Only for show: see <see cref="IAPManager.BuyProductId"/>.</param>
    public IAPPurchaseButton(IAPManager iap, string sku, Action? onComplete = null) : base(iap, sku, () => iap.BuyProductId(sku, onComplete)) =>
        this.WithId(BuyId);
}
