/*
 * Shows two saves side by side and turns the player's decision into one of three callbacks. The
 * local side is filled through ShowCurrent; the cloud side starts as "Loading…" and is answered
 * later by ShowCloud or ShowNoCloud. Keeping and taking each pass through a confirmation first,
 * and neither closes the popup: the caller does that with Finish once the choice has really gone
 * through. Only leaving closes it from within.
 */
namespace Qel.Account;

/// <summary>Puts the game on this machine beside the one on the server. Only its own three buttons lead out of it.</summary>
sealed class PopupCloudSaveView : PopupView
{
    public const string KeepId = "KeepCurrentGame", TakeId = "SyncCloudSave";
    public const string Unreadable = "It is damaged, or from a newer version. If there is one, update the game first.";
    [Inject] readonly ViewManager views = null!;
    readonly SaveColumn here, cloud;
    /// <summary>
    /// Set once a cloud save has been read and shown. Until then the button that takes it is
    /// barred.
    /// </summary>
    bool isCloudKnown;

    /// <param name="reason">Why the player has to choose.</param>
    /// <param name="keep">Like <paramref name="take"/>, told after the player has confirmed it.</param>
    /// <param name="leave">Called when the player wants neither.</param>
    public PopupCloudSaveView(string reason, Action keep, Action take, Action leave) : base("Two saves", "ribbon_blue")
    {
        // With the exit blocked and no close button, the player cannot slip past the decision.
        // Finish lifts the block again before it closes.
        BlockExit = true;
        HasCloseButton = false;
        var keeping = Buttons.Blue("Keep this", () => Confirm("Keep this game?", "The cloud save is replaced by it, and is gone for good.", keep));
        var taking = Buttons.Green("Take this", () => Confirm("Take the cloud save?", "The game here is replaced by it, and is gone for good.", take));
        // The condition is a lambda, so it follows isCloudKnown as the answer comes in, without
        // the button being built anew.
        taking.OnlyIf(() => isCloudKnown, "The cloud save cannot be read, so it cannot be taken.");
        here = new("house", "This computer", keeping.WithId(KeepId));
        cloud = new("backup_offer", "Cloud save", taking.WithId(TakeId));
        cloud.Say("Loading…");
        // This button asks for no confirmation, since it replaces neither save.
        var later = Buttons.Red("Neither, sign out", () =>
        {
            leave();
            Finish();
        });
        Hold(
            Note(reason).Middle(),
            Row(24, here.Growing(), cloud.Growing()),
            later.WithId(CloseId).Wide(480).Centered());
    }

    public void ShowCurrent(SaveFacts save) => here.Show(save);

    public void ShowCloud(SaveFacts save)
    {
        isCloudKnown = true;
        cloud.Show(save);
    }

    public void ShowNoCloud(string why) => cloud.Say(why);

    /// <summary>The choice is made.</summary>
    public void Finish()
    {
        BlockExit = false;
        Close();
    }

    void Confirm(string title, string warning, Action confirmed) => views.PopupConfirmationView.Show(title, warning, confirmed, flipButtonLayout: true);

    public static IEnumerable<Exhibit> Exhibits()
    {
        var fresh = new SaveFacts(new(0, 60, 2, 940, 5, 12), "Crumb Cove", new(6, 116));
        var far = new SaveFacts(new(4, 12_345_678, 13, 123_456_789, 99_999, 999_499), "Giant's Stubble", new(2_000_000, 25_000_000));
        yield return State("normal", view => view.ShowCloud(far));
        yield return State("waiting", _ => { });
        yield return State("damaged", view => view.ShowNoCloud(Unreadable));

        // The view is shown first and answered afterwards, as in the game, where the server's
        // answer comes while the popup is already open. "waiting" gives no answer and so keeps the
        // loading text.
        Exhibit State(string state, Action<PopupCloudSaveView> answer) => new("Cloud save", state, stand =>
        {
            var view = new PopupCloudSaveView("This account already has a save. Which one do you want to keep?", () => { }, () => { }, () => { });
            view.ShowCurrent(fresh);
            stand.Layers.Views.Show(view);
            answer(view);
        });
    }
}
