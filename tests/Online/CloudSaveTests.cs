/*
 * Plays games with an account against a FlakyServer and checks when a backup is uploaded, taken
 * over or refused. MoveKey lets a second game use the first one's account, which brings up the
 * choice between its own game and the backup; until that is made, nothing may be uploaded. Spoil
 * decides what the line answers, and a test changes it midway to break or mend the connection.
 * Uploads and Provoke work together: one tries to set off a backup, the other shows that none was
 * sent.
 */
using System.Text;
using Engine.Input;
using Protocol;
using Qel.Account;
using Qel.App;
using Qel.Data;
using Qel.DevTools;
using Qel.Online;
using Qel.Progression;
using Qel.Shop;
using Qel.Ui;
using Tests.Server;

namespace Tests.Online;

public sealed class CloudSaveTests
{
    readonly FlakyServer server = new();

    /// <summary>
    /// The line counts a command before it asks Spoil, so an upload that fails is counted too.
    /// </summary>
    int Uploads => server.CountOf(CmdId.BackupData);

    [Fact]
    public void WhoeverBringsHisKeyStandsWhereHeWas()
    {
        using var first = PlayerWithAccount.SignedIn(server);
        new AutoPlayer(first.Game).Play(120);
        Assert.True(first.Game.Await(first.Get<SaveLoadManager>().BackupData));
        // The yardstick is read from the server's copy and not from the first game, because the
        // second game can only get what was uploaded.
        var there = BackupContainer.Unpack(server.BackupOf(first.Folder)).Summary;
        Assert.True(there.Xp > 0);

        using var second = new PlayerWithAccount(server, first.MoveKey());
        second.Get<ITravel>().LoadWorldScene(1); // a world that the backup lacks
        second.Game.Until(() => second.Get<ITravel>().IsLoadingFinished);
        second.Data.SetClaimNewWorldReward(1, true);
        second.Hand.CloseAll();
        second.Connect();
        Assert.True(second.Shows("Map 2") && second.Shows("Map 1") && second.Shows($"Level {there.Level}"));
        second.Choose(PopupCloudSaveView.TakeId);

        var data = second.Data;
        Assert.Equal(there, new(data.HighestUnlockedWorld, data.Xp, data.Level, (float)data.Gold, data.Gem, (float)data.Elixir));
        Assert.Equal((0, first.Data.OrcCount), (data.CurrentWorld, data.OrcCount));
        // The second game had entered world 1, which the backup lacks. Taking the backup must
        // replace the worlds and not merge them, so a single one is left.
        Assert.Single(data.TakeBackup().Worlds);
        Assert.True(second.IsSignedIn && !second.Game.Clock.IsHeld);
        Assert.Empty(second.Log);

        // The key opens the account, so its text must not stand anywhere in the uploaded bytes.
        string secret = File.ReadAllText(first.KeyFile);
        Assert.DoesNotContain(secret, Encoding.ASCII.GetString(server.BackupOf(first.Folder)));
        // Unix file modes cannot be read on Windows, so the check that only the owner may read and
        // write the key files ends here.
        if (OperatingSystem.IsWindows()) return;
        foreach (string file in (string[])[first.KeyFile, second.KeyFile])
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Fact]
    public void NothingIsUploadedBeforeTheChoiceNorAfterAKillNorAfterLeaving()
    {
        using var first = PlayerWithAccount.SignedIn(server);
        using var second = new PlayerWithAccount(server, first.MoveKey());
        int before = Uploads;
        second.Connect();
        // Escape must not count as an answer: the choice stays in front and the clock stays held.
        second.Game.Handle(new KeyPressed(Key.Escape));
        Provoke(second);
        Assert.True(second.Hand.Front is PopupCloudSaveView && second.Game.Clock.IsHeld);

        // The folder is copied while the second game is still open and undisposed, as a kill would
        // leave it. Pending files are finished first, so that the copy has them.
        second.Game.Files.Finish();
        using var afterKill = new PlayerWithAccount(server, TestFolder.Copy(second.Folder));
        Provoke(afterKill);

        // Closing the popup is leaving without a choice. The game runs on unconnected, and the
        // button to connect is there again.
        second.Hand.Press(PopupView.CloseId);
        Provoke(second);
        Assert.True(second.Hand.Find(AccountGroup.ConnectId) != null && !second.Game.Clock.IsHeld);
        Assert.Equal(before, Uploads);
    }

    [Fact]
    public void AnUploadThatFailsLeavesTheChoiceOpen()
    {
        using var first = PlayerWithAccount.SignedIn(server);
        using var second = new PlayerWithAccount(server, first.MoveKey());
        second.Connect();
        server.Spoil = _ => FlakyServer.Saying(new BackupDataResponse { RetCode = SaveLoadResultCode.FAILED });
        second.Choose(PopupCloudSaveView.KeepId);
        Assert.True(second.Shows("Connection Error") && !second.IsSignedIn && second.Game.Clock.IsHeld);
        // The log of a failure must not give away the user's id.
        Assert.DoesNotContain(second.Log, line => line.Contains(second.Data.UserId));

        // From here on the server itself answers again. Once the error is closed, the same choice
        // must be open for a second try.
        server.Spoil = _ => null;
        second.Hand.Close(second.Hand.Front!);
        second.Hand.Wait(1);
        second.Choose(PopupCloudSaveView.KeepId);
        Assert.True(second.IsSignedIn && second.Hand.Front is UserProfileView && !second.Game.Clock.IsHeld);
        // Both games hold the same key, so the first one's folder leads to the backup that the
        // second has just overwritten.
        Assert.Equal(second.Data.Gem, BackupContainer.Unpack(server.BackupOf(first.Folder)).Summary.Gem);
    }

    [Fact]
    public void WhomTheServerDoesNotTakeInIsToldSo()
    {
        using var player = new PlayerWithAccount(server);
        player.Data.PurchasedProducts.Value.Add("a pack");
        var refusal = new BackupDataResponse { RetCode = SaveLoadResultCode.FAILED, Message = "Too many have come." };
        // Only the upload is refused. Login and loading still reach the server, so the refusal
        // comes at the last step of connecting.
        server.Spoil = command => command == CmdId.BackupData ? FlakyServer.Saying(refusal) : null;
        player.Connect();
        Assert.True(player.Shows("The server is full") && !player.IsSignedIn && !player.Game.Clock.IsHeld);
    }

    [Theory]
    [InlineData("silence", "Connection Error")]
    [InlineData("refusal", "Connection Error")]
    [InlineData("plain http", "Not private")]
    [InlineData("broken key", "No key")]
    public void AConnectionThatFailsUploadsNothingAndSaysSo(string trouble, string told)
    {
        using var player = new PlayerWithAccount(server, address: trouble == "plain http" ? "http://qel.example/" : "https://qel.example/");
        string key = trouble == "broken key" ? "half a key" : new('a', 64);
        File.WriteAllText(player.KeyFile, key);
        // Silence throws when it is read. Inside the lambda that happens on the line, as the
        // command arrives, and not here.
        server.Spoil = command => command != CmdId.LoadData ? null : trouble == "silence" ? FlakyServer.Silence : FlakyServer.Saying([]);
        player.Connect();
        Assert.True(player.Shows(told));
        Provoke(player);
        // The key file must keep its exact text, even the half key, since a new key would mean
        // another account.
        Assert.Equal((0, key), (Uploads, File.ReadAllText(player.KeyFile)));
        // Plain http and a broken key are noticed before anything is asked of the server, hence no
        // LoadData for them.
        Assert.Equal(told == "Connection Error" ? 1 : 0, server.CountOf(CmdId.LoadData));
    }

    [Fact]
    public void ABackupThatIsDamagedChangesNothing()
    {
        using var first = PlayerWithAccount.SignedIn(server);
        using var second = new PlayerWithAccount(server, first.MoveKey());
        second.Connect();
        // The choice was offered for a sound backup. Only the load that follows the choice gets
        // this copy, which lacks its last byte.
        var cut = Google.Protobuf.ByteString.CopyFrom(server.BackupOf(first.Folder)[..^1]);
        server.Spoil = _ => FlakyServer.Saying(new LoadDataResponse { RetCode = 1, UserData = cut });
        second.Choose(PopupCloudSaveView.TakeId);
        Assert.True(second.Shows("Your game is as it was") && second.Data.Gem == 0 && !second.IsSignedIn);

        second.Hand.CloseAll();
        // Spoil still gives the cut copy, so the damage is now found while connecting, and taking
        // the backup is not even offered.
        second.Connect();
        Assert.True(second.Shows("damaged"));
        Assert.Throws<OutOfReachException>(() => second.Hand.Press(PopupCloudSaveView.TakeId));
    }

    [Fact]
    public void TheProfileSaysWhetherBackupsArriveAndWhenTheLastOneDid()
    {
        var before = PlayerWithAccount.SignedIn(server);
        before.Dispose();
        // Login gets through and all else is lost, so the player is signed in while his backups
        // fail.
        server.Spoil = command => command == CmdId.Login ? null : FlakyServer.Silence;
        using var player = new PlayerWithAccount(server, before.Folder);
        // Days are told in whole numbers: 3.5 days must read as 3.
        player.Game.Wall.Set(player.Game.Wall.Utc.AddDays(3.5));
        player.Play(5);
        player.Hand.Open<UserProfileView>(HudRank.Profile.Id);
        Assert.True(player.Shows("Cloud save is stuck") && player.Shows("No copy gets through. The last one arrived 3 days ago."));

        server.Spoil = _ => null;
        player.Play(300);
        player.Hand.Wait(1);
        Assert.True(player.Shows("Cloud save is on") && player.Shows("The last copy arrived just now."));
    }

    [Fact]
    public void OccasionsCloseTogetherMakeOneBackupAndNoChangeMakesNone()
    {
        using var player = PlayerWithAccount.SignedIn(server);
        var backups = player.Get<SaveLoadManager>();
        player.Play(5);
        int before = Uploads;
        // Ten occasions a quarter of a second apart take 2.5 seconds. The gems change each time,
        // so it is the waiting together, and not a lack of change, that leaves one upload.
        for (int occasion = 0; occasion < 10; occasion++)
        {
            player.Data.Gem++;
            backups.TriggerBackupData(LocationSave.OpenChest);
            player.Play(0.25f);
        }
        player.Play(10);
        Assert.Equal(before + 1, Uploads);

        player.Data.Gem = 5;
        // No occasion is triggered here; playing on must be enough to bring the change to the
        // server.
        player.Play(300);
        Assert.Equal(5, BackupContainer.Unpack(server.BackupOf(player.Folder)).Summary.Gem);

        // With the clock held nothing changes between two backups. The second must report success
        // without sending anything.
        using var standstill = player.Game.Clock.Hold(backups);
        player.Game.Await(backups.BackupData);
        before = Uploads;
        Assert.True(player.Game.Await(backups.BackupData));
        Assert.Equal(before, Uploads);
        Assert.True(player.Game.Await(backups.DeleteData));
        Assert.Empty(server.BackupOf(player.Folder));
        // The game is still unchanged, but after a deletion it must upload again and not rely on
        // what it sent before.
        Assert.True(player.Game.Await(backups.BackupData));
        Assert.NotEmpty(server.BackupOf(player.Folder));
    }

    [Theory]
    [InlineData("nothing", true)]
    [InlineData("no key", false)]
    [InlineData("another key", false)]
    [InlineData("another server", false)]
    [InlineData("signed out", false)]
    public void TheNextStartSignsInOnlyWhereThisGameBelongs(string change, bool signsIn)
    {
        var player = PlayerWithAccount.SignedIn(server);
        string id = player.Data.UserId;
        if (change == "signed out") player.Get<SigningIn>().SignOut();
        // The game has to be closed before its key file is changed and its folder is opened again.
        player.Dispose();
        if (change == "no key") File.Delete(player.KeyFile);
        if (change == "another key") File.WriteAllText(player.KeyFile, new('b', 64));

        int before = Uploads;
        // The same server answers at both addresses, so it is the game itself that must notice the
        // other address and stay signed out.
        using var again = new PlayerWithAccount(server, player.Folder, change == "another server" ? "https://other.example/" : "https://qel.example/");
        again.Play(5);
        Assert.Equal((signsIn, signsIn, id), (again.IsSignedIn, Uploads > before, again.Data.UserId));
    }

    [Fact]
    public void AnothersBackupNeedsDeveloperModeAndTheOperatorsKey()
    {
        using var owner = PlayerWithAccount.SignedIn(server);
        using var developer = new PlayerWithAccount(server);
        var link = developer.Get<AccountLink>();
        // Each of these three tries lacks one thing: developer mode, a key, or the right key.
        Assert.Null(Fetch(isDev: false, TestServer.OperatorKey));
        Assert.Null(Fetch(isDev: true, null));
        Assert.Null(Fetch(isDev: true, "a guess"));
        developer.Get<ITravel>().LoadBackup(Fetch(isDev: true, TestServer.OperatorKey)!.Backup);
        developer.Game.Until(() => developer.Get<ITravel>().IsLoadingFinished);
        // The owner's gems come over, but neither his id nor his login, so the developer does not
        // pass for him.
        Assert.True(developer.Data is { Gem: 77, UserId: "default-user", HASLOGIN: false });

        CloudSave? Fetch(bool isDev, string? key)
        {
            developer.Get<DeveloperMode>().IsOn = isDev;
            link.OperatorKey = key;
            return developer.Game.Await(() => link.LoadBackupDataByUserId(owner.Data.UserId)).Save;
        }
    }

    /// <summary>Does all that would make a backup for a player who is signed in.</summary>
    static void Provoke(PlayerWithAccount player)
    {
        var backups = player.Get<SaveLoadManager>();
        backups.TriggerBackupData(LocationSave.LevelUp);
        // The direct call must be turned down at once. The triggered one may come later, so some
        // play follows before the caller compares Uploads.
        Assert.False(player.Game.Await(backups.BackupData));
        player.Play(5);
    }
}
