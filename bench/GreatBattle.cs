/*
 * Measures three things apart from each other: the bare simulation with 400 fighters and no game
 * around it, whole pictures of each wave on the largest battle island, and the memory that is
 * still held after many trips. Each part starts a world or game of its own, so none inherits the
 * state of another.
 */
using Qel.Battle;
using Qel.Composition;
using Qel.Data;

namespace Bench;

/// <summary>What battles cost: a step, a picture, and memory.</summary>
static class GreatBattle
{
    const int EachSide = 200, InRow = 10, WarmUp = 3000, Steps = 3000;

    public static void Measure(string folder)
    {
        MeasureStep();
        MeasurePicture(folder);
        MeasureTrips(Path.Combine(folder, "trips"));
    }

    /// <summary>The last island: its first wave has the most fighters, its last the fort.</summary>
    static void MeasurePicture(string folder)
    {
        using var pictures = new Pictures();
        var largest = Exhibits.In(typeof(QelGame).Assembly).Single(exhibit => exhibit.Title == "Battle island: 10");
        using var game = QelGame.Start(folder, scene => scene.Add(new Stand(largest).World));
        var battle = game.Scenes[^1].Find<BattleManager>()!;
        for (int wave = 1; wave <= battle.LevelController.TotalWaves; wave++)
        {
            while (!battle.IsBattleStarted) game.Advance(0.1f);
            game.Advance(3); // the army has landed
            pictures.Measure($"The largest battle, wave {wave}", game);
            // Ends the wave by force, so that the loop can wait for the next one to start.
            battle.WinWave();
            game.Advance(0.1f);
        }
    }

    static void MeasureTrips(string folder)
    {
        using var game = QelGame.StartInWorld(folder);
        var selection = game.Scope.Get<BattleSelectionManager>();
        // The two calls run from left to right in the same game. The first five trips fill what is
        // kept for good, so growth in the second number points to something that trips leave
        // behind.
        Console.WriteLine($"Memory after 5 trips to a battle and back: {Sail(5):F1} MB, after 50 more: {Sail(50):F1} MB");

        double Sail(int trips)
        {
            for (int i = 0; i < trips; i++)
            {
                selection.GoToPvE(1);
                Arrive();
                selection.GoToMainGame();
                Arrive();
            }
            // A full collection comes first, so only what is still referenced counts.
            return GC.GetTotalMemory(forceFullCollection: true) / 1e6;
        }

        void Arrive()
        {
            QelGame.Arrive(game);
            game.Advance(5);
            game.Draw(game.View);
        }
    }

    /// <summary>Far more fighters than any island has, who never fall.</summary>
    static void MeasureStep()
    {
        var world = new BattleWorld(new Tables().Read<PveStatsConfig>(), length: 80);
        WarriorType[] kinds = [WarriorType.Swordsman, WarriorType.Swordsman, WarriorType.Archer, WarriorType.Knight];
        for (int i = 0; i < EachSide; i++)
        {
            // Of every four fighters two are swordsmen, one an archer and one a knight: 100, 50
            // and 50 on each side.
            var kind = kinds[i % kinds.Length];
            // Ten stand in a row, centred on x = 0. Number 23 is in column 3 of row 2: x is -1.95
            // and he stands 3 behind the front, at z 33 as an orc or 45 as a defender.
            float x = (i % InRow - 4.5f) * 1.3f, behind = i / InRow * 1.5f;
            Enlist(UnitAuthoring.Orc(world, new(i, kind, 5), 1, new(x, 0, 36 - behind)));
            Enlist(UnitAuthoring.Defender(world, kind, 5, new(x, 0, 42 + behind)));
        }
        world.Status.FarthestEnemyZPosition = float.MinValue; // everybody searches as widely as he can
        world.Status.IsEnabled = true;
        // These steps bring the sides together and get the code compiled before steps are timed.
        for (int i = 0; i < WarmUp; i++) world.Update(BattleWorld.Step);

        var steps = new FrameMeter(Steps, () => world.Update(BattleWorld.Step));
        Console.WriteLine($"Battle: {EachSide} against {EachSide}, median {steps.Median:F3} ms a step; {steps.Garbage}");

        void Enlist(UnitAuthoring unit)
        {
            unit.Activate();
            // Set after activation, so that this life is the one that stands; a million keeps the
            // number of fighters the same.
            world.Entities.Life[unit.Entity] = new(1e6f, 1e6f);
        }
    }
}
