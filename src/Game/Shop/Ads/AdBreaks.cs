using Qel.App;
using Qel.Data;
using Qel.Gacha;
using Qel.Locks;
using Qel.Production;

namespace Qel.Shop;

/// <summary>Finds the moments of a world at which an ad may come by itself, announces it, and pays its gems.</summary>
sealed class AdBreaks : Component
{
    const float Delay = 1;
    [Inject] readonly InterstitialAdsManager pacing = null!;
    [Inject] readonly AdsManager ads = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly StartupPopups startup = null!;
    [Inject] readonly CameraController camera = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly ProductionChainGraph graph = null!;
    [Inject] readonly TutorialManager tutorial = null!;
    [Inject] readonly ResourcesBar resourcesBar = null!;
    Routine? running;
    bool unlockStageAdsPending;

    bool IsQuiet =>
        startup.IsSetupComplete && !layers.Views.BlockOverworldInteraction && layers.Views.IsViewQueueEmpty && !camera.IsInUse;

    protected override void Wake()
    {
        Listen<StageUnlocked>(message => unlockStageAdsPending |=
            message.Stage is not ExpansionStage && !graph.CanUnlockImmediately(message.Stage.StageType) && pacing.CurrentParameters.UseUnlockStagePlacement);
        Listen<StageUpgraded>(_ =>
        {
            if (pacing.CurrentParameters.UseUpgradeStagePlacement) ShowInterstitial("UpgradeStage");
        });
        Listen<ChestWasShown>(_ =>
        {
            if (pacing.UnlockMapAdsPending) ShowInterstitial("UnlockMap");
        });
    }

    protected override void Update(float seconds)
    {
        if (unlockStageAdsPending && !stages.IsUnlocking && !camera.IsBusy) ShowInterstitial("UnlockStage");
        else if (pacing.IsIntervalOver && IsQuiet) ShowInterstitial("Interval");
    }

    public void ShowInterstitial(string placement)
    {
        unlockStageAdsPending = pacing.UnlockMapAdsPending = false;
        if (!pacing.CanTriggerIV || tutorial.IsActive || running is { IsOver: false }) return;
        pacing.ResetTimer();
        running = Run(Announce(placement, pacing.CurrentParameters.InterstitialAdsGem));
    }

    IEnumerator<Wait> Announce(string placement, int gems)
    {
        yield return Wait.Seconds(Delay);
        double start = Game.Clock.Now + InterstitialAdsPopup.DelayDuration;
        var popup = new InterstitialAdsPopup(() => start - Game.Clock.Now, gems);
        layers.Children.Add(popup);
        yield return Wait.Until(() => Game.Clock.Now >= start && Game.Screen.Pointer.Dragged == null); // it would take that out of his hand
        layers.Children.Remove(popup);
        if (userData.CanShowInterstitialAds) ads.ShowInterstitialAd(placement, outcome => End(outcome, gems)); // he may have just paid
    }

    void End(AdOutcome outcome, int gems)
    {
        pacing.ResetTimer();
        if (outcome == AdOutcome.FailedToDisplay || gems == 0) return; // who has not asked for it need not watch it to its end
        resourcesBar.PlayGainResourceEffect(Game.Screen.Size / 2, gems, CurrencyType.Gem);
        userData.ChangeResource(CurrencyType.Gem, gems, "Interstitial");
    }
}
