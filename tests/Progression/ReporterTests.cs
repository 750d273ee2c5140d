using System.Numerics;
using Engine.Geometry;
using Qel.Analytics;
using Qel.Data;
using Qel.Gacha;
using Qel.Orders;
using Qel.Production;
using Qel.Progression;
using Qel.Workers;
using static Qel.Data.QuestKey;

namespace Tests.Progression;

/// <summary>Goals, daily tasks and passes hear only of what is reported. So each action of a player has to say what it was, in this order.</summary>
public sealed class ReporterTests : IDisposable
{
    /// <summary>These are reported by features that have tests of their own.</summary>
    static readonly QuestKey[] testedElsewhere =
    [
        CompleteXTradingDock, None,
        Miner_CollectXResource, Miner_CompleteXOrder, Miner_DragXOrcToStageY, Miner_UnlockStageTypeX, Miner_UpgradeStageTypeXToLevelY,
    ];

    static readonly QuestKey[] hasOrcOfLevel = [HaveXOrcLevelY, Miner_HaveXOrcLevelY, HaveXWorkerLevelYAtMapZ];

    readonly TestWorld world = new();
    readonly List<PlayerDid> heard = [];

    public void Dispose() => world.Dispose();

    [Fact]
    public void EachActionReportsWhatItIs()
    {
        world.RaisePlayerTo(6); // all parts of the map are open
        world.UserData.Gold = 100_000;
        world.UserData.Elixir = 1000;
        world.PileOf(StageType.Wheat).ChangeCount(20); // opens the well
        world.Game.Advance(20);
        var field = world.Open(StageType.Wheat).ResourceArea;
        var bar = world.Get<ActionBar>();
        HashSet<QuestKey> all = [.. testedElsewhere];
        world.Game.Broker.Subscribe<PlayerDid>(did =>
        {
            heard.Add(did);
            all.Add(did.Key);
        });

        Expect("buys an orc", bar.OnSpawnButtonClicked, [HaveXOrc, BuyXOrc, .. hasOrcOfLevel]);
        Expect("sends it to work", () => Drop(bar.ActionSlots[0].Item, field), [DragXOrcToStageY, HaveXOrc]);
        Expect("merges two", () => world.Get<Merging>().Merge(field.Workers[0], default, MergeType.World),
            [MergeXOrcToLevelY, HaveXOrcLevelY, Miner_HaveXOrcLevelY, HaveXOrc, HaveXWorkerLevelYAtMapZ]);
        var hotel = world.Scene.FindAll<HotelArea>()[0];
        hotel.SpawnWorker(1);
        Expect("calls a guest back from the hotel", () => hotel.RemoveWorkerFromHotel(field), [DragXOrcToStageY]);
        Expect("gets better orcs for all", () => world.UserData.BuyOrcCount = world.Get<WorkerLevelConfig>().WorkerLevelDatas[1].BuyOrcCount, hasOrcOfLevel);
        Expect("opens a stage", () => world.Get<StageManager>().UnlockStage(StageType.Flour), [SpendXCurrency, UnlockStageTypeX]);
        Expect("upgrades a stage", () => world.Open(StageType.Wheat).Upgrade(),
            [SpendXCurrency, UpgradeXStageToLevelY, UpgradeStageTypeXToLevelY, UpgradeXStage, UpgradeStageXToLevelYAtMapZ]);
        world.UserData.UnlockNextWorld(0);
        world.UserData.Gold = 1_000_000;
        var islands = world.Get<Archipelago>();
        Expect("reaches a level", () => world.UserData.Level = 7, [UpToLevelX]);
        Expect("wins an elder", () => world.UserData.AddElder(1), [HaveXOrcManager]);
        var chest = world.UserData.Chests.GachaConfig.GetGachaSetConfig(GachaSet.Normal)!;
        Expect("opens a chest", () => world.Get<ChestCounter>().Buy(chest, () => { }), [OpenXOfSetTypeY]);
        Expect("serves a customer", Serve, [CompleteXOrder, CompleteXOrderOfProductTypeY]);
        heard.Clear();
        islands.Buy(islands.All[1]); // its chest may bring elders
        Assert.Equal([SpendXCurrency, UnlockMapX], heard.Select(did => did.Key).Where(key => key is not (HaveXOrcManager or OpenXOfSetTypeY)));

        heard.Clear();
        for (int seconds = 0; seconds < 60 && !all.Contains(CutDownXTree); seconds++) world.Game.Advance(1);
        Assert.Equal([CollectXResource, ProductionXQuantityOfProductTypeY], heard.Select(did => did.Key).Take(2));
        var collected = heard.Where(did => did.Key == CollectXResource).Select(did => (did.Data.ResourceType, did.Data.Count));
        Assert.Equal([(ResourceType.Wheat, 2f)], collected.Distinct());
        Assert.Empty(Enum.GetValues<QuestKey>().Except(all));
    }

    void Expect(string action, Action act, QuestKey[] keys)
    {
        heard.Clear();
        act();
        Assert.Equal($"{action}: {string.Join(", ", keys)}", $"{action}: {string.Join(", ", heard.Select(did => did.Key))}");
    }

    void Drop(IWorker orc, ResourceArea area)
    {
        Assert.True(world.Get<WorkerDrag>().Lift(orc));
        Assert.True(world.Get<WorkerDrag>().Release(new Ray(area.Owner.Position + new Vector3(0, 40, 0), -Vector3.UnitY)));
    }

    void Serve()
    {
        var order = world.Get<OrderManager>().Orders[0];
        order.State = OrderState.Fulfilled;
        world.Get<OrderManager>().CompleteOrder(order);
    }
}
