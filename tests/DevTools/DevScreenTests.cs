/*
 * Tests the developer console, panels, added rows and quick saves in a running game and checks
 * what they do to the player's data. The first test uses a TestWorld and shows that no key, typed
 * text or button there reaches a tool. The others start a DevGame, bring it to the needed state by
 * commands and act through the console, its Hand or both. Within a test the steps build on the
 * state that earlier ones left, so their order matters.
 */
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Qel.Account;
using Qel.Battle;
using Qel.Composition;
using Qel.Data;
using Qel.DevTools;
using Qel.Features;
using Qel.Production;
using Qel.Shop;
using Qel.Ui;

namespace Tests.DevTools;

public sealed class DevScreenTests
{
    [Fact]
    public void WithoutTheOptionNoKeyAndNoButtonGivesAnythingAway()
    {
        using var world = new TestWorld(name: "Map_World_02");
        var game = world.Game;
        var player = world.UserData;
        var hand = new Hand(world.Game);
        world.RaisePlayerTo(12);
        game.Advance(10);
        hand.CloseAll();
        // Taken once, after the level was raised and the popups were closed, since every Look
        // compares with it; a change made later by the set-up itself would count as a cheat.
        var before = Wealth();
        foreach (var key in Enum.GetValues<Key>()) Look(() => game.Handle(new KeyPressed(key)));
        foreach (string typed in (string[])["f", "`", "gold 5"]) Look(() => game.Handle(new TextEntered(typed)));
        // The spawn button is left out because Look demands that the wealth, with its count of
        // orcs, stays as it was.
        var buttons = hand.All<Button>(world.Get<HUDView>()).FindAll(button => button.Name != Qel.Workers.BaseActionBar.SpawnButtonId);
        // Without this a HUD with few or no buttons would let the loop below pass while testing
        // next to nothing.
        Assert.True(buttons.Count > 8);
        foreach (var button in buttons) Look(() => game.Tap(button.CenterOnScreen));
        var settings = hand.Open<SettingsView>(HudRank.Settings.Id);
        Assert.Equal(3, hand.All<Element>(settings).Count(control => control is Slider or Toggle));
        Assert.All(hand.All<Button>(settings), button => Assert.Contains(button.Name, (string[])[PopupView.CloseId, SettingsView.PrivacyId]));
        Assert.DoesNotContain(game.Scenes.SelectMany(scene => scene.FindAll<Component>()), IsTool);

        // Goes by the namespace, so a type that is later added beside DevConsole is caught without
        // being named here.
        static bool IsTool(object part) => part.GetType().Namespace == typeof(DevConsole).Namespace;

        (double, float, double, long, int, int) Wealth() => (player.Gold, player.Gem, player.Elixir, player.Xp, player.UnlockedStages.Count, player.OrcCount);

        // Does one deed and plays 0.6 seconds, so that a window it opens has time to appear before
        // the screen is searched. Closing everything at the end gives the next deed a bare screen.
        void Look(Action deed)
        {
            deed();
            game.Advance(0.6f);
            Assert.DoesNotContain(game.Screen.Root.All(), IsTool);
            Assert.Null(hand.Find(BattleSelectionView.UnlockAllId));
            Assert.Equal(before, Wealth());
            hand.CloseAll();
        }
    }

    [Fact]
    public void TheOrderMixShowsTheBagAfterTheFirstOrdersAndWhenItIsFilledAnew()
    {
        using var game = new DevGame();
        game.Obey("canceltutorial; ordermix");
        int first = game.Get<OrderConfig>().FtueData.Length;
        // No order has been served yet, so the number remaining equals the length of FtueData.
        Assert.Contains($"Order FTUE in progress (remaining: {first})", Texts());
        // One more than the number of first orders puts the player past them, and the short
        // advance after it lets the popup show its new text.
        game.Player.OrderNumber = first + 1; // one of them may still be waiting for his goods
        game.Player.Level++;
        game.Game.Advance(0.1f);
        Assert.Contains(Texts(), text => text.Contains("S</color>"));

        // Searches the popup anew at each call, so the second check reads the text after the
        // change and not the labels of the first.
        List<string> Texts() => game.Hand.All<Label>(game.Get<ViewManager>().Get<PopupOrderDebugView>()).ConvertAll(label => label.Text);
    }

    [Fact]
    public void TheConsoleIsTypedIntoAndAnswersWrongInput()
    {
        using var game = new DevGame();
        float gems = game.Player.Gem;
        Press(Key.F1);
        // Enter runs the line, Up brings it back and Enter runs it again, so 5 gems are added
        // twice and the count rises by 10. The capitals show that the case of a command does not
        // matter.
        game.Game.Handle(new TextEntered("GEM 5"));
        Press(Key.Enter, Key.Up, Key.Enter);
        Assert.Equal(gems + 10, game.Player.Gem);
        Assert.NotNull(game.Hand.Find("> GEM 5"));
        game.Game.Handle(new TextEntered("skipB"));
        Press(Key.Tab);
        // Tab completes the name whatever the case of its letters and adds a space, so that an
        // argument can follow directly. Single also fails if there is more than one text field.
        Assert.Equal("skipBeanstalk ", game.Hand.All<TextField>().Single().Text);
        Press(Key.Escape);
        Assert.Empty(game.Hand.All<ConsoleView>());

        (string Line, string Answer)[] mistakes =
        [
            ("gould 5", "There is no command 'gould'"), ("gold", "It is written: gold <amount>"), ("gold NaN", "it must be a number"),
            ("ticket 1.5", "it must be a whole number"), ("skipMf 5x", "Invalid time format: 5x"), ("configMf colour 1", "one of Multiplier, "),
            ("level 0", "0 is not between 1 and"), ("m 77", "There are only the maps 0, 1"), ("setPrestigePercent 77 1", "Cannot find world with id 77"),
            ("backupData", "not signed in"), ("m 1001; fest", "there is no MarketFestManager"), ("resetcaravan", "Leave its map first"),
        ];
        // Run is used because it hands back the answers, refusals included, where Obey would fail
        // on a refusal. In "m 1001; fest" the first command only changes the map, and the expected
        // answer belongs to the second.
        foreach (var (line, answer) in mistakes) Assert.Contains(answer, game.Run(line));
        // Wrong input is answered in the console alone and must leave nothing in the game's log.
        Assert.Empty(game.Log);

        // Plays 0.2 seconds after each key, so that its effect is there before the next key or
        // check.
        void Press(params Key[] keys)
        {
            foreach (var key in keys)
            {
                game.Game.Handle(new KeyPressed(key));
                game.Game.Advance(0.2f);
            }
        }
    }

    [Fact]
    public void EveryCheatButtonWorksAndTimeRunsAtTheChosenScale()
    {
        using var game = new DevGame("level 8; stages; close");
        var hand = game.Hand;
        hand.Press(DevScreens.PanelsId, until: () => hand.All<DevWindow>().Count == 1);
        // Each press moves the scale one step, and waiting for the new label keeps a press from
        // being counted before the last one has shown.
        foreach (int next in (int[])[10, 15, 20]) hand.Press(CheatPanel.TimeScaleId, until: () => hand.Find($"TIME SCALE x{next}") != null);
        Assert.Equal(15, game.Game.Clock.Passed * 60, precision: 2);
        hand.Press("RESET TIME", until: () => hand.Find("TIME SCALE x5") != null);
        foreach (var button in hand.All<Button>(hand.All<CheatPanel>().Single()).SkipLast(4))
        {
            // The condition holds at once, so no particular effect is asked of a button. Finish
            // then lets the console work off what the press began before the next button is tried.
            hand.Press(button, until: () => true);
            game.Finish();
        }
        // Reads the console's own lines, since the buttons were pressed by hand and Run returned
        // no answers for them.
        Assert.DoesNotContain(game.Console.Lines, line => line.StartsWith(DevConsole.Refusal));
        Assert.Empty(game.Log);
    }

    [Fact]
    public void AStageAndTheSettingsHaveTheirRows()
    {
        using var game = new DevGame("stage; close");
        var hand = game.Hand;
        var wheat = game.Get<StageManager>().UnlockedProductionStages[0];
        var area = wheat.ResourceArea;
        var piles = wheat.ResourceArea.GetStorage()!;
        hand.Tap(wheat, until: () => hand.Front is StageInfoView);
        // The stage's popup has to be in front before its rows can be pressed. Each Plus is then
        // undone by its Minus, from 0 to 1 and back.
        hand.Press("PlusProduct", until: () => piles.TotalProductCount == 1);
        hand.Press("MinusProduct", until: () => piles.TotalProductCount == 0);
        hand.Press("PlusWorker", until: () => area.WorkerCount == 1);
        // The player's orc count must fall to 0 as well, which shows that the worker is gone and
        // not merely idle.
        hand.Press("MinusWorker", until: () => area.WorkerCount == 0 && game.Player.OrcCount == 0);
        hand.CloseAll();
        hand.Open<SettingsView>(HudRank.Settings.Id);
        hand.Open<MoreSettingsView>(DevScreens.MoreSettingsId);
        hand.Press("Experience booster", until: () => game.Player.XpModifier > 1);
        hand.Press("Quick stage info", until: () => !game.Game.Scenes[^1].Find<QuickInfos>()!.IsOn);
        hand.Press("Fake rewarded ads", until: () => !game.Player.ShowFakeRewardedAds);
        game.Obey("lads");
        hand.Wait(3);
        bool isPaid = false;
        game.Get<Qel.Shop.AdsManager>().Watch("Test", () => isPaid = true);
        // Nothing is played between Watch and this check, so the reward has to be given within the
        // call itself.
        Assert.True(isPaid);
        hand.Press("Cheat buttons", until: () => hand.Find(DevScreens.PanelsId) == null);
    }

    [Fact]
    public void AQuickSaveIsListedLoadedAndDeleted()
    {
        using var game = new DevGame("quickload");
        var hand = game.Hand;
        var snapshots = new Snapshots(game.Game);
        Assert.NotNull(hand.Find("Nothing has been saved yet."));
        hand.Close(hand.Front!);
        // Seven gems are saved on map 0; the 100 gems and the move to map 1 come after the save.
        // Loading must undo both, which leaves 7 gems, map 0 and 0 as the highest unlocked world.
        game.Obey("gem 7; quicksave; gem 100; m 1; quickload");
        hand.Press("Load", until: () => hand.All<PopupQuickLoadView>().Count == 0);
        game.Finish();
        Assert.Equal((7, 0, 0), (game.Player.Gem, game.Player.CurrentWorld, game.Player.HighestUnlockedWorld));

        game.Obey("quickload");
        hand.Open<PopupConfirmationView>("Delete");
        hand.Press(PopupConfirmationView.YesId, until: () => !snapshots.List().Any() && hand.Find("Load") == null);
        string elsewhere = TestFolder.Create();
        // The folder really exists but is not one of the game's snapshots, so Delete has to refuse
        // it for that reason. The log then holds this one line, which also shows that the steps
        // before logged nothing.
        Directory.CreateDirectory(elsewhere);
        Assert.False(snapshots.Delete(new(elsewhere, default)));
        Assert.Equal([$"Directory not exist: {elsewhere}"], game.Log);
    }

    [Fact]
    public void AStateThatCannotBeKeptIsNotCalledSaved()
    {
        using var game = new DevGame();
        // A file that bears the name of the backup folder keeps that folder from being created, so
        // the save is sure to fail.
        File.WriteAllText(Path.Combine(game.Folder, DataFlow.BackupFolder), "in the way of the folder");
        Assert.StartsWith(DevConsole.Refusal, game.Run("quicksave"));
    }

    [Fact]
    public void ABattleIsTriedWithFreeUnitsAndWonByAButton()
    {
        using var game = new DevGame("level 8; stages; army; close");
        var hand = game.Hand;
        game.Get<BattleSelectionManager>().GoToPvE(1);
        QelGame.Arrive(game.Game);
        var battle = game.Get<BattleManager>();
        var spawner = game.Get<UnitSpawner>();
        // Being in the battle scene is not enough: the panel and the spawner are used only once
        // the battle takes orders.
        game.Game.Until(() => battle.TakesOrders);
        hand.Press(DevScreens.PanelsId, until: () => hand.All<DevWindow>().Count == 1);
        hand.Press("Free units", until: () => spawner.IsFreeSpawn);
        hand.Press("MinusUnitLevel", until: () => true);
        hand.Press("PlusUnitLevel", until: () => hand.Find("UNIT LEVEL: 2") != null);
        spawner.Deploy(WarriorType.Catapult, battle.LevelController.CurrentDeployZone.Middle);
        hand.Press("RESTART WAVE", until: () => !battle.IsBattleStarted);
        hand.Press("WIN", until: () => battle.Result == BattleResult.Win);
        // Deploying the free catapult, restarting the wave and winning must leave 30 warriors in
        // the player's army.
        Assert.Equal(30, game.Player.Warriors!.Count);
        Assert.Empty(game.Log);
    }
}
