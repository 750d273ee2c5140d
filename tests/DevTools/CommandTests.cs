/*
 * Runs the commands of the developer console through one long game and checks that each one does
 * something. The groups run in a fixed order in that single game, and later ones build on what
 * earlier ones left behind. Adds, Makes and Tells send a line through Run, which notes the command
 * as tried, and compare a number, a condition or the answer. Failures are collected and reported
 * together at the end, along with commands that nobody tried.
 */
using Engine.Scenes;
using Qel.Battle;
using Qel.Beanstalk;
using Qel.Data;
using Qel.DevTools;
using Qel.Events;
using Qel.Features;
using Qel.Gacha;
using Qel.Locks;
using Qel.Miner;
using Qel.Online;
using Qel.Orders;
using Qel.Production;
using Qel.Progression;
using Qel.Shop;
using Qel.Ui;
using Qel.Workers;
using Tests.Online;
using Tests.Server;

namespace Tests.DevTools;

/// <summary>Every command of the console, one after the other in one late game.</summary>
public sealed class CommandTests : IDisposable
{
    readonly DevGame game = new("m 1; level 12; close");
    /// <summary>
    /// Name and number of arguments together, so that a command with an optional argument needs a
    /// line for each form.
    /// </summary>
    readonly HashSet<(string Name, int Arguments)> tried = [];
    /// <summary>
    /// Filled by the helpers in place of an assertion, so one run shows every command that failed
    /// and not just the first.
    /// </summary>
    readonly List<string> faults = [];

    UserData Player => game.Player;
    DateTime Now => game.Game.Wall.Local;
    IEnumerable<Stage> Stages => Get<StageManager>().UnlockedStages;
    /// <summary>
    /// Looked up at each use, because commands that change the world also change the scenes.
    /// </summary>
    Porter Porter => game.Game.Scenes[^1].Find<OrderArea>()!.Porter;

    [Fact]
    public void EachHasItsEffect()
    {
        // The order matters. World stops the time for Purses, which starts it again; State reads
        // the duration set in Tuning and the ad counted in Offers; Mine needs the currency given
        // in Purses.
        Action[] groups = [Tutorials, World, Purses, Well, Timers, Offers, Chests, Gods, Beanstalk, Tuning, State, Objects, Army, Server, Mine, Events];
        foreach (var group in groups) group();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        // Group methods that cause messages on purpose have to clear them, as Objects does.
        Assert.Empty(game.Log);
        // Lists the usage of each command that did not go through Run with that number of
        // arguments. A new command therefore fails the test until it gets a line here.
        Assert.Empty(game.Console.Commands.Where(command => !tried.Contains((command.Name, command.ArgumentCount))).Select(command => command.Usage));
    }

    void World()
    {
        Adds("levelup", () => Player.Level, 1);
        // The game began at level 12 and has just gained one, so this also shows that the command
        // can lower the level.
        Makes("level 10", () => Player.Level == 10);
        Adds("stage", () => Stages.Count(), 1);
        Makes("stages", () => Get<StageManager>().HasUnlockedAllStage);
        // Two upgrades on top of level 1 make 3, and the reset after it has something to undo.
        Makes("upgrade 2", () => Stages.Max(stage => stage.CurrentLevel) == 3);
        Makes("resetStage", () => Stages.All(stage => stage.CurrentLevel == 1));
        Makes("fill", () => Piles().All(piles => piles.TotalProductCount >= piles.TotalStorageValue / 2));
        // A second time must add nothing, as the piles are full already.
        Adds("fill", () => Piles().Sum(piles => piles.TotalProductCount), 0);
        Makes("empty", () => Piles().All(piles => piles.TotalProductCount == 0));
        Makes("orcs", () => Piles().All(piles => piles.Area.IsFullWorker));
        Adds("spawnlevel", () => Get<WorkerManager>().CurrentSpawnLevel, 1);
        // Taken away first, since Makes reports a condition that holds before the command.
        Player.HasUnlockedWorldMap = false;
        Makes("worldmap", () => Player.HasUnlockedWorldMap);
        Makes("ordermix", () => Get<ViewManager>().IsOpen<PopupOrderDebugView>());
        Makes("close", () => Get<ViewManager>().UIViewList.Count == 0);
        // Claims what is finished until nothing is left, so that the current quest is one that has
        // not been reached yet.
        while (Get<QuestManager>().ClaimReward()) { }
        Makes("quest", () => Get<QuestManager>().CurrentQuest!.IsReached);
        Makes("hideui", () => !Get<HUDView>().Bottom.IsVisible);
        Makes("plain", () => !game.Game.Screen.Root.Find(DevScreens.ConsoleId)!.Parent!.IsVisible);
        Makes("tap Wheat", () => Get<ViewManager>().IsOpen<StageInfoView>());
        Makes("timescale 0", () => game.Game.Clock.Scale == 0); // and so nothing is earned between two looks

        // Leaves out special stages and those without a product, since the checks on storage make
        // no sense there.
        IEnumerable<StorageController> Piles() => Stages.OfType<ProductionStage>().Select(stage => stage.ResourceArea)
            .Where(area => !area.IsSpecialStage && area.ProductType != ResourceType.None).Select(area => area.GetStorage()!);
    }

    void Purses()
    {
        Adds("gold 70", () => Player.Gold, 70);
        Adds("gem 1.5", () => Player.Gem, 1.5);
        Adds("elixir 9", () => Player.Elixir, 9);
        Adds("ticket 2", () => Player.AdTicket, 2);
        Adds("dollars 7", () => (double)Get<PocketMoney>().Left.Value, 7);
        Adds("caravanpoint 3", () => Player.CaravanPoint, 3);
        Adds("minerpoint 4", () => Player.MinerPoint, 4);
        // The amount goes both to the purse and to the running total, so 5 count twice.
        Adds("minercurrency 5", () => Player.MinerCurrency + Player.MinerData.CurrencyCumulativeAmount, 10);
        // Five purses with 6 each make 30.
        Adds("all 6", () => Player.Gold + Player.Elixir + Player.Gem + Player.BeanstalkNormalFruit + Player.BeanstalkPolychromeFruit, 30);
        // The smallest of the four has to reach ten million, so one purse left out is enough to
        // fail.
        Makes("f", () => new[] { Player.Gold, Player.Elixir, Player.Gem, Player.MinerCurrency }.Min() >= 10_000_000);
        Player.HasExpModifier = true;
        // The expected gain is worked out before the command runs and loses its fraction: a
        // modifier of 1.5 would make 151 of 101.
        Adds("xp 101", () => Player.Xp, (int)(101 * Player.XpModifier));
        // Time has to run again, as the next groups wait for things to happen.
        game.Obey("timescale 1");
    }

    void Well()
    {
        // A range, because the remaining time may already be a little below the full minute.
        Makes("addporter", () => Porter.RemainPorterTime is > 55 and <= 60);
        Makes("startporter", () => Porter.RemainPorterTime > 170);
        Makes("endporter", () => !Porter.PorterWorking, within: 0.2f);
        // Gives an order the time to reach the first delivery point, which the next answer has to
        // name.
        game.Game.Advance(10);
        Tells("deli", "DeliverPoint 0 has order");
        game.Obey("fill");
        Makes("thief", () => Get<ThiefManager>().Thieves.Count == 1);
    }

    void Timers()
    {
        long soon = Now.AddMinutes(30).Ticks, late = Now.AddHours(5).Ticks;
        // All three start from the same moment in five hours, so the difference after each command
        // is just what it took off, in ticks. An argument of 2 means two minutes.
        Player.NextEmergencySupplyTriggerTime = Player.NextBeanstalkEmergencySupplyTriggerTime = Player.NextMinerEmergencySupplyTriggerTime = late;
        Adds("skip_escd 1", () => Player.NextEmergencySupplyTriggerTime - late, -TimeSpan.TicksPerMinute);
        Adds("skip_beanbox 2", () => Player.NextBeanstalkEmergencySupplyTriggerTime - late, -2 * TimeSpan.TicksPerMinute);
        Adds("skip_minerbox 3", () => Player.NextMinerEmergencySupplyTriggerTime - late, -3 * TimeSpan.TicksPerMinute);
        Player.UpdateWorldClaimRewardTime(0, soon);
        Player.FreeChests.TakeFromStore();
        // Asserted at once: without a running boost, the condition of the next command could not
        // show that it ends one.
        Assert.True(Get<BoosterArea>().LetWitchGotoAreaToBoost(Get<BoosterArea>().Candidates.First().ProductType));
        // One command has to end three waits. The reward was due in thirty minutes and must now be
        // due at the present moment, at most a second ago, and not hours in the past.
        Makes("skip 600", () => (Now - new DateTime(Player.GetWorldData(0)!.NextClaimRewardTime)).TotalSeconds is >= 0 and < 1
            && Player.FreeChests.CurrentAdvanceSetCount == Player.Chests.GachaConfig.MaxStackChest && !Get<BoosterArea>().IsActiveBooster);
        var card = Get<VipCardManager>().Record;
        var starterPack = Get<StarterPackManager>().Record;
        // The records are held and read again after each command, so the commands have to change
        // these same objects.
        card.End = starterPack.End = new(late);
        Adds("skipvipcardtime 4", () => card.End.Ticks - late, -4 * TimeSpan.TicksPerMinute);
        Adds("skipIAPTime 5", () => starterPack.End.Ticks - late, -5 * TimeSpan.TicksPerMinute);
    }

    void Offers()
    {
        Makes("triggerdailyoffers", () => Get<DailyOffersManager>().IsAvailable);
        var vault = Get<GoldVaultManager>().Record;
        // Something to lose, because triggering has to begin with an empty vault.
        vault.Value = 1;
        Makes("triggergoldvault", () => Get<GoldVaultManager>() is { IsAvailable: true, Value: 0 });
        Adds("add_goldvault 7", () => vault.Value, 7);
        Makes("triggerfiestavault", () => Get<FiestaVaultManager>().IsAvailable);
        Makes("triggertreasuretrail", () => Get<TreasureTrailManager>().IsAvailable);
        // Without chests the offer is not available, which gives the command something to change.
        Get<MonkChestOffer>().Record.AvailableChests = 0;
        Makes("trigger_monkchestoffer", () => Get<MonkChestOffer>().IsAvailable);
        // Marks the pack as bought, so that the reset has a purchase to forget.
        Player.PurchasedProducts.Value.Add(Get<StarterPackManager>().Sku);
        Makes("resetiap", () => Get<StarterPackManager>().IsAvailable);
        Tells("checkIsDailyOffer qel.iap.dailyoffer1", "Is Daily Offer SKU");
        Tells("checkIsDailyOffer qel.iap.gems", "Is NOT Daily Offer SKU");

        // Clears away what the offers opened before an ad is to appear.
        game.Obey("close");
        Get<InterstitialAdsManager>().ResetTimer();
        Makes("addIVtime 100000", () => Get<InterstitialAdsManager>().CanTriggerIV);
        Makes("IV", () => game.Hand.All<InterstitialAdsPopup>().Count == 1, within: 1.5f);
        // Lets the ad run its course before the next commands deal with ads.
        game.Game.Advance(20);
        Tells("lads", "");
        Tells("ads", "Rewarded: loaded");
        // Leaves one ad counted under Test, which the statistics in State must show.
        Makes("sads", () => game.Hand.Front is FakeRewardedAds && Get<AdPart>().WatchedAdCounts.ContainsKey("Test"), within: 2);
        game.Game.Advance(10);
    }

    void Chests()
    {
        Tells("pool", $"Current Pool Level: {Player.CardPools.GachaPool.CurrentLevel}\n");
        // Emptied first, as filling the pool could not be seen otherwise.
        Makes("clearpool", () => Player.CardPools.GachaPool.ItemPool.Count == 0);
        Makes("initpool", () => Player.CardPools.GachaPool.ItemPool.Count > 0);
        Tells("draw advance", "Total Cards: ");
        Adds("cards 3", () => Player.GetElderCardCount(Get<ElderConfig>().Collection[0].Id), 3);
        Makes("elders", () => Get<TutorialManager>().IsElderUnlockedTemporarily);
        // Level and points are compared as a pair, so the command also passes if the points turn
        // into a level.
        var before = (Player.Chests.GachaLevel, Player.Chests.GachaXP);
        Makes("gachaxp 1", () => (Player.Chests.GachaLevel, Player.Chests.GachaXP) != before);
        Player.FreeChests.TakeFromStore();
        Makes("refill", () => Player.FreeChests.CurrentAdvanceSetCount == Player.Chests.GachaConfig.MaxStackChest && Player.FreeChests.NextRefillAllAdvanceSetTime == 0);
        Makes("openmonkchest", () => Get<ViewManager>().IsOpen<PopupOpenChest>(), within: 1);
        // The value is held as an object, so Equals is needed: the operator would compare
        // references and call two equal values different.
        object bonus = Player.TakeBackup().Values["BONUS_CARD_DATA"];
        Makes("resetbonuscard", () => !bonus.Equals(Player.TakeBackup().Values["BONUS_CARD_DATA"]));
        Tells("stageGachaLevel 0", "Gacha Level: 0");
        // A level far too high has to come back as the highest one the configuration allows.
        Tells("stageGachaLevel 99999", $"Gacha Level: {Get<ElderConfig>().GetElderConfigDataFromStage(StageType.Order)!.MaxLevel}");
    }

    void Gods()
    {
        var gods = Get<PantheonManager>();
        var first = gods.Members[0];
        var second = gods.Members[1];
        var last = gods.Members[^1];
        Adds($"relic {first.CardId}", () => gods.CardsOf(first), 1);
        // Without a number the command gives 999 of each, with one it gives that many.
        Adds("relicall", () => gods.CardsOf(last), 999);
        Adds("relicall 4", () => gods.CardsOf(last), 4);
        Makes("pantheon100", () => gods.CheatTriggerAllChance);
        // Has to switch off the certain chance that the command before switched on, as well as
        // make all available.
        Makes("pantheonOn", () => gods.CheatAllAvailable && !gods.CheatTriggerAllChance);
        Adds("godup", () => Player.Gods.PantheonData.GodPointTotal, 10);
        Adds("godup 3", () => Player.Gods.PantheonData.GodPointTotal, 3);
        // Both are owned, so the reset of one by its id can be seen to leave the other alone.
        Player.Gods.PantheonData.PantheonOwned[first.Id] = Player.Gods.PantheonData.PantheonOwned[second.Id] = 1;
        Makes($"pantheonReset {first.Id}", () => gods.LevelOf(first) == 0 && gods.LevelOf(second) == 1);
        Makes("pantheonReset", () => Player.Gods.PantheonData is { PantheonOwned.Count: 0, GodPointTotal: 0, GodLevel: 0 });
    }

    void Beanstalk()
    {
        var events = Get<BeanstalkEventManager>();
        var tree = Get<BeanstalkTree>();
        Adds("normalfruit 5", () => Player.BeanstalkNormalFruit, 5);
        Adds("polychromefruit 6", () => Player.BeanstalkPolychromeFruit, 6);
        Adds("piggynormalfruit 7", () => Player.BeanstalkMainData.Pig.NormalAmount, 7);
        Adds("piggypolychromefruit 8", () => Player.BeanstalkMainData.Pig.PolychromeAmount, 8);
        Player.BeanstalkMainData.PurchasedDoubleReward = true;
        Player.SaveBeanstalkMainData();
        // Looks into the backup and not at the object in memory, so the command must also have
        // changed what is stored.
        Makes("beanstalkunbuy", () => $"{Player.TakeBackup().Values["BEANSTALK_MAIN_DATA"]}".Contains("DoubleReward\":false"));
        // Uses up the double speed, since the command is there to make it possible again.
        events.ActivateBeanstalkDoubleSpeed();
        Makes("resetBeanstalkBoost", () => events.CanDoubleSpeed);
        // The floor gets a worker before its time is skipped.
        tree.SetWorker(tree.FindBranchWithFloor(0, 0)!, 1);
        Makes("skipTreeFloor 1 100000", () => tree.FindBranchWithFloor(0, 0)!.IsCleared, within: 0.2f);
        // Two days of 24 hours and three more make 51.
        Adds("skipBeanstalk 2d3h", () => Math.Round(events.ElapsedTime.TotalHours), 51);
    }

    void Tuning()
    {
        Makes("configMf duration 777", () => Get<MarketFestConfig>().Duration == 777);
        Makes("configMf unlockmap 1", () => Get<MarketFestConfig>().UnlockMap == 1);
        Makes("configThief1 cooldown 5.5", () => Get<ThiefConfig>().Cooldown == 5.5f);
        Makes("configThief1 behitSpeed 0.125", () => Get<ThiefConfig>().LoneWolf.BeHitSpeedReduction == 0.125f);
        // The fraction is cut off, not rounded: 9.9 becomes 9.
        Makes("configThief3 hp 9.9", () => Get<ThiefConfig>().ThievesTrio.Hp == 9);
        Makes("setPrestigePercent 1 0.125", () => Get<WorldConfig>().GetWorldConfigData(1).PrestigeCompletionCondition == 0.125f);
        Makes("q 2", () => game.Game.QualityLevel == 2);
        Makes("cam 1", () => game.Game.View.IsSortedByDistance);
        // Measured in units of 90, so that the rounding swallows small errors of the float.
        Adds("skipMf 90", () => MathF.Round(Get<MarketFestManager>().Data.CurrentProgress / 90), 1);
    }

    /// <summary>
    /// Mostly commands that only answer. Several expected texts repeat values that earlier groups
    /// have set, such as the 777 seconds and the single test ad.
    /// </summary>
    void State()
    {
        Tells("help", "Gods: relic relicall");
        Tells("help fest", "configMf <Multiplier|Duration|Cooldown|UnlockMap|UnlockLevel> <value> - Modify Market Fest Config");
        Tells("camera", "[ ] Camera playing");
        Tells("progress", $"{Player.GetWorldData(1)!.CurrentProgressPoint}/{Get<WorldConfig>().GetMaxProgressPoint(1)}");
        Tells("fest", "Duration: 777 seconds");
        Tells("thiefinfo", "Status: ");
        Tells("stats", "Ads Count:\n  - Test: 1");
        Tells("threshold", $"User Level: {Player.Level}\nThreshold: ");
        Tells("questpool", $"Key: {Get<QuestManager>().CurrentQuest!.Row.QuestKey} _ ");
        // The last row whose value has several parts, to see that it is printed whole and in its
        // place.
        Tells("questpool", $" _ Value: {Get<QuestConfig>().QuestConfigDatas.Last(row => row.QuestValue.Contains(';')).QuestValue} _ ");
        Tells("max_world", "Highest Unlock World = 2");
        Player.SaveNow();
        Tells("max_worker_level", "9");
        Tells("prestigeInfo", "GoldEarnMultiplier = 1,");
        Tells("savesize", " bytes");
        Tells("savetime", " ms");
        Tells("meshes", " different meshes\n0: ");
        Tells("findmesh 0", " looks");
        Tells("findshader jointed", "Look");
    }

    void Objects()
    {
        var scene = game.Game.Scenes[^1];
        // Starts outside the square of ten units each way into which shuffle must bring it, at a
        // height that has to stay 1.
        SceneObject probe = new("Probe one") { LocalPosition = new(30, 1, 30) }, mill = Stages.Last().Owner;
        scene.Objects.Add(probe);
        Makes("shuffle Probe", () => probe.Position is { X: >= -10 and <= 10, Y: 1, Z: >= -10 and <= 10 });
        Makes("setz Probe -12", () => probe.LocalPosition.Z == -12);
        probe.Position = Porter.StartPosition;
        // The command finds its objects by name, so the stage gets one that is easy to type.
        mill.Name = "Goal";
        // Sets something walking from the probe to the goal. After three seconds it must be more
        // than 4 units away; the form without arguments then has to bring it back to within 2.
        Makes("movetest Probe Goal", () => scene.Find<MoveTest>() != null && WayHome() > 4, within: 3);
        Makes("movetest", () => WayHome() < 2, within: 5);
        Tells("zlog Probe", "1 objects");
        probe.Destroy();
        // The message about the disabled object is expected only after a moment of play.
        game.Game.Advance(0.1f);
        Assert.Equal([$"OnEnable Probe one path {scene.Name}/Probe one", $"OnDisable Probe one path {scene.Name}/Probe one"], game.Log);
        // The messages were asked for, and the test as a whole demands an empty log.
        game.Log.Clear();

        float WayHome() => System.Numerics.Vector3.Distance(scene.Find<MoveTest>()!.Owner.Position, probe.Position);
    }

    void Army()
    {
        // The list may not exist before the first warriors come, which counts as none.
        Adds("army", () => Player.Warriors?.Count ?? 0, 30);
        Adds("army 4", () => Player.Warriors!.Count(warrior => warrior.Level == 4), 30);
        Makes("islands", () => Get<Conquests>().GetHighestUnlockedPvELevel() == Get<BattleConfig>().Islands.Count);
        Makes("pve", () => game.Hand.All<BattleSelectionView>().Count == 1);
    }

    void Server()
    {
        var server = new FlakyServer();
        server.Connect(game.Game);
        game.Game.Await(Get<AccountLink>().Connect);
        Player.Gem = 77;
        Tells("backupData", "The server has the backup.");
        // Changed after the backup, so that only loading it can bring back the 77.
        Player.Gem = 5;
        // Set before the commands that load and delete a player's data on the server.
        Get<AccountLink>().OperatorKey = TestServer.OperatorKey;
        Makes($"loaduser {Player.UserId}", () => Player.Gem == 77);
        Makes("deleteData", () => server.BackupOf(game.Folder).Length == 0);
        // Also gives quickload a snapshot to offer.
        Makes("quicksave", () => new Snapshots(game.Game).List().Count() == 1);
        Makes("quickload", () => game.Hand.All<PopupQuickLoadView>().Count == 1);
    }

    void Mine()
    {
        Makes("m 2001", () => Player.IsInMinerEvent);
        var mine = Get<EventMinerManager>();
        var speed = Get<MinerDoubleSpeed>();
        Makes("miner_unlock_all", () => mine.Stages.All(stage => stage.HasUnlocked));
        Adds("minerAddToken 1 3", () => Player.GetElderCardCount(mine.Stages[1].Elder.Id), 3);
        Adds("minerAddTokenall 0 2", () => Player.GetElderCardCount(mine.Stages[^1].Elder.Id), 2);
        Adds("minerAddTokenall 0", () => Player.GetElderCardCount(mine.Stages[0].Elder.Id), 999);
        Adds("spawnlevel", () => mine.Workers.CurrentSpawnLevel, 1);
        // The boost must run before it can be stopped, and stopping it begins the pause that the
        // next command skips.
        speed.ActivateDoubleSpeed(0);
        Makes("minerdeactivex2", () => speed is { IsActive: false, IsInCooldown: true });
        Makes("minerskipx2cd", () => !speed.IsInCooldown);
        var stope = mine.Stopes[0];
        stope.AttachWorker(level: 1);
        // Waits for the worker to be at work, so that the command has work to complete.
        game.Game.Until(() => stope.State == MinerAreaStope.WorkerState.Working);
        Makes("miner_s", () => stope.HasOre);
        game.Obey("m 1");
        // Purses raised this to at least ten million, so the condition cannot hold before the
        // command.
        Makes("miner_c", () => Player.MinerCurrency < 1_000_000);
    }

    void Events()
    {
        var rotation = Get<EventServerManager>();
        // Another event runs first, so that the change to the fiesta can be seen.
        game.Obey("event caravan");
        Makes("event fiesta", () => rotation.Running?.Type == EventServerType.Fiesta);
        Get<CaravanManager>().Event.HasPass = true;
        Makes("resetcaravan", () => !Get<CaravanManager>().Event.HasPass);
        Makes("eventskin 0", () => Player.CurrentEventSkin == EventSkinType.Caravan);
        Makes("m 1001", () => Player.IsInCaravanEvent && rotation.Running?.Type == EventServerType.Caravan);
        Makes("m 2001", () => Player.IsInMinerEvent && rotation.Running?.Type == EventServerType.Miner); // by way of home
        // The rotation gets a little more than a second to notice the end.
        Makes("endevent", () => rotation.Running == null, within: 1.1f);
        game.Obey("m 1; event fiesta");

        var run = Get<NetworkManager>().CheckEventComingSoon("Fiesta")!;
        // The dates of the run are local and the wall clock is set in UTC. One minute after the
        // start, the run is under way.
        game.Game.Wall.Set(run.StartDate.AddMinutes(1).ToUniversalTime());
        rotation.Begin(rotation.Running!, run.StartDate, run.EndDate);
        Player.HasPassedBasicEvent = true;
        game.Game.Advance(1.1f);
        // The player has to be on the leaderboard before the command can tell a score.
        Assert.True(game.Game.Await(() => Get<LeaderboardNetworkManager>().RegisterLeaderboard(123, TimeSpan.FromMinutes(1))));
        Tells("u", "Score = ");
    }

    void Tutorials()
    {
        Tells("tut", "Current tutorial: None");
        Get<TutorialManager>().IsSwitchedOn = true;
        Get<TutorialManager>().StartFlow(TutorialId.EventList);
        game.Game.Advance(0.1f);
        Tells("tut", "Current tutorial: EventList/List/");
        // Leaves no tutorial running that could get in the way of the groups after it.
        Makes("canceltutorial", () => Get<TutorialManager>().CurrentFlow == TutorialId.None);
    }

    T Get<T>() where T : class => game.Get<T>();

    /// <summary>
    /// Compares exactly and at once, without letting time pass. Amounts must therefore be ones that
    /// a double holds exactly, such as 1.5, and nothing else may change the number meanwhile.
    /// </summary>
    void Adds(string line, Func<double> measure, double amount)
    {
        double before = measure();
        Run(line);
        if (measure() - before != amount) faults.Add($"{line}: {before} became {measure()}.");
    }

    /// <param name="within">Seconds that it may take.</param>
    void Makes(string line, Func<bool> holds, float within = 0)
    {
        // A condition that holds beforehand would pass whatever the command does, so that is a
        // fault as well.
        if (holds()) faults.Add($"{line}: it was so before.");
        Run(line);
        // With the default of zero seconds the effect has to be there at once.
        game.Game.Advance(within);
        if (!holds()) faults.Add($"{line}: no effect.");
    }

    void Tells(string line, string part)
    {
        // The pattern always matches and only gives the answer a name. Upper and lower case count
        // in the comparison.
        if (Run(line) is var answer && !answer.Contains(part)) faults.Add($"{line}: the answer is '{answer}'.");
    }

    string Run(string line)
    {
        string[] words = line.Split(' ');
        // Lines sent with Obey do not come through here and do not count as tried.
        tried.Add((words[0], words.Length - 1));
        string answer = game.Run(line);
        // A refusal is noted, and the answer still goes back, so the caller may add a second fault
        // for the same line.
        if (answer.StartsWith(DevConsole.Refusal)) faults.Add($"{line}: {answer}");
        return answer;
    }

    /// <summary>
    /// The test framework calls this after the test, also when it has failed.
    /// </summary>
    public void Dispose() => game.Dispose();
}
