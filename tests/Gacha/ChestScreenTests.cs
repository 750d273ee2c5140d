using Engine.Input;
using Engine.Interface;
using Qel.Data;
using Qel.DevTools;
using Qel.Gacha;
using Qel.Production;
using Qel.Rewards;
using Qel.Shop;
using Qel.Ui;

namespace Tests.Gacha;

public sealed class ChestScreenTests : IDisposable
{
    readonly TestWorld world = new();
    readonly Hand hand;

    public ChestScreenTests()
    {
        hand = new(world.Game);
        world.RaisePlayerTo(4);
        Player.Gold = 10_000;
        Player.IsUnlockedOrder = true; // until then the field shows no screen
        world.RaiseTo(StageType.Wheat, 3);
        hand.Wait(8);
        hand.CloseAll();
    }

    UserData Player => world.UserData;
    ViewManager Views => world.Get<ViewManager>();
    ElderConfigData Granny => world.Get<ElderConfig>().GetElderConfigDataFromStage(StageType.Wheat)!;
    void Buy(GachaSet set) => world.Get<ChestCounter>().Buy(Player.Chests.GachaConfig.GetGachaSetConfig(set)!, () => { });

    public void Dispose() => world.Dispose();

    [Fact]
    public void TheFreeChestBringsGrannyStalkWhoLetsTheFieldEvolve()
    {
        Views.Get<PopupPreviewGachaView>().Open(GachaSet.Normal);
        hand.Empty(hand.Open<PopupOpenChest>(PopupPreviewGachaView.OpenId), skips: false);

        hand.Open<ElderView>(HudRank.Elder.Id);
        hand.Open<UpgradeElderView>(ElderCardItem.IdOf(StageType.Wheat));
        hand.Wait(0.5f);
        world.Game.Handle(new PointerMoved(hand.Find(UpgradeElderView.UpgradeId)!.CenterOnScreen)); // which keeps the button there
        world.Game.Advance(0.1f);
        hand.Press(UpgradeElderView.UpgradeId, until: () => Player.HasElder(Granny.Id));
        world.Game.Advance(0.1f);
        world.Game.Tap(world.Game.Screen.Pointer.At); // a double click offers him nothing
        Assert.IsType<UpgradeElderView>(hand.Front);
        Assert.Equal((10_000 - Granny.GetRequiredGoldToUpgrade(1), 2, 0), (Player.Gold, Player.GetElderCardCount(Granny.Id), Player.FreeChests.DailyFreeSetCount));
        hand.CloseAll();

        hand.Upgrade(world.Open(StageType.Wheat));
        Assert.Equal(4, world.Open(StageType.Wheat).CurrentLevel);
        Assert.Single(world.Scene.FindAll<ElderAvatar>());
        hand.Open<UpgradeElderView>(ElderSlot.Id);
    }

    [Fact]
    public void AChestMayHoldNothingButTheCardsThatAllFindInIt()
    {
        var levels = Player.Chests.GachaConfig.GetGachaSetConfig(GachaSet.Normal)!.LevelData;
        int level = Player.Chests.GachaLevel;
        levels[level] = levels[level] with { CardQuantity = 0 };
        Views.Get<PopupPreviewGachaView>().Open(GachaSet.Normal);
        hand.Open<PopupOpenChest>(PopupPreviewGachaView.OpenId);
        Assert.Equal(2, Player.ElderCardData.Sum(cards => cards.Amount));
    }

    [Fact]
    public void AChestForGoldBearsThePriceOfThePresentLevel()
    {
        var chests = Player.Chests.GachaConfig.Collection;
        int place = Array.FindIndex(chests, chest => chest.GachaSet == GachaSet.Premium);
        chests[place] = chests[place] with { CurrencyType = CurrencyType.Gold, GoldPriceByLevel = [new(1, 100), new(2, 200), new(3, 300), new(4, 400), new(5, 500)] };
        Views.Get<ShopView>().Show();
        AssertPrice(GachaPack.IdOf(GachaSet.Premium), level: 3);
        AssertPrice(GachaPack.IdOf(GachaSet.Premium), level: 4);
        Views.Get<PopupPreviewGachaView>().Open(GachaSet.Premium);
        AssertPrice(PopupPreviewGachaView.OpenId, level: 4);
        AssertPrice(PopupPreviewGachaView.OpenId, level: 5);

        void AssertPrice(string button, int level)
        {
            Player.Level = level;
            hand.Wait(1);
            Assert.Equal(100 * level, hand.All<PriceTag>(hand.Find(button)).Single().Price);
        }
    }

    [Fact]
    public void TheCollectionOpensOnThoseWhomThePlayerHasMet()
    {
        hand.Open<ElderView>(HudRank.Elder.Id);
        var granny = hand.Find(ElderCardItem.IdOf(StageType.Wheat))!;
        float place = granny.Area.Y;
        hand.Scroll(hand.All<ScrollView>(hand.Front).Single(), 3000);
        Assert.True(granny.Area.Bottom < 0);

        hand.CloseAll();
        hand.Open<ElderView>(HudRank.Elder.Id);
        Assert.Equal(place, granny.Area.Y, 1f);
    }

    [Fact]
    public void AnEventListsOnlyTheEldersOfItsOwnMap()
    {
        StageType[] StagesOn(int map)
        {
            Player.CurrentWorld = map;
            return [.. world.Get<ElderCouncil>().Members.Select(elder => elder.StageType)];
        }

        var carnival = StagesOn(GameDefine.CARAVAN_EVENT_MAP_ID);
        var beach = StagesOn(GameDefine.FIESTA_EVENT_MAP_ID);
        Assert.Equal((7, 7), (carnival.Length, beach.Length));
        Assert.Equal([StageType.Caravan], carnival.Intersect(beach));
    }

    /// <summary>The well never evolves, and forge and barracks only at first.</summary>
    [Theory]
    [InlineData(nameof(StageType.Wheat), 0, "The next level lets the place evolve here.")]
    [InlineData(nameof(StageType.Wheat), 1, "Level 1 lets the place evolve here. The next level lets it do so once more.")]
    [InlineData(nameof(StageType.Milk), 0, "The next level lets the place evolve on island 2.")]
    [InlineData(nameof(StageType.Order), 0, "The next level lets the forge improve a weapon.")]
    [InlineData(nameof(StageType.MilitaryHouse), 0, "The next level lets the place evolve here.")]
    [InlineData(nameof(StageType.MilitaryHouse), 5, "Level 5 lets the forge improve a weapon.")]
    [InlineData(nameof(StageType.Caravan), 0, "The next level lets the place evolve here.")]
    public void AnElderSaysWhereHisLevelsCount(string stage, int level, string use)
    {
        var elder = world.Get<ElderConfig>().GetElderConfigDataFromStage(Enum.Parse<StageType>(stage))!;
        if (level > 0) Player.UpgradeElder(elder.Id, level);
        Views.Get<UpgradeElderView>().Open(elder);
        hand.Wait(1);
        Assert.Equal(use, hand.All<Label>(hand.Front).Select(label => label.Text).First(text => text.Contains(" lets ")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyChestsThatHoldGodsAreSaidTo(bool isInMine)
    {
        if (isInMine) world.Enter("Map_World_Miner");
        Views.Get<PopupPantheonDetailView>().Open(world.Get<PantheonConfig>().GetConfig("MultiplyOrderRewardValue"));
        hand.Wait(1);
        Assert.Equal(!isInMine, hand.Find("Find in chests") != null);
    }

    [Fact]
    public void TheBotFindsChestsEldersAndAGodThroughTheShop()
    {
        Player.Gem = 300;
        Player.HasUnlockedShop = Player.Gods.PantheonData.Activated = true;
        while (Player.FreeChests.CurrentAdvanceSetCount > 1) Player.FreeChests.TakeFromStore();
        var bot = new AutoPlayer(world.Game) { Habits = () => [new OpeningChests(), new WelcomingElders(), new Worshipping()] };
        bot.Play(400, until: "first god");
        Assert.Superset(new HashSet<string> { "first chest", "first elder", "first god" }, bot.Milestones.Keys.ToHashSet());
    }

    [Fact]
    public void CardsThatAnEvolutionLacksAreSoldForGemsAndLeaveThePool()
    {
        Player.Gem = 9;
        var field = world.Open(StageType.Wheat);
        hand.Visit(field);
        hand.Open<PopupPreviewElderView>(StageUpgradePanel.UpgradeId);
        hand.Press(ShortfallPopup.BuyId, until: () => field.ElderCards == 2);
        hand.Press(StageUpgradePanel.UpgradeId, until: () => field.CurrentLevel == 4);

        Assert.Equal((1, Granny.GetRequiredCardToUpgrade(2)), (Player.Gem, Player.CardPools.GachaPool.ItemPool.Count(id => id == Granny.Id)));
    }

    [Fact]
    public void ChestsOfARewardWaitForItsPopupAndThenComeOneByOne()
    {
        var popup = Views.Show(new PopupView("Gift"));
        world.Get<RewardGranter>().Grant(new RewardData(QuestRewardType.GachaAdvance, 2), new("Gift") { ShowsChestsLater = true });
        hand.Wait(2);
        Assert.Same(popup, hand.Front);

        popup.Close();
        for (int left = 1; left >= 0; left--)
        {
            hand.Wait(1);
            Assert.Equal(left, world.Get<ChestRewards>().Unseen.Count);
            hand.Empty((PopupOpenChest)hand.Front!, skips: true);
        }
    }

    /// <summary>The second offer waits until what the first one has sold is unpacked.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void BoughtChestsComeBeforeTheNextOffer(bool isGiftQueued)
    {
        var offer = new PopupView("Offer");
        Views.Enqueue(offer, QueuePlace.Last);
        Views.Enqueue(new PopupView("Next offer"), QueuePlace.Last);
        Assert.True(hand.WaitUntil(() => hand.Front == offer));
        var gift = Views.Add(new PopupView("All yours"));
        world.Get<RewardGranter>().Grant(new RewardData(QuestRewardType.GachaAdvance, 1), new("Gift") { ShowsChestsLater = true });
        if (isGiftQueued) Views.Enqueue(gift);
        else gift.Show();
        hand.Wait(0.1f);
        offer.Close();
        Assert.True(hand.WaitUntil(() => hand.Front == gift));
        gift.Close();
        hand.Wait(2);
        hand.Empty((PopupOpenChest)hand.Front!, skips: true);
        Assert.True(hand.WaitUntil(() => hand.Front is PopupView { Title: "Next offer" }));
    }

    [Fact]
    public void AChestIsOnTheDiskWithItsPriceBeforeItIsShown()
    {
        Player.Gem = 130;
        Buy(GachaSet.Premium);
        Buy(GachaSet.Premium);
        hand.Wait(0.1f);
        world.Game.Files.Finish();

        using var afterKill = new TestWorld(TestFolder.Copy(world.Folder));
        Assert.Equal((30, 15), (afterKill.UserData.Gem, afterKill.UserData.ElderCardData.Sum(cards => cards.Amount)));
        Assert.Empty(afterKill.Get<ChestRewards>().Unseen);
    }

    [Fact]
    public void AFreeChestTakenJustBeforeMidnightIsBackJustAfter()
    {
        var midnight = world.Game.Wall.Local.Date.AddDays(1);
        world.Game.Wall.Set(midnight.AddMinutes(-5).ToUniversalTime());
        Buy(GachaSet.Normal);
        hand.Wait(2);
        Assert.Equal(0, Player.FreeChests.DailyFreeSetCount);

        world.Game.Wall.Set(midnight.AddMinutes(1).ToUniversalTime());
        hand.Wait(2);
        Assert.Equal(1, Player.FreeChests.DailyFreeSetCount);
    }

    [Theory]
    [InlineData(0, 2, 60)]
    [InlineData(70, 3, 50)]
    [InlineData(179, 4, 1)]
    [InlineData(181, 5, null)]
    public void ChestsForAnAdComeBackOneAnHour(int minutes, int stacked, int? untilNext)
    {
        Player.AdTicket = 3;
        for (int i = 0; i < 3; i++) Buy(GachaSet.Advance);
        world.Game.Wall.Set(world.Game.Wall.Utc.AddMinutes(minutes));
        hand.Wait(2);

        Assert.Equal(stacked, Player.FreeChests.CurrentAdvanceSetCount);
        if (untilNext != null) Assert.Equal(untilNext.Value, Math.Round(Player.FreeChests.SecondsToNext / 60));
    }
}
