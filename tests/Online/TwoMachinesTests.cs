using Qel.Account;
using Qel.Online;
using Qel.Ui;
using Tests.Data;

namespace Tests.Online;

/// <summary>Games that do not go on from what their account holds, above all those on another machine.</summary>
public sealed class TwoMachinesTests
{
    readonly FlakyServer server = new();

    [Theory]
    [InlineData(PopupCloudSaveView.TakeId, 200)]
    [InlineData(PopupCloudSaveView.KeepId, 78)]
    public void WhoeverWasNotTheLastToSaveIsAskedBeforeHeReplacesAnything(string choice, int gems)
    {
        var older = PlayerWithAccount.SignedIn(server);
        using var newer = new PlayerWithAccount(server, older.MoveKey());
        newer.Connect();
        newer.Choose(PopupCloudSaveView.TakeId);
        Assert.True(BackUp(newer, gems: 200));
        older.Data.Gem = 78;
        older.Dispose();

        using var again = new PlayerWithAccount(server, older.Folder);
        AwaitQuestion(again);
        Assert.True(again.Shows("Map 1") && again.Game.Clock.IsHeld && GemsThere(older) == 200);
        again.Choose(choice);
        Assert.True(again.IsSignedIn && !again.Game.Clock.IsHeld && again.Data.Gem == gems);
        Assert.True(BackUp(again, gems + 1) && GemsThere(older) == gems + 1);

        Assert.False(BackUp(newer, gems: 5));
        AwaitQuestion(newer);
    }

    [Fact]
    public void ACopyOfTheWholeFolderIsAnotherMachine()
    {
        var player = PlayerWithAccount.SignedIn(server);
        player.Dispose();
        string copy = TestFolder.Copy(player.Folder);
        using (var original = new PlayerWithAccount(server, player.Folder)) Assert.True(BackUp(original, gems: 200));
        using var copied = new PlayerWithAccount(server, copy);
        foreach (string title in (string[])["A greeting", "An offer"]) copied.Get<ViewManager>().Enqueue(new PopupView(title));
        copied.Play(6);
        copied.Hand.Close(copied.Hand.Front!);
        AwaitQuestion(copied);
        Assert.Equal(200, GemsThere(player));
    }

    [Fact]
    public void AChoiceIsOnlyAboutWhatThePlayerHasSeen()
    {
        using var first = PlayerWithAccount.SignedIn(server);
        using var second = new PlayerWithAccount(server, first.MoveKey());
        second.Connect();
        Assert.True(BackUp(first, gems: 300));
        second.Choose(PopupCloudSaveView.KeepId);
        Assert.True(second.Shows("saved again") && !second.IsSignedIn && GemsThere(first) == 300);
        second.Hand.Close(second.Hand.Front!);
        second.Game.Until(() => second.Shows("300"));
        second.Choose(PopupCloudSaveView.KeepId);
        Assert.True(second.IsSignedIn && GemsThere(first) == 0);
    }

    [Fact]
    public void AGameRecognisesWhatItHasSentWithoutAnAnswer()
    {
        using var player = PlayerWithAccount.SignedIn(server);
        server.LosesReplies = true;
        Assert.False(BackUp(player, gems: 100));
        Assert.False(BackUp(player, gems: 101)); // not sent, before it is known what has become of the first
        Assert.Equal(100, GemsThere(player));

        server.LosesReplies = false;
        player.Game.Files.Finish(); // what is being written
        using var afterKill = new PlayerWithAccount(server, TestFolder.Copy(player.Folder));
        Assert.True(BackUp(afterKill, gems: 102));
        Assert.False(afterKill.Get<SaveLoadManager>().IsOvertaken);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABackupThatLandsLateIsNotTakenForAnotherMachines(bool isKilled)
    {
        using var first = PlayerWithAccount.SignedIn(server);
        server.HoldsBackupsBack = true;
        foreach (int gems in (int[])[100, 101, 102]) Assert.False(BackUp(first, gems));
        server.HoldsBackupsBack = false;
        server.LandFirst();
        Assert.Equal(100, GemsThere(first));
        using var afterKill = isKilled ? new PlayerWithAccount(server, TestFolder.CopyNow(first.Game, first.Folder)) : null;
        var player = afterKill ?? first;
        Assert.True(BackUp(player, gems: 103));
        server.LandFirst();
        Assert.Equal(103, GemsThere(player));

        server.HoldsBackupsBack = true;
        Assert.False(BackUp(player, gems: 104));
        server.HoldsBackupsBack = false;
        using var other = new PlayerWithAccount(server, player.MoveKey());
        other.Connect();
        other.Choose(PopupCloudSaveView.TakeId);
        Assert.True(BackUp(other, gems: 300));
        server.LandFirst();
        Assert.False(BackUp(player, gems: 105));
        AwaitQuestion(player);
        Assert.Equal(300, GemsThere(player));
    }

    [Theory]
    [InlineData("https://qel.example/", true)]
    [InlineData("http://localhost/built-in", false)]
    public void AGameOfAnEarlierVersionAsksOnceWhereOthersMayHaveSaved(string address, bool asks)
    {
        var player = PlayerWithAccount.SignedIn(server, address);
        player.Game.Preferences.Remove("CLOUD_COPY");
        player.Dispose();
        using var again = new PlayerWithAccount(server, player.Folder, address);
        again.Play(6);
        Assert.Equal((true, asks), (again.IsSignedIn, again.Get<SaveLoadManager>().IsOvertaken));
        if (asks)
        {
            AwaitQuestion(again);
            Assert.True(again.Shows("Since the update"));
        }
        else Assert.True(BackUp(again, gems: 78));
    }

    [Fact]
    public void ADamagedGameAsksBeforeItReplacesAGoodCopy()
    {
        var player = PlayerWithAccount.SignedIn(server);
        player.Dispose();
        byte[] before = server.BackupOf(player.Folder);
        foreach (string copy in Directory.GetFiles(player.Folder, "Map_World_01.bin*")) File.WriteAllText(copy, "Oh dear");
        using var again = new PlayerWithAccount(server, player.Folder);
        AwaitQuestion(again);
        Assert.Equal(before, server.BackupOf(player.Folder));
    }

    [Fact]
    public void APartThatBeginsAnewAsksBeforeItReplacesAGoodCopyAndOnlyOnce()
    {
        var player = PlayerWithAccount.SignedIn(server);
        player.Dispose();
        byte[] before = server.BackupOf(player.Folder);
        using (var game = new PlayerGame(player.Folder)) game.Game.Preferences.Set("MANAGER_CARD_DATA", "[{]");
        using (var again = new PlayerWithAccount(server, player.Folder))
        {
            AwaitQuestion(again);
            Assert.Equal(before, server.BackupOf(player.Folder));
            again.Choose(PopupCloudSaveView.KeepId);
        }
        using var later = new PlayerWithAccount(server, player.Folder);
        Assert.True(BackUp(later, gems: 78));
    }

    static bool BackUp(PlayerWithAccount player, int gems)
    {
        player.Game.Until(() => player.IsSignedIn);
        player.Data.Gem = gems;
        return player.Game.Await(player.Get<SaveLoadManager>().BackupData);
    }

    /// <summary>It comes by itself, and within seconds.</summary>
    static void AwaitQuestion(PlayerWithAccount player)
    {
        player.Play(6);
        player.Game.Until(() => player.Hand.Front is PopupCloudSaveView && !player.Shows("Loading…"));
    }

    int GemsThere(PlayerWithAccount player) => (int)BackupContainer.Unpack(server.BackupOf(player.Folder)).Summary.Gem;
}
