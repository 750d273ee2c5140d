using Qel.Account;
using Qel.Analytics;
using Qel.Data;
using Qel.Gacha;
using Qel.Rewards;

namespace Tests.Gacha;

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
        Assert.Equal(Elders.GetElderConfigDataFromStage(StageType.Egg)!.GetTotalRequiredCardToLevel(2), InPool(StageType.Egg));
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
        Assert.InRange(Player.Elixir - elixir, row.ElixirMin, row.ElixirMax);
        Assert.Equal(1, Player.Gods.GetCardPantheonItemNumber(Assert.Single(chest.Relics).God.Id));
        Assert.Equal((2, 25), (Player.Chests.GachaLevel, Player.Chests.GachaXP));
    }

    /// <summary>What its preview says is what it holds: so many cards, and the elixir of the chest level, wherever the player is and however many stars he has.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(7)]
    public void ItsElixirLiesBetweenTheTwoAmountsOfItsLevel(int level)
    {
        Player.Chests.GachaLevel = level;
        Player.HighestUnlockedWorld = 5;
        foreach (var island in Player.WorldData) island.PrestigeLevel = 3;
        var row = Player.Chests.GachaConfig.GetGachaLevelData(GachaSet.Premium, level);
        var found = Enumerable.Range(0, 20).Select(_ => Open(GachaSet.Monk).Elixir.Amount).ToList();
        var (least, most) = Player.Chests.GachaConfig.GetGachaLevelData(GachaSet.Monk, level) is var monks ? (monks.ElixirMin, monks.ElixirMax) : default;
        Assert.All(found, elixir => Assert.InRange(elixir, least, most));
        Assert.True(found.Distinct().Count() > 1);
        Assert.Equal(row.CardQuantity, world.Get<GachaUtilities>().Draw.CountNext(GachaSet.Premium));
    }

    /// <summary>With a refund for those that nobody needs.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4000)]
    public void AnEmptyPoolGivesCardsOfOpenStages(int owned)
    {
        StageType[] open = [StageType.Wheat, StageType.Flour];
        Player.Chests.SkipGachaFTUE = true;
        foreach (var stage in open)
        {
            Player.CardPools.UpdateGachaPool(stage);
            Player.AddElderCard(IdOf(stage), owned, TokenChangeSource.Unknown);
        }
        Player.CardPools.ClearGachaPoolData(MapType.Normal);
        var row = Player.Chests.GachaConfig.GetGachaLevelData(GachaSet.Premium, level: 1);
        Assert.Empty(world.Get<GachaUtilities>().Draw.Promises(row));

        var chest = Open(GachaSet.Premium);
        Assert.Equal(open, chest.Cards.Select(cards => cards.Elder.StageType).Order());
        Assert.Equal(row.CardQuantity, chest.TotalCard);
        float refund = owned > 0 ? row.CardQuantity * Elders.ElixirReward : 0;
        Assert.InRange(chest.Elixir.Amount, row.ElixirMin + refund, row.ElixirMax + refund);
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
            return (Player.Elixir - before) / Elders.ElixirReward;
        }
    }

    [Fact]
    public void EachCardIsInThePoolOrWithItsElder()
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
            beyond += Open((GachaSet)random.Next(5)).TotalCard - (inPool - Player.CardPools.GachaPool.ItemPool.Count);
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

    [Fact]
    public void AGodWhoNeedsNoMoreCardsComesOnlyWhenNobodyElseDoes()
    {
        string Draw() => Open(GachaSet.Monk).Relics.Single().God.ShortName;
        Draw(); // the other of the two is still to come
        var (oomla, tikk) = (nameof(PantheonType.MultiplyOrderRewardValue), nameof(PantheonType.MultiplyOrderRewardChance));
        Player.Gods.AddItemPantheonRelic(oomla, 5);
        Player.Gods.PantheonData.PantheonOwned[oomla] = 4; // two more levels take five cards
        Assert.Equal(["Tikk", "Tikk", "Tikk"], [Draw(), Draw(), Draw()]);

        Player.Gods.AddItemPantheonRelic(tikk, 3);
        Assert.Equal(["Oomla", "Tikk"], new[] { Draw(), Draw() }.Order());
    }
}
