namespace Qel.Account;

/// <summary>The player's face on the HUD, with a dot while there is a new one to look at.</summary>
sealed class ProfileButton() : HudButton(HudRank.Profile, "avatar", "Profile")
{
    [Inject] readonly AvatarConfig avatars = null!;
    [Inject] readonly Faces faces = null!;

    protected override bool HasNews => faces.HasNews;

    protected override void Begin() => RefreshOn(Observable.Merge(userData.OnAvatarChanged, faces.OnUnlockAvatar, faces.OnSelectAvatar));
    protected override void Dress(FeatureButton button) => button.ShowIcon(avatars.GetAvatarIcon(userData.CurrentAvatar));
    protected override void Open() => views.Get<UserProfileView>().Show();
}
