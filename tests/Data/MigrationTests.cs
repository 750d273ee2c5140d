using MemoryPack;
using Qel.Beanstalk;
using Qel.Composition;
using Qel.Data;
using Qel.Events;
using Qel.Features;
using Qel.Gacha;
using Qel.Miner;
using Qel.Progression;
using Qel.Shop;

namespace Tests.Data;

public sealed class MigrationTests
{
    readonly string folder = TestFolder.Create();
    readonly List<string> log = [];

    /// <summary>Plays once with values that an older version has left behind, then again, and tells what is there.</summary>
    T After<T>(Func<UserData, T> look, int version, params (string Name, object Value)[] left)
    {
        Leave(version, left);
        using (new PlayerGame(folder, log)) { }
        using var next = new PlayerGame(folder, log);
        return look(next.Player);
    }

    void Leave(int version, params (string Name, object Value)[] left)
    {
        var values = left.ToDictionary(value => value.Name, value => value.Value);
        values["VERSION_CODE"] = version;
        using var game = TestGame.StartWhole(log, folder);
        game.Preferences.Replace(values);
    }

    [Theory]
    [InlineData(130, 2025)]
    [InlineData(131, 1)]
    public void RivalsOfOldGetTheEndOfTheirEvent(int version, int expectedYear) => Assert.Equal(expectedYear, After(
        player => player.Part<Rivals>().BotLeaderboard[0].EventEndDate.Year, version,
        ("HAS_OPEN_LEADERBOARD", 1), ("CARAVAN_END_TIME", "2025-03-01T00:00:00.0000000"), ("CARAVAN_BOT_LEADERBOARD", """[{"Name":"Greta","IsBot":true}]""")));

    [Theory]
    [InlineData(132, """{"starterPackData":{"isTriggered":true,"expiryTime":5},"totalOres":12}""", true)]
    [InlineData(132, """{"starterPackData":{"isTriggered":false,"expiryTime":5}}""", false)]
    [InlineData(133, """{"starterPackData":{"isTriggered":true,"expiryTime":5}}""", false)]
    public void AnOldPackOfTheMineIsOverForGood(int version, string mine, bool isDone)
    {
        Assert.Equal(isDone, After(player => player.MinerData.StarterPackData!.IsDone, version, ("EVENT_MINER_DATA", mine)));
        if (!mine.Contains("totalOres")) return;
        using var game = new PlayerGame(folder, log);
        Assert.Contains("totalOres\":12", game.Game.Preferences.Get("EVENT_MINER_DATA", "")); // what nobody knows here yet stays
    }

    [Fact]
    public void BeansOfTheOldKindAreExchanged() => Assert.Equal((30, 0, 1, true), After(
        player => (player.BeanstalkMainData.NormalAmount, player.BeanstalkMainData.PolychromeAmount,
            player.BeanstalkActivationCount, player.BeanstalkScheduleData.IsUnlocked), 131,
        ("BEANSTALK_MAIN_DATA", """{"NormalAmount":10,"PolychromeAmount":5}"""), ("BEANSTALK_SCHEDULE_DATA", """{"IsActivated":true}""")));

    [Fact]
    public void WhoKnowsAboutChestsHasTheButtonOfTheElders() =>
        Assert.True(After(player => player.Part<WayToElders>().IsUnlockedElderButton, 133, ("TUTORIAL_DATA", """{"CompletedFlows":[1,4]}""")));

    /// <summary>The second level of an elder took 4 cards, and takes more by now.</summary>
    [Theory]
    [InlineData(1, 4, 1)]
    [InlineData(1, 3, 0.75)]
    [InlineData(0, 2 + 4, 1)]
    public void WhoWasCloseToTheNextLevelOfAnElderStillIs(int level, int cards, double share)
    {
        string elders = level == 0 ? "[]" : """[{"id":0,"name":"Granny Stalk","level":1}]""";
        int now = After(player => player.GetElderCardCount(0), 133,
            ("MANAGER_CARD_DATA", elders), ("MANAGER_COLLECTIBLE_DATA", $$"""[{"id":0,"name":"Granny Stalk","amount":{{cards}}}]"""));
        using var again = new PlayerGame(folder, log);
        var granny = again.Game.Scope.Get<ElderConfig>().GetElder(0);
        Assert.Equal(share, now / (double)(granny.GetTotalRequiredCardToLevel(2) - granny.GetTotalRequiredCardToLevel(level)));
        again.Player.RemoveElderCard(0, 1);
        again.Enter("Map_World_02");
        Assert.Equal(now - 1, again.Player.GetElderCardCount(0)); // they are given only once
    }

    /// <summary>
    /// Older versions gave stars before the last island, and they were worth less. Only who owned it before this was noted has had their later worth.
    /// </summary>
    [Theory]
    [InlineData(false, true, true)]
    [InlineData(false, false, true)]
    [InlineData(true, false, true)]
    [InlineData(true, true, false)]
    public void AnIslandKeepsWhatItsOldStarsAreWorthUntilItIsRebuilt(bool knowsCardPrices, bool ownsLast, bool isEarly)
    {
        string worlds = $$"""[{"id":0,"hasUnlocked":true,"prestigeLevel":2},{"id":5,"hasUnlocked":{{(ownsLast ? "true" : "false")}}}]""";
        (string, object)[] left = [("WORLD_DATA", worlds)];
        if (knowsCardPrices) left = [.. left, ("ELDER_CARD_PRICES", "{}")];
        Assert.Equal(2, After(player => player.GetWorldData(0)!.PrestigeLevel, 133, left));

        using var game = new PlayerGame(folder, log);
        var stars = game.Game.Scope.Get<PrestigeConfig>();
        game.Player.UnlockWorld(stars.UnlockMap);
        game.Enter("Map_World_01");
        Assert.Equal(stars.GetPrestigeLevelConfig(0, 2, isEarly), game.Player.GetCurrentPrestigeConfig(0));
        game.Enter("Map_World_01", isPrestige: true);
        Assert.Equal(stars.GetPrestigeLevelConfig(0, 3), game.Player.GetCurrentPrestigeConfig(0));
    }

    /// <summary>When places became dearer, those of rebuilt islands most of all, the second milestone moved to 0.35.</summary>
    [Theory]
    [InlineData(1, "0.4", true, 300)]
    [InlineData(0, "0.4", true, 200)]
    [InlineData(1, "0.4", false, 200)] // these stars keep their old prices
    [InlineData(1, "0.35", true, 100)]
    public void SavingsKeepTheirWorth(int stars, string milestone, bool ownsLast, double gold)
    {
        string worlds = $$"""
            [{"id":0,"hasUnlocked":true,"prestigeLevel":{{stars}},"milestoneRewards":[{"targetPercentage":0.25},{"targetPercentage":{{milestone}}}]},
            {"id":5,"hasUnlocked":{{(ownsLast ? "true" : "false")}}}]
            """;
        Assert.Equal(gold, After(player => player.Gold, 133, ("WORLD_DATA", worlds), ("ELDER_CARD_PRICES", "{}"), ("GOLD", 100f)));
    }

    /// <summary>Their level goes by how many were bought. So many gave each level until it took more.</summary>
    [Theory]
    [InlineData("Map_World_01", 12, new[] { 0, 12, 30, 55, 85, 120, 165, 220, 290, 480 })]
    [InlineData("Map_World_02", 12, new[] { 0, 12, 30, 55, 85, 120, 165, 220, 290, 480 })]
    [InlineData("Map_World_01", 13, new[] { 0, 40, 85, 120, 145, 170, 200, 240, 300, 480 })]
    [InlineData("Map_World_01", 14, new[] { 0, 110, 190, 250, 290, 325, 360, 400, 440, 480 })]
    public void NewOrcsOfTheFirstIslandComeAsStrongAsBefore(string lastSeen, int done, int[] needed)
    {
        foreach (var (level, bought) in needed.Index())
        {
            using (var before = new PlayerGame(folder, log))
            {
                before.Player.BuyOrcCount = bought;
                before.Enter(lastSeen);
                before.Game.Preferences.Set(OlderGames.Key, done);
            }
            using (new PlayerGame(folder, log, lastSeen)) { }
            using var now = new PlayerGame(folder, log);
            var rows = now.Game.Scope.Get<Tables>().Read<WorkerLevelConfig>("Map_World_01").WorkerLevelDatas;
            int next = rows.ElementAtOrDefault(level + 1)?.BuyOrcCount ?? int.MaxValue;
            Assert.InRange(now.Player.BuyOrcCount, rows[level].BuyOrcCount, next - 1);
        }
    }

    /// <summary>New players begin with a dollar.</summary>
    [Fact]
    public void PocketMoneyOfOldIsKept() => Assert.Equal((3, 2.5m), (
        After(player => player.Part<PocketMoney>().Left.Value, 133, ("GOLD", 100f)),
        After(player => player.Part<PocketMoney>().Left.Value, 133, ("POCKET_MONEY", 250))));

    /// <summary>Each begins with what an older version has kept of a game that was closed the evening before.</summary>
    [Theory]
    [InlineData(4, null)]      // its only day, without a purchase: three dollars, which that version did not write down
    [InlineData(3.01, 201)]
    [InlineData(5, 400)]
    [InlineData(1.04, 4)]
    public void TheFirstDayAfterAnUpdateBringsItsDollarOnTop(double dollars, int? cents)
    {
        var evening = new DateTime(2027, 3, 1, 12, 0, 0, DateTimeKind.Utc);
        List<(string, object)> left = [("GOLD", 100f), (OlderGames.Key, 15), ("POCKET_MONEY_DAY", evening.Date.ToString("o"))];
        if (cents != null) left.Add(("POCKET_MONEY", cents));
        Leave(133, [.. left]);
        using var game = QelGame.StartInWorld(folder, utc: evening.AddDays(1));
        Assert.Equal((decimal)dollars, game.Scope.Get<PocketMoney>().Left.Value);
    }

    /// <summary>An island of the time when 100 gold bought what 200 do now.</summary>
    const string CheapIsland = """[{"id":0,"hasUnlocked":true,"milestoneRewards":[{"targetPercentage":0.25},{"targetPercentage":0.4}]}]""";

    [Fact]
    public void AKillWhileAnOldGameIsOpenedGivesNothingTwice()
    {
        Leave(133, ("WORLD_DATA", CheapIsland), ("GOLD", 100f));
        using var game = TestGame.StartWhole(log, folder);
        game.Scope.Get<DataFlow>().TurnTo(0);
        var opening = game.Call(() => game.Scope.Get<DataFlow>().LoadMapData(isPrestige: false));
        for (bool isOpen = false; !isOpen; game.Advance(0.05f))
        {
            isOpen = opening.IsCompleted;
            using var back = new PlayerGame(TestFolder.CopyNow(game, folder), log);
            Assert.Equal(200, back.Player.Gold);
        }
    }

    [Fact]
    public void ABackupIsBroughtUpToDateFromWhereItStands()
    {
        using var game = new PlayerGame(folder, log);
        var backup = game.Player.TakeBackup();
        backup.Values.Remove(OlderGames.Key);
        (backup.Values["WORLD_DATA"], backup.Values["GOLD"]) = (CheapIsland, 100f);
        for (int time = 0; time < 2; time++)
        {
            game.Player.Restore(backup);
            game.Enter("Map_World_01");
            Assert.Equal(200, game.Player.Gold);
            backup = game.Player.TakeBackup();
        }
    }

    /// <summary>Whatever is added for older games, he never gets it.</summary>
    [Fact]
    public void ANewPlayerBeginsWhereOldGamesArrive()
    {
        int newest;
        using (var game = TestGame.StartWhole(log, TestFolder.Create())) newest = game.Preferences.Get(OlderGames.Key, 0);
        Assert.Equal(newest, After(player => player.Values.Get(OlderGames.Key, -1), 130));
    }

    sealed class FailingPart(UserData player) : PlayerPart(player)
    {
        public override void BringUpToDate() => throw new InvalidOperationException("No.");
    }

    sealed class LaterPart(UserData player) : PlayerPart(player)
    {
        public bool IsUpToDate { get; private set; }
        public override void BringUpToDate() => IsUpToDate = true;
    }

    [Fact]
    public void APartThatFailsKeepsNobodyOut()
    {
        using var game = new PlayerGame(folder, log);
        _ = new FailingPart(game.Player);
        var later = new LaterPart(game.Player);
        game.Enter("Map_World_02");
        Assert.Equal((true, 1), (later.IsUpToDate, game.Player.CurrentWorld));
        Assert.Contains(log, line => line.Contains(nameof(FailingPart)));
    }

    [Fact]
    public void ABackupWithoutAVersionIsAnOldOne()
    {
        using var game = new PlayerGame(folder, log);
        var backup = game.Player.TakeBackup();
        backup.Values.Remove("VERSION_CODE");
        backup.Values["BEANSTALK_SCHEDULE_DATA"] = """{"IsUnlocked":true}""";
        game.Player.Restore(backup);
        game.Enter("Map_World_01");
        Assert.Equal(1, game.Player.BeanstalkActivationCount);
    }

    [Fact]
    public void ABackupMayCountTheBoatsOfAllWorldsTogether()
    {
        using var game = new PlayerGame(folder, log, "Map_World_02");
        var backup = game.Player.TakeBackup();
        backup.Values["GENERATED_TRADING_DOCK_ORDER_COUNT"] = 7;
        game.Player.Restore(backup);
        Assert.Equal(7, game.Player.Part<Harbour>().GeneratedOrderCount);
    }

    [Fact]
    public void BoatsAndTraineesOfAllWorldsGoToTheOneWhereThePlayerIs()
    {
        static string Packed<T>(T value) => Convert.ToBase64String(MemoryPackSerializer.Serialize(value));
        var boats = new List<TradingBoatData?> { null, new() { ArriveTime = 7, Cabins = [new(), new(), new()] } };
        var trainees = new List<TrainerData> { new() { WarriorType = WarriorType.Swordsman }, new() { WarriorType = WarriorType.Archer } };
        Assert.Equal((null, 7, 3, WarriorType.Archer), After(
            player =>
            {
                var kept = player.Part<Harbour>().TradingBoats;
                return (kept[0], kept[1]!.ArriveTime, kept[1]!.Cabins.Count, player.Part<Trainees>().Queue[1].WarriorType);
            },
            133, ("TRADING_DOCK_BOAT", Packed(boats)), ("ARMY_BASE_TRAINER_DATA", Packed(trainees))));
    }

    [Fact]
    public void TheyStayThereWhenHeGoesOnToAnotherWorld()
    {
        string boats = Convert.ToBase64String(MemoryPackSerializer.Serialize(new List<TradingBoatData?> { new() { ArriveTime = 7 } }));
        string trainees = Convert.ToBase64String(MemoryPackSerializer.Serialize(new List<TrainerData> { new() { WarriorType = WarriorType.Archer } }));
        using (var game = TestGame.StartWhole(log, folder))
            game.Preferences.Replace(new() { ["VERSION_CODE"] = 133, ["TRADING_DOCK_BOAT"] = boats, ["ARMY_BASE_TRAINER_DATA"] = trainees });
        using (var game = new PlayerGame(folder, log)) game.Enter("Map_World_02");
        using var next = new PlayerGame(folder, log, "Map_World_02");
        Assert.Equal((0, 0), Count());
        next.Enter("Map_World_01");
        Assert.Equal((1, 1), Count());

        (int Boats, int Trainees) Count() => (next.Player.Part<Harbour>().TradingBoats.Count, next.Player.Part<Trainees>().Queue.Count);
    }

    [Fact]
    public void ALevelThatWasNotPaidYetStillIs()
    {
        using (var game = new PlayerGame(folder, log)) game.Player.Level = 3;
        Assert.Equal(3, After(player => player.Part<UnclaimedLevels>().First, 133, ("HAS_UNCLAIMED_REWARD", 1)));
    }

    [Fact]
    public void ATextThatMakesNoSenseIsPutAside()
    {
        Assert.Equal((0, 55), After(player => (player.ElderData.Count, player.Gold), 133, ("MANAGER_CARD_DATA", "[{]"), ("GOLD", 55f), ("GACHA_POOL", "AAA=")));
        using var game = new PlayerGame(folder, log);
        Assert.Equal("[{]", game.Game.Preferences.Get("MANAGER_CARD_DATA.damaged", ""));
        Assert.Contains(log, line => line.Contains("MANAGER_CARD_DATA"));
    }
}
