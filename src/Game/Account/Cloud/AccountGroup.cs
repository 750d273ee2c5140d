namespace Qel.Account;

/// <param name="UserId">Of a player who is signed in.</param>
/// <param name="IsOnThisDisk">The server is the one that is built in.</param>
sealed record AccountState(bool IsOffered, string? UserId, bool IsOnThisDisk = false);

/// <summary>The part of the profile that offers an account, or shows the one that is connected.</summary>
sealed class AccountGroup : Element
{
    public const string ConnectId = "Connect", SignOutId = "SignOut", CopyId = "CopyID";
    readonly Label id = Plain("", Theme.Note).Sized(26).Middle(), advice = Note("");
    readonly Element offer, connected;
    string userId = "";

    public AccountGroup(Action connect, Action signOut, Action<string> copy)
    {
        offer = Column(21,
            Head("backup_offer", "Cloud save", Note("Keeps a copy of your islands, or fetches the one that is there.")),
            Buttons.Green("Connect", connect).WithId(ConnectId).Wide(420).Centered());
        connected = Column(18,
            Head("backup", "Cloud save is on", advice),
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
        advice.Text = state.IsOnThisDisk
            ? "The cloud hangs low: without a server, the copy lies on this same computer."
            : "To play elsewhere, copy the file account.key from the game's folder. Show it to nobody.";
        IsVisible = state.IsOffered;
        offer.IsVisible = state.UserId == null;
        connected.IsVisible = state.UserId != null;
    }

    static Columns Head(string icon, string title, Label text) =>
        Row(27, Icon(icon, 132), Column(3, Heading(title), text.Sized(27)).CenteredVertically().Growing());
}
