using Engine.Tools;
using Qel.Account;
using Qel.Online;

namespace Tests.Online;

/// <summary>
/// Two computers with one key play, lose answers, are killed and are asked, while what they have sent lands in any order. A backup is known by
/// its gems, which are never the same twice.
/// </summary>
public sealed class LateBackupTests
{
    readonly FlakyServer server = new();
    readonly RandomSource random = new(Effort.Seed);
    /// <summary>What each backup goes on from, so that it may take its place.</summary>
    readonly Dictionary<int, HashSet<int>> before = [];
    string key = "";
    int last = 77;

    [Fact]
    public void NobodyReplacesWhatHeDoesNotGoOnFromAndNobodyIsAskedAboutHisOwn()
    {
        var first = PlayerWithAccount.SignedIn(server);
        var second = new PlayerWithAccount(server, first.MoveKey());
        key = first.Folder;
        before[last] = [last];
        Computer[] computers = [new(first, [last]), new(second, [])];
        second.Connect();
        Choose(computers[1]);
        var computer = computers[0];
        List<string> course = [];
        for (int step = Effort.Rounds(60, 1000); step > 0; step--)
        {
            if (random.Happens(0.2)) computer = random.Pick(computers);
            int there = GemsThere, deed = random.Whole(0, 8);
            course.Add($"{Array.IndexOf(computers, computer)}: {deed}, {there} there");
            if (deed == 0) Kill(computer);
            else if (deed <= 2 && server.CountOnTheirWay > 0) server.LandFirst(random.Whole(0, server.CountOnTheirWay));
            else Save(computer, isHeld: deed <= 5, isUnanswered: deed == 6);
            Assert.True(GemsThere == there || before[GemsThere].Contains(there), $"{there} was lost to {GemsThere}: {string.Join("; ", course)}");
            if (!computer.Player.Get<SaveLoadManager>().IsOvertaken) continue;
            Assert.False(computer.GoesOnFrom.Contains(GemsThere), $"{GemsThere} is his own: {string.Join("; ", course)}");
            Choose(computer);
        }
        Array.ForEach(computers, each => each.Player.Dispose());
    }

    int GemsThere => (int)BackupContainer.Unpack(server.BackupOf(key)).Summary.Gem;

    void Save(Computer computer, bool isHeld, bool isUnanswered)
    {
        Progress(computer);
        (server.HoldsBackupsBack, server.LosesReplies) = (isHeld, isUnanswered);
        computer.Player.Game.Await(computer.Player.Get<SaveLoadManager>().BackupData);
        server.HoldsBackupsBack = server.LosesReplies = false;
    }

    void Progress(Computer computer)
    {
        computer.Player.Data.Gem = ++last;
        computer.GoesOnFrom.Add(last);
        before[last] = [.. computer.GoesOnFrom];
    }

    void Kill(Computer computer)
    {
        string folder = TestFolder.CopyNow(computer.Player.Game, computer.Player.Folder);
        computer.Player.Dispose();
        computer.Player = new(server, folder);
        computer.Player.Game.Until(() => computer.Player.IsSignedIn);
    }

    /// <summary>Lets the question come, and answers it.</summary>
    void Choose(Computer computer)
    {
        var player = computer.Player;
        player.Play(6);
        player.Game.Until(() => player.Hand.Front is PopupCloudSaveView && !player.Shows("Loading…"));
        int there = GemsThere;
        if (random.Happens(0.5))
        {
            computer.GoesOnFrom = [there];
            player.Choose(PopupCloudSaveView.TakeId);
            Assert.Equal(there, player.Data.Gem);
        }
        else
        {
            computer.GoesOnFrom.Add(there);
            Progress(computer);
            player.Choose(PopupCloudSaveView.KeepId);
            Assert.Equal(last, GemsThere);
        }
        Assert.True(player.IsSignedIn && !player.Get<SaveLoadManager>().IsOvertaken);
    }

    sealed class Computer(PlayerWithAccount player, HashSet<int> goesOnFrom)
    {
        public PlayerWithAccount Player { get; set; } = player;
        public HashSet<int> GoesOnFrom { get; set; } = goesOnFrom;
    }
}
