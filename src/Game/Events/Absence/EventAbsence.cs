using Qel.App;
using Qel.Data;

namespace Qel.Events;

/// <summary>
/// Knows when the player was last on an event's map, and hands out each absence once: when he comes there, and when the window comes back.
/// What it has earned is stored in the same frame, and waits for its popup.
/// </summary>
/// <param name="catchUp">Does what was done meanwhile, and says what that pays.</param>
/// <param name="placement">What reports call the ad that doubles it. Null where there is none.</param>
sealed class EventAbsence(Func<TimeSpan, OfflinePay?> catchUp, string? placement) : Component
{
    /// <summary>
    /// The time is noted with each pay, or a killed game could earn it again as absence. Without any it is noted after so many seconds, which
    /// are too few for an absence that pays: what merchants ask for is stored as soon as it is made.
    /// </summary>
    const double StampPause = 5;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly LastVisit lastVisit = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly StartupPopups startup = null!;
    [Inject] readonly ResourcesBar purses = null!;
    [Inject] readonly Rewards.IRewardedAds ads = null!;
    [Inject] readonly ITravel travel = null!;
    [Inject] readonly AudioManager audio = null!;
    bool isAway = true;
    PopupEventOfflineReward? popup;
    double nextStamp;

    /// <summary>What reports call the pay.</summary>
    public string Source { get; init; } = "EventOffline";

    /// <summary>Told whenever the time is noted, so that progress can be stored with the time up to which it counts.</summary>
    public Action? Stamped { get; init; }

    protected override void Wake()
    {
        startup.Add(StartupPopup.TimeAway, Offer);
        Listen<GamePaused>(_ => Leave());
        Listen<GameQuits>(_ => Leave());
        userData.OnLoadWorld.Subscribe(_ => Leave()).UntilDestroyed(this);
        userData.OnXpChanged.Subscribe(_ => Stamp()).UntilDestroyed(this);
    }

    protected override void Update(float seconds)
    {
        if (!travel.IsLoadingFinished) return;
        if (isAway) Return();
        else if (Game.InterfaceClock.Now >= nextStamp) Stamp();
    }

    void Leave()
    {
        Stamp();
        isAway = true;
    }

    void Stamp()
    {
        if (isAway) return;
        lastVisit.CaravanOfflineTime = userData.HomeTime;
        Stamped?.Invoke();
        nextStamp = Game.InterfaceClock.Now + StampPause;
    }

    void Return()
    {
        isAway = false;
        var earned = catchUp(userData.HomeTime - lastVisit.CaravanOfflineTime);
        Stamp();
        if (earned == null) return;
        lastVisit.Pay = lastVisit.Pay.With(earned);
        userData.SaveNow();
        if (startup.IsSetupComplete) Offer();
    }

    void Offer()
    {
        popup?.MarkStale();
        if (popup != null || lastVisit.Pay.IsEmpty) return;
        popup = new(() => lastVisit.Pay, Claim) { CanBeDoubled = placement != null };
        views.Enqueue(popup, QueuePlace.First);
    }

    /// <summary>Pays what the orcs have earned. The single pay comes at once, so an ad that is broken off loses only the second one.</summary>
    void Claim(bool isDoubled)
    {
        var pay = lastVisit.Pay;
        popup = null;
        lastVisit.Pay = new();
        Pay(pay);
        userData.SaveNow();
        if (isDoubled && placement != null) ads.Watch(placement, () => Pay(pay));
    }

    void Pay(OfflinePay pay)
    {
        audio.PlaySFX("ClaimOrder", 0.7f);
        foreach (var (currency, amount) in pay.Money)
        {
            purses.PlayGainResourceEffect(Game.Screen.Size / 2, amount, currency);
            userData.ChangeResource(currency, amount, Source);
        }
        userData.Xp += pay.Xp;
    }
}
