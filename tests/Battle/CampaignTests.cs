using Engine.Input;
using Engine.Interface;
using Qel.Battle;
using Qel.Data;
using Qel.DevTools;
using Qel.Features;
using Qel.Ui;
using Tests.Analytics;
using static Qel.Data.WarriorType;

namespace Tests.Battle;

public class CampaignTests
{
    [Fact]
    public void AWinPaysOpensTheNextIslandAndLeadsHomeOverTheChart()
    {
        using var campaign = new Campaign((4, Swordsman, 7), (2, Archer, 7));
        var hand = campaign.Hand;
        var player = campaign.Player;
        var gold = player.Gold;
        var elixir = player.Elixir;
        campaign.World.Game.Broker.Publish(new BattleChartRequested());
        hand.Press(BattleIsland.PreviewId);
        campaign.WaitForBeach();
        var tally = campaign.FightToTheEnd();
        Assert.Equal(new BattleProgressionData(1, 3, true, true), campaign.Get<Conquests>().GetBattleProgressionData(1));
        Assert.InRange(player.Gold - gold, tally.Config.GoldReward, tally.Config.GoldReward + tally.Config.GoldTowerReward);
        Assert.InRange(player.Elixir - elixir, 6 * tally.Config.ElixirPerEnemy, 6 * tally.Config.ElixirPerEnemy + tally.Config.ElixirTowerReward);

        var chart = hand.Open<BattleSelectionView>("Return");
        Assert.True(chart.IsBusy);
        Assert.True(hand.WaitUntil(() => !chart.IsBusy, 10));
        hand.Press(BattleIsland.PreviewId);
        campaign.WaitForBeach();
        Assert.Equal(2, campaign.Get<Expedition>().Level);
        hand.Close(hand.Open<BattleSelectionView>(HudRank.BackToMainGame.Id));
        Assert.True(hand.WaitUntil(() => campaign.IsHome));
    }

    [Fact]
    public void TheChartLeadsToWhereTheArmyIsMade()
    {
        using var campaign = new Campaign();
        campaign.World.Open(StageType.MilitaryHouse);
        campaign.Hand.CloseAll();
        campaign.Hand.Open<BattleSelectionView>(HudRank.PvE.Id);
        campaign.Hand.Open<ArmyBaseView>($"{StageType.ArmyBase}");
        campaign.Hand.CloseAll();
        campaign.Hand.Open<BattleSelectionView>(HudRank.PvE.Id);
        campaign.Hand.Open<MilitaryHouseView>($"{StageType.MilitaryHouse}");
    }

    [Fact]
    public void TheChartLeadsBackToTheBarracksFromWhichItWasOpened()
    {
        using var campaign = new Campaign();
        var hand = campaign.Hand;
        campaign.World.Open(StageType.MilitaryHouse);
        hand.CloseAll();
        hand.Open<BattleSelectionView>(HudRank.PvE.Id);
        var barracks = hand.Open<ArmyBaseView>($"{StageType.ArmyBase}");
        campaign.World.Game.Broker.Publish(new BattleChartRequested());
        var chart = campaign.World.Get<ViewManager>().Get<BattleSelectionView>();
        Assert.True(chart.IsOpen);
        hand.Press($"{StageType.ArmyBase}");
        Assert.True(hand.WaitUntil(() => !chart.IsOpen));
        Assert.True(barracks.IsOpen);
    }

    [Fact]
    public void ReportsOfABattleTellThePlayersLevel()
    {
        string folder;
        using (var campaign = new Campaign((1, Swordsman, 5)))
        {
            folder = campaign.World.Folder;
            campaign.Player.AgreeToPolicy();
            campaign.SailTo(1);
            campaign.FightToTheEnd();
        }
        string reports = ReportingGame.Read(folder, "appsflyer");
        foreach (string report in (string[])["pve_start", "pve_end"])
            Assert.Matches($"zur_{report}\".*\"zur_user_level\":\"{GameDefine.PVE_ACTIVATION_LEVEL}\"", reports);
    }

    /// <summary>There is nobody to land, and nothing to lose.</summary>
    [Fact]
    public void WhoComesWithoutAnArmyLooksRoundAndSailsHome()
    {
        using var campaign = new Campaign();
        var hand = campaign.Hand;
        hand.Open<BattleSelectionView>(HudRank.PvE.Id);
        hand.Press(BattleIsland.PreviewId);
        campaign.WaitForBeach();
        hand.Wait(60);
        Assert.Null(campaign.Battle.Result);
        hand.Close(hand.Open<BattleSelectionView>(HudRank.BackToMainGame.Id));
        Assert.True(hand.WaitUntil(() => campaign.IsHome));
    }

    [Fact]
    public void AnIslandOfALaterWorldStaysUnderItsCloud()
    {
        using var campaign = new Campaign((8, Swordsman, 10));
        var hand = campaign.Hand;
        for (int level = 1; level <= 4; level++) campaign.Get<Conquests>().UpdateBattleProgressionData(level, 3);
        campaign.SailTo(5);
        campaign.FightToTheEnd();
        var chart = hand.Open<BattleSelectionView>("Return");
        Assert.True(hand.WaitUntil(() => !chart.IsBusy, 10));
        hand.Press(BattleIsland.IdOf(6), until: () => hand.All<Tips>().Count == 1);
        Assert.Contains("Crust House", hand.All<Tips>().Single().All().OfType<Label>().Single().Text); // leads to that world
        hand.Press(BattleIsland.PreviewId);
        campaign.WaitForBeach();
        Assert.Equal(5, campaign.Get<Expedition>().Level);
    }

    [Fact]
    public void ALossCostsTheArmyAndLeadsHome()
    {
        using var campaign = new Campaign((2, Swordsman, 1));
        campaign.SailTo(1);
        Assert.Equal(2, campaign.FightToTheEnd().GetUnitLostCount(Swordsman));
        Assert.Empty(campaign.Player.Warriors!);
        Assert.False(campaign.Get<Conquests>().HasCompleteBattle(1));
        campaign.Hand.Press("Return", until: () => campaign.IsHome);
    }

    [Fact]
    public void TheFightWaitsForTheAnswerAndARetreatKeepsTheSurvivors()
    {
        using var campaign = new Campaign((3, Swordsman, 5));
        var hand = campaign.Hand;
        campaign.Player.AgreeToPolicy(); // nothing is reported before
        hand.Wait(1);
        campaign.SailTo(1);
        hand.Open<BattleSelectionView>(HudRank.BackToMainGame.Id);
        var battle = campaign.Battle;
        hand.Press(BattleIsland.PreviewId);
        Assert.Same(battle, campaign.Battle);
        hand.LandArmy();
        hand.Open<PopupRetreatView>(HudRank.BackToMainGame.Id);
        hand.Wait(60);
        Assert.Equal(6, battle.HumanEntity.Value);
        hand.Open<PopupBattleResultView>(PopupRetreatView.YesId);
        Assert.Equal((BattleResult.Retreat, 3), (battle.Result, campaign.Player.Warriors!.Count));
        Assert.False(hand.Open<BattleSelectionView>("Return").IsBusy);

        campaign.World.Game.Quit();
        var reports = File.ReadLines(Path.Combine(campaign.World.Folder, "reports", "appsflyer.jsonl")).Where(line => line.Contains("Swordsman: 3"));
        Assert.Collection(reports,
            view => Assert.Contains("pve_view", view),
            start => Assert.Contains("pve_start", start),
            end => Assert.Matches("pve_end.*RETREAT", end));
    }

    /// <summary>It is a retreat like any other: the fallen stay gone, and what he has picked up is his.</summary>
    [Theory]
    [InlineData("close the chart")]
    [InlineData("press the back key")]
    [InlineData("attack another island")]
    public void WhoeverLeavesBetweenTwoWavesIsAskedAndRetreats(string how)
    {
        using var campaign = new Campaign((8, Swordsman, 9));
        var hand = campaign.Hand;
        double elixir = campaign.Player.Elixir;
        campaign.Get<Conquests>().UpdateBattleProgressionData(1, 3);
        campaign.SailTo(3);
        hand.LandArmy();
        campaign.LoseSomebody();
        var battle = campaign.Battle;
        battle.WinWave();
        Assert.True(hand.WaitUntil(() => battle.Phase.Value == BattlePhase.Ready, 20));

        Leave();
        hand.Press("Fight on", until: () => hand.Front == null);
        Assert.Equal((BattlePhase.Ready, null), (battle.Phase.Value, battle.Result));
        Leave();
        hand.Open<PopupBattleResultView>(PopupRetreatView.YesId);
        Assert.Equal((BattleResult.Retreat, 7), (battle.Result, campaign.Player.Warriors!.Count));
        Assert.Equal(6 * battle.Tally.Config.ElixirPerEnemy, campaign.Player.Elixir - elixir);
        hand.Close(hand.Open<BattleSelectionView>("Return"));
        Assert.True(hand.WaitUntil(() => campaign.IsHome));

        void Leave()
        {
            var chart = hand.Open<BattleSelectionView>(HudRank.BackToMainGame.Id);
            if (how == "close the chart") hand.Close(chart);
            else if (how == "press the back key") campaign.World.Game.Handle(new KeyPressed(Key.Escape));
            else
            {
                var shore = hand.All<BattleIsland>(chart).Single(island => island.Level == 1);
                hand.Press(shore.Shore, until: () => shore.IsChosen);
                hand.Press(BattleIsland.PreviewId);
            }
            Assert.True(hand.WaitUntil(() => hand.Front is PopupRetreatView), "Nobody has asked.");
        }
    }

    /// <summary>Or the fallen would be gone, and what they have won with them.</summary>
    [Fact]
    public void AKillInAFightCostsNoMoreThanARetreat()
    {
        using var campaign = new Campaign((8, Swordsman, 5));
        var player = campaign.Player;
        double before = player.Gold + player.Elixir;
        campaign.SailTo(2);
        campaign.Hand.LandArmy();
        var towers = campaign.Get<PveLevelController>().CurrentWaveData.Things.OfType<ResourceTowerAuthoring>();
        campaign.World.Game.PlayUntil(() => towers.Any(tower => tower.Life.Share is > 0 and < 1));
        campaign.LoseSomebody();
        Assert.True(player.Gold + player.Elixir > before);
        using var killed = new TestWorld(TestFolder.CopyNow(campaign.World.Game, campaign.World.Folder));
        campaign.Battle.LoadBattleSelectionScene();
        Assert.Equal(BattleResult.Retreat, campaign.Battle.Result);
        Assert.Equal((player.Warriors!.Count, player.Gold, player.Elixir), (killed.UserData.Warriors!.Count, killed.UserData.Gold, killed.UserData.Elixir));
    }

    /// <summary>Somebody falls while a tower has its first dents, and would bring their pay with him if it were a first battle.</summary>
    [Fact]
    public void AReplayPaysOnlyForTowersThatStandAtItsEnd()
    {
        using var campaign = new Campaign((8, Swordsman, 5));
        var player = campaign.Player;
        campaign.Get<Conquests>().UpdateBattleProgressionData(2, 1);
        var before = (player.Gold, player.Elixir);
        campaign.SailTo(2);
        campaign.Hand.LandArmy();
        var towers = campaign.Get<PveLevelController>().CurrentWaveData.Things.OfType<ResourceTowerAuthoring>().ToList();
        campaign.World.Game.PlayUntil(() => towers.Exists(tower => tower.Life.Share is > 0 and < 0.7f));
        campaign.LoseSomebody();
        foreach (var tower in towers) tower.Doom();
        campaign.World.Game.PlayUntil(() => !towers.Exists(tower => tower.IsActive));
        campaign.Battle.LoadBattleSelectionScene();
        Assert.Equal((BattleResult.Retreat, before), (campaign.Battle.Result, (player.Gold, player.Elixir)));
    }

    /// <summary>Or one could live on landing, felling the towers and leaving again.</summary>
    [Fact]
    public void WhatAnIslandHasPaidItDoesNotPayAgain()
    {
        using var campaign = new Campaign((8, Swordsman, 9));
        var player = campaign.Player;
        var config = campaign.Get<BattleConfig>().GetBattleConfig(2);
        Assert.Equal((config.GoldTowerReward, config.ElixirTowerReward + config.ElixirPerEnemy), Raid(kills: 1));
        Assert.Equal((0, 2 * config.ElixirPerEnemy), Raid(kills: 3));
        Assert.Equal((0, 0), Raid(kills: 2));

        var (gold, elixir) = (player.Gold, player.Elixir);
        campaign.SailTo(2);
        var tally = campaign.FightToTheEnd();
        Assert.Equal((config.GoldReward, 6 * config.ElixirPerEnemy), (player.Gold - gold, player.Elixir - elixir));
        Assert.Equal((config.GoldReward, 6 * config.ElixirPerEnemy), (tally.AccumulatedGold, tally.AccumulatedElixir));

        (double, double) Raid(int kills)
        {
            var (gold, elixir) = (player.Gold, player.Elixir);
            campaign.SailTo(2);
            campaign.Battle.StartFight();
            var things = campaign.Get<PveLevelController>().CurrentWaveData.Things;
            foreach (var tower in things.OfType<ResourceTowerAuthoring>()) tower.Doom();
            foreach (var enemy in things.OfType<UnitAuthoring>().Where(enemy => !enemy.IsFortDefender).Take(kills)) enemy.Doom();
            campaign.Hand.Wait(1);
            campaign.Battle.LoadBattleSelectionScene();
            return (player.Gold - gold, player.Elixir - elixir);
        }
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(0, 1e7f, false)]
    [InlineData(1e9, 0, false)]
    public void TheBotWinsAnIslandAgainIfItLacksGoldAndOrdersPayLess(double gold, float paidByOrders, bool isWorthIt)
    {
        using var campaign = new Campaign((8, Swordsman, 9));
        campaign.Get<Conquests>().UpdateBattleProgressionData(1, 3);
        campaign.Player.Gold = gold;
        var bot = new AutoPlayer(campaign.World.Game) { Habits = () => [new FightingAgain(), new Fighting()] };
        bot.Play(3);
        var orders = bot.Logbook.Worlds.Single().Orders;
        orders.Pass(300);
        orders.Add(paidByOrders);
        bot.Play(120, until: "battle 1 won");
        Assert.Equal(isWorthIt, bot.Milestones.ContainsKey("battle 1 won"));
    }

    [Theory]
    [InlineData(1, BattleResult.Win)]
    [InlineData(3, BattleResult.Lose)]
    internal void TheLastWarriorFallingWithTheLastDefenderEndsItOnce(int level, BattleResult result)
    {
        using var campaign = new Campaign((1, Swordsman, 5));
        var ends = new List<BattleResult>();
        campaign.World.Game.Broker.Subscribe<MsgBattleEnded>(end => ends.Add(end.BattleResult));
        campaign.SailTo(level);
        campaign.Hand.LandArmy();
        campaign.Battle.WinWave();
        campaign.Spawner.SpawnedUnits[0].Doom();
        campaign.Hand.Wait(20);
        Assert.Equal([result], ends);
    }

    [Fact]
    public void ADoubleClickOnAWarriorDoesNotPutHimBack()
    {
        using var campaign = new Campaign((1, Swordsman, 5));
        campaign.SailTo(1);
        var game = campaign.World.Game;
        campaign.Hand.Wait(1);
        var card = campaign.Hand.Find(UnitSelectionPanel.IdOf(Swordsman))!.CenterOnScreen * new ReferenceCanvas(game.ScreenPixels).Scale;
        var chosen = campaign.Spawner.Selected;
        foreach (bool isChosen in (bool[])[true, false])
        {
            game.Tap(card);
            game.Tap(card);
            Assert.Equal(isChosen, chosen.Value == Swordsman);
            campaign.Hand.Wait(0.6f);
        }
    }

    [Fact]
    public void AKindCanStillBePutBackWhenAllOfItHaveLanded()
    {
        using var campaign = new Campaign((1, Swordsman, 5), (1, Archer, 5));
        campaign.SailTo(1);
        var spawner = campaign.Spawner;
        campaign.Hand.Press(UnitSelectionPanel.IdOf(Swordsman), until: () => spawner.Selected.Value == Swordsman);
        spawner.Deploy(Swordsman, campaign.Battle.LevelController.CurrentDeployZone.Middle);
        campaign.Hand.Press(UnitSelectionPanel.IdOf(Swordsman), until: () => spawner.Selected.Value == None);
    }

    [Fact]
    public void TheWeakestLandFirstOnlyOnTheBeachAndSurvivorsLandAgain()
    {
        using var campaign = new Campaign((1, Swordsman, 14), (2, Swordsman, 12));
        campaign.SailTo(3);
        var hand = campaign.Hand;
        var spawner = campaign.Spawner;
        hand.Press(UnitSelectionPanel.IdOf(Swordsman), until: () => spawner.Selected.Value == Swordsman);
        var inland = campaign.Get<Expedition>().Field.ToWorld(new(0, 0, 9));
        Assert.Throws<DeadPressException>(() => hand.Hold(inland, () => spawner.Waiting < 3, 1));
        Assert.Equal(3, spawner.Waiting);
        campaign.FightToTheEnd();
        Assert.Equal([2, 1, 0, 0, 1, 2], spawner.SpawnedUnits.Select(unit => unit.WarriorData.Id));
    }

    [Fact]
    public void AFallenWarriorTakesOneRecordAndAFreeOneNone()
    {
        using var campaign = new Campaign((2, Swordsman, 5));
        campaign.Player.AddWarrior(1, Swordsman, 5);
        campaign.SailTo(1);
        foreach (bool isFree in (bool[])[true, false])
        {
            campaign.Spawner.IsFreeSpawn = isFree;
            campaign.Spawner.Deploy(Swordsman, default);
            campaign.Spawner.SpawnedUnits[^1].Doom();
        }
        campaign.Hand.Wait(0.1f);
        Assert.Equal([0, 1], campaign.Player.Warriors!.Select(warrior => warrior.Id));
        Assert.Equal(2, campaign.Battle.Tally.UnitLost);
    }

    [Fact]
    public void ARestartedWaveStandsAgainAndCanBeWon()
    {
        using var campaign = new Campaign((8, Swordsman, 9));
        campaign.SailTo(2);
        campaign.Hand.LandArmy();
        Assert.True(campaign.Hand.WaitUntil(() => campaign.Battle.HumanEntity.Value < 4, 60));
        campaign.Battle.RestartWave();
        Assert.Equal((9, 8), (campaign.Battle.HumanEntity.Value, campaign.Spawner.Waiting));
        campaign.Hand.Wait(3);
        Assert.Equal(3, campaign.FightToTheEnd().FinalRating);
    }

    [Theory]
    [InlineData(false, 0, 0, 3, 100 + 10 + 8, 7 + 2)]
    [InlineData(false, 0, 2, 2, 100 + 10 + 8, 7 + 2)]
    [InlineData(false, 6, 2, 2, 100 + 10 + 8 - 6, 7 + 2 - 6)]
    [InlineData(true, 0, 4, 1, 100 + 8, 2)]
    [InlineData(true, 6, 4, 1, 100 + 8 - 6, 0)]
    public void StarsGoByLossesAndAReplayPaysOnlyTheWinAndDents(bool isReplay, int paid, int lost, int stars, int gold, int elixir)
    {
        var tally = new BattleTally(new(1, "", "", 1, 100, 7, 0, 10, 5, new(default, 3), new(default, 0)), isReplay, new(paid, paid));
        for (int i = 0; i < lost; i++) tally.OnUnitLost(Archer);
        tally.OnKillEnemy();
        tally.OnTowerFallen(ResourceTowerType.Gold);
        tally.Close(isWin: true, [(ResourceTowerType.Gold, new(25, 100)), (ResourceTowerType.Elixir, new(50, 100))]);
        Assert.Equal((stars, gold, elixir), (tally.FinalRating, tally.AccumulatedGold, tally.AccumulatedElixir));
    }

    [Fact]
    public void TheBotFightsUntilTheNextIslandIsClosed()
    {
        using var campaign = new Campaign((12, Swordsman, 9));
        var bot = new AutoPlayer(campaign.World.Game) { Habits = () => [new SailingToBattle(), new Fighting()] };
        bot.Play(900);
        Assert.Equal(["battle 1 won", "battle 2 won", "battle 3 won", "battle 4 won", "battle 5 won"], bot.Milestones.Keys);
        Assert.True(campaign.IsHome);
    }

    [Fact]
    public void NothingStaysOfFiftyTrips()
    {
        using var campaign = new Campaign((4, Swordsman, 5));
        var left = Enumerable.Range(0, 50).SelectMany(_ => Trip(campaign)).ToList();
        GC.Collect();
        Assert.DoesNotContain(left.SkipLast(4), gone => gone.IsAlive);
    }

    static WeakReference[] Trip(Campaign campaign)
    {
        campaign.SailTo(1);
        campaign.Hand.LandArmy();
        var battle = new WeakReference(campaign.Get<BattleWorld>());
        campaign.Get<BattleSelectionManager>().GoToMainGame();
        Assert.True(campaign.Hand.WaitUntil(() => campaign.IsHome));
        return [battle, new(campaign.Get<Layers>())];
    }
}
