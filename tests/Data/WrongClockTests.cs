/*
 * Checks that the game's waits and limited offers survive a clock that jumps by days, is wrong at
 * a start, or changes its time zone. A table of named timers tells how to begin each one, how many
 * hours it takes and how to see that it is over. The theories pick entries by name and move the
 * clock of a test world under them, by a jump or by a restart. Sessions that must share saved
 * state open the same folder one after the other. The facts deal with what the table does not
 * cover, such as flights and the rotation of events.
 */
using Engine.Core;
using Engine.Time;
using Qel.Analytics;
using Qel.Beanstalk;
using Qel.Composition;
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
    /// <summary>
    /// Longer than the thirty days of a card: a timer that took the jump for real time would run
    /// out, and one that kept a deadline from the wrong clock would last far too long.
    /// </summary>
    static readonly TimeSpan fortyDays = TimeSpan.FromDays(40);
    /// <summary>
    /// Built as local time and then converted, since the worlds are started with UTC. Midnight is
    /// twelve hours off in the machine's own zone, so a few seconds of play do not reach another
    /// day.
    /// </summary>
    static readonly DateTime noon = new DateTime(2030, 3, 5, 12, 0, 0, DateTimeKind.Local).ToUniversalTime();

    /// <param name="Begin">Done while the clock is wrong.</param>
    /// <param name="Hours">How long the player waits for it.</param>
    sealed record Timer(Action<TestWorld> Begin, double Hours, Func<TestWorld, bool> IsOver, string Map = TestWorld.Name);

    /// <summary>
    /// Must stay above the timers: static fields are set in the order of the text, and two of the
    /// waits below are read from these sheets.
    /// </summary>
    static readonly Tables sheets = new();
    /// <summary>
    /// The keys are repeated as inline data of the theories, so a renamed entry has to be renamed
    /// there too, or the lookup throws. Begin may run more than once in one world.
    /// </summary>
    static readonly Dictionary<string, Timer> timers = new()
    {
        ["supplies"] = new(SendBoxAway, 0.1, world => world.Get<EmergencySupplyManager>().HasTrigger),
        ["free chest"] = new(world => world.UserData.FreeChests.TakeOfToday(), 24, world => world.UserData.FreeChests.DailyFreeSetCount == 1),
        ["chest for an ad"] = new(
            world => world.UserData.FreeChests.TakeFromStore(), 24, world => world.UserData.FreeChests.CurrentAdvanceSetCount == world.UserData.Chests.GachaConfig.MaxStackChest),
        ["daily offers"] = new(world =>
        {
            world.Get<DailyOffersManager>().Trigger();
            // The mark shows later whether the packs were drawn anew, since a fresh first pack is
            // not purchased. The changed copy has to be written back into the list to count.
            Packs(world)[0] = Packs(world)[0] with { HasPurchased = true };
        }, 8.1, world => !Packs(world)[0].HasPurchased),
        ["trail"] = new(world =>
        {
            world.Get<TreasureTrailManager>().Trigger();
            // A step past the first, so that a trail that started over can be told from one that
            // still runs.
            world.Get<TreasureTrailManager>().Record.Step = 2;
        }, 24 * 5, world => world.Get<TreasureTrailManager>().CurrentStep == 1),
        ["vault"] = new(world =>
        {
            world.Get<GoldVaultManager>().Trigger();
            // An amount to lose: only a vault that has run out and begun again is back at zero.
            world.Get<GoldVaultManager>().Record.Value = 1;
        }, 24.1, world => world.Get<GoldVaultManager>().Value == 0),
        ["VIP card"] = new(BuyCard, 24 * 30.1, world => !world.Get<VipCardManager>().HasVipCard),
        ["rewards of a card"] = new(world =>
        {
            var card = world.Get<VipCardManager>();
            // A card is given only if there is none, so a second call claims the rewards without
            // lengthening the card.
            if (!card.HasVipCard) card.Record.End = world.UserData.HomeTime.AddDays(30);
            card.ClaimDailyRewards();
        }, 24, world => world.Get<VipCardManager>().HasVipCardDailyRewards),
        ["monks"] = new(world => world.Get<MonkChestOffer>().Trigger(world.Game.Wall.Local), sheets.Read<MonkChestOfferConfig>().ActivationDelay + 0.1, world => world.Get<MonkChestOffer>().IsAvailable),
        ["rent"] = new(world =>
        {
            // The wait of this entry is the sheet's interval divided by 60, plus a tenth of an
            // hour to be past it. An interval of 120 would make 2.1 hours.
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
        ["beanstalk's rest"] = new(world =>
        {
            world.UserData.ActivateBeanstalkEvent(world.Game.Wall.Utc);
            // Moves the clock within the start itself. With the 2.1 days of waiting, 5.2 days have
            // passed since the activation, and a second activation is the sign that the rest is
            // over.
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

    /// <summary>
    /// Each entry of the table becomes a case of the first theory without further work. Names are
    /// passed because the private record could not stand in the signature of a public method.
    /// </summary>
    public static TheoryData<string> Timers => [.. timers.Keys];

    [Theory]
    [MemberData(nameof(Timers))]
    public void NothingWaitsForAClockThatWasAhead(string name)
    {
        // A timer is begun while the clock is forty days ahead, and the clock is then put right. A
        // chest taken on day 40 with a stored deadline on day 41 would keep the player waiting for
        // weeks; it has to be ready after its usual 24 hours.
        var timer = timers[name];
        using var world = new TestWorld(name: timer.Map, utc: noon);
        world.Game.Advance(31); // the first supplies take their time
        world.Game.Jump(fortyDays);
        world.Game.Advance(2);
        // The zero only gives the lambda a result.
        world.Game.Call(() => { timer.Begin(world); return 0; });
        world.Game.Advance(10);
        world.Game.Jump(-fortyDays);
        world.Game.Advance(2);
        // Putting the clock right must not simply end the wait, or the check after the jump would
        // prove nothing.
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
    [InlineData("mine's boost")]
    [InlineData("mine's offers")]
    public void NothingRunsOutBecauseAClockWasBehind(string name)
    {
        // Three sessions share one folder: the timer begins at the right time, the game is then
        // opened forty days too early, and at last at the right time again.
        var timer = timers[name];
        string folder = TestFolder.Create();
        Play(noon, timer.Begin);
        Play(noon - fortyDays, _ => { });
        // Twenty seconds lie past the six that the first session played, and far below the
        // shortest wait in this list, 0.1 hours or 360 seconds. Whatever is over by now has ended
        // wrongly.
        Play(noon.AddSeconds(20), world => Assert.False(timer.IsOver(world)));

        void Play(DateTime utc, Action<TestWorld> act)
        {
            // Disposed at the end of each session, before the next one opens the same folder.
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
    [InlineData("mine's boost", false)]
    public void NothingRunsOutBecauseAClockWasAhead(string name, bool atStart)
    {
        var timer = timers[name];
        // Not a using declaration, because Turn may put another world into this variable.
        var world = new TestWorld(name: timer.Map, utc: noon);
        world.Game.Advance(3);
        world.Game.Call(() => { timer.Begin(world); return 0; });
        world.Game.Advance(3);
        // Ahead for five seconds of play and then back, so only about ten seconds have passed for
        // the player by the time of the check.
        Turn(fortyDays);
        Turn(-fortyDays);
        Assert.False(timer.IsOver(world));
        world.Dispose();

        void Turn(TimeSpan by)
        {
            if (atStart)
            {
                // Read before the world is closed, so that the next start continues from this
                // moment, shifted by the wanted amount.
                var now = world.Game.Wall.Utc;
                world.Dispose();
                world = new(world.Folder, name: timer.Map, utc: now + by);
            }
            else world.Game.Jump(by);
            world.Game.Advance(5);
        }
    }

    /// <summary>It is ahead for some seconds in the evening, while the player takes what is there, and the waits are over by the next one.</summary>
    [Theory]
    [InlineData("rent")]
    [InlineData("supplies")]
    [InlineData("free chest")]
    [InlineData("chest for an ad")]
    [InlineData("rewards of a card")]
    public void AWrongClockCostsNobodyANight(string name)
    {
        var timer = timers[name];
        // Six evenings for each timer: the clock is ahead by the timer's own wait, by 8 hours or
        // by 24, and the player either takes something during that time or does not.
        foreach (double ahead in (double[])[timer.Hours, 8, 24])
            foreach (bool takesThen in (bool[])[false, true])
            {
                using var world = new TestWorld(utc: noon);
                world.Game.Advance(31);
                Take();
                Turn(ahead);
                if (takesThen) Take();
                Turn(-ahead);
                // Whatever is ready once the clock is right again is taken too, so that a wait is
                // running when the night begins.
                if (timer.IsOver(world)) Take();
                Turn(timer.Hours);
                Assert.True(timer.IsOver(world), $"{ahead} hours ahead, {takesThen}");

                // May come too early: with 8 hours ahead, a chest that needs 24 is asked for again
                // after a third of its wait.
                void Take() => world.Game.Call(() => { timer.Begin(world); return 0; });

                void Turn(double hours)
                {
                    world.Game.Jump(TimeSpan.FromHours(hours));
                    // Tells the game that the player has come back, as after a night with the game
                    // in the background.
                    world.Game.Broker.Publish(new GameResumed());
                    world.Game.Advance(5);
                }
            }
    }

    /// <summary>What was begun under other rows says nothing of the clock, and nobody waits for longer than the sheets say now.</summary>
    [Theory]
    [InlineData("rent", typeof(UserDataConfig), nameof(UserDataConfig.OfflineRewardInterval))]
    [InlineData("supplies", typeof(EmergencySupplyConfig), nameof(EmergencySupplyConfig.UnclaimedRewardCooldown))]
    [InlineData("chest for an ad", typeof(GachaConfig), nameof(GachaConfig.ChestRefillTime))]
    [InlineData("monks", typeof(MonkChestOfferConfig), nameof(MonkChestOfferConfig.ActivationDelay))]
    [InlineData("trail", typeof(TreasureTrailConfig), nameof(TreasureTrailConfig.Duration))]
    [InlineData("VIP card", typeof(VipCardConfig), nameof(VipCardConfig.Duration), true)]
    [InlineData("witch", typeof(BoostDataConfig), nameof(BoostDataConfig.DoubleSpeedDuration))]
    [InlineData("beanstalk", typeof(BeanstalkTreeConfig), nameof(BeanstalkTreeConfig.EventDuration))]
    [InlineData("mine's boost", typeof(MinerConfig), nameof(MinerConfig.DoubleSpeedDuration), true)]
    public void ARowThatChangesIsNoWrongClock(string name, Type sheet, string row, bool isKept = false)
    {
        // The timer begins under a row scaled to a fifth or to five times its value, and the next
        // session reads the sheets as they are.
        var timer = timers[name];
        foreach (double factor in (double[])[0.2, 5])
        {
            string folder = TestFolder.Create();
            using (var before = new TestWorld(folder, name: timer.Map, utc: noon, rows: tables => Scale(tables, sheet, row, factor)))
            {
                before.Game.Advance(31);
                before.Game.Call(() => { timer.Begin(before); return 0; });
                before.Game.Advance(2);
            }
            // The first session played 33 seconds, so a minute after noon is later than anything
            // it saved, and the clock has only gone forward.
            using var world = new TestWorld(folder, name: timer.Map, utc: noon.AddMinutes(1));
            world.Game.Advance(31);
            // A wait five times as long as the sheet allows looks like a deadline from a clock
            // that was ahead, and must not be taken for one.
            Assert.False(world.UserData.Clocks.WasSetBack);
            world.Game.Jump(TimeSpan.FromHours(timer.Hours));
            world.Game.Advance(125);
            // After the usual wait the timer is over, except where it keeps the length it began
            // with and that was five times as long. With a factor of 0.2 it is over in both cases.
            Assert.Equal(factor < 1 || !isKept, timer.IsOver(world));
        }
    }

    static void Scale(Tables tables, Type sheet, string row, double factor)
    {
        // The callers take the names from nameof, so the property is found. It is looked up by
        // reflection because each case has a sheet of another type.
        var property = sheet.GetProperty(row)!;
        object config = tables.Read(sheet);
        // The product is a double, and a property of another type would not accept it. For a whole
        // number the conversion rounds: 0.2 times 24 is 4.8 and becomes 5.
        property.SetValue(config, Convert.ChangeType(factor * Convert.ToDouble(property.GetValue(config)), property.PropertyType));
    }

    /// <summary>The clock was behind for a moment before he bought it.</summary>
    [Fact]
    public void ACardRunsForAsLongAsItWasSold()
    {
        // The card is sold while the sheet gives three times the usual duration, and is looked at
        // under the usual sheet.
        string folder = TestFolder.Create();
        using (var before = new TestWorld(folder, utc: noon, rows: tables => Scale(tables, typeof(VipCardConfig), nameof(VipCardConfig.Duration), 3)))
        {
            before.Game.Advance(2);
            before.Game.Jump(-fortyDays);
            before.Game.Advance(2);
            before.Game.Jump(fortyDays);
            before.Game.Call(() => { BuyCard(before); return 0; });
            before.Game.Advance(2);
        }
        using var world = new TestWorld(folder, utc: noon.AddDays(55));
        // Three times thirty days were sold and 55 are gone, which leaves 35. The tolerance of 0.1
        // days covers the seconds played.
        Assert.Equal(35, world.Get<VipCardManager>().RemainingTime!.Value.TotalDays, tolerance: 0.1);
    }

    /// <summary>The version before went by a clock of its own, which was ahead once the system's had been set back.</summary>
    [Theory]
    [InlineData("rent")]
    [InlineData("free chest")]
    [InlineData("chest for an ad")]
    [InlineData("rewards of a card")]
    public void WhatAnOlderVersionLetsWaitIsDue(string name)
    {
        foreach (bool wasSetBack in (bool[])[false, true])
        {
            string folder = TestFolder.Create();
            using (var before = new TestWorld(folder, utc: noon))
            {
                before.Game.Advance(2);
                if (wasSetBack)
                {
                    before.Game.Jump(fortyDays);
                    before.Game.Advance(2);
                    before.Game.Jump(-fortyDays);
                }
                before.Game.Call(() => { timers[name].Begin(before); return 0; });
                // Without this entry the folder passes for one of an older game at the next start.
                // It is removed last, after the timer has begun.
                before.Game.Preferences.Remove(OlderGames.Key);
            }
            using var world = new TestWorld(folder, utc: noon.AddMinutes(1));
            world.Game.Advance(2);
            // Due at once if the clock had been set back before the wait began. Otherwise only a
            // minute has gone by, and the wait must still run.
            Assert.Equal(wasSetBack, timers[name].IsOver(world));
        }
    }

    /// <summary>
    /// Goes through 48 arrivals, each at another hour, by turns from home to abroad and back. After
    /// the next midnight of the place where the player is, exactly one free chest has to be there.
    /// </summary>
    [Fact]
    public void AFlightKeepsNobodyFromTomorrowsChest()
    {
        using var world = new TestWorld(utc: noon);
        var (chests, wall) = (world.UserData.FreeChests, world.Game.Wall);
        TimeProvider home = wall.Source, abroad = new Abroad(home);
        for (int hour = 0; hour < 48; hour++)
        {
            wall.Source = hour % 2 == 0 ? home : abroad;
            // Moves to the given number of hours past the next local midnight. From noon, hour 3
            // means 12 hours to midnight and 3 more, so three in the morning.
            wall.Set(wall.Utc.AddHours(hour) + (wall.Local.TomorrowMidnight() - wall.Local));
            chests.LoadShopData();
            chests.TakeOfToday();
            wall.Source = hour % 2 == 0 ? abroad : home;
            chests.LoadShopData();
            // The zone has changed by now, so this is midnight at the place of arrival, which can
            // be much nearer or farther than a day from the last chest.
            wall.Set(wall.Utc + (wall.Local.TomorrowMidnight() - wall.Local));
            chests.LoadShopData();
            Assert.Equal(1, chests.DailyFreeSetCount);
        }
    }

    [Fact]
    public void ACardThatWasBoughtThenPaysFromToday()
    {
        // The world starts with the wrong clock, so the card is bought forty days in the future.
        using var world = new TestWorld(utc: noon + fortyDays);
        var card = world.Get<VipCardManager>();
        world.Game.Advance(10);
        world.Game.Call(() => { BuyCard(world); return 0; });
        world.Game.Advance(1);
        Assert.True(card.HasVipCard);
        world.Game.Jump(-fortyDays);
        world.Game.Advance(2);
        // The days of the purchase now lie ahead, and the rewards must not wait until the clock
        // reaches them again.
        Assert.True(card.HasVipCardDailyRewards);
    }

    /// <summary>
    /// First an event is begun while the clock is ahead and must keep its remaining time and
    /// points. Then one ends while the clock is ahead, which must not hold up the next.
    /// </summary>
    [Fact]
    public void AnEventLastsAsLongAsUsualAndTheNextOneComes()
    {
        using var player = new EventPlayer(EventServerType.Caravan);
        player.Skip(fortyDays);
        var now = player.Game.Wall.Local;
        // An event of 48 hours with 45 left. The same 45 are expected after the clock has gone
        // back, and rounding hides the second of play.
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
        // Looks once a day and stops at the first event. Five days are far fewer than forty, so a
        // rotation that waited for the wrong date would fail here.
        for (int day = 0; day < 5 && player.Rotation.Running == null; day++)
        {
            player.Skip(TimeSpan.FromDays(1));
            player.Game.Advance(1.1f);
        }
        Assert.NotNull(player.Rotation.Running);
    }

    /// <summary>
    /// Only the zone changes between the two looks, so anything counted in local time would show up
    /// as a shift of some hours.
    /// </summary>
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

        // Written in tenths of an hour, steps of six minutes, so that the two seconds of play
        // hardly matter. A missing wait leaves its place empty, and the comparison notices if it
        // appears or vanishes.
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
        /// <summary>
        /// Goes towards the other side of UTC, which keeps the offset within the 14 hours that a
        /// zone may have: +10 becomes +1, and -8 becomes +1 as well.
        /// </summary>
        public override TimeZoneInfo LocalTimeZone { get; } = TimeZoneInfo.CreateCustomTimeZone(
            "abroad", home.LocalTimeZone.BaseUtcOffset + TimeSpan.FromHours(home.LocalTimeZone.BaseUtcOffset > TimeSpan.Zero ? -9 : 9), null, null);
    }

    static List<DailyOffersData> Packs(TestWorld world) => world.Get<DailyOffersManager>().Drawn;

    /// <summary>
    /// The box has to be there before it can be refused, and the refusal starts the wait for the
    /// next one.
    /// </summary>
    static void SendBoxAway(TestWorld world)
    {
        var supplies = world.Get<EmergencySupplyManager>();
        world.UserData.HasUnlockedEmergencySupply = true;
        supplies.TriggerEmergencySupply();
        supplies.OnReject();
    }

    /// <summary>
    /// Goes through the purchase itself, so the card gets its length from the configuration and not
    /// from the test.
    /// </summary>
    static void BuyCard(TestWorld world) => world.Get<IAPManager>().ProcessPurchase(new(world.Get<VipCardManager>().Sku, "order", PurchaseState.Paid));
}
