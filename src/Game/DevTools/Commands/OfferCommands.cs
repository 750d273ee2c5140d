using Qel.Data;
using Qel.Shop;

namespace Qel.DevTools;

/// <summary>Puts offers on sale, whatever the player has reached.</summary>
static class OfferCommands
{
    public static readonly Command[] All =
    [
        new("resetiap", "Reset IAP packs", ResetPurchases),
        new("triggerdailyoffers", "Trigger Daily Offers", (DailyOffersManager offers) => Renew(offers)),
        new("triggergoldvault", "Trigger Gold Vault", (GoldVaultManager vault) => Renew(vault)),
        new("triggerfiestavault", "Trigger Fiesta Vault", (FiestaVaultManager vault) => Renew(vault)),
        new("triggertreasuretrail", "Trigger Treasure Trail", (TreasureTrailManager trail) => Renew(trail)),
        new("trigger_monkchestoffer", "Trigger Monk Chest Offer", (Game game, MonkChestOffer offer, MonkChestOfferConfig config) =>
            offer.Trigger(game.Wall.Local.AddHours(-config.ActivationDelay))),
        new("add_goldvault", "Add To Gold Vault", (GoldVaultManager vault, float amount) =>
        {
            vault.Add(amount);
            return vault.IsTriggered ? $"{vault.Value}/{vault.Capacity}" : throw new CommandException("There is no vault yet. Try: triggergoldvault");
        }),
        new("checkIsDailyOffer", "Check if sku is daily offer", (string sku) =>
            sku.StartsWith("qel.iap.dailyoffer", StringComparison.Ordinal) ? "Is Daily Offer SKU" : "Is NOT Daily Offer SKU"),
    ];

    static void Renew(TimedOffer offer)
    {
        offer.Withdraw();
        offer.Trigger();
    }

    static void ResetPurchases(UserData player, StarterPackManager starterPack, CaravanStarterPackManager caravanPack)
    {
        player.PurchasedProducts.Value = [];
        player.PendingPurchase.Value = [];
        starterPack.Withdraw();
        foreach (var pack in (Offer[])[starterPack, caravanPack])
            if (pack.IsSoldHere) pack.Tick();
    }
}

static class AdCommands
{
    public static readonly Command[] All =
    [
        new("ads", "Debug ads", Describe),
        new("sads", "Show ads", (AdsManager ads) => ads.ShowRewardedAd("Test", grant: () => { })),
        new("lads", "force load ads", (AdsManager ads) => ads.CheckLoadFirstRewardedAds()),
        new("IV", "Trigger IV", (AdBreaks breaks, InterstitialAdsManager pacing) =>
        {
            if (!pacing.CanTriggerIV) throw new CommandException("No such ad may come now. Try: ads, or: addIVtime 600");
            breaks.ShowInterstitial("");
        }),
        new("addIVtime", "Add IV Time", (InterstitialAdsManager pacing, int seconds) => pacing.AddTimer(seconds)),
    ];

    static string Describe(IAdNetwork network, AdsManager ads, InterstitialAdsManager pacing, UserData player) => $"""
        Network: {network.Name}, {(network.IsOnline ? "online" : "offline")}
        Rewarded: {Readiness(network, AdFormat.Rewarded)}, a reward costs: {ads.Cost}
        Interstitial: {Readiness(network, AdFormat.Interstitial)}, unlocked: {player.CanShowInterstitialAds}, may come now: {pacing.CanTriggerIV}
        """;

    static string Readiness(IAdNetwork network, AdFormat format) => network.IsReady(format) ? "loaded" : "not loaded";
}
