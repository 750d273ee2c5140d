using System.Diagnostics;
using Qel.Data;

namespace Tests.Data;

/// <summary>
/// Plays against a data folder until it is killed: earns, buys orcs, opens stages, moves orcs, travels. Gold lies in another file than what it
/// buys, so after each start all worlds must add up to the purse. It tells how far it is; that number is kept, too.
/// </summary>
static class RandomPlayer
{
    const int OrcPrice = 7, StagePrice = 3, Start = 1000;
    static readonly string[] worlds = ["Map_World_01", "Map_World_02", "Map_World_03"];

    public static void PlayForever(string folder, int seed)
    {
        using var game = new PlayerGame(folder);
        game.Game.Log.Write = text => Console.WriteLine($"log: {text}");
        var player = game.Player;
        var chance = new Random(seed);
        if (FaultIn(game) is { } fault) Console.WriteLine($"fault: {fault}");
        var clock = Stopwatch.StartNew();
        for (double played = 0; ;)
        {
            Console.WriteLine($"{player.UpgradeCount} {DateTime.UtcNow.Ticks}");
            for (int i = chance.Next(5); i > 0; i--) Act(game, chance);
            Thread.Sleep(5);
            double now = clock.Elapsed.TotalSeconds;
            game.Game.Run((float)(now - played));
            played = now;
        }
    }

    static void Act(PlayerGame game, Random chance)
    {
        var player = game.Player;
        player.UpgradeCount++;
        switch (chance.Next(200))
        {
            case 0: game.Enter(worlds[chance.Next(worlds.Length)]); break;
            case 1: player.SaveNow(); break;
            case < 60 when player.Gold >= OrcPrice:
                player.Gold -= OrcPrice;
                player.AddWorker($"Area {chance.Next(4)}", ++player.BuyOrcCount, 1);
                break;
            case < 70 when player.Gold >= StagePrice && !player.IsUnlocked((StageType)player.UnlockedStages.Count):
                player.Gold -= StagePrice;
                player.UnlockStage((StageType)player.UnlockedStages.Count);
                break;
            case < 90 when player.BuyOrcCount > 0: Move(player, 1 + chance.Next(player.BuyOrcCount), $"Area {chance.Next(4)}"); break;
            default:
                int earned = chance.Next(9);
                player.Gold += earned;
                player.Xp += earned;
                break;
        }
    }

    static void Move(UserData player, int orc, string to)
    {
        string from = player.MapData.AreaDatas.First(area => area.Value.WorkerDatas.Exists(worker => worker.Id == orc)).Key;
        player.RemoveWorker(from, orc);
        player.AddWorker(to, orc, 1);
    }

    static string? FaultIn(PlayerGame game)
    {
        var player = game.Player;
        var here = game.Player.CurrentWorld;
        long expected = Start;
        foreach (string world in worlds)
        {
            game.Enter(world);
            expected += player.Xp - OrcPrice * player.BuyOrcCount - StagePrice * player.UnlockedStages.Count;
            if (player.OrcCount != player.BuyOrcCount) return $"{player.BuyOrcCount} orcs were bought in {world}, and {player.OrcCount} are there.";
        }
        game.Enter(worlds[here]);
        return player.Gold == expected ? null : $"There should be {expected} gold, and there is {player.Gold}.";
    }
}
