using Qel.Analytics;

namespace Qel.Shop;

/// <summary>When ads come by themselves, if that is set from outside.</summary>
static class RemotePacing
{
    extension(FirebaseManager firebase)
    {
        public InterstitialAdsConfigData[]? GetIVConfig() => firebase.FindPacing("normal_iv_config");
        /// <summary>Holds in a player's first session.</summary>
        public InterstitialAdsConfigData[]? GetFirstSessionIVConfig() => firebase.FindPacing("first_session_iv_config");

        /// <summary>An empty list would leave nothing to go by, so it counts as none.</summary>
        InterstitialAdsConfigData[]? FindPacing(string name) => firebase.Find<InterstitialAdsConfigData[]>(name) is { Length: > 0 } found ? found : null;
    }
}
