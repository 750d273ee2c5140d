/*
 * Puts the pass on the HUD with its current quest, progress and clock, and opens its view. Each
 * change of the pass leads to Dress, which renews the button and, once the season has ended, also
 * queues the result popup.
 */
using Qel.Locks;

namespace Qel.Progression;

/// <summary>Shows how far the level of the pass is and how long the season lasts, and brings what is left of it when it has ended.</summary>
sealed class KelvraPassButton() : HudButton(HudRank.KelvraPass, "flowers", "Pass")
{
    [Inject] readonly KelvraPassManager pass = null!;
    [Inject] readonly BlockLayer tutorial = null!;
    [Inject] readonly StartupPopups startupPopups = null!;
    int shownStep;
    bool hasOfferedResult;

    protected override bool IsShown => pass.IsReady;
    protected override bool HasNews => pass.HasUnclaimReward;
    protected override string Clock => pass.HasEnded ? "Event Ended" : pass.Season.Time;

    protected override void Wake()
    {
        base.Wake();
        // The hand stays down if the unlock comes while the tutorial blocks the interface or the
        // startup popups are silent.
        pass.OnUnlocked.Where(_ => !tutorial.IsBlockedUIInteraction && !startupPopups.IsSilent).Subscribe(_ => RaiseHand()).UntilDestroyed(this);
    }

    protected override void Begin() => RefreshOn(pass.OnChanged);

    protected override void Dress(FeatureButton button)
    {
        var goal = pass.HasEnded ? null : pass.CurrentQuest;
        button.CountTo(goal == null ? "" : StringPool.Write($"{goal.Value}/{goal.Target}"));
        // A shown step of 0 means that nothing was shown yet, so the first dressing does not
        // gleam, only a later change of step.
        if (shownStep != 0 && shownStep != pass.CurrentStep) button.Gleam(seconds: 2);
        shownStep = pass.CurrentStep;
        button.ShowProgress(goal?.Value / goal?.Target);
        button.ShowIcon(goal?.Picture ?? "flowers");
        // Until the startup popups are set up the result is not offered, and a later Dress tries
        // again. The flag then keeps it to one offer for this button.
        if (!pass.HasEnded || hasOfferedResult || !startupPopups.IsSetupComplete) return;
        hasOfferedResult = true;
        views.Enqueue(views.Get<PopupKelvraPassResult>());
    }

    protected override void Open() => views.Get<KelvraPassView>().Open(onDailyTasks: false);
}
