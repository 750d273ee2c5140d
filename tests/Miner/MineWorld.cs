using Engine.Core;
using Qel.Data;
using Qel.DevTools;
using Qel.Miner;

namespace Tests.Miner;

/// <summary>Somebody who has just come into the mine, and has taken its welcome.</summary>
sealed class MineWorld : IDisposable
{
    public MineWorld(bool isWide = false)
    {
        World = new(name: GameDefine.MAP_MINER, hasGreetings: true, utc: new(2026, 3, 2, 9, 0, 0, DateTimeKind.Utc));
        if (isWide) Game.ScreenPixels = new(1600, 900);
        Settle();
    }

    public TestWorld World { get; private set; }
    public Game Game => World.Game;
    public UserData Player => World.UserData;
    public Hand Hand => new(Game) { FramesPerSecond = FramesPerSecond };
    public float FramesPerSecond { get; init; } = Game.FramesPerSecond;
    public EventMinerManager Mine => World.Get<EventMinerManager>();
    public EventMinerManagerMainView View => World.Get<EventMinerManagerMainView>();
    public EventMinerActionBar Bar => World.Get<EventMinerActionBar>();
    public MinerOrderData Order => Mine.Order.CurOrder;

    /// <summary>All pieces that are dug and not yet delivered.</summary>
    public int Stock => Mine.OreUnderWay + Mine.Stopes.Sum(stope => stope.Storage.OreQuantity + (stope.HasOre ? 1 : 0));

    public void Settle()
    {
        Hand.WaitUntil(() => World.Get<Qel.Ui.StartupPopups>().IsSetupComplete, 10);
        for (int round = 0; round == 0 || Hand.Front != null; round++)
        {
            Assert.True(round < 30, $"{Hand.Front?.GetType().Name} keeps coming.");
            Hand.CloseAll(Hand.LetLastChancePass);
            Hand.Wait(2);
        }
    }

    /// <summary>Opens an area for nothing, and gives it a level for each orc. 0 leaves a stope empty.</summary>
    public MinerAreaStope[] Staff(int area, params int[] orcs)
    {
        Do(() =>
        {
            if (!Mine.Stages[area].HasUnlocked) Mine.Stages[area].Open();
            Mine.Data.AreaDatas[area].Level = orcs.Length;
            foreach (var (stope, level) in Mine.StopesOf(area).Zip(orcs).Where(pair => pair.Second > 0)) stope.AttachWorker(level);
        });
        return [.. Mine.StopesOf(area)];
    }

    public void Do(Action deed) => Game.Call(() =>
    {
        deed();
        return true;
    });

    public void Skip(TimeSpan time) => Game.Wall.Set(Game.Wall.Utc + time);

    /// <summary>Nothing has moved yet afterwards, but the absence is caught up on.</summary>
    public void Restart(TimeSpan away)
    {
        var now = Game.Wall.Utc;
        var folder = World.Folder;
        World.Dispose();
        World = new(folder, name: GameDefine.MAP_MINER, hasGreetings: true, utc: now + away);
    }

    public void Dispose() => World.Dispose();
}
