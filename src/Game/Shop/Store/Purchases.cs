using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Shop;

/// <summary>The store's names of what the player has paid for. <see cref="BuyerState"/> gives them to everybody.</summary>
sealed class Purchases(UserData player) : PlayerPart(player)
{
    [Inject] readonly IAPConfig catalogue = null!;

    public PreferenceProperty<List<string>> Delivered { get; } = player.Values.Json<List<string>>(PURCHASED_PACKS);
    public PreferenceProperty<List<string>> Pending { get; } = player.Values.Json<List<string>>(PENDING_PURCHASED_PACKS);
    public string NoAdsPack => catalogue.NoAds.SKU;
}

/// <summary>What was bought for money, and what follows from it.</summary>
static class BuyerState
{
    extension(UserData player)
    {
        /// <summary>The store's names of all that was ever bought.</summary>
        public PreferenceProperty<List<string>> PurchasedProducts => player.Part<Purchases>().Delivered;
        /// <summary>Bought, but not handed out yet.</summary>
        public PreferenceProperty<List<string>> PendingPurchase => player.Part<Purchases>().Pending;

        /// <summary>Stays when an event takes its products off the list.</summary>
        public bool HasPurchasedIAP { get => player.Values.Get(HAS_PURCHASED_IAP, false); set => player.Values.Set(HAS_PURCHASED_IAP, value); }
        public bool HasPaid => player.PurchasedProducts.Value.Count > 0 || player.HasPurchasedIAP;
        public UserType CurrentUserType => player.HasPaid ? UserType.Paid : UserType.Free;
        public int DaysWithoutPurchase { get => player.Values.Get(DAYS_WITHOUT_PURCHASE, 0); set => player.Values.Set(DAYS_WITHOUT_PURCHASE, value); }

        public bool HasPurchased(string sku) => player.PurchasedProducts.Value.Contains(sku);
        public bool HasPurchaseNoAdsPack => player.HasPurchased(player.Part<Purchases>().NoAdsPack);

        /// <summary>Takes a product off the list of purchases, as each round of an event sells some anew, such as its pass.</summary>
        public void RemovePurchase(string sku)
        {
            if (player.PurchasedProducts.Value.Remove(sku)) player.PurchasedProducts.Save();
        }
    }
}
