/*
 * Shows who the player is and leads on to the popups that change it: face, name and settings.
 * OnInit builds the parts once, and OnRefresh writes the current values into them. While the view
 * is open, each event merged in OnShow marks it stale, which brings about that refresh. The
 * account part takes its state from SigningIn and sends its clicks back there, so this view
 * decides nothing about accounts.
 */
using Qel.Data;
using Qel.Orders;
using Qel.Production;
using Qel.Shop;

namespace Qel.Account;

/// <summary>The player's face, name and account, and the ways to change them.</summary>
sealed class UserProfileView() : PopupView("Profile", "ribbon_blue")
{
    public const string AvatarId = "ChangeAvatar", NameId = "ChangeName", SettingsId = "OpenSettings";
    [Inject] readonly UserData userData = null!;
    [Inject] readonly AvatarConfig avatars = null!;
    [Inject] readonly Faces faces = null!;
    [Inject] readonly ProfilePart profile = null!;
    [Inject] readonly WorldConfig worlds = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly SigningIn signingIn = null!;
    [Inject] readonly NotificationPopup notification = null!;
    readonly Label name = Plain("", Theme.Heading.Scale(1.25f)).Wrapped(), whereabouts = Hint("");
    /// <summary>
    /// These three are built in OnInit and filled in OnRefresh, so nothing may touch them before
    /// the view has been initialised.
    /// </summary>
    AvatarDisplay face = null!;
    Button rename = null!;
    AccountGroup account = null!;

    public override void Show(bool playAnimation = true)
    {
        // Closes the stage and order views, so that the profile does not open on top of them. The
        // matches are copied into an array first, as closing a view can change the children that
        // are being walked through.
        foreach (var view in Views.Children.OfType<UIView>().Where(view => view is StageInfoView or PopupOrderView).ToArray()) view.Close();
        base.Show(playAnimation);
    }

    protected override void OnInit()
    {
        face = new(avatars, size: 270);
        rename = Buttons.Blue("Rename", () => views.Get<PopupChangeUsernameView>().Show(), "quill").WithId(NameId);
        account = new(signingIn.Connect, signingIn.SignOut, CopyID);
        var changeFace = Buttons.Blue("New face", OpenChangeAvatarView, "orc").WithId(AvatarId);
        // The badge shows no number, so its count serves only as yes or no: 1 while there is a new
        // face, otherwise 0.
        changeFace.Children.Add(new Badge(() => faces.HasNews ? 1 : 0, hasNumber: false).WithMargin(0, -12, -34, 0));
        var facts = Column(6, name, whereabouts, Row(15, changeFace.Growing(), rename.Growing()).WithMargin(0, 21, 0, 0));
        Hold(
            Row(30, new Button { Clicked = OpenChangeAvatarView, Children = { face } }, facts.CenteredVertically().Growing()).On(Theme.Row, 27, 27),
            account,
            Buttons.Blue("Settings", () => views.Get<SettingsView>().Show(), "gear").WithId(SettingsId).Wide(420).Centered());
    }

    /// <summary>
    /// Whatever OnRefresh reads should have its event in this list, or the view shows an old value
    /// until something else marks it stale. The one-minute tick covers the age of the copy, which
    /// changes without any event. WhileOpen ties the subscription to the time the view is open.
    /// </summary>
    protected override void OnShow() => WhileOpen(Observable
        .Merge(userData.OnAvatarChanged, userData.OnUsernameChanged, profile.OnTriggerChangeUsername, userData.OnLevelChanged, signingIn.OnChanged)
        .Merge(userData.PurchasedProducts.OnValueChanged.AsUnitObservable())
        .Merge(Observable.Interval(TimeSpan.FromMinutes(1))) // it tells how long ago the last copy was
        .Subscribe(_ => MarkStale()));

    protected override void OnRefresh()
    {
        name.Text = userData.Username;
        whereabouts.Text = $"Chief of {worlds.GetDisplayName(userData.LastWorld)}";
        face.SetAvatar(userData.CurrentAvatar);
        // Rename stays hidden until the offer to choose a name has been made.
        // OnTriggerChangeUsername is among the merged events, so the button appears even while the
        // profile is open.
        rename.IsVisible = userData.HasTriggeredChangeUsername;
        account.Show(signingIn.State);
    }

    void OpenChangeAvatarView() => views.Get<PopupChangeAvatarView>().Show();

    /// <summary>
    /// Gets the ID from the account part, which passes the one it last showed.
    /// </summary>
    void CopyID(string id)
    {
        Game.Current.Screen.Clipboard.Text = id;
        notification.ShowNotification("The ID is copied.");
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return State("new player", new(IsOffered: false, UserId: null), _ => { });
        yield return State("may connect", new(IsOffered: true, UserId: null), player =>
        {
            player.HighestUnlockedWorld = 1;
            player.CurrentAvatar = 1;
        });
        // Times are set relative to now, so that the exhibit reads the same whenever it is looked
        // at: four minutes ago here, three days for the stuck one.
        var signedIn = new AccountState(IsOffered: true, "3fa91c07be5d4e28a6c0d1f49b7e8a52", LastCopy: DateTime.UtcNow.AddMinutes(-4));
        yield return State("stuck", signedIn with { LastCopy = DateTime.UtcNow.AddDays(-3), IsStuck = true }, _ => { });
        yield return State("signed in, very long texts", signedIn, player =>
        {
            player.Username = "Bartholomew Halfboot the Younger";
            player.HasTriggeredChangeUsername = true;
            player.CurrentAvatar = 2;
        });

        // The player is prepared and the components are bound before the view is shown, because
        // the view has them injected and reads the player as it opens.
        static Exhibit State(string state, AccountState account, Action<UserData> prepare) => new("Profile", state, stand =>
        {
            stand.Player.Part<Faces>().LoadAvatarData();
            prepare(stand.Player);
            stand.Bind(stand.Add(new Renaming()));
            // Added as SigningIn, the type that the view asks for, so it gets this made-up account
            // in place of a real one.
            stand.Bind(stand.Add<SigningIn>(new MadeUpAccount(account)));
            stand.Layers.Views.Show(new UserProfileView());
        });
    }

    /// <summary>
    /// Overrides only State, so that an exhibit can show an account without a server or a key file.
    /// </summary>
    sealed class MadeUpAccount(AccountState state) : SigningIn
    {
        public override AccountState State => state;
    }
}
