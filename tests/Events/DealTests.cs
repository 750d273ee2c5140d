using System.Numerics;
using Engine.Interface;
using Engine.World;
using Qel.Data;
using Qel.DevTools;
using Qel.Events;
using Tests.Data;

namespace Tests.Events;

public class DealTests
{
    [Fact]
    public void OffersHoldBothCurrenciesAndAreWorthWhatTheyAsk()
    {
        using var game = new PlayerGame();
        var generator = new CaravanGenerator(game.Game.Random, new Tables().Read<CaravanRateConfig>("Map_World_Caravan_01"), level: 99);
        for (int i = 0; i < 100; i++)
        {
            var offers = generator.GenerateCaravans([(ResourceType.Honey, 1), (ResourceType.Peach, 43), (ResourceType.Tea, 0)]);
            Assert.Equal(2, offers.Select(offer => offer.GoldInventory > 0).Distinct().Count());
            Assert.All(offers.SelectMany(offer => offer.Requirements), line => Assert.True(line is { Reward: >= 1, Count: >= 1, ProductValue: > 0 }));
            Assert.All(offers, offer => Assert.InRange(offer.GoldInventory + offer.ElixirInventory - offer.InventoryBase, 0, 50));
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    public void ALongerDealWantsMorePieces(int level)
    {
        using var game = new PlayerGame();
        var generator = new CaravanGenerator(game.Game.Random, new Tables().Read<CaravanRateConfig>("Map_World_Caravan_01"), level);
        for (int i = 0; i < 300; i++)
        {
            var pieces = generator.GenerateCaravans([(ResourceType.Flower, 4)]).Select(offer => offer.Requirements[0].Count).ToList();
            Assert.Equal(pieces.Distinct().Order(), pieces);
        }
    }

    [Theory]
    [InlineData(EventServerType.Caravan, StageType.Flower)]
    [InlineData(EventServerType.Fiesta, StageType.Pork)]
    internal void ADealIsPickedFilledPaidAndClaimed(EventServerType type, StageType field)
    {
        using var player = Arrive(type);
        var hand = player.Hand;
        var deals = player.World.Get<CaravanDeals>();
        player.World.Staff(field, level: 2);
        player.World.Get<Qel.Workers.ResourceAreaManager>().ResourceAreas.OfType<CaravanArea>().Single().SpawnWorker(level: 2);
        var deal = Pick(player);
        double before = player.Data.Gold + player.Data.Elixir;
        Assert.True(hand.WaitUntil(() => deals.IsClaimed, seconds: 600));
        hand.CloseAll();
        Assert.Equal(before + deal.GoldBaseInventory + deal.ElixirBaseInventory, player.Data.Gold + player.Data.Elixir);
        hand.Press(CaravanDesk.ClaimId, until: () => deals.Deal == null);
        Assert.True(hand.WaitUntil(() => hand.Find(CaravanDesk.OffersId) != null, seconds: 15));
    }

    [Fact]
    public void ADealOpensByItselfWhenItBeginsAndOnEachReturnUntilAPressElsewhere()
    {
        using var player = Arrive(EventServerType.Caravan);
        Pick(player);
        AwaitDetails();
        player.Game.Tap(default(Vector2)); // so quickly that he has seen nothing
        for (int visit = 0; visit < 2; visit++)
        {
            AwaitDetails();
            player.Game.Advance(2);
            player.Game.Tap(default(Vector2));
            player.Game.Advance(5);
            Assert.Null(player.Hand.Find(CaravanDeal.CancelId));
            player.World.Enter(player.World.Scene.Name);
            player.Settle();
        }

        void AwaitDetails() => Assert.True(player.Hand.WaitUntil(() => player.Hand.Find(CaravanDeal.CancelId) != null, seconds: 3));
    }

    [Theory]
    [InlineData(4, false, 19)]
    [InlineData(6, false, 21)]
    [InlineData(9, false, 24)]
    [InlineData(4, true, 100)]
    public void ADealOpensOnceForWhoeverWorksOnAndLongEnoughToBeSeen(int glancesBetweenPresses, bool opensPanels, int longest)
    {
        using var player = Arrive(EventServerType.Caravan);
        var field = player.World.Open(StageType.Flower);
        Pick(player);
        List<Element> glances = [];
        for (int press = 0; press < 50; press++)
        {
            if (opensPanels && press % 2 == 0) player.Game.Call(() => { field.ShowUI(); return 0; });
            else player.Game.Tap(default(Vector2));
            for (int glance = 0; glance < glancesBetweenPresses; glance++)
            {
                player.Game.Advance(0.1f);
                if (player.Hand.Find(CaravanDeal.CancelId) is { } seen) glances.Add(seen);
            }
        }
        Assert.Single(glances.Distinct());
        Assert.InRange(glances.Count, 9, longest);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WhoeverPressesTheMerchantSeesWhatHeStillPays(int clicks)
    {
        using var player = Arrive(EventServerType.Caravan);
        Pick(player);
        player.Game.Advance(3);
        player.Game.Tap(default(Vector2));
        player.Game.Advance(1);
        for (int click = 0; click < clicks; click++)
        {
            PressMerchant(player);
            player.Game.Advance(0.2f);
        }
        Assert.NotNull(player.Hand.Find(CaravanDeal.CancelId));
    }

    /// <summary>A press there may have been meant for what lay there before.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void CancelWaitsUntilItHasBeenSeenOrAskedFor(bool pressesMerchant)
    {
        using var player = Arrive(EventServerType.Caravan);
        Pick(player);
        Assert.True(player.Hand.WaitUntil(() => player.Hand.Find(CaravanDeal.CancelId) != null, seconds: 3));
        if (pressesMerchant) PressMerchant(player);
        player.Game.Advance(0.6f);
        player.Game.Tap(player.Hand.Find(CaravanDeal.CancelId)!.CenterOnScreen);
        player.Game.Advance(0.1f);
        Assert.Equal(pressesMerchant, player.Hand.Front is Qel.Ui.PopupConfirmationView);
    }

    [Fact]
    public void OrcsOfACaravanAreLuckyOutOfTheirOwnBag()
    {
        using var player = Arrive(EventServerType.Caravan);
        player.Data.Elixir = 1000;
        player.World.Get<Qel.Workers.ActionBar>().OnSpawnButtonClicked();
        Assert.Equal((0, 1), (player.Data.MutagenMarbleBagState.step, player.Data.CaravanMarbleBagState.step));
    }

    [Fact]
    public void TheTownHallOffersAndCallsOffDealsToo()
    {
        using var player = Arrive(EventServerType.Caravan);
        player.World.Staff(StageType.Flower, level: 1);
        var hand = player.Hand;
        var deals = player.World.Get<CaravanDeals>();
        hand.Visit(player.World.Get<Qel.Production.StageManager>().FindAnyStage(StageType.Caravan)!);
        hand.Press(Qel.Ui.Tabs.IdOf(PopupCaravanView.DealTab), until: () => hand.Find(CaravanDesk.OffersId) != null);
        Pick(player);
        Assert.True(hand.WaitUntil(() => hand.Front is PopupCaravanView));
        hand.Press(CaravanDeal.CancelId);
        hand.Press(Qel.Ui.PopupConfirmationView.YesId, until: () => deals.IsPenalty);
    }

    [Fact]
    public void TheTownHallAndItsElderGoByTheNameThatItHasOnTheMap()
    {
        using var player = Arrive(EventServerType.Fiesta);
        string name = player.World.Get<StageVariantsConfig>().Stages[StageType.Caravan].Name;
        var hand = player.Hand;
        hand.Visit(player.World.Get<Qel.Production.StageManager>().FindAnyStage(StageType.Caravan)!);
        Assert.True(hand.WaitUntil(() => hand.Front is PopupCaravanView hall && hall.Title == name));
        hand.CloseAll();
        var elder = player.World.Get<ElderConfig>().GetElderConfigDataFromStage(StageType.Caravan)!;
        player.World.Get<Qel.Ui.ViewManager>().Get<Qel.Gacha.UpgradeElderView>().Open(elder);
        Assert.True(hand.WaitUntil(() => hand.Find(name) != null));
    }

    [Fact]
    public void ADealThatNobodyWorksOnCanBeChosenAndItsButtonAtHomeSaysSo()
    {
        using var player = Arrive(EventServerType.Caravan);
        player.Hand.Open<PopupCaravanDealView>(CaravanDesk.OffersId);
        Assert.Equal(3, player.Hand.All<Label>().Count(label => label.Text == "No worker"));
        player.Hand.Press(PopupCaravanDealView.IdOf(1), until: () => player.World.Get<CaravanDeals>().Deal != null);
        player.World.Enter(EventPlayer.Home);
        Assert.Equal("No worker", TallyAtHome(player));
    }

    [Fact]
    public void AtHomeTheButtonTellsOfTheDealInTurnUntilItsCardWasPressed()
    {
        using var player = Arrive(EventServerType.Caravan);
        player.World.Staff(StageType.Flower, level: 1);
        Pick(player);
        player.World.Enter(EventPlayer.Home);
        player.Settle();
        player.Hand.CloseAll();
        var kept = player.Data.Part<CaravanPart>();
        kept.CaravanMinuteProcessing = 2;
        kept.CaravanDateProcessing = player.Game.Wall.Utc;
        Assert.Matches("^01m 5.s$", TallyAtHome(player));
        player.Skip(TimeSpan.FromSeconds(32));
        Assert.Equal("TRADING...", TallyAtHome(player)); // with all its dots, so that the word stands still while they come and go
        player.Skip(TimeSpan.FromSeconds(90));
        Assert.Equal("<sprite name=check>", TallyAtHome(player));

        var card = player.World.Get<EventList>().Entries().First(entry => entry.Errand is { IsDone: true });
        Assert.True(card.HasNoti);
        card.Press();
        Assert.False(card.HasNoti);
    }

    [Fact]
    public void APenaltyOutlastsAVisitHomeAndCanBeSkipped()
    {
        using var player = Arrive(EventServerType.Caravan);
        player.Hand.Open<PopupCaravanDealView>(CaravanDesk.OffersId);
        player.Hand.Press(PopupCaravanDealView.RejectId);
        player.Restart();
        player.Enter(player.Rotation.Running!);
        var deals = player.World.Get<CaravanDeals>();
        Assert.InRange(deals.Deal!.PenaltyTime, 5, 19);
        deals.SkipPenaltyTime();
        Assert.True(deals.IsPenalty);
        player.Data.Gem = deals.SkipPrice;
        deals.SkipPenaltyTime();
        Assert.Equal((null, 0), (deals.Deal, player.Data.Gem));
    }

    [Fact]
    public void AnAbsenceFillsTheDealAndItsPayWaitsThroughARestart()
    {
        using var player = Arrive(EventServerType.Caravan);
        player.World.Staff(StageType.Flower, level: 1);
        var deal = Pick(player);
        double before = player.Data.Gold + player.Data.Elixir;
        player.World.Enter(EventPlayer.Home);
        Assert.InRange(player.Rotation.Running!.Errand!.Value.Progress, 0, 0.5f);
        player.Data.Part<CaravanPart>().HasProcessingCaravan = false;
        player.Enter(player.Rotation.Running!);
        player.Restart(); // he has closed the window there
        Assert.InRange(player.Rotation.Running!.Errand!.Value.Progress, 0, 0.5f);
        for (int visit = 0; visit < 2; visit++)
        {
            player.Restart(away: TimeSpan.FromHours(2));
            player.Enter(player.Rotation.Running!);
            Assert.True(player.World.Get<CaravanDeals>().IsClaimed);
            Assert.IsType<PopupEventOfflineReward>(player.Hand.Front);
        }
        player.Data.AdTicket = 1;
        player.Hand.Press(PopupEventOfflineReward.DoubleId);
        Assert.Equal(before + 2 * (deal.GoldBaseInventory + deal.ElixirBaseInventory), player.Data.Gold + player.Data.Elixir);
        Assert.True(player.Data.Part<LastVisit>().Pay.IsEmpty);
    }

    [Theory]
    [InlineData(EventServerType.Caravan, StageType.SweetTea)]
    [InlineData(EventServerType.Fiesta, StageType.Sausage)]
    internal void WhenTheListAtHomeSaysThatADealIsDoneItIsDoneThereToo(EventServerType type, StageType workshop)
    {
        using var player = Arrive(type);
        player.World.Staff(workshop, level: 1);
        var product = player.World.Open(workshop).ResourceArea.ProductType;
        player.Data.AddCaravan(new() { IsAccept = true, Requirements = { new() { ResourceType = product, Count = 1000, GoldReward = 1 } } });
        player.World.Enter(EventPlayer.Home);
        player.Skip(player.Rotation.Running!.Errand!.Value.Left!.Value);
        Assert.True(player.Rotation.Running.Errand.Value.IsDone);
        player.Enter(player.Rotation.Running);
        Assert.True(player.World.Get<CaravanDeals>().IsClaimed);
        Assert.Equal(1000, player.Data.Part<LastVisit>().Pay.Money[CurrencyType.Gold]);
    }

    /// <summary>What was made up to then is in the save, and would be there twice.</summary>
    [Fact]
    public void AKilledGameDoesNotTakeItsLastSecondsForAnAbsence()
    {
        using var player = Arrive(EventServerType.Caravan);
        player.World.Staff(StageType.Flower, level: 1);
        Pick(player);
        string scene = player.World.Scene.Name;
        for (int kill = 0; kill < 4; kill++)
        {
            player.Game.Advance(9);
            using var killed = new TestWorld(TestFolder.CopyNow(player.Game, player.World.Folder), name: scene, utc: player.Game.Wall.Utc);
            killed.Game.Advance(1);
            Assert.All(killed.Get<CaravanDeals>().Deal!.Requirements, line => Assert.Equal(0, line.CurrentProduct));
        }
    }

    [Fact]
    public void WhileTheMachineSleepsTheDealIsFilled()
    {
        using var player = Arrive(EventServerType.Caravan);
        player.World.Staff(StageType.Flower, level: 1);
        Pick(player);
        player.Game.Jump(TimeSpan.FromHours(8));
        player.Game.Advance(2);
        Assert.True(player.World.Get<CaravanDeals>().IsClaimed);
        Assert.IsType<PopupEventOfflineReward>(player.Hand.Front);
    }

    /// <summary>Its first visit of ten minutes; on demand the whole run, with 30 minutes a day: LONG_TESTS=1 ./test --filter DealTests</summary>
    [Theory]
    [InlineData(EventServerType.Caravan)]
    [InlineData(EventServerType.Fiesta)]
    internal void TheBotGetsTwoThirdsUpTheTrack(EventServerType type)
    {
        using var player = new EventPlayer(type);
        var bot = new AutoPlayer(player.Game) { Habits = Habits };
        for (int visit = 0; visit < Effort.Rounds(1, 6); visit++)
        {
            if (visit > 0)
            {
                player.Restart(away: TimeSpan.FromHours(visit == 3 ? 22 : 0.5));
                bot.TakeOver(player.Game);
            }
            bot.Play(VisitingEvents.Visit);
        }
        Assert.Contains("first deal", bot.Milestones.Keys);
        Assert.Contains("first event reward", bot.Milestones.Keys);
        Assert.InRange(new EventTrack(player.Rotation.Running!).LastReached + 1, Effort.Rounds(1, 7), Effort.Rounds(5, 9));

        Habit[] Habits() => [.. HabitList.Create().Select(habit => habit is VisitingEvents ? new VisitingEvents { Round = VisitingEvents.Visit } : habit)];
    }

    static EventPlayer Arrive(EventServerType type)
    {
        var player = new EventPlayer(type);
        player.Enter(player.Rotation.Running!);
        player.Hand.CloseAll();
        player.Game.Advance(5);
        return player;
    }

    static string TallyAtHome(EventPlayer player)
    {
        player.Data.HasUnlockedEventList = true;
        player.Game.Advance(1.1f);
        return player.World.Scene.Find<EventListButton>()!.Button.Tally;
    }

    static void PressMerchant(EventPlayer player)
    {
        var merchant = player.World.Scene.Find<Caravan>()!.Owner.Position;
        player.Hand.LookAt(merchant);
        player.Game.Tap(player.World.Get<Camera>().Project(merchant + Vector3.UnitY));
    }

    static CaravanProperties Pick(EventPlayer player)
    {
        player.Hand.Open<PopupCaravanDealView>(CaravanDesk.OffersId);
        player.Hand.Press(PopupCaravanDealView.IdOf(1));
        return player.World.Get<CaravanDeals>().Deal!;
    }
}
