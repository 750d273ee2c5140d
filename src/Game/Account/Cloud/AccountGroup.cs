/*
 * Builds two columns once, the offer to connect and the details of a connected account, and from
 * then on only rewrites texts and switches which column is visible. The constructor ties the
 * buttons to the callbacks it is given, so this class itself neither connects nor signs out. Show
 * takes the whole AccountState each time. Nothing here listens for changes, so the owner has to
 * call Show again when the state changes, and also as time passes, because the age of the last
 * copy is written as fixed text.
 */
using Qel.Online;

namespace Qel.Account;

/// <param name="UserId">The id of a player who is signed in.</param>
/// <param name="IsOnThisDisk">The server is the one that is built in.</param>
/// <param name="LastCopy">When a backup has last arrived, in universal time.</param>
/// <param name="IsStuck">Since then, one has not.</param>
sealed record AccountState(bool IsOffered, string? UserId, bool IsOnThisDisk = false, DateTime LastCopy = default, bool IsStuck = false);

/// <summary>The part of the profile that offers an account, or shows the one that is connected.</summary>
sealed class AccountGroup : Element
{
    public const string ConnectId = "Connect", SignOutId = "SignOut", CopyId = "CopyID";
    readonly Image cloud = Icon("backup", 132);
    readonly Label title = Heading(""), lastCopy = Note(""), advice = Note("").Sized(27).Middle(), id = Plain("", Theme.Note).Sized(26).Middle();
    readonly Element offer, connected;
    /// <summary>
    /// The copy button reads this field when it is clicked, not when it is built, so it hands over
    /// the ID from the latest Show.
    /// </summary>
    string userId = "";

    public AccountGroup(Action connect, Action signOut, Action<string> copy)
    {
        offer = Column(21,
            Head(Icon("backup_offer", 132), Heading("Cloud save"), Note("Keeps a copy of your islands, or fetches the one that is there.")),
            Buttons.Green("Turn on", connect).WithId(ConnectId).Wide(420).Centered());
        connected = Column(18,
            Head(cloud, title, lastCopy),
            advice,
            id,
            Row(18,
                Buttons.Blue("Copy ID", () => copy(userId)).WithId(CopyId).Growing(),
                Buttons.Red("Sign out", signOut).WithId(SignOutId).Growing()));
        Fill(this, offer, connected).On(Theme.Inset, 30, 27);
    }

    public void Show(AccountState state)
    {
        userId = state.UserId ?? "";
        id.Text = $"ID: {userId}";
        cloud.Picture = Icons.Get(state.IsStuck ? "backup_stuck" : "backup");
        title.Text = state.IsStuck ? "Cloud save is stuck" : "Cloud save is on";
        string arrived = TellArrival(state.LastCopy);
        lastCopy.Text = state.IsStuck ? $"No copy gets through. The last one arrived {arrived}." : $"The last copy arrived {arrived}.";
        advice.Text = state.IsOnThisDisk
            ? "Without a server of its own, the copy lies on this computer, too. If the disk goes, both go."
            : $"To play elsewhere, take this file along, and show it to nobody: {Game.Current.Files.PathOf(KeyFileLoginManager.FileName)}";
        // Hides the whole group, whichever of the two columns would be visible. The columns
        // themselves go by UserId alone, so exactly one of them is switched on.
        IsVisible = state.IsOffered;
        offer.IsVisible = state.UserId == null;
        connected.IsVisible = state.UserId != null;
    }

    /// <summary>
    /// The first arm has to stay first: a time that was never set would otherwise count as an age
    /// of some two thousand years. 40 seconds are 0.67 minutes and give "just now", as does a time
    /// slightly ahead of the clock, which is negative.
    /// </summary>
    static string TellArrival(DateTime at) => (Game.Current.Wall.Utc - at).TotalMinutes switch
    {
        _ when at == default => "with an earlier version of the game",
        < 1 => "just now",
        _ => Utility.GetRelativeTime(at.ToLocalTime()),
    };

    static Columns Head(Image icon, Label title, Label text) =>
        Row(27, icon, Column(3, title, text.Sized(27)).CenteredVertically().Growing());
}
