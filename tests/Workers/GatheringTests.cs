using System.Numerics;
using Qel.Data;
using Qel.Production;
using Qel.Workers;
using Tests.Rough;

namespace Tests.Workers;

public sealed class GatheringTests
{
    static readonly StageType[] fields = [StageType.Wheat, StageType.Apple, StageType.TinOreMining];

    [Theory]
    [InlineData(1, 1)]
    [InlineData(1, 7)]
    [InlineData(3, 1)]
    [InlineData(3, 7)]
    public void OrcsGatherAsMuchAsTheGameSays(int orcLevel, int stageLevel)
    {
        using var world = new TestWorld();
        foreach (var field in fields)
        {
            world.RaiseTo(field, stageLevel);
            world.Staff(field, orcLevel);
        }
        world.Game.Advance(60);
        var gathered = new Dictionary<StageType, int>();
        for (int round = 0; round < 30; round++)
        {
            foreach (var field in fields) world.Clear(field);
            world.Game.Advance(20);
            foreach (var field in fields) gathered[field] = gathered.GetValueOrDefault(field) + world.PileOf(field).ProductCount;
        }
        foreach (var (field, count) in gathered)
        {
            float shown = ((ResourceAreaUseHand)world.Open(field).ResourceArea).CalculateProductCount();
            Assert.True(count / 10f / shown is > 0.85f and < 1.15f, $"{field}: {count / 10f} products a minute instead of {shown}");
        }
    }

    /// <summary>Every place filled, piles that are full at times, and stages that rise: nobody stands about without a reason, and nothing gets lost.</summary>
    [Fact]
    public void AnHourOfWorkLosesNothingAndNobodyIsStuck()
    {
        using var world = new TestWorld();
        int gathered = 0, taken = 0;
        world.Game.Broker.Subscribe<PlayerDid>(did => gathered += did.Key == QuestKey.CollectXResource ? (int)did.Data.Count : 0);
        var idle = new IdleWatch(world);
        for (int minute = 0; minute < 60; minute++)
        {
            foreach (var field in fields)
            {
                var stage = world.Open(field);
                if (minute % 6 == 5 && stage.HasNextLevel) Upgrade(world, stage);
                world.Staff(field, level: 1 + minute / 15);
                if (minute % 3 != 0) taken += world.Clear(field);
            }
            for (int second = 0; second < 60; second++)
            {
                world.Game.Advance(1);
                idle.Look();
            }
        }
        world.LetFall();
        int stored = fields.Sum(field => world.PileOf(field).ProductCount + world.PileOf(field).Spare);
        int under = world.Scene.FindAll<Product>(onlyActive: true).Count;
        Assert.Equal(gathered, taken + stored + under);
        Assert.True(taken > 2500);
    }

    /// <summary>There may be room again just when he sits down. Machines do not wait for him.</summary>
    [Fact]
    public void WhoeverRestsWithHisLoadBringsItThereHimself()
    {
        using var world = new TestWorld();
        var pile = world.PileOf(StageType.Wheat);
        pile.ChangeCount(pile.StorageValue);
        var orc = world.Open(StageType.Wheat).ResourceArea.SpawnWorker(1)!;
        world.Game.PlayUntil(() => orc.Hands.Count > 0 && orc.TargetPosition == orc.RestPosition);
        pile.ChangeCount(-1);
        world.Game.PlayUntil(() => orc.Hands.Count != 2);
        Assert.True(Vector3.Distance(orc.Owner.Position, pile.StorePositionAtStorageByIndex(0)) < 0.5f);
        world.Game.Advance(10);
        Assert.Equal((1, WorkerStatus.WaitingStorage), (orc.Hands.Count, orc.WorkerStatus));
    }

    [Fact]
    public void ALoadThatFindsAFullPileWhenTheWorldIsLeftIsLaidOnItLater()
    {
        string folder = TestFolder.Create();
        using (var left = new TestWorld(folder))
        {
            left.PileOf(StageType.Wheat).ChangeCount(left.PileOf(StageType.Wheat).StorageValue);
            var orc = left.Open(StageType.Wheat).ResourceArea.SpawnWorker(1)!;
            left.Game.PlayUntil(() => orc.Hands.Count == 2);
        }
        using var world = new TestWorld(folder);
        var pile = world.PileOf(StageType.Wheat);
        Assert.Equal(pile.StorageValue, pile.ProductCount);
        pile.ChangeCount(-5);
        world.Game.Advance(0.1f);
        Assert.Equal((pile.StorageValue - 3, 0), (pile.ProductCount, pile.Spare));
    }

    /// <summary>Otherwise nobody else may take the rock where he queued.</summary>
    [Fact]
    public void WhoeverFindsARockLeavesHisQueue()
    {
        using var world = new TestWorld();
        var mine = (ResourceAreaUseHand)world.Open(StageType.TinOreMining).ResourceArea;
        for (int i = 0; i < mine.Nodes.Resources.Count + 3; i++) mine.SpawnWorker(1, isTemporary: true);
        int queued = 0;
        for (int second = 0; second < 300; second++)
        {
            world.Clear(StageType.TinOreMining);
            world.Game.Advance(1);
            foreach (var node in mine.Nodes.Resources)
            {
                queued += node.WorkerWaitingCount;
                Assert.All(mine.Workers, orc => Assert.False(node.ContainWaitingWorker(orc) && ((ResourceWorker)orc).ResourceTarget != null));
            }
        }
        Assert.True(queued > 0);
    }

    /// <summary>Whether the game is closed or killed, with orcs who carry something and fruit on the ground.</summary>
    [Fact]
    public void OrcsAndGoodsSurviveTwentyEnds()
    {
        var random = new Random(1);
        string folder = TestFolder.Create();
        int orcs = 0;
        SortedDictionary<string, float> goods = [];
        for (int round = 0; round < 20; round++)
        {
            using var world = new TestWorld(folder);
            if (round > 0) Assert.Equal(goods, Belongings.Of(world.Game));
            foreach (var field in fields)
            {
                world.Clear(field);
                if (round == 0) world.Staff(field, level: 2);
            }
            Assert.Equal(round == 0 ? 6 : orcs, orcs = world.Get<WorkerManager>().CurrentWorkerCount);
            world.Game.Advance(random.Next(10, 60) + random.NextSingle());
            goods = Belongings.Of(world.Game);
            if (random.Next(2) == 0) folder = TestFolder.CopyNow(world.Game, folder);
        }
    }

    /// <summary>Waits until no harvest is on its way, since a stage gives more at its next level.</summary>
    static void Upgrade(TestWorld world, ProductionStage stage)
    {
        world.LetFall();
        world.UserData.UpgradeStage(stage.StageType);
    }
}
