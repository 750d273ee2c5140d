using Engine.Core;
using Qel.Analytics;
using Qel.Beanstalk;
using Qel.Data;
using Qel.Events;
using Qel.Features;
using Qel.Gacha;
using Qel.Miner;
using Qel.Progression;
using Qel.Shop;
using Tests.Events;

namespace Tests.Data;

/// <summary>The system's clock was ahead by forty days for a while, or the player has flown.</summary>
public sealed class WrongClockTests
{
    static readonly TimeSpan fortyDays = TimeSpan.FromDays(40);
    static readonly DateTime noon = new DateTime(2030, 3, 5, 12, 0, 0, DateTimeKind.Local).ToUniversalTime();

    /// <param name="Begin">Done while the clock is wrong.</param>
    /// <param name="Hours">How long the player waits for it.</param>
    sealed record Timer(Action<TestWorld> Begin, double Hours, Func<TestWorld, bool> IsOver, string Map = TestWorld.Name);

    static readonly Tables sheets = new();
    static readonly Dictionary<string, Timer> timers = new()
    {
        ["supplies"] = new(SendBoxAway, 0.1, world => world.Get<EmergencySupplyManager>().HasTrigger),
        ["free chest"] = new(world => world.UserData.FreeChests.TakeOfToday(), 24, world => world.UserData.FreeChests.DailyFreeSetCount == 1),
        ["chest for an ad"] = new(
            world => world.UserData.FreeChests.TakeFromStore(), 24, world => world.UserData.FreeChests.CurrentAdvanceSetCount == world.UserData.Chests.GachaConfig.MaxStackChest),
        ["daily offers"] = new(world =>
        {
            world.Get<DailyOffersManager>().Trigger();
            Packs(world)[0] = Packs(world)[0] with { HasPurchased = true };
        }, 8.1, world => !Packs(world)[0].HasPurchased),
        ["trail"] = new(world =>
        {
            world.Get<TreasureTrailManager>().Trigger();
            world.Get<TreasureTrailManager>().Record.Step = 2;
        }, 24 * 5, world => world.Get<TreasureTrailManager>().CurrentStep == 1),
        ["vault"] = new(world =>
        {
            world.Get<GoldVaultManager>().Trigger();
            world.Get<GoldVaultManager>().Record.Value = 1;
        }, 24.1, world => world.Get<GoldVaultManager>().Value == 0),
        ["VIP card"] = new(BuyCard, 24 * 30.1, world => !world.Get<VipCardManager>().HasVipCard),
        ["rewards of a card"] = new(world =>
        {
            var card = world.Get<VipCardManager>();
            if (!card.HasVipCard) card.Record.End = world.UserData.WaitTime.AddDays(30);
            card.ClaimDailyRewards();
        }, 24, world => world.Get<VipCardManager>().HasVipCardDailyRewards),
        ["monks"] = new(world => world.Get<MonkChestOffer>().Trigger(world.Game.Wall.Local), 12.1, world => world.Get<MonkChestOffer>().IsAvailable),
        ["rent"] = new(world =>
        {
            world.UserData.UpdateWorldProgress(0, 50);
            world.Get<Rent>().CollectReward(world.Get<Archipelago>().Here, x2Reward: false);
        }, sheets.Read<UserDataConfig>().OfflineRewardInterval / 60.0 + 0.1, world => world.Get<Rent>().IsDue(world.Get<Archipelago>().Here)),
        ["witch"] = new(world =>
        {
            world.Open(StageType.Wheat);
            world.Get<BoosterArea>().LetWitchGotoAreaToBoost(ResourceType.Wheat);
        }, 0.1, world => world.Get<BoosterArea>().Status.Value == WitchStatus.Idle),
        ["beanstalk"] = new(
            world => world.UserData.ActivateBeanstalkEvent(world.Game.Wall.Utc), 24 * 7, world => !world.Get<BeanstalkEventManager>().IsActivated),
        ["last beans"] = new(world =>
        {
            world.UserData.ActivateBeanstalkEvent(world.Game.Wall.Utc);
            world.UserData.ChangeBeans(BeanstalkFruitType.Normal, 5000);
            world.Game.Wall.Set(world.Game.Wall.Utc.AddDays(3.1));
        }, 24 * 2.1, world => world.UserData.BeanstalkActivationCount > 1),
        ["mine's boost"] = new(
            world => world.Get<MinerDoubleSpeed>().ActivateDoubleSpeed(0), 0.1, world => !world.Get<MinerDoubleSpeed>().IsActive, GameDefine.MAP_MINER),
        ["mine's offers"] = new(world =>
        {
            world.RaisePlayerTo(20);
            world.Get<MinerDailyOffersManager>().Tick();
        }, 24 * 3, world => world.UserData.MinerData.OffersData.IsCooldown, GameDefine.MAP_MINER),
    };

    public static TheoryData<string> Timers => [.. timers.Keys];

    [Theory]
    [MemberData(nameof(Timers))]
    public void NothingWaitsForAClockThatWasAhead(string name)
    {
        var timer = timers[name];
        using var world = new TestWorld(name: timer.Map, utc: noon);
        world.Game.Advance(31); // the first supplies take their time
        world.Game.Jump(fortyDays);
        world.Game.Advance(2);
        world.Game.Call(() => { timer.Begin(world); return 0; });
        world.Game.Advance(10);
        world.Game.Jump(-fortyDays);
        world.Game.Advance(2);
        Assert.False(timer.IsOver(world));
        world.Game.Jump(TimeSpan.FromHours(timer.Hours));
        world.Game.Advance(125); // a boost in the mine goes by play
        Assert.True(timer.IsOver(world));
    }

    /// <summary>It was behind at a start, and right at the next.</summary>
    [Theory]
    [InlineData("daily offers")]
    [InlineData("trail")]
    [InlineData("vault")]
    [InlineData("VIP card")]
    [InlineData("witch")]
    [InlineData("beanstalk")]
    [InlineData("last beans")]
    [InlineData("mine's boost")]
    [InlineData("mine's offers")]
    public void NothingRunsOutBecauseAClockWasBehind(string name)
    {
        var timer = timers[name];
        string folder = TestFolder.Create();
        Play(noon, timer.Begin);
        Play(noon - fortyDays, _ => { });
        Play(noon.AddSeconds(20), world => Assert.False(timer.IsOver(world)));

        void Play(DateTime utc, Action<TestWorld> act)
        {
            using var world = new TestWorld(folder, name: timer.Map, utc: utc);
            world.Game.Advance(3);
            world.Game.Call(() => { act(world); return 0; });
            world.Game.Advance(3);
        }
    }

    /// <summary>It is ahead for some seconds in the middle of play, or at one start.</summary>
    [Theory]
    [InlineData("vault", false)]
    [InlineData("vault", true)]
    [InlineData("VIP card", false)]
    [InlineData("beanstalk", false)]
    [InlineData("last beans", false)]
    [InlineData("last beans", true)]
    [InlineData("mine's boost", false)]
    public void NothingRunsOutBecauseAClockWasAhead(string name, bool atStart)
    {
        var timer = timers[name];
        var world = new TestWorld(name: timer.Map, utc: noon);
        world.Game.Advance(3);
        world.Game.Call(() => { timer.Begin(world); return 0; });
        world.Game.Advance(3);
        Turn(fortyDays);
        Turn(-fortyDays);
        Assert.False(timer.IsOver(world));
        world.Dispose();

        void Turn(TimeSpan by)
        {
            if (atStart)
            {
                var now = world.Game.Wall.Utc;
                world.Dispose();
                world = new(world.Folder, name: timer.Map, utc: now + by);
            }
            else world.Game.Jump(by);
            world.Game.Advance(5);
        }
    }

    [Theory]
    [InlineData("rent")]
    [InlineData("supplies")]
    [InlineData("free chest")]
    [InlineData("chest for an ad")]
    [InlineData("rewards of a card")]
    public void AClockThatIsSetAheadAndBackPaysOnlyOnce(string name)
    {
        var timer = timers[name];
        var wait = TimeSpan.FromHours(timer.Hours);
        using var world = new TestWorld(utc: noon);
        world.Game.Advance(31);
        Take();
        Turn(wait);
        Assert.True(timer.IsOver(world));
        Take();
        for (int i = 0; i < 3; i++)
        {
            Turn(-wait);
            Assert.False(timer.IsOver(world));
            Turn(wait);
            Assert.False(timer.IsOver(world));
        }
        Turn(-wait);
        Turn(1.2 * wait); // nobody plays meanwhile
        Turn(wait);
        Assert.True(timer.IsOver(world));

        void Take() => world.Game.Call(() => { timer.Begin(world); return 0; });

        void Turn(TimeSpan by)
        {
            world.Game.Jump(by);
            world.Game.Broker.Publish(new GameResumed());
            world.Game.Advance(2);
        }
    }

    [Fact]
    public void AFlightThereAndBackBringsOneChestForEachDate()
    {
        using var world = new TestWorld(utc: noon);
        var chests = world.UserData.FreeChests;
        var home = world.Game.Wall.Source;
        int taken = 0;
        for (int hour = 0; hour < 72; hour++)
        {
            world.Game.Wall.Source = hour % 2 == 0 ? home : new Abroad(home);
            world.Game.Advance(1);
            chests.LoadShopData();
            if (chests.DailyFreeSetCount > 0)
            {
                chests.TakeOfToday();
                taken++;
            }
            world.Game.Wall.Set(world.Game.Wall.Utc.AddHours(1));
        }
        Assert.InRange(taken, 3, 4);
    }

    [Fact]
    public void ACardThatWasBoughtThenPaysFromToday()
    {
        using var world = new TestWorld(utc: noon + fortyDays);
        var card = world.Get<VipCardManager>();
        world.Game.Advance(10);
        world.Game.Call(() => { BuyCard(world); return 0; });
        world.Game.Advance(1);
        Assert.True(card.HasVipCard);
        world.Game.Jump(-fortyDays);
        world.Game.Advance(2);
        Assert.True(card.HasVipCardDailyRewards);
    }

    [Fact]
    public void AnEventLastsAsLongAsUsualAndTheNextOneComes()
    {
        using var player = new EventPlayer(EventServerType.Caravan);
        player.Skip(fortyDays);
        var now = player.Game.Wall.Local;
        player.Rotation.Begin(player.Rotation.Running!, now.AddHours(-3), now.AddHours(45));
        player.Data.CaravanPoint = 20;
        player.Skip(-fortyDays);
        player.Game.Advance(1.1f);
        Assert.Equal((45, 20f), (Math.Round(player.Rotation.Running!.RemainingTime.TotalHours), player.Data.CaravanPoint));

        player.Skip(fortyDays);
        player.Rotation.Begin(player.Rotation.Running!, now.AddHours(-48), now); // over while the clock was ahead
        player.Game.Advance(1.1f);
        Assert.Null(player.Rotation.Running);
        player.Skip(-fortyDays);
        player.Game.Advance(1.1f);
        player.Rotation.ResetData();
        player.Rotation.ClaimReward();
        for (int day = 0; day < 5 && player.Rotation.Running == null; day++)
        {
            player.Skip(TimeSpan.FromDays(1));
            player.Game.Advance(1.1f);
        }
        Assert.NotNull(player.Rotation.Running);
    }

    [Fact]
    public void AFlightMovesNoTimer()
    {
        using var world = new TestWorld(utc: noon);
        world.Get<IdleManager>().HasUnlockedIdle = true;
        world.Get<PassBook>().HasUnlockedKelvraPass = true;
        foreach (string name in (string[])["rent", "witch", "chest for an ad", "vault", "VIP card", "trail"]) timers[name].Begin(world);
        world.Game.Advance(10);
        var before = Waits();
        world.Game.Wall.Source = new Abroad(world.Game.Wall.Source);
        world.Game.Broker.Publish(new GameResumed());
        world.Game.Advance(2);
        Assert.Equal(before, Waits());

        string Waits() => string.Join(", ", ((TimeSpan?[])[
            world.Get<Rent>().TimeLeft(world.Get<Archipelago>().Here),
            world.Get<BoosterArea>().RemainingTime,
            TimeSpan.FromSeconds(world.UserData.FreeChests.SecondsToNext),
            world.Get<IdleManager>().TimeAway,
            world.Get<GoldVaultManager>().RemainingTime,
            world.Get<VipCardManager>().RemainingTime,
            world.Get<VipCardManager>().UntilDailyRewards,
            world.Get<TreasureTrailManager>().RemainingTime,
            TimeSpan.FromSeconds(world.Get<KelvraPassManager>().Season.ElapsedSeconds),
        ]).Select(time => $"{time?.TotalHours:0.0}"));
    }

    /// <summary>Nine hours from home.</summary>
    sealed class Abroad(TimeProvider home) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => home.GetUtcNow();
        public override TimeZoneInfo LocalTimeZone { get; } = TimeZoneInfo.CreateCustomTimeZone(
            "abroad", home.LocalTimeZone.BaseUtcOffset + TimeSpan.FromHours(home.LocalTimeZone.BaseUtcOffset > TimeSpan.Zero ? -9 : 9), null, null);
    }

    static List<DailyOffersData> Packs(TestWorld world) => world.Get<DailyOffersManager>().Drawn;

    static void SendBoxAway(TestWorld world)
    {
        var supplies = world.Get<EmergencySupplyManager>();
        world.UserData.HasUnlockedEmergencySupply = true;
        supplies.TriggerEmergencySupply();
        supplies.OnReject();
    }

    static void BuyCard(TestWorld world) => world.Get<IAPManager>().ProcessPurchase(new(world.Get<VipCardManager>().Sku, "order", PurchaseState.Paid));
}
