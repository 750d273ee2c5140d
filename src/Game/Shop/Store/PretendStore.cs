using System.Globalization;
using Qel.Analytics;

namespace Qel.Shop;

/// <summary>Stands in for a store. It asks, takes nothing, and says that it was paid. Game time stands meanwhile.</summary>
sealed class PretendStore : Component, IStore
{
    readonly ViewStack screen = new();
    readonly Dictionary<string, (string Name, StoreProduct Product)> products = [];
    IStoreListener listener = null!;

    /// <summary>Whether it behaves as if online. It needs no connection itself.</summary>
    public bool IsOnline { get; set; } = true;

    public void Initialize(IReadOnlyList<IAPConfig.Data> catalogue, IStoreListener listener)
    {
        this.listener = listener;
        foreach (var pack in catalogue)
            products[pack.SKU] = (pack.Name, new(string.Create(CultureInfo.InvariantCulture, $"${pack.Price:0.00}"), (decimal)pack.Price, "USD"));
        listener.OnInitialized();
    }

    public StoreProduct? Find(string sku) => products.GetValueOrDefault(sku).Product;

    public void Purchase(string sku)
    {
        var (name, product) = products[sku];
        screen.Show(new PretendStoreView(name, product.PriceText, isBought =>
        {
            if (isBought) listener.ProcessPurchase(new(sku, $"pretend-{Game.Wall.Utc.Ticks}", PurchaseState.Paid));
            else listener.OnPurchaseFailed(sku, PurchaseFailureReason.UserCancelled);
        }));
    }

    protected override void Start()
    {
        Owner.Components.Add(new Foreground(screen)); // only now, so that it lies on the loading popup
        Game.Clock.Hold(this, () => screen.UIViewList.Count > 0);
    }
}
