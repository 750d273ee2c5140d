/*
 * Looks after the player's own profile, one matter a turn at most: a new face goes before the
 * rename, and the rename before the cloud sign-in. Each branch starts from the profile screen and
 * waits for game state to change before it notes its milestone. Renaming and signing in wait for
 * flags that Act also tests, so a finished matter makes way for the next.
 */
using Qel.Account;
using Qel.Data;
using Qel.Online;

namespace Qel.DevTools;

/// <summary>Puts on each new face, takes the free name, and tries the cloud save once.</summary>
sealed class KeepingProfile : Habit
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly Faces faces = null!;
    [Inject] readonly NetworkManager network = null!;
    [Inject] readonly SigningIn signingIn = null!;

    public override double Period => 120;

    public override void Act()
    {
        if (faces.HasNews) WearNewFace();
        else if (userData is { HasTriggeredChangeUsername: true, HasChangedUsername: false }) TakeName();
        else if (network.EventConfigs != null && !userData.HasBonusGemLogin && signingIn.State is { IsOffered: true, UserId: null }) BackUp();
    }

    void OpenProfile() => Hand.Open<UserProfileView>(HudRank.Profile.Id);

    void WearNewFace()
    {
        // First throws if no face is both unlocked and unselected, so this relies on HasNews being
        // true only while there is one.
        int id = faces.All.First(avatar => avatar is { HasUnlocked: true, HasSelected: false }).Id;
        OpenProfile();
        Hand.Open<PopupChangeAvatarView>(UserProfileView.AvatarId);
        Hand.Press(AvatarItem.IdOf(id), until: () => faces.All[id].HasSelected);
        Hand.Press(PopupChangeAvatarView.ConfirmId, until: () => userData.CurrentAvatar == id);
        Bot.Note("first face");
    }

    void TakeName()
    {
        OpenProfile();
        var view = Hand.Open<PopupChangeUsernameView>(UserProfileView.NameId);
        Hand.Type(Hand.All<TextField>(view)[0], "2");
        Hand.Press(PopupChangeUsernameView.ConfirmId, until: () => userData.HasChangedUsername);
        Bot.Note("first name");
    }

    /// <summary>Signs out again: at its speed, backups would take longer than the playing.</summary>
    void BackUp()
    {
        OpenProfile();
        Hand.Press(AccountGroup.ConnectId, until: () => userData.HasBonusGemLogin);
        Hand.WaitUntil(() => !signingIn.IsWaiting);
        // Act does not return here once the bonus flag is set. A sign-in that ended without a user
        // id is no backup, and leaves nothing to sign out of.
        if (signingIn.State.UserId == null) return;
        Bot.Note("first backup");
        Hand.Press(AccountGroup.SignOutId);
    }
}
