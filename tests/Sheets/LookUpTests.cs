/*
 * Builds small tables in code and pins what their look-ups answer for the first entry, the last
 * entry and arguments outside both. The answer beyond the end differs by look-up: some hold on to
 * the last row, others give null, -1, zero, an empty list or a default, so a change to one can't
 * be copied blindly to the next. The tests share no state, as each makes its own tables. Only the
 * mine's test also starts a game, because it checks a logged message.
 */
using Engine.Scenes;
using Qel.Beanstalk;
using Qel.Data;
using Qel.Gacha;
using Qel.Miner;
using Qel.Shop;

namespace Tests.Sheets;

/// <summary>What look-ups answer at the ends of their tables and beyond, on which the game's features rely.</summary>
public sealed class LookUpTests
{
    /// <summary>
    /// A bound belongs to the level it opens: 99 is still level 1, 100 is already level 2. Three
    /// rows give three levels, so 9000 stays at level 3 with the range 300 to 600, though the
    /// experience lies past its end.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0, 100)]
    [InlineData(99, 1, 0, 100)]
    [InlineData(100, 2, 100, 300)]
    [InlineData(300, 3, 300, 600)]
    [InlineData(9000, 3, 300, 600)]
    public void ExperienceBecomesALevel(long experience, int level, long from, long to)
    {
        var levels = new UserLevelConfig { Datas = [new(100, 2, 0, 0), new(300, 5, 0, 0), new(600, 9, 0, 0)] };
        Assert.Equal(level, levels.GetLevelByXp(experience));
        Assert.Equal(new(from, to), levels.GetProgress(experience));
        // Level 0 has no range at all, while a level past the last gets an empty one at the final
        // bound, 600 to 600.
        Assert.Equal((default, new(600, 600)), (levels.GetXpRange(0), levels.GetXpRange(4)));
        // Prices hold on to the nearest row: level 0 pays the first row's 2, level 7 the last
        // row's 9.
        Assert.Equal((2f, 9f), (levels.GetSpawnPrice(0), levels.GetSpawnPrice(7)));
    }

    [Fact]
    public void TheWellHasAnswersWithoutALevel()
    {
        // Slots are always one more than the level, so level 4 has 5 and a count of 3 leads back
        // to level 2.
        OrderLevelData Level(int level, int elder) => new(level, level + 1, 3, 80, 1, elder, 0.5f, 2, 2, true, 1);
        var well = new OrderConfig { InitialDeliveryPoints = 2, Levels = [Level(1, 0), Level(2, 2), Level(3, 2), Level(4, 5)] };
        Assert.Equal((50f, 1, 2, 0, false),
            (well.GetUpgradePrice(0), well.GetMaxWorker(5), well.GetOrderSlotCount(5), well.GetModelIndex(0), well.RequiredEvolution(-1)));
        Assert.Equal((80f, 3, 5), (well.GetUpgradePrice(4), well.GetMaxWorker(1), well.GetOrderSlotCount(4)));
        // How far one comes with elders of levels 2, 3 and 7.
        Assert.Equal((3, 1, 4), (well.GetMaxAvailableLevel(2), well.GetMaxAvailableLevel(3), well.GetMaxAvailableLevel(7)));
        // No level has 9 slots, and -1 says so; callers must test for it before using the result
        // as a level.
        Assert.Equal((2, -1), (well.GetLevelWithOrderSlotCount(3), well.GetLevelWithOrderSlotCount(9)));
    }

    [Fact]
    public void FirstOrdersAreCountedFromOneAndLeaveTheirPauseBehind()
    {
        OrderFtueData Order(int number, int pause, bool isFixed) =>
            new(number, pause, OrderCurrencyType.GoldType, 40, 14, isFixed, [new(ResourceType.Wheat, 3), new(ResourceType.Flour, 2)]);
        var orders = new OrderConfig { FtueData = [Order(1, 8, true), Order(2, 20, false)] };
        // Requirements are asked from 0 though the orders are numbered from 1, so 0 finds order 1
        // and 2 would need an order 3.
        Assert.Equal("Wheat:3|Flour:2", OrderConfig.RequirementsToString(orders.GetOrderFixedRequirements(0)));
        Assert.Empty(orders.GetOrderFixedRequirements(2));
        Assert.False(orders.TryGetFtueData(3, out _));
        // The pause is asked by number, and past the last order its 20 goes on applying.
        Assert.Equal((8, 20), (orders.GetOrderInterval(1), orders.GetOrderInterval(7)));
    }

    [Fact]
    public void WorldsAreFoundAmongTheirKind()
    {
        WorldConfigData World(int id, MapType type) => new WorldConfigData() with { Id = id, SceneName = $"Scene{id}", MapType = type };
        var worlds = new WorldConfig
        {
            Collection = [World(0, MapType.Normal), World(1001, MapType.Normal), World(1002, MapType.Event), World(2001, MapType.Miner)]
        };
        // A row is found only if its type suits its id: 1001 is stored as Normal and gives null,
        // whereas 1002 as Event is found.
        Assert.Equal(["Scene0", null, "Scene1002", "Scene2001", null], new[] { 0, 1001, 1002, 2001, 7 }.Select(worlds.GetSceneName));
        Assert.Equal(2, worlds.TotalWorld);
    }

    /// <summary>Offers count worlds from 1 and are asked from 0; elixir is asked from 1, too.</summary>
    [Fact]
    public void OffersKnowTheirWorlds()
    {
        var offers = new DailyOffersConfig
        {
            Collection =
            [
                new(UserType.Free, "a", IAPPackageType.DailyOffer_Free_01, 1, 1,
                    [new(1, [new(QuestRewardType.Gem, 5)]), new(2, [new(QuestRewardType.AdTicket, 1)])]),
            ],
        };
        Assert.Equal(5, offers.GetRewardData(0, mapId: 0)![0].Amount);
        Assert.Null(offers.GetRewardData("a", mapId: 2));
        Assert.Equal((false, true), (offers.HasAdTicketReward(0, 0), offers.HasAdTicketReward(0, 1)));
        var elixir = new ElixirPackConfig { Collection = [new(50, [new(1, 300), new(2, 700)])] };
        // A missing world gives 0, but a pack index past the end falls back to the last pack, here
        // the only one.
        Assert.Equal((300, 0, 700), (elixir.GetElixirAmount(0, 1), elixir.GetElixirAmount(0, 3), elixir.GetElixirAmount(9, 2)));
    }

    /// <summary>
    /// Floors start one after the previous area's last (9, then 10), but beans start at the
    /// previous bound itself (100). Past the last area the floors stay at 10 to 19, while the beans
    /// shrink to 250 to 250.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, 0, 0, 0)]
    [InlineData(0, 0, 9, 0, 100)]
    [InlineData(1, 10, 19, 100, 250)]
    [InlineData(7, 10, 19, 250, 250)]
    public void TheBeanstalkHasFloorsAndBeansForEachArea(int area, int first, int last, float from, float to)
    {
        var areas = new BeanstalkAreaConfig { Data = [new(0, 9, 100), new(1, 19, 250)] };
        Assert.Equal(((first, last), (from, to)), (areas.GetFloorRange(area), areas.GetFruitRange(area)));
    }

    [Fact]
    public void TheMineKeepsToItsHighestLevel()
    {
        var mine = new MinerConfig
        {
            Orders = [new(1, 1, 3, 6), new(2, 2, 4, 8)],
            Floors = [.. Enumerable.Range(0, 15).Select(stope => new MinerFloorConfig(stope, stope / 3, (MinerProduct)(stope / 3), 10 + stope))],
            LeaderboardRewards = [new(1, true, []), new(3, true, []), new(10, false, []), new(100, false, [])],
            MinerDailyOffer = new() { Offers = [new(UserType.Free, "a", IAPPackageType.MinerDailyOffer_Free_01, [])] },
        };
        Assert.Equal(8, mine.GetOrderConfig(25)!.Max);
        Assert.Null(mine.GetOrderConfig(-3));
        // Stopes come three to a floor, so floor 4 holds stopes 12 to 14. Without an index the
        // first answers, 10 + 12 = 22; index 2 gives 10 + 14 = 24.
        Assert.Equal((22f, 24f), (mine.GetFloorConfig(4)!.Workload, mine.GetFloorConfig(2, 4)!.Workload));
        Assert.Null(mine.GetFloorConfig(5));
        // A rank takes the first row whose top reaches it: 5 is past 3 and falls under 10. Ranks
        // below the table get its last row.
        Assert.Equal((10, 100, 100), (mine.GetRewardConfigFromRank(5).Top, mine.GetRewardConfigFromRank(500).Top, mine.LowestRank));
        List<string> log = [];
        using var game = TestGame.Start(log: log);
        // Asked from within the running game, so that the fallback's message reaches the list.
        // Were the component not started, the list would stay empty and the last assertion would
        // fail.
        game.Add(new Asking(() => Assert.Single(mine.MinerDailyOffer.GetOffersByUserType(UserType.Paid))));
        game.Advance(0.1f);
        Assert.Equal(["[Miner Daily Offer] No offer for paid user, fallback to free user"], log);
    }

    sealed class Asking(Action ask) : Component
    {
        protected override void Start() => ask();
    }

    /// <summary>A bound of one level more than there is: the level is looked for, and not found.</summary>
    [Fact]
    public void ChestsBeyondTheLastLevelAreEmpty()
    {
        var chests = new GachaLevelConfig { Collection = [new(0, 5, false), new(1, 20, true)] };
        Assert.Equal((20, 0), (chests.GetGachaLevelData(1).RequiredCardToUpgrade, chests.GetGachaLevelData(10).RequiredCardToUpgrade));
        Assert.Same(PrestigeLevelConfig.Default, new PrestigeConfig().GetPrestigeLevelConfig(3, 1));
        var penalties = new OrderPenaltyConfig { DenyPenalties = new(new Dictionary<int, int> { [1] = 20, [2] = 25 }) };
        // Below the first key there is no penalty, told by -1; above the last key, its 25 holds.
        Assert.Equal((-1, 25), (penalties.GetPenaltyBaseOnUserLevel(0), penalties.GetPenaltyBaseOnUserLevel(50)));
    }
}
