/*
 * Shows a window of steps around shownStep, which may lag behind the trail's CurrentStep.
 * UpdateSelf compares the two in each frame, and MoveOn catches up, lays the rows anew and
 * animates them. Lay refills items, which the animations search.
 */
using Qel.Analytics;

namespace Qel.Shop;

/// <summary>The step just taken, the one whose turn it is, and the next two. It moves on when the player has seen his reward.</summary>
abstract class TrailPopup<T>() : OfferPopup<T>("", "ribbon_green") where T : Trail
{
    [Inject] readonly LogManager log = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly App.AudioManager audio = null!;
    readonly List<TreasureTrailRewardItem> items = [];
    int shownStep;

    protected override void OnShow()
    {
        base.OnShow();
        shownStep = offer.CurrentStep;
        log.LogTreasureTrailView();
    }

    protected override Element[] Lay()
    {
        Title = offer.Title;
        items.Clear();
        items.AddRange(offer.Steps.Where(IsInSight).Select(step => new TreasureTrailRewardItem(offer, step, step.Step - shownStep, showcase)));
        return [Note("Somebody has dropped these, in order.").Middle(), Column(15, [.. items]), Showcase.Clock(offer, "Ends in")];
    }

    /// <summary>
    /// Of 10 steps, step 5 shows 4 to 7; from step 9 on, the last three stay in sight.
    /// </summary>
    bool IsInSight(TreasureTrailConfigData step)
    {
        int count = offer.Steps.Length;
        return shownStep < count - 1 ? step.Step >= shownStep - 1 && step.Step <= shownStep + 2 : step.Step >= count - 2;
    }

    /// <summary>
    /// The burst needs the row where it stood, so it comes before OnRefresh. After the last step no
    /// row matches shownStep, hence the null checks.
    /// </summary>
    void MoveOn()
    {
        shownStep = offer.CurrentStep;
        var opened = items.Find(item => item.Step == shownStep);
        if (opened != null) layers.Effects.Burst(opened.CenterOnScreen, 14, Icons.Get("star"));
        audio.PlaySFX("Upgrade", 0.6f);
        OnRefresh();
        foreach (var (place, item) in items.Index()) item.SlideIn(place);
        items.Find(item => item.Step == shownStep - 1)?.ShowTaken();
        items.Find(item => item.Step == shownStep)?.DropLock();
    }

    protected override void UpdateSelf(float seconds)
    {
        // Waits until this view is the topmost, so that the change is not played out underneath
        // another.
        if (offer.HasExpired) Close();
        else if (shownStep != offer.CurrentStep && Views.Children[^1] == this) MoveOn();
        base.UpdateSelf(seconds);
    }
}

sealed class PopupTreasureTrailView : TrailPopup<TreasureTrailManager>;

sealed class PopupCaravanTrailView : TrailPopup<CaravanTrailManager>;
