using Qel.Analytics;
using Qel.Data;

namespace Qel.Shop;

/// <summary>Paces the ads that come by themselves, over all worlds. They begin when the player is far enough, and end with his first purchase.</summary>
sealed class InterstitialAdsManager : Component
{
    const float COMPLETED_REWARDED_ADS_BONUS_TIME = 30;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly SupplyPart supplies = null!;
    [Inject] readonly AdsManager ads = null!;
    [Inject] readonly LogManager log = null!;
    [Inject] readonly FirebaseManager firebase = null!;
    [Inject] readonly InterstitialAdsConfig config = null!;
    InterstitialAdsConfigData[]? remote;
    bool hasRemoteNews = true;
    /// <summary>Seconds since the last one; below 0 after an ad that the player has asked for.</summary>
    float timer;

    /// <summary>A world was bought, and the player has not seen yet what its chest holds.</summary>
    public bool UnlockMapAdsPending { get; set; }

    /// <summary>The last row that the session is long enough for.</summary>
    public InterstitialAdsConfigData CurrentParameters
    {
        get
        {
            var rows = remote is { Length: > 0 } ? remote : config.DefaultData;
            for (int i = rows.Length - 1; i > 0; i--)
                if (rows[i].SessionPlayingTime <= log.TotalSessionDurationTime) return rows[i];
            return rows[0];
        }
    }

    public bool CanTriggerIV =>
        userData.CanShowInterstitialAds && timer >= CurrentParameters.SafeTime && ads.HasBeenOnline && ads.IsInterstitialAdsReady;
    public bool IsIntervalOver => CurrentParameters.UseTimePlacement && timer >= CurrentParameters.MaxFreeTime;

    bool MeetsUnlockCondition =>
        userData.EmergencySupplySpawned >= config.RequiredEmergencySupply
        || userData.HighestUnlockedWorld > config.MinWorld
        || userData.HighestUnlockedWorld == config.MinWorld && userData.Level >= config.MinLevel;

    public void ResetTimer() => timer = 0;
    public void AddTimer(int seconds) => timer += seconds;

    public void CheckUnlockCondition()
    {
        bool isAllowed = !userData.HasPaid && (userData.CanShowInterstitialAds || MeetsUnlockCondition);
        if (isAllowed != userData.CanShowInterstitialAds) userData.CanShowInterstitialAds = isAllowed;
    }

    protected override void Wake()
    {
        Observable.Merge(userData.OnLoadWorldCompleted, userData.OnLevelChanged.AsUnitObservable(), supplies.OnEmergencySupplySpawned)
            .Subscribe(_ => CheckUnlockCondition()).UntilDestroyed(this);
        firebase.OnRemoteConfigFetchedSuccessfully.Subscribe(_ => hasRemoteNews = true).UntilDestroyed(this);
        Listen<PlayerDid>(did => UnlockMapAdsPending |= did.Key == QuestKey.UnlockMapX && CurrentParameters.UseUnlockMapPlacement);
        Listen<RewardedAdPaid>(_ =>
        {
            if (CurrentParameters.UseFreeTimeAfterRV) timer = -COMPLETED_REWARDED_ADS_BONUS_TIME;
        });
    }

    protected override void Update(float seconds)
    {
        if (!userData.CanShowInterstitialAds) return;
        timer += seconds;
        if (!hasRemoteNews || !log.IsInitialized) return;
        hasRemoteNews = false;
        remote = log.Session > 1 ? firebase.GetIVConfig() : firebase.GetFirstSessionIVConfig();
    }
}
