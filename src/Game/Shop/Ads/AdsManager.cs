using Qel.Analytics;
using Qel.App;
using Qel.Data;
using Qel.Online;
using Qel.Rewards;

namespace Qel.Shop;

/// <summary>The player has had a reward for an ad or a ticket.</summary>
readonly record struct RewardedAdPaid(string Placement);

/// <summary>Decides between skip, ticket and ad, keeps ads in store, and reports them.</summary>
sealed class AdsManager : Component, IRewardedAds, IAdConsent
{
    public const string OfflineNotice = "Please go online to use this feature!", TooLateNotice = "The event is over.";
    const float LongestWait = 10;
    [Inject] readonly IAdNetwork network = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly AdPart kept = null!;
    [Inject] readonly DataFlow dataFlow = null!;
    [Inject] readonly LogManager log = null!;
    [Inject] readonly SaveLoadManager backups = null!;
    [Inject] readonly LoadingPopup loading = null!;
    [Inject] readonly NotificationPopup notification = null!;
    [Inject] readonly ITravel travel = null!;
    AdSlot rewarded = null!, interstitial = null!;

    public bool IsSkipAds => userData.HasPurchaseNoAdsPack;
    public int Tickets => userData.AdTicket;
    public AdCost Cost => IsSkipAds ? AdCost.Nothing : Tickets > 0 ? AdCost.Ticket : AdCost.Ad;
    /// <summary>Whether a reward would take an ad, and none can be fetched.</summary>
    public bool IsOutOfReach => Cost == AdCost.Ad && !network.IsOnline;
    /// <summary>Whether the game has been online since its start.</summary>
    public bool HasBeenOnline { get; private set; }
    public bool IsInterstitialAdsReady => interstitial.IsReady;
    public bool CanBeReviewed => network.IsInConsentRegion;

    bool IsEnableAds => userData.Level >= GameDefine.SHOP_ACTIVATION_LEVEL - 1;

    public void Watch(string placement, Action grant, string? adPlacement = null, Func<bool>? isOfUse = null)
    {
        if (dataFlow.IsEventOverHere()) notification.ShowNotification(TooLateNotice);
        else if (IsSkipAds)
        {
            grant();
            userData.SaveNow();
        }
        else if (!TryUseAdTicket(placement, grant)) ShowRewardedAd(adPlacement ?? placement, grant, isOfUse);
    }

    /// <param name="ended">Told in any case.</param>
    public void ShowInterstitialAd(string placement, Action<AdOutcome> ended)
    {
        if (interstitial.IsReady) Show(interstitial, placement, (outcome, _) => ended(outcome));
        else ended(AdOutcome.FailedToDisplay);
    }

    public void LoadAndShowCmpFlow()
    {
        loading.Show(LongestWait);
        network.AskForConsent(error =>
        {
            if (error != null) Game.Log.Warning($"The ad network could not ask for consent: {error}");
            userData.HasSettledAdConsent = true; // or a broken form would come at every start
            loading.Hide();
        });
    }

    bool TryUseAdTicket(string placement, Action grant)
    {
        if (Tickets <= 0) return false;
        kept.IncreaseWatchedAds(placement);
        userData.ChangeResource(CurrencyType.Ticket, -1, placement);
        log.LogAdTicket(placement);
        Pay(placement, grant);
        return true;
    }

    public void CheckLoadFirstRewardedAds() => rewarded.CheckLoadFirstAds();

    public void ShowRewardedAd(string placement, Action grant, Func<bool>? isOfUse = null)
    {
        kept.IncreaseWatchedAds(placement);
        CheckLoadFirstRewardedAds();
        if (!rewarded.IsReady)
        {
            notification.ShowNotification(network.IsOnline ? "Ads is not ready" : OfflineNotice);
            return;
        }
        loading.Show(LongestWait);
        var world = Game.Scenes[^1];
        Show(rewarded, placement, (outcome, ad) =>
        {
            if (outcome == AdOutcome.FailedToDisplay) notification.ShowNotification("There is no ads available.");
            if (outcome != AdOutcome.Watched) return;
            Pay(placement, IsOpen(world) && isOfUse?.Invoke() != false ? grant : () => GiveTicket(placement));
            log.LogAdsComplete(placement, ad);
            backups.TriggerBackupData(LocationSave.AdsCompleted);
        });
    }

    bool IsOpen(Scene world) => travel.IsLoadingFinished && Game.Scenes[^1] == world && !dataFlow.IsEventOverHere();

    /// <summary>Gives the player a ticket for an ad that he has seen, but whose reward is of no use any more.</summary>
    void GiveTicket(string placement)
    {
        userData.ChangeResource(CurrencyType.Ticket, 1, placement);
        notification.ShowNotification("Too late for that. Here is a ticket for the next ad.");
    }

    void Pay(string placement, Action grant)
    {
        grant();
        userData.SaveNow();
        Publish(new RewardedAdPaid(placement));
    }

    void Show(AdSlot slot, string placement, Action<AdOutcome, AdInfo> ended)
    {
        AdInfo shown = default;
        network.Show(slot.Format, placement, Displayed, Ended);

        void Displayed(AdInfo ad)
        {
            shown = ad;
            loading.Hide();
            log.LogAdsStart(placement, ad);
            log.LogAdRevenue(network.Name, ad.Network, ad.Unit, $"{slot.Format}", ad.Revenue, AdInfo.Currency);
        }

        void Ended(AdOutcome outcome)
        {
            loading.Hide();
            slot.Load();
            ended(outcome, shown);
        }
    }

    protected override void Wake()
    {
        rewarded = new(network, AdFormat.Rewarded, Game);
        interstitial = new(network, AdFormat.Interstitial, Game);
    }

    protected override void Start()
    {
        if (network.NeedsConsent && !userData.HasSettledAdConsent) LoadAndShowCmpFlow();
    }

    protected override void Update(float seconds)
    {
        rewarded.RetryWhenDue();
        interstitial.RetryWhenDue();
        HasBeenOnline |= network.IsOnline;
        if (!HasBeenOnline || !dataFlow.IsMapDataReady) return;
        if (IsEnableAds) CheckLoadFirstRewardedAds();
        if (userData.CanShowInterstitialAds) interstitial.CheckLoadFirstAds();
    }
}
