using System.Globalization;
using Engine.Tools;
using Qel.Analytics;

namespace Qel.Shop;

/// <summary>
/// Stands in for a store. It asks, takes no money but the <see cref="PocketMoney"/> that it hands out itself, and says that it was paid. Game time
/// stands meanwhile.
/// </summary>
sealed class PretendStore : Component, IStore
{
    [Inject] readonly PocketMoney purse = null!;
    readonly ViewStack screen = new();
    readonly Dictionary<string, (string Name, StoreProduct Product)> products = [];
    IStoreListener listener = null!;

    /// <summary>Whether it behaves as if online. It needs no connection itself.</summary>
    public bool IsOnline { get; set; } = true;

    public void Initialize(IReadOnlyList<IAPConfig.Data> catalogue, IStoreListener listener)
    {
        this.listener = listener;
        foreach (var pack in catalogue)
            products[pack.SKU] = (pack.Name, new($"<sprite name=pocket_money> {Write((decimal)pack.Price)}", (decimal)pack.Price, "USD"));
        listener.OnInitialized();
    }

    public StoreProduct? Find(string sku) => products.GetValueOrDefault(sku).Product;

    public void Purchase(string sku)
    {
        var (name, product) = products[sku];
        screen.Show(new PretendStoreView(name, product.PriceText, MakeSign(), isBought =>
        {
            if (!isBought) listener.OnPurchaseFailed(sku, PurchaseFailureReason.UserCancelled);
            else if (!purse.Pay(product.Price)) listener.OnPurchaseFailed(sku, PurchaseFailureReason.PaymentDeclined);
            else listener.ProcessPurchase(new(sku, $"pretend-{Game.Wall.Utc.Ticks}", PurchaseState.Paid));
        }));
    }

    public Element MakeSign() => new PurseSign(() => purse.Left);

    public static string Write(Money money) => string.Create(CultureInfo.InvariantCulture, $"${money.Value:0.00}");

    protected override void Start()
    {
        Owner.Components.Add(new Foreground(screen)); // only now, so that it lies on the loading popup
        Game.Clock.Hold(this, () => screen.UIViewList.Count > 0);
        Observable.Interval(TimeSpan.FromMinutes(1), Game.InterfaceClock).Subscribe(_ => purse.Look()).UntilDestroyed(this);
    }
}
