using Engine.Tools;
using Qel.Account;
using Qel.Data;
using Qel.Online;

namespace Tests;

/// <summary>
/// Two machines with one key play, lose answers, are killed and are asked, while what they have sent lands in any order. A backup is known by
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
        Machine[] machines = [new(first, [last]), new(second, [])];
        second.Connect();
        Choose(machines[1]);
        var machine = machines[0];
        List<string> course = [];
        for (int step = Effort.Rounds(60, 1000); step > 0; step--)
        {
            if (random.Happens(0.2)) machine = random.Pick(machines);
            int there = GemsThere, deed = random.Whole(0, 8);
            course.Add($"{Array.IndexOf(machines, machine)}: {deed}, {there} there");
            if (deed == 0) Kill(machine);
            else if (deed <= 2 && server.CountOnTheirWay > 0) server.LandFirst(random.Whole(0, server.CountOnTheirWay));
            else Save(machine, isHeld: deed <= 5, isUnanswered: deed == 6);
            Assert.True(GemsThere == there || before[GemsThere].Contains(there), $"{there} was lost to {GemsThere}: {string.Join("; ", course)}");
            if (!machine.Player.Get<SaveLoadManager>().IsOvertaken) continue;
            Assert.False(machine.GoesOnFrom.Contains(GemsThere), $"{GemsThere} is his own: {string.Join("; ", course)}");
            Choose(machine);
        }
        Array.ForEach(machines, each => each.Player.Dispose());
    }

    int GemsThere => (int)BackupContainer.Unpack(server.BackupOf(key)).Summary.Gem;

    void Save(Machine machine, bool isHeld, bool isUnanswered)
    {
        Progress(machine);
        (server.HoldsBackupsBack, server.LosesReplies) = (isHeld, isUnanswered);
        machine.Player.Game.Await(machine.Player.Get<SaveLoadManager>().BackupData);
        server.HoldsBackupsBack = server.LosesReplies = false;
    }

    void Progress(Machine machine)
    {
        machine.Player.Data.Gem = ++last;
        machine.GoesOnFrom.Add(last);
        before[last] = [.. machine.GoesOnFrom];
    }

    void Kill(Machine machine)
    {
        string folder = TestFolder.CopyNow(machine.Player.Game, machine.Player.Folder);
        machine.Player.Dispose();
        machine.Player = new(server, folder);
        machine.Player.Game.Until(() => machine.Player.IsSignedIn);
    }

    /// <summary>Lets the question come, and answers it.</summary>
    void Choose(Machine machine)
    {
        var player = machine.Player;
        player.Play(6);
        player.Game.Until(() => player.Hand.Front is PopupCloudSaveView && !player.Shows("Loading…"));
        int there = GemsThere;
        if (random.Happens(0.5))
        {
            machine.GoesOnFrom = [there];
            player.Choose(PopupCloudSaveView.TakeId);
            Assert.Equal(there, player.Data.Gem);
        }
        else
        {
            machine.GoesOnFrom.Add(there);
            Progress(machine);
            player.Choose(PopupCloudSaveView.KeepId);
            Assert.Equal(last, GemsThere);
        }
        Assert.True(player.IsSignedIn && !player.Get<SaveLoadManager>().IsOvertaken);
    }

    sealed class Machine(PlayerWithAccount player, HashSet<int> goesOnFrom)
    {
        public PlayerWithAccount Player { get; set; } = player;
        public HashSet<int> GoesOnFrom { get; set; } = goesOnFrom;
    }
}
