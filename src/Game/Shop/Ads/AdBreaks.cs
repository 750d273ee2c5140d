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
    /// <summary>Why an ad comes after the tour.</summary>
    string? pendingPlacement;

    bool IsQuiet =>
        startup.IsSetupComplete && !layers.Views.BlockOverworldInteraction && layers.Views.IsViewQueueEmpty && !camera.IsInUse && !stages.IsUnlocking;

    /// <summary>The player is being led somewhere, where no ad may come between.</summary>
    bool IsLed => stages.IsUnlocking || tutorial.IsActive;

    protected override void Wake()
    {
        Listen<StageUnlocked>(message =>
        {
            if (message.Stage is ExpansionStage || graph.CanUnlockImmediately(message.Stage.StageType)) return;
            if (pacing.CurrentParameters.UseUnlockStagePlacement) pendingPlacement = "UnlockStage";
        });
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
        if (pendingPlacement != null && !stages.IsUnlocking && !camera.IsBusy) ShowInterstitial(pendingPlacement);
        else if (pacing.IsIntervalOver && IsQuiet) ShowInterstitial("Interval");
    }

    public void ShowInterstitial(string placement)
    {
        pendingPlacement = null;
        pacing.UnlockMapAdsPending = false;
        if (!pacing.CanTriggerIV || tutorial.IsActive || running is { IsOver: false }) return;
        running = Run(Announce(placement, pacing.CurrentParameters.InterstitialAdsGem));
    }

    IEnumerator<Wait> Announce(string placement, int gems)
    {
        yield return Wait.Seconds(Delay);
        if (IsPutOff(placement)) yield break;
        double start = Game.Clock.Now + InterstitialAdsPopup.DelayDuration;
        var popup = new InterstitialAdsPopup(() => start - Game.Clock.Now, gems);
        layers.Children.Add(popup);
        // What he drags, an ad would take out of his hand.
        yield return Wait.Until(() => IsLed || Game.Clock.Now >= start && Game.Screen.Pointer.Dragged == null);
        layers.Children.Remove(popup);
        if (IsPutOff(placement) || !pacing.CanTriggerIV) yield break; // he may have just paid, or watched another one
        pacing.ResetTimer();
        ads.ShowInterstitialAd(placement, outcome => End(outcome, gems));
    }

    /// <summary>When a tour has come up, the ad comes after it. A lesson does without.</summary>
    bool IsPutOff(string placement)
    {
        if (stages.IsUnlocking) pendingPlacement = placement;
        return IsLed;
    }

    void End(AdOutcome outcome, int gems)
    {
        pacing.ResetTimer();
        if (outcome == AdOutcome.FailedToDisplay || gems == 0) return; // who has not asked for it need not watch it to its end
        resourcesBar.PlayGainResourceEffect(Game.Screen.Size / 2, gems, CurrencyType.Gem);
        userData.ChangeResource(CurrencyType.Gem, gems, "Interstitial");
    }
}
