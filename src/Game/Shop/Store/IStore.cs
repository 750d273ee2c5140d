using Engine.Tools;
using Qel.Analytics;

namespace Qel.Shop;

/// <summary>Whoever takes the player's money. It answers on the game's thread.</summary>
interface IStore
{
    bool IsOnline { get; }

    void Initialize(IReadOnlyList<IAPConfig.Data> catalogue, IStoreListener listener);
    /// <summary>Null for what it does not know.</summary>
    StoreProduct? Find(string sku);
    void Purchase(string sku);
    /// <summary>What the shop shows over its prices. A real store has nothing to add to them.</summary>
    Element? MakeSign() => null;
}

interface IStoreListener
{
    void OnInitialized();
    [Unused] void OnInitializeFailed(string reason);

    /// <summary>Called for each purchase, also for those that were begun in an earlier session.</summary>
    /// <returns>Whether it is settled. If not, the store is to tell of it again when it is paid.</returns>
    bool ProcessPurchase(Receipt receipt);
    void OnPurchaseFailed(string sku, PurchaseFailureReason reason);
}

/// <param name="PriceText">The price as the player's country writes it.</param>
/// <param name="Currency">The three letters of the currency.</param>
sealed record StoreProduct(string PriceText, Money Price, string Currency, bool IsAvailable = true);

sealed record Receipt(string Sku, string OrderId, PurchaseState State);

enum PurchaseFailureReason
{
    PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined, DuplicateTransaction,
    Unknown,
}

static class PurchaseFailures
{
    extension(PurchaseFailureReason reason)
    {
        public string Message => reason switch
        {
            PurchaseFailureReason.PurchasingUnavailable => "Purchasing unavailable.",
            PurchaseFailureReason.ExistingPurchasePending => "Another purchase is already in progress.",
            PurchaseFailureReason.ProductUnavailable => "This product is not available for purchase.",
            PurchaseFailureReason.SignatureInvalid => "Signature invalid.",
            PurchaseFailureReason.UserCancelled => "Purchase cancelled.",
            PurchaseFailureReason.PaymentDeclined => "Payment declined.",
            PurchaseFailureReason.DuplicateTransaction => "Duplicate transaction.",
            _ => "Unknown error.",
        };
    }
}
