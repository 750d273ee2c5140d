/*
 * Plays through the profile and the settings as a player would, by pressing what is on the screen,
 * and then checks the stored data. Each test gets an instance of its own, and the properties all
 * lead to one lazily started player with an account on a server of its own. Changes to the data
 * that the game should react to at once go through Game.Call, and waits let the views catch up
 * before the next press.
 */
using Engine.Input;
using Engine.Interface;
using Qel.Account;
using Qel.App;
using Qel.Data;
using Qel.DevTools;
using Qel.Shop;
using Qel.Ui;
using Tests.Online;

namespace Tests.Account;

public sealed class ProfileTests : IDisposable
{
    /// <summary>
    /// Started on first use, so the checks of names, which need no player, start no game.
    /// </summary>
    readonly Lazy<PlayerWithAccount> started = new(() => new(new FlakyServer()));

    PlayerWithAccount Player => started.Value;
    Hand Hand => Player.Hand;
    UserData Data => Player.Data;
    Faces Faces => Player.Get<Faces>();

    /// <summary>
    /// The limit is 32 characters: the Younger has exactly 32 and passes, the Youngest has 33 and
    /// fails.
    /// </summary>
    [Theory]
    [InlineData("Two-Spoon_Ted jr. 2", true)]
    [InlineData("Bartholomew Halfboot the Younger", true)]
    [InlineData("Bartholomew Halfboot the Youngest", false)]
    [InlineData("", false)]
    [InlineData("   ", false)]
    [InlineData("Ted\n", false)]
    [InlineData("<b>Ted", false)]
    [InlineData("Tëd", false)]
    public void NamesAreShortAndPlain(string name, bool isValid) => Assert.Equal(isValid, Renaming.IsValidName(name));

    [Fact]
    public void TheFirstNameIsFreeAndTheNextCostsGems()
    {
        Data.HasTriggeredChangeUsername = true;
        Hand.Open<UserProfileView>(HudRank.Profile.Id);
        Rename("Mudfoot");
        Assert.True(Player.Shows("Mudfoot") && Data.Gem == 0);

        // Without gems the confirm button is out of reach, but the popup stays open with the new
        // name in it. That is why one press is enough once there are gems: 250 less the price of
        // 200 leaves 50.
        Assert.Throws<OutOfReachException>(() => Rename("Ted"));
        Data.Gem = 250;
        Hand.Press(PopupChangeUsernameView.ConfirmId);
        Assert.Equal(("Ted", 50), (Data.Username, Data.Gem));

        void Rename(string name)
        {
            Hand.Open<PopupChangeUsernameView>(UserProfileView.NameId);
            Hand.Wait(1);
            Player.Game.Handle(new TextEntered(name));
            Hand.Press(PopupChangeUsernameView.ConfirmId);
            Hand.Wait(1);
        }
    }

    [Fact]
    public void NameAndAccountAreOfferedInTheSecondWorld()
    {
        Player.Game.Call(() => Data.Level = 10);
        Assert.False(Data.HasTriggeredChangeUsername || Player.Get<SigningIn>().State.IsOffered);
        Player.Get<ITravel>().LoadWorldScene(1);
        Player.Game.Until(() => Player.Get<ITravel>().IsLoadingFinished);
        Hand.Wait(1);
        // Level 10 brought neither offer in the first world. Going down to 9 here shows that the
        // account needs just the second world, while the name needs level 10 as well.
        Player.Game.Call(() => Data.Level = 9);
        Assert.True(!Data.HasTriggeredChangeUsername && Player.Get<SigningIn>().State.IsOffered);
        Player.Game.Call(() => Data.Level = 10);
        Assert.True(Data.HasTriggeredChangeUsername);
    }

    [Fact]
    public void OnlyAFaceThatIsEarnedCanBeWorn()
    {
        Faces.UnlockAvatar(1);
        Hand.Open<UserProfileView>(HudRank.Profile.Id);
        Hand.Open<PopupChangeAvatarView>(UserProfileView.AvatarId);
        Hand.Press(AvatarItem.IdOf(1), until: () => Faces.All[1].HasSelected);
        Hand.Press(AvatarItem.IdOf(2), until: () => Hand.All<Tips>().Count > 0);
        string why = TipText();
        // Faces 2 and 3 are locked for different reasons, so a changed text proves that the second
        // press got through while the first tip was still up.
        Hand.Press(AvatarItem.IdOf(3), until: () => TipText() != why); // the tip is in nobody's way
        Player.Game.Handle(new KeyPressed(Key.Escape));
        // Selecting is not wearing: the stored face stays 0 until the popup is confirmed. Escape
        // must leave the popup open, or the next press would find no button.
        Assert.Equal(0, Data.CurrentAvatar);
        Hand.Press(PopupChangeAvatarView.ConfirmId, until: () => Data.CurrentAvatar != 0);
        Hand.CloseAll();
        Assert.Contains(Hand.All<Image>(Hand.Find(HudRank.Profile.Id)), image => image.Picture?.Name == "avatar_1");

        // Single also demands that a new tip replaces the old one, since it throws if two are up.
        string TipText() => Hand.All<Label>(Hand.All<Tips>().Single()).Single().Text;
    }

    [Fact]
    public void ASliderSetsItsOwnVolume()
    {
        Hand.Open<SettingsView>(HudRank.Settings.Id);
        Hand.Wait(1);
        // Sound effects must still be at 1 after this, which shows that the sliders are not mixed
        // up.
        Hand.Press(SettingsView.MusicId, until: () => Data.MusicVolume is > 0.4f and < 0.6f);
        Assert.Equal(1, Data.SfxVolume);
        Hand.Press(SettingsView.SoundsId, until: () => Data.SfxVolume < 1);
        Hand.Press(SettingsView.VibrationId, until: () => Data.CanVibrate);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheConsentFormIsInTheSettingsWhereTheLawWantsIt(bool isInRegion)
    {
        Player.Get<PretendAdNetwork>().IsInConsentRegion = isInRegion;
        Hand.Open<SettingsView>(HudRank.Settings.Id);
        Hand.Wait(1);
        Assert.Equal(isInRegion, Player.Shows("Privacy"));
        if (!isInRegion) return;
        Hand.Press(SettingsView.PrivacyId, until: () => Hand.Front is PretendConsentView);
        Hand.Press("OK", until: () => Hand.Front is SettingsView);
        Hand.Wait(1);
        // Closing the form must give the game back, with no loading popup left over and the clock
        // running.
        Assert.False(Player.Get<LoadingPopup>().IsVisible || Player.Game.Clock.IsHeld);
    }

    [Fact]
    public void TheBotKeepsItsProfile()
    {
        // Gives the bot a face other than 0 to choose, without which CurrentAvatar could not be
        // expected to rise above 0.
        Faces.UnlockAvatar(1);
        Data.HighestUnlockedWorld = 1;
        Data.HasTriggeredChangeUsername = true;
        new AutoPlayer(Player.Game).Play(600, until: "first backup");
        Assert.True(Data is { CurrentAvatar: > 0, HasChangedUsername: true, HasBonusGemLogin: true });
    }

    public void Dispose()
    {
        // Asking for Player here without this check would start a game merely to end it.
        if (started.IsValueCreated) Player.Dispose();
    }
}
