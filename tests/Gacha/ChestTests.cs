using Qel.Account;
using Qel.Analytics;
using Qel.Data;
using Qel.Gacha;
using Qel.Rewards;

namespace Tests;

public sealed class ChestTests : IDisposable
{
    static readonly RewardSource gift = new("Gift");
    readonly TestWorld world = new();

    UserData Player => world.UserData;
    ElderConfig Elders => world.Get<ElderConfig>();
    int IdOf(StageType stage) => Elders.GetIdFromStageType(stage);
    int InPool(StageType stage) => Player.CardPools.GachaPool.ItemPool.Count(id => id == IdOf(stage));
    OpenedChest Open(GachaSet set) => world.Get<GachaUtilities>().OpenGacha(set, GachaSource.Shop);

    public void Dispose() => world.Dispose();

    [Fact]
    public void AStageBringsCardsForTwoLevelsAndOneMoreInEachWorld()
    {
        var miller = Elders.GetElderConfigDataFromStage(StageType.Flour)!;
        world.Open(StageType.Flour);
        Assert.Equal(miller.GetTotalRequiredCardToLevel(2), InPool(StageType.Flour));

        world.Get<RewardGranter>().Grant(new RewardData(QuestRewardType.Token, 3, StageType.Flour), gift);
        Assert.Equal((3, miller.GetTotalRequiredCardToLevel(2) - 3), (Player.GetElderCardCount(miller.Id), InPool(StageType.Flour)));

        world.Enter("Map_World_02");
        Player.UnlockStage(StageType.Flour);
        world.Enter("Map_World_02");
        Assert.Equal(miller.GetTotalRequiredCardToLevel(3) - 3, InPool(StageType.Flour));
    }

    [Fact]
    public void AnOpenStageWithoutCardsGetsThemAtTheNextLoad()
    {
        Player.MapData.UnlockedStages.Add(StageType.Egg);
        Player.SaveMapData();
        world.Enter(TestWorld.Name);
        Assert.Equal(6, InPool(StageType.Egg));
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 0)]
    public void TheSecondFreeChestHoldsCardsOfTheMillerWhetherHisMillStandsOrNot(bool skipsScript, int cards)
    {
        Player.Chests.SkipGachaFTUE = skipsScript;
        world.Open(StageType.Wheat);
        Open(GachaSet.Normal);
        Assert.Equal(4, Open(GachaSet.Normal).TotalCard);
        Assert.Equal(cards, Player.GetElderCardCount(IdOf(StageType.Flour)));
    }

    [Fact]
    public void AFirstChestThatNamesAStageWithoutAnElderHoldsCardsOfElixir()
    {
        var script = new GachaFTUEConfig { Collection = new([GachaSet.Normal], [[new(1, "ExpansionMap_1:3|Wheat:1")]]) };
        Player.Chests.AddOpenedChest(GachaSet.Normal);
        var cards = new CardDraw(Player, Elders, script, world.Game.Random).GetCardReward(GachaSet.Normal);
        Assert.Equal([new(ElderCard.ElixirId, 3), new(IdOf(StageType.Wheat), 1)], cards);
    }

    [Theory]
    [InlineData(nameof(GachaSet.Normal), nameof(StageType.Order), nameof(StageType.Wheat))]
    [InlineData(nameof(GachaSet.Advance), nameof(StageType.Flour), nameof(StageType.Apple))]
    public void AFixedChestTakesItsTwoCardsFromThePoolAndGivesNoExperience(string set, string first, string second)
    {
        StageType[] stages = [Enum.Parse<StageType>(first), Enum.Parse<StageType>(second)];
        foreach (var stage in stages) Player.CardPools.UpdateGachaPool(stage);
        var left = Array.ConvertAll(stages, stage => InPool(stage) - 1);
        double elixir = Player.Elixir;
        var gacha = world.Get<GachaUtilities>();
        var chest = set == nameof(GachaSet.Normal) ? gacha.OpenFirstNormalSet() : gacha.OpenFirstAdvancedSet();

        Assert.Equal(stages, chest.Cards.Select(cards => cards.Elder.StageType));
        Assert.All(stages, stage => Assert.Equal(1, Player.GetElderCardCount(IdOf(stage))));
        Assert.Equal(left, stages.Select(InPool));
        Assert.Equal((1, 0), (Player.Chests.GetOpenedChestCount(Enum.Parse<GachaSet>(set)), Player.Chests.GachaXP));
        Assert.True(Player.Elixir > elixir);
    }

    [Fact]
    public void AGreatChestKeepsItsPromises()
    {
        foreach (var elder in Elders.Collection.Where(elder => elder.TargetMapType == MapType.Normal)) Player.UnlockStage(elder.StageType);
        double elixir = Player.Elixir;
        var chest = Open(GachaSet.Expert);

        Assert.Equal(45, chest.TotalCard);
        Assert.True(chest.Cards.Single(found => found.Elder.StageType == StageType.TinOreMining).Amount >= 5); // the rare ones that waited longest
        Assert.Contains(chest.Cards, found => found.Elder.StageType == StageType.Bread);
        var row = Player.Chests.GachaConfig.GetGachaLevelData(GachaSet.Expert, 0);
        Assert.InRange(Player.Elixir - elixir, row.ElixirMin * Player.Chests.ElixirFactor, row.ElixirMax * Player.Chests.ElixirFactor);
        Assert.Equal(1, Player.Gods.GetCardPantheonItemNumber(Assert.Single(chest.Relics).God.Id));
        Assert.Equal((2, 25), (Player.Chests.GachaLevel, Player.Chests.GachaXP));
    }

    [Fact]
    public void ChestsHoldMoreElixirTheFurtherThePlayerHasCome()
    {
        double onFirstIsland = Found();
        Player.HighestUnlockedWorld = 5;
        Assert.True(Found() > 100 * onFirstIsland);

        double Found()
        {
            double before = Player.Elixir;
            Open(GachaSet.Monk);
            return Player.Elixir - before;
        }
    }

    /// <summary>What its preview says is what it holds.</summary>
    [Theory]
    [InlineData(200, 200)]
    [InlineData(3, 20)]
    [InlineData(0, 4)]
    [InlineData(0, 0)]
    public void AChestGivesElixirForCardsThatNobodyNeeds(int inPool, int toCome)
    {
        Player.Chests.SkipGachaFTUE = true;
        Player.HighestUnlockedWorld = 5;
        foreach (var elder in Elders.Collection.Where(elder => elder.TargetMapType == MapType.Normal)) Player.UnlockStage(elder.StageType);
        var pools = Player.CardPools;
        var hungry = Elders.GetElderConfigDataFromStage(StageType.TinOreMining)!; // a rare one
        foreach (var elder in Elders.Collection.Where(elder => elder.TargetMapType == MapType.Normal))
            Player.AddElderCard(elder.Id, elder.GetTotalCardRequired() - (elder == hungry ? toCome : 0), TokenChangeSource.Unknown);
        pools.ClearGachaPoolData(MapType.Normal);
        pools.GachaPool.ItemPool.AddRange(Enumerable.Repeat(hungry.Id, inPool));
        Assert.Equal(Math.Max(inPool, toCome), pools.CardsToCome);

        var draw = world.Get<GachaUtilities>().Draw;
        var (cards, leastElixir) = draw.Foresee(GachaSet.Premium);
        var row = Player.Chests.GachaConfig.GetGachaLevelData(GachaSet.Premium, Player.Chests.GachaLevel);
        var promises = draw.Guarantees(row).ToList();
        Assert.Equal(inPool > 0 ? [(ElderRarity.Rare, 2)] : [], promises);

        var chest = Open(GachaSet.Premium);
        Assert.Equal((cards, Math.Min(15, toCome)), (chest.TotalCard, cards));
        Assert.InRange(chest.Elixir.Amount, leastElixir, leastElixir + Player.Chests.ElixirFactor * (row.ElixirMax - row.ElixirMin));
        Assert.True(toCome > 0 || leastElixir > 5 * 65_000); // minutes of the last island
    }

    [Fact]
    public void GivenCardsThatTheirElderCannotUseBringElixir()
    {
        var miller = Elders.GetElderConfigDataFromStage(StageType.Flour)!;
        Player.AddElderCard(miller.Id, miller.GetTotalCardRequired() - 3, TokenChangeSource.Unknown);
        Assert.Equal([0, 2, 5], new[] { 3, 2, 5 }.Select(CardsPaidFor));

        double CardsPaidFor(int given)
        {
            double before = Player.Elixir;
            world.Get<RewardGranter>().Grant(new RewardData(QuestRewardType.Token, given, StageType.Flour), gift);
            return (Player.Elixir - before) / world.Get<GachaUtilities>().ElixirFor(1);
        }
    }

    [Fact]
    public void NoCardIsLostOrMadeUpWhileThePoolHasAny()
    {
        var random = new Random(3);
        var main = Array.FindAll(Elders.Collection, elder => elder.TargetMapType == MapType.Normal);
        Player.Chests.SkipGachaFTUE = true;
        int given = Player.CardPools.GachaPool.ItemPool.Count, beyond = 0;
        for (int i = 0; i < 1000; i++)
        {
            int before = Player.CardPools.GachaPool.ItemPool.Count;
            for (int stage = 0; stage < 4; stage++) Player.CardPools.UpdateGachaPool(main[random.Next(main.Length)].StageType);
            given += Player.CardPools.GachaPool.ItemPool.Count - before;

            int inPool = Player.CardPools.GachaPool.ItemPool.Count;
            beyond += Math.Max(0, Open((GachaSet)random.Next(5)).TotalCard - inPool);
            var joining = main[random.Next(main.Length)];
            if (!Player.HasElder(joining.Id) && Player.GetElderCardCount(joining.Id) >= 2)
            {
                Player.AddElder(joining.Id);
                Player.RemoveElderCard(joining.Id, 2);
            }

            int held = main.Sum(elder => Player.CardPools.CardsOf(elder));
            Assert.Equal(given + beyond, held + Player.CardPools.GachaPool.ItemPool.Count);
        }
    }

    [Fact]
    public void AChestOfTheMainGameIsDrawnThereWhileAnEventIsPlayed()
    {
        world.Open(StageType.Wheat);
        Player.CurrentWorld = GameDefine.CARAVAN_EVENT_MAP_ID;
        double eventElixir = Player.Elixir;
        world.Get<RewardGranter>().Grant(new RewardData(QuestRewardType.GachaNormal, 1), gift with { Map = MapType.Normal });

        Assert.Equal((4, eventElixir, 0), (Player.GetElderCardCount(IdOf(StageType.Wheat)), Player.Elixir, Player.Chests.GachaXP));
        Assert.Equal(0, Player.Chests.GetOpenedChestCount(GachaSet.Normal));
        Assert.Empty(Open(GachaSet.Expert).Relics);
    }

    [Fact]
    public void EveryGodWithinReachComesOnceBeforeAnyComesAgain()
    {
        string Draw() => Open(GachaSet.Monk).Relics.Single().God.ShortName;
        string first = Draw();
        Player.HighestUnlockedWorld = 2;
        string[] round = [first, Draw(), Draw(), Draw(), Draw()];

        Assert.Equal(["Brumm", "Oomla", "Pocketa", "Tikk", "Wub"], round.Order());
        Assert.True(world.Get<Faces>().IsUnlocked(4));
    }
}
