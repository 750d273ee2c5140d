namespace Qel.Gacha;

/// <summary>Shows the chests that have been opened, one after the other. What else waits to greet the player comes behind them.</summary>
sealed class ChestPresenter : Component
{
    [Inject] readonly ChestRewards chests = null!;
    [Inject] readonly ViewManager views = null!;
    OpenedChest? noticed;
    /// <summary>The popup in which the giver lists his rewards.</summary>
    UIView? before;

    bool IsBeforeInQueue => before != null && views.ViewQueue.Contains(before);
    bool IsShowing => chests.Unseen.Count > 0 || views.IsOpen<PopupOpenChest>();

    protected override void Wake() => views.QueueConditions.Add(() => !IsShowing || IsBeforeInQueue);

    protected override void LateUpdate(float seconds)
    {
        if (!chests.Unseen.TryPeek(out var next) || views.IsOpen<PopupOpenChest>()) return;
        if (!ReferenceEquals(noticed, next.Chest)) Notice(next.Chest, next.AfterPopup);
        if (before is { IsOpen: true, HasClosed: false } || IsBeforeInQueue) return;
        views.Get<PopupOpenChest>().Open(chests.Unseen.Dequeue().Chest);
    }

    void Notice(OpenedChest chest, bool waitsForPopup)
    {
        bool followsAnother = noticed != null && noticed.Frame == chest.Frame; // their popup has come and gone
        noticed = chest;
        before = waitsForPopup && !followsAnother ? views.Newest : null;
    }
}
