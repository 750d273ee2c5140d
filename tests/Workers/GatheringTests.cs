using System.Numerics;
using Art.Figures;
using Qel.Data;
using Qel.Production;
using Qel.Workers;
using Tests.Rough;

namespace Tests.Workers;

public sealed class GatheringTests
{
    const string Carnival = GameDefine.MAP_CARAVAN, Beach = GameDefine.MAP_FIESTA;
    static readonly StageType[] fields = [StageType.Wheat, StageType.Apple, StageType.TinOreMining];

    [Theory]
    [InlineData(TestWorld.Name, 1, 1)]
    [InlineData(TestWorld.Name, 1, 7)]
    [InlineData(TestWorld.Name, 3, 1)]
    [InlineData(TestWorld.Name, 3, 7)]
    [InlineData(TestWorld.Name, 6, 5)]
    [InlineData(TestWorld.Name, 6, 8)]
    [InlineData(TestWorld.Name, 6, 9)]
    [InlineData(TestWorld.Name, 10, 1)]
    [InlineData(TestWorld.Name, 10, 10)]
    [InlineData(Carnival, 3, 1)]
    [InlineData(Carnival, 6, 2)]
    [InlineData(Carnival, 10, 4)]
    [InlineData(Beach, 3, 9)]
    public void OrcsGatherAsMuchAsTheGameSays(string map, int orcLevel, int stageLevel)
    {
        using var world = new TestWorld(name: map);
        var places = PlacesOf(world);
        Staff(world, places, orcLevel, stageLevel);
        foreach (var (field, made) in Gather(world, places, minutes: 10))
        {
            float shown = world.Open(field).ResourceArea.MadePerMinute;
            Assert.True(made / shown is > 0.85f and < 1.15f, $"{field}: {made} products a minute instead of {shown}");
        }
    }

    /// <summary>Even when his orcs are far from the best that he can have, and another like them comes into a new place.</summary>
    [Theory]
    [InlineData(3, 4)]
    [InlineData(4, 3)]
    [InlineData(6, 7)]
    [InlineData(9, 7)]
    [InlineData(9, 8)]
    public void TheNextLevelBringsWhatThePlayerHasBeenPromised(int orcLevel, int stageLevel)
    {
        using var world = new TestWorld();
        world.RaisePlayerTo(10);
        Staff(world, fields, orcLevel, stageLevel);
        var promised = fields.ToDictionary(field => field, field => world.Open(field).ResourceArea.GainOfNextLevel);
        var before = Gather(world, fields, minutes: 10);
        Staff(world, fields, orcLevel, stageLevel + 1);
        foreach (var (field, made) in Gather(world, fields, minutes: 10))
            Assert.True(MathF.Abs(made - before[field] - promised[field]) < 0.1f * made, $"{field}: {promised[field]} more, but {before[field]} become {made}");
    }

    /// <summary>Players watch an ad for it.</summary>
    [Theory]
    [InlineData(TestWorld.Name, 3, 4)]
    [InlineData(TestWorld.Name, 6, 8)]
    [InlineData(TestWorld.Name, 10, 10)]
    [InlineData(Carnival, 10, 3)]
    [InlineData(Beach, 5, 1)]
    public void DoubleSpeedNearlyDoublesTheHarvest(string map, int orcLevel, int stageLevel)
    {
        using var world = new TestWorld(name: map);
        var places = PlacesOf(world);
        Staff(world, places, orcLevel, stageLevel);
        var usual = Gather(world, places, minutes: 5);
        foreach (var field in places) world.Open(field).ResourceArea.ActiveDoubleSpeedBuff(true);
        foreach (var (field, made) in Gather(world, places, minutes: 5))
            Assert.True(made / usual[field] > 1.7f, $"{field}: {usual[field]} products a minute become only {made}");
    }

    /// <summary>What he cannot carry falls. It must not cost more ways than it is worth, whatever the sheets say.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    public void ALargerHarvestNeverBringsLess(int orcLevel)
    {
        using var world = new TestWorld();
        Staff(world, [StageType.Wheat], orcLevel, stageLevel: 6);
        var rows = world.Get<MachineStatsConfig>().Dict[StageType.Wheat].Stats;
        float before = 0;
        for (int output = 1; output <= 8; output++)
        {
            rows[1] = rows[1] with { OutputPerMachine = [output] };
            float made = Gather(world, [StageType.Wheat], minutes: 5)[StageType.Wheat];
            Assert.True(made > 0.98f * before, $"{before} products a minute become {made} when a bed gives {output}");
            before = made;
        }
    }

    /// <summary>It lies in a heap, which may be fetched while the next piece flies there.</summary>
    [Fact]
    public void WhatIsLeftOfAHarvestNeverHangsInTheAir()
    {
        using var world = new TestWorld();
        world.RaiseTo(StageType.Wheat, 9);
        var area = world.Open(StageType.Wheat).ResourceArea;
        foreach (int level in (int[])[2, 3, 5, 6, 6, 7]) area.SpawnWorker(level);
        var chance = new Random(5);
        int hanging = 0;
        for (int step = 0; step < 240; step++)
        {
            world.Game.Advance(0.5f, framesPerSecond: 30);
            world.Clear(StageType.Wheat);
            if (step % 7 == 3)
            {
                var tired = (Worker)area.Workers[chance.Next(area.Workers.Count)];
                int level = tired.Level;
                tired.Leave();
                area.SpawnWorker(level);
            }
            var heaps = world.Scene.FindAll<Product>(onlyActive: true).Where(product => product.Holder is ResourceNode).GroupBy(product => product.Holder);
            hanging = heaps.Any(heap => heap.Max(HeightOf) > (heap.Count() - 0.5f) * Product.Height) ? hanging + 1 : 0;
            Assert.True(hanging < 6, $"Something hangs in the air after {step / 2} seconds.");
        }

        static float HeightOf(Product product) => product.Owner.Position.Y - product.Spot.Y;
    }

    /// <summary>Strong orcs come only for an armful, and weaker ones leave less than that beside many beds.</summary>
    [Fact]
    public void NothingIsForgottenWhereNobodyWorksAnyMore()
    {
        using var world = new TestWorld();
        Staff(world, [StageType.Wheat], orcLevel: 4, stageLevel: 5);
        Gather(world, [StageType.Wheat], minutes: 4);
        var area = world.Open(StageType.Wheat).ResourceArea;
        while (area.Workers.Count > 0) area.Workers[0].Leave();
        Assert.True(CountLying() > 5);
        area.SpawnWorker(10);
        Gather(world, [StageType.Wheat], minutes: 4);
        Assert.Equal(0, CountLying());

        int CountLying() => world.Scene.FindAll<Product>(onlyActive: true).Count(product => product.Holder is ResourceNode);
    }

    public static TheoryData<string> Maps => Effort.IsLong
        ? [TestWorld.Name, "Map_World_02", "Map_World_03", "Map_World_04", "Map_World_05", "Map_World_06", Carnival, Beach]
        : [TestWorld.Name];

    [Theory]
    [MemberData(nameof(Maps))]
    public void NoLevelOfAFieldMakesLessThanTheOneBefore(string map)
    {
        int[] orcLevels = Effort.IsLong ? [.. Enumerable.Range(1, new Tables().Read<WorkerLevelConfig>(map).MaxLevel)] : [4, 6, 9];
        int minutes = Effort.Rounds(usually: 4, onDemand: 20);
        foreach (int orcLevel in orcLevels)
        {
            using var world = new TestWorld(name: map);
            StageType[] places = Effort.IsLong ? PlacesOf(world) : [StageType.Wheat];
            var before = places.ToDictionary(place => place, _ => 0f);
            for (int level = 1; level <= 10; level++)
            {
                Staff(world, places, orcLevel, level);
                var made = Gather(world, places, minutes);
                Assert.All(places, place =>
                {
                    var stage = world.Open(place);
                    float onItsWay = stage.Output * stage.ResourceArea.WorkerCount / minutes; // it may just have come, or be about to
                    Assert.True(
                        made[place] > 0.97f * before[place] - onItsWay,
                        $"{before[place]} products a minute become {made[place]} at level {level}, with orcs of level {orcLevel}");
                });
                before = made;
            }
        }
    }

    /// <summary>
    /// Whoever takes a neighbour's fruit need not wait for his own to fall. If all could do so in step, they would bring more than at the next level.
    /// </summary>
    [Fact]
    public void HoneyTreesGiveMoreAtTheNextLevelInWhateverRhythmOneWorks()
    {
        using var world = new TestWorld(name: Carnival);
        var chance = new Random(5);
        List<float> before = MakeInManyRhythms(level: 3), after = MakeInManyRhythms(level: 4);
        Assert.True(before.Max() < after.Min(), $"{string.Join(", ", before)} products a minute become {string.Join(", ", after)}");

        List<float> MakeInManyRhythms(int level)
        {
            world.RaiseTo(StageType.HoneyComb, level);
            var area = world.Open(StageType.HoneyComb).ResourceArea;
            List<float> made = [];
            while (made.Count < 6)
            {
                while (area.Workers.Count > 0) ((Worker)area.Workers[0]).Leave();
                while (area.SpawnWorker(10) != null) world.Game.Advance(3 * chance.NextSingle(), framesPerSecond: 30);
                made.Add(Gather(world, [StageType.HoneyComb], minutes: 4)[StageType.HoneyComb]);
            }
            return made;
        }
    }

    /// <summary>Where orcs harvest on a map.</summary>
    static StageType[] PlacesOf(TestWorld world) =>
        [.. world.Get<StageManager>().ProductionStages.OfType<ResourceStage>().Select(stage => stage.StageType)];

    static void Staff(TestWorld world, StageType[] places, int orcLevel, int stageLevel)
    {
        foreach (var place in places)
        {
            world.RaiseTo(place, stageLevel);
            world.Staff(place, orcLevel);
        }
    }

    /// <summary>Products a minute, while there is always room for more.</summary>
    static Dictionary<StageType, float> Gather(TestWorld world, StageType[] places, int minutes)
    {
        const int Rounds = 12; // a minute
        var made = places.ToDictionary(place => place, _ => 0f);
        for (int round = -Rounds; round < Rounds * minutes; round++)
        {
            world.Game.Advance(60 / Rounds, framesPerSecond: 30);
            foreach (var place in places)
                if (world.Clear(place) is var count && round >= 0) made[place] += (float)count / minutes;
        }
        return made;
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

    [Theory]
    [InlineData(TestWorld.Name, "Apple", HandTool.Hoe)]
    [InlineData(Beach, "Tomato", HandTool.Scissors)]
    public void FruitIsPickedWithAToolAndLiftedWithBareHands(string map, string place, HandTool expected)
    {
        using var world = new TestWorld(name: map);
        var orc = world.Open(Enum.Parse<StageType>(place)).ResourceArea.SpawnWorker(1)!;
        HashSet<HandTool?> picking = [], stooping = [];
        world.Game.PlayUntil(() =>
        {
            var clip = orc.Animation.Animator.Layers[0].State;
            var tool = orc.IsAtWork ? orc.Craft.Tool : null;
            if (clip == WorkerClips.Hit || clip == WorkerClips.LastHit) picking.Add(tool);
            if (clip == WorkerClips.Stoop) stooping.Add(tool);
            return orc.Hands.Count > 0;
        });
        Assert.Equal([expected], picking);
        Assert.Equal([null], stooping);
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
