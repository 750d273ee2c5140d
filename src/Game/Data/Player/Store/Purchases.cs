using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>What was bought for money, and what follows from it.</summary>
partial class UserData
{
    /// <summary>The store's names of all that was ever bought.</summary>
    public PreferenceProperty<List<string>> PurchasedProducts { get; } = values.Json<List<string>>(PURCHASED_PACKS);
    /// <summary>Bought, but not handed out yet.</summary>
    public PreferenceProperty<List<string>> PendingPurchase { get; } = values.Json<List<string>>(PENDING_PURCHASED_PACKS);

    /// <summary>Stays when an event takes its products off the list.</summary>
    public bool HasPurchasedIAP { get => values.Get(HAS_PURCHASED_IAP, false); set => values.Set(HAS_PURCHASED_IAP, value); }
    public bool HasPaid => PurchasedProducts.Value.Count > 0 || HasPurchasedIAP;
    public UserType CurrentUserType => HasPaid ? UserType.Paid : UserType.Free;
    public int DaysWithoutPurchase { get => values.Get(DAYS_WITHOUT_PURCHASE, 0); set => values.Set(DAYS_WITHOUT_PURCHASE, value); }

    public bool HasPurchaseNoAdsPack => HasPurchased(iapConfig.NoAds.SKU);

    public bool HasPurchased(string sku) => PurchasedProducts.Value.Contains(sku);

    /// <summary>For what each round of an event sells anew, such as its pass.</summary>
    public void RemovePurchase(string sku)
    {
        if (PurchasedProducts.Value.Remove(sku)) PurchasedProducts.Save();
    }
}
