using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Shop;

/// <summary>What the player's state tells of ads.</summary>
static class AdState
{
    extension(UserData player)
    {
        /// <summary>Ads may come by themselves.</summary>
        public bool CanShowInterstitialAds
        {
            get => player.Values.Get(CAN_SHOW_INTERSTITIAL_ADS, false);
            set => player.Values.Set(CAN_SHOW_INTERSTITIAL_ADS, value, value ? player.Part<AdPart>().OnTriggerInterstitialAds : null);
        }

        /// <summary>The ad network has had its answer about the player's data.</summary>
        public bool HasSettledAdConsent { get => player.Values.Get(GG_CONSENT, 0) == 1; set => player.Values.Set(GG_CONSENT, value); }
        /// <summary>For developers: without it, rewards come at once.</summary>
        public bool ShowFakeRewardedAds { get => player.Values.Get(SHOW_FAKE_REWARDED_ADS, true); set => player.Values.Set(SHOW_FAKE_REWARDED_ADS, value); }
    }
}

/// <summary>The record that is kept of ads.</summary>
sealed class AdPart(UserData player) : PlayerPart(player)
{
    readonly PreferenceProperty<Dictionary<string, int>> counts = player.Values.Json<Dictionary<string, int>>(WATCHED_ADS_COUNT);

    /// <summary>Ads may come by themselves from now on.</summary>
    [Unused] public Subject<Unit> OnTriggerInterstitialAds { get; } = new();

    /// <summary>How many rewarded ads were asked for, by where they were offered.</summary>
    public IReadOnlyDictionary<string, int> WatchedAdCounts => counts.Value;

    public void IncreaseWatchedAds(string placement)
    {
        counts.Value[placement] = counts.Value.GetValueOrDefault(placement) + 1;
        counts.Save();
    }
}
