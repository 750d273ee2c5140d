using System.Globalization;
using Qel.Analytics;
using Qel.Data;

namespace Qel.Shop;

/// <summary>Buys products from the store. It knows no offer: each registers what its products grant.</summary>
sealed partial class IAPManager : Component, IStoreListener
{
    [Inject] readonly IStore store = null!;
    [Inject] readonly IAPConfig catalogue = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly LogManager log = null!;
    readonly Dictionary<string, (Action? OnComplete, Action? OnFailure)> processingProducts = [];

    public Subject<Unit> OnPurchaseInitiatedEvent { get; } = new();
    /// <summary>Told the product, once it is granted.</summary>
    public Subject<string> OnPurchaseSuccessEvent { get; } = new();
    /// <summary>Told when a product is paid, but of no use before the next run of its event.</summary>
    public Subject<Unit> OnPurchaseWaitsEvent { get; } = new();
    /// <summary>Told what the player is to hear about a failure.</summary>
    public Subject<string> OnPurchaseFailedEvent { get; } = new();

    /// <summary>How the player has come to what he buys next, for reports.</summary>
    public PurchasePath CurrentPurchasePath { get; set; }
    public bool IsInitialized { get; private set; }

    /// <summary>Whether a product is being bought: from the start of its purchase until that has failed or the product is granted.</summary>
    public bool IsUnderWay(string sku) => processingProducts.ContainsKey(sku) || userData.PendingPurchase.Value.Contains(sku);

    public string GetLocalPrice(string sku) =>
        IsInitialized && store.Find(sku) is { PriceText: not "" and var price } ? price : $"${catalogue.GetPackConfig(sku).Price}";

    /// <param name="onComplete">Only for show, as it is lost with the session. Goods come by <see cref="Register"/>.</param>
    /// <param name="onFailure">Told when the store turns it down.</param>
    public void BuyProductId(string id, Action? onComplete = null, Action? onFailure = null)
    {
        OnPurchaseInitiatedEvent.OnNext(default);
        if (Obstacle(id) is { } message)
        {
            OnPurchaseFailedEvent.OnNext(message);
            return;
        }
        processingProducts[id] = (onComplete, onFailure);
        store.Purchase(id);
    }

    string? Obstacle(string id)
    {
        if (!store.IsOnline) return "No Internet connection.";
        if (!IsInitialized) return "Log in to your store account to proceed.";
        if (dataFlow.IsEventOverHere()) return AdsManager.TooLateNotice;
        return store.Find(id) is { IsAvailable: true } ? null : PurchaseFailureReason.ProductUnavailable.Message;
    }

    public void OnInitialized() => IsInitialized = true;
    public void OnInitializeFailed(string reason) => Game.Log.Warning($"The store stays closed: {reason}");

    public bool ProcessPurchase(Receipt receipt)
    {
        if (receipt.State == PurchaseState.Deferred) return false;
        userData.PendingPurchase.Value.Add(receipt.Sku);
        userData.PendingPurchase.Save();
        userData.SaveNow();
        if (store.Find(receipt.Sku) is { } product)
        {
            string revenue = product.Price.Value.ToString(CultureInfo.InvariantCulture);
            log.LogPurchase(receipt.Sku, receipt.OrderId, receipt.State, revenue, product.Currency, CurrentPurchasePath);
        }
        return true;
    }

    public void OnPurchaseFailed(string sku, PurchaseFailureReason reason)
    {
        if (processingProducts.Remove(sku, out var caller)) caller.OnFailure?.Invoke();
        OnPurchaseFailedEvent.OnNext(reason.Message);
    }

    protected override void Start() => Run(OpenStore());

    IEnumerator<Wait> OpenStore()
    {
        if (!store.IsOnline) yield return Wait.Until(() => store.IsOnline);
        store.Initialize(catalogue.Collection, this);
    }
}
