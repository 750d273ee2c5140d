/*
 * Enters the mine, sets it up so that work goes on without a break, and measures it first without
 * pictures and then with them. The setup must come before both, since they go on with the same
 * game.
 */
using Qel.Composition;
using Qel.Data;
using Qel.Miner;

namespace Bench;

/// <summary>What a frame of the mine takes with an orc at work in every stope.</summary>
static class FullMine
{
    public static void Measure(string folder)
    {
        using var game = QelGame.StartInWorld(Path.Combine(folder, "mine"));
        QelGame.Enter(game, GameDefine.MAP_MINER);
        var mine = game.Scope.Get<EventMinerManager>();
        game.Advance(5);
        game.Call(() =>
        {
            game.Scope.Get<UserData>().MapData.Level = mine.Config.MaxWorkerLevel; // no level is celebrated meanwhile
            game.Scope.Get<UserData>().MapData.Xp = 1_000_000;
            mine.CheatUnlockAllMinerAreas();
            foreach (var area in mine.Data.AreaDatas) area.Level = MinerConfig.NUMBER_OF_MINER_STOPES;
            foreach (var stope in mine.Stopes)
            {
                // The number rises by three with each area: 1 in area 0, 4 in area 1, 7 in area 2.
                stope.AttachWorker(1 + 3 * stope.AreaIndex);
                stope.Storage.OreMax = int.MaxValue; // nobody ever waits
            }
            // A large order lasts longer before it is filled.
            mine.Order.CurOrder.QuantityNeed = 1000;
            return true;
        });
        game.Advance(5);
        // Closes what has opened in the five seconds since the setup, before frames are counted.
        new Qel.DevTools.Hand(game).CloseAll();
        Steady.Measure(game, "The mine with 15 busy stopes");
        using var pictures = new Pictures();
        pictures.SeeEverythingOnce(game);
        pictures.Measure("  drawn", game);
    }
}
