/*
 * Runs the connecting of an account and settles which save wins when there are two. Connect, Keep
 * and Take all go through Ask, which allows one question to the server at a time, shows the
 * waiting popup and hands the answer to a follow-up. A chooser is opened either by Follow, after
 * connecting, or by AskWhenOvertaken, when the backups report that this game has been overtaken.
 * It fills itself when it comes up, and the field chooser holds the latest one for the follow-ups.
 * Whoever displays State should refresh it on OnChanged.
 */
using Protocol;
using Qel.App;
using Qel.Data;
using Qel.Online;
using Qel.Shop;

namespace Qel.Account;

/// <summary>
/// Takes the player from the connect button to the choice between two saves, and tells him what goes wrong. He also has to choose when this
/// game does not go on from what is on the server. Game time stands all the way, so that what he compares is what he gets.
/// </summary>
class SigningIn : Component
{
    const string NoConnection = "You may experience an internet connectivity problem. Please check your connectivity and try again later.";
    const string Full = "It takes in nobody new for now. Your game is safe on this computer. Try again later.";
    [Inject] readonly UserData userData = null!;
    [Inject] readonly WorldConfig worlds = null!;
    [Inject] readonly Tables tables = null!;
    [Inject] readonly NetworkManager network = null!;
    [Inject] readonly AccountLink link = null!;
    [Inject] readonly SaveLoadManager backups = null!;
    [Inject] readonly PlatformServiceManager platform = null!;
    [Inject] readonly ITravel travel = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly LoadingPopup waiting = null!;
    [Inject] readonly NotificationPopup notification = null!;
    PopupCloudSaveView? chooser;

    public Subject<Unit> OnChanged { get; } = new();
    /// <summary>
    /// True from the start of a question until its follow-up has run. It bars a second question and
    /// holds the game clock.
    /// </summary>
    public bool IsWaiting { get; private set; }

    /// <summary>An account is offered to whoever has something to lose, or has brought his key along.</summary>
    public virtual AccountState State => backups.IsSignedIn
        ? new(IsOffered: true, platform.GetUserID(), network.Line is { IsBuiltIn: true }, userData.CloudCopy.ArrivedAt, backups.IsStuck)
        : new(userData.HasPaid || userData.HighestUnlockedWorld > 0 || platform.KnownAccount != null, UserId: null);

    public void Connect()
    {
        if (!backups.IsSignedIn) Ask(link.Connect, Follow);
    }

    /// <summary>
    /// Serves both the profile's button and the chooser's way out. A chooser that still waits in
    /// the queue is taken out, as there is no account left to choose for.
    /// </summary>
    public void SignOut()
    {
        if (chooser != null) views.RemoveFromViewQueue(chooser);
        link.SignOut();
        OnChanged.OnNext(default);
    }

    protected override void Wake()
    {
        // Two reasons to hold the clock: a question is under way, or the chooser is open. A
        // chooser that only waits in the queue does not stop the game.
        Game.Clock.Hold(this, () => IsWaiting || chooser is { IsOpen: true });
        backups.OnBackupOver.Subscribe(OnChanged.OnNext).UntilDestroyed(this);
    }

    protected override void Start() => Run(AskWhenOvertaken());

    IEnumerator<Wait> AskWhenOvertaken()
    {
        while (true)
        {
            // Waits for the rift to begin and then for it to end. Without the second wait, the
            // loop would queue another chooser at each pass while the same rift lasts.
            yield return Wait.Until(() => backups.IsOvertaken);
            AskNext(MakeChooser(ReasonFor(backups.Rift)));
            yield return Wait.Until(() => !backups.IsOvertaken);
        }
    }

    static string ReasonFor(Rift rift) => rift switch
    {
        Rift.Update => "Since the update, the game asks before it replaces a cloud save that may be another computer's. Which one do you want to keep?",
        Rift.Damage => "Some of the game on this computer was damaged. The cloud save may still have it. Which one do you want to keep?",
        _ => "The cloud save was made by another computer, or by an older copy of this game. Which one do you want to keep?",
    };

    /// <summary>Shows the chooser before all views that wait: nobody should be offered anything in a game that may have to go.</summary>
    void AskNext(PopupCloudSaveView view)
    {
        // An open view at the head keeps its place and the chooser comes right behind it: an open
        // A and a waiting B become A, chooser, B. If the head is not open, or the queue is empty,
        // the chooser goes to the front.
        views.ViewQueue.Insert(views.ViewQueue is [{ IsOpen: true }, ..] ? 1 : 0, views.Add(view));
        views.ShowViewQueue();
    }

    void Follow(LinkResult result)
    {
        switch (result)
        {
            case LinkResult.MustChoose: views.Show(MakeChooser("This account already has a save. Which one do you want to keep?")); break;
            case LinkResult.Linked: notification.ShowNotification("Your islands have a copy now."); break;
            case LinkResult.Unreachable: Tell("Connection Error", NoConnection); break;
            case LinkResult.Refused: Tell("The server is full", Full); break;
            case LinkResult.NotPrivate: Tell("Not private", "Others could read what you send to this server. Ask its owner for an address that begins with https."); break;
            // This arm catches whatever result has no case above, so a new LinkResult would be
            // reported as trouble with the key file until it gets its own case.
            default: Tell("No key", $"The game cannot read or write {Game.Files.PathOf(KeyFileLoginManager.FileName)}. See that you may write there, then try again."); break;
        }
    }

    PopupCloudSaveView MakeChooser(string reason)
    {
        var view = new PopupCloudSaveView(reason, Keep, Take, SignOut);
        // The saves are looked up when the view is shown, not when it is made, because it may wait
        // in the queue while the game goes on and the facts change.
        view.OnShowView = () => Fill(view);
        return chooser = view;
    }

    void Fill(PopupCloudSaveView view)
    {
        // One backup serves both as the save and as the source of its summary, so the two describe
        // the same moment. The local side is shown at once, while the cloud side loads on its own.
        var present = userData.TakeBackup();
        view.ShowCurrent(FactsOf(new(present, userData.Summarize(present, tables))));
        Run(LoadData(view));
    }

    async Task LoadData(PopupCloudSaveView view)
    {
        var (result, save) = await link.LoadBackupData();
        // EXCEPTION means something came back that could not be read; any other result without a
        // save is told as a server that does not answer.
        if (save != null) view.ShowCloud(FactsOf(save));
        else view.ShowNoCloud(result == SaveLoadResultCode.EXCEPTION ? PopupCloudSaveView.Unreadable : "The server does not answer. Sign out, and try again later.");
    }

    /// <summary>
    /// Finish is called only for Linked. After any other result the chooser stays open, so the
    /// player can try again, take the other save or sign out.
    /// </summary>
    void Keep() => Ask(link.KeepCurrentGame, result =>
    {
        if (result == LinkResult.Linked) chooser!.Finish();
        else if (result == LinkResult.MustChoose) LookAgain();
        else if (result == LinkResult.Refused) Tell("The server is full", Full);
        else Tell("Connection Error", NoConnection);
    });

    /// <summary>
    /// Loads the cloud side anew, as the save that the player has compared is no longer the one on
    /// the server.
    /// </summary>
    void LookAgain()
    {
        Run(LoadData(chooser!));
        Tell("Not replaced", "The other computer has saved again meanwhile. Have another look before you choose.");
    }

    /// <summary>
    /// Fetches the save again at the moment of taking it, so it may be missing although the chooser
    /// showed one. Without a save nothing is loaded, and the game here stays untouched.
    /// </summary>
    void Take() => Ask(link.LoadBackupData, found =>
    {
        if (found.Save != null) travel.LoadBackup(found.Save.Backup);
        else if (found.Result == SaveLoadResultCode.FAILED) Tell("Connection Error", NoConnection);
        else Tell("Not restored", "The cloud save is gone or cannot be read. Your game is as it was.");
    });

    /// <summary>Keeps the player waiting for an answer, which is dropped if his world has gone meanwhile.</summary>
    void Ask<T>(Func<Task<T>> question, Action<T> follow)
    {
        // A question asked while another is under way is dropped without a word, so a double click
        // sends only one.
        if (!IsWaiting) Run(Await());

        async Task Await()
        {
            IsWaiting = true;
            waiting.Show();
            try
            {
                var answer = await question();
                // The follow-up runs while IsWaiting is still true, so a chooser that it opens can
                // take over the hold on the clock. For the same reason it must not call Ask
                // itself: that question would be dropped.
                if (IsAlive) follow(answer);
            }
            finally
            {
                // In the finally block, so that a question that throws does not leave the popup up
                // and the clock held for good.
                IsWaiting = false;
                waiting.Hide();
                OnChanged.OnNext(default);
            }
        }
    }

    void Tell(string title, string text) => views.PopupConfirmationView.Show(title, text);

    SaveFacts FactsOf(CloudSave save)
    {
        int world = save.Summary.CurrentWorld;
        // The bounds of the level are worked out from the save's own backup, not from the running
        // game, so that each column's meter fits its own save.
        var level = userData.LevelsIn(save.Backup, tables).GetProgress(save.Summary.Xp);
        return new(save.Summary, worlds.GetDisplayName(world), level);
    }
}
