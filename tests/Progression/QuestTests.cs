/*
 * Checks quests from three sides: QuestManager, which has the current quest, hears of events and
 * pays; Goal, which makes value, target, title and picture from a row and a stored QuestGoal; and
 * QuestGuide, which shows the player where to go. Tests about the order of quests use Open, which
 * writes road over the first rows of the sheet while the world is built, and then set CurrentStep
 * or enough Xp for a quest to appear. Tests about saved progress open a second world on the same
 * folder, some of them with changed rows. The rows of road are shared by the tests, so a test that
 * needs a different one makes a new object.
 */
using System.Numerics;
using Engine.Core;
using Engine.Input;
using Engine.Interface;
using Qel.App;
using Qel.Data;
using Qel.DevTools;
using Qel.Production;
using Qel.Progression;
using Qel.Ui;
using Qel.Workers;

namespace Tests.Progression;

public sealed class QuestTests
{
    /// <summary>
    /// The positions matter: orcs are step 0, the openings of Order, Flour and Egg are 1 to 3, the
    /// wheat is 4, the level 5, the elder 6 and Apple 7. Tests that overwrite step + 3 from the
    /// wheat quest therefore replace Apple.
    /// </summary>
    static readonly QuestConfigData[] road =
    [
        new() { QuestKey = QuestKey.HaveXOrc, QuestValue = "2", RewardType = QuestRewardType.Elixir, RewardValue = 6 },
        Opening(StageType.Order),
        Opening(StageType.Flour),
        Opening(StageType.Egg),
        new() { QuestKey = QuestKey.CollectXResource, QuestValue = "30", ResourceType = ResourceType.Wheat },
        new() { QuestKey = QuestKey.UpToLevelX, QuestValue = "4" },
        new() { QuestKey = QuestKey.HaveXOrcManager, QuestValue = "1" },
        Opening(StageType.Apple),
    ];

    static QuestConfigData Opening(StageType stage) => new() { QuestKey = QuestKey.UnlockStageTypeX, QuestValue = "1", ProductionStageType = stage };
    /// <summary>
    /// Gives the first row of a kind, so UnlockStageTypeX would lead to Order at 1. A kind that is
    /// not in road gives -1, which is no step.
    /// </summary>
    static int StepOf(QuestKey kind) => Array.FindIndex(road, row => row.QuestKey == kind);

    /// <summary>A world whose first quests are these, whatever its sheet asks for.</summary>
    static TestWorld Open(string? folder = null) =>
        new(folder, build: _ => road.CopyTo(Game.Current.Scope.Get<Tables>().Read<QuestConfig>(TestWorld.Name).QuestConfigDatas, 0));

    /// <summary>
    /// Adds one orc of level 1 to the wheat field and then reports it. The event has to come after
    /// the orc, because the quest counts who is there when it hears of it.
    /// </summary>
    static void Hire(TestWorld world)
    {
        world.Open(StageType.Wheat).ResourceArea.SpawnWorker(level: 1);
        world.Get<QuestManager>().InvokeEventTrigger(QuestKey.HaveXOrc);
    }

    [Fact]
    public void EachQuestCountsWhatIsDonePaysOnceAndLeadsToTheNext()
    {
        using var world = Open();
        var player = world.UserData;
        var quests = world.Get<QuestManager>();
        // A new player has no quest yet. With 6 Xp the first one appears.
        Assert.Null(quests.CurrentQuest);
        player.Xp = 6;
        Assert.Equal(QuestKey.HaveXOrc, quests.CurrentQuest!.Row.QuestKey);
        Hire(world);
        // The quest asks for 2 orcs, so one is not enough. After the second, one claim pays 6
        // elixir; the next claim already concerns the opening of Order and fails.
        Assert.False(quests.ClaimReward());
        Hire(world);
        double elixir = player.Elixir;
        Assert.True(quests.ClaimReward());
        Assert.False(quests.ClaimReward());
        Assert.Equal((elixir + 6, StageType.Order), (player.Elixir, quests.CurrentQuest!.Row.ProductionStageType));
    }

    /// <summary>
    /// At player level 1 nothing is held up. At level 3 the upgrade is held up without the elder,
    /// and with an elder of level 1 who lacks cards or gold. With 50 cards and a million gold he
    /// can be raised, and at level 2 he already meets the need.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, 0, false)]
    [InlineData(3, 0, 0, 1e6f, true)]
    [InlineData(3, 1, 0, 1e6f, true)]
    [InlineData(3, 1, 50, 0, true)]
    [InlineData(3, 1, 50, 1e6f, false)]
    [InlineData(3, 2, 0, 0, false)]
    public void AnUpgradeIsHeldUpByAnElderWhoCannotBeRaised(int playerLevel, int elderLevel, int cards, float gold, bool isHeldUp)
    {
        using var world = new TestWorld();
        var player = world.UserData;
        var mill = world.Open(StageType.Flour);
        // The mill is raised until its next upgrade asks for an elder of level 2 or more, which is
        // where each case begins.
        world.RaiseUntil(StageType.Flour, () => mill.RequireTokenLevel >= 2);
        world.RaisePlayerTo(playerLevel);
        var elder = mill.Elder!.Elder;
        // Writes a price of 400 over that of the table, so that the result does not hang on the
        // sheet.
        elder.Stats[1] = elder.Stats[1] with { ElixirRequired = 400 };
        if (elderLevel > 0) player.UpgradeElder(elder.Id, elderLevel);
        player.AddElderCard(elder.Id, cards, TokenChangeSource.Gacha);
        player.Gold = gold;
        var quests = world.Get<QuestManager>();
        Assert.Equal(isHeldUp, quests.CheckConditionOfUpgradeQuest(StageType.Flour));
        // For flour the answer depends on whether the player has the elder already; for wheat it
        // is true in each case.
        Assert.Equal((elderLevel > 0, true), (quests.CheckCanHasElder(StageType.Flour), quests.CheckCanHasElder(StageType.Wheat)));
    }

    [Fact]
    public void WhatIsSoAlreadyIsDoneAtOnceAndQuestsOfTheFutureArePassedOver()
    {
        using var world = Open();
        var player = world.UserData;
        var quests = world.Get<QuestManager>();
        // At step 5 the 50,000 Xp already exceed level 4, so the quest is reached without an
        // event. The claim then passes over the elder at step 6 and lands on Apple at step 7.
        player.Quests.CurrentStep = StepOf(QuestKey.UpToLevelX);
        player.Xp = 50_000;
        Assert.Equal((QuestKey.UpToLevelX, true), (quests.CurrentQuest!.Row.QuestKey, quests.CurrentQuest!.IsReached));
        quests.ClaimReward();
        Assert.Equal(StageType.Apple, quests.CurrentQuest!.Row.ProductionStageType); // no elder can be had yet
    }

    [Fact]
    public void ProgressOutlivesTheWorld()
    {
        string folder = TestFolder.Create();
        using (var world = Open(folder))
        {
            world.UserData.Quests.CurrentStep = StepOf(QuestKey.CollectXResource);
            world.UserData.Xp = 6;
            // The apples must not count, since the quest is about wheat. The second world has to
            // find 12, not 17.
            world.Get<QuestManager>().InvokeEventTrigger(QuestKey.CollectXResource, new() { ResourceType = ResourceType.Apple, Count = 5 });
            world.Get<QuestManager>().InvokeEventTrigger(QuestKey.CollectXResource, new() { ResourceType = ResourceType.Wheat, Count = 12 });
        }
        using (var world = Open(folder)) Assert.Equal(12, world.Get<QuestManager>().CurrentQuest!.Value);
    }

    /// <summary>The player has gathered 12 of 30 wheat when an author changes the quest. Older versions did not note what a count was for.</summary>
    [Theory]
    [InlineData("CollectXResource", "20", "Wheat", 12, false)]
    [InlineData("CollectXResource", "10", "Wheat", 10, true)]
    [InlineData("CollectXResource", "20", "Apple", 0, false)]
    [InlineData("BuyXOrc", "3", "None", 0, false)]
    [InlineData("BuyXOrc", "3", "None", 0, false, true)]
    [InlineData("BuyXOrc", "3", "None", 3, true, true, true)]
    public void ACountIsKeptOnlyForWhatItHasCounted(
        string kind, string goal, string product, float count, bool isReached, bool isOld = false, bool wasReached = false)
    {
        string folder = TestFolder.Create();
        int step = StepOf(QuestKey.CollectXResource);
        using (var world = Open(folder))
        {
            world.UserData.Quests.CurrentStep = step;
            world.UserData.Xp = 6;
            world.Get<QuestManager>().InvokeEventTrigger(QuestKey.CollectXResource, new() { ResourceType = ResourceType.Wheat, Count = wasReached ? 30 : 12 });
            // Emptied after the event and before SaveMapData, so the save keeps a count without a
            // note of what it was for.
            if (isOld) world.UserData.MapData.QuestPoolDatas = [];
            world.UserData.SaveMapData();
        }
        var changed = new QuestConfigData { QuestKey = Enum.Parse<QuestKey>(kind), QuestValue = goal, ResourceType = Enum.Parse<ResourceType>(product) };
        using (var world = new TestWorld(folder, build: _ => ChangeRow(Game.Current.Scope.Get<Tables>().Read<QuestConfig>(TestWorld.Name).QuestConfigDatas)))
        {
            var quest = world.Get<QuestManager>().CurrentQuest!;
            // A new goal for the same product keeps the 12, but shows no more than it asks for:
            // with a goal of 10 it is 10 and reached. Another product or kind starts from 0, and
            // so does a count without a note. A quest that had been reached stays so, though, and
            // shows 3 of 3.
            Assert.Equal((changed, count, isReached), (quest.Row, quest.Value, quest.IsReached));
        }

        void ChangeRow(QuestConfigData[] rows)
        {
            // road goes in first, as it would overwrite the two changes below.
            road.CopyTo(rows, 0);
            rows[step] = changed;
            rows[step + 3] = road[step]; // a later quest that says the same is not his
        }
    }

    [Fact]
    public void ARowBeforeTheQuestMovesItAndTakesNothing()
    {
        int step = StepOf(QuestKey.CollectXResource);
        string folder = GatherTwelveWheat(step);
        using (var world = new TestWorld(folder, build: _ => AddRow(Game.Current.Scope.Get<Tables>().Read<QuestConfig>(TestWorld.Name).QuestConfigDatas)))
        {
            var quests = world.Get<QuestManager>();
            // The wheat quest has moved from row 4 to row 5, and CurrentStep must follow it with
            // the 12 intact. Row 0 asks for the same, yet he must not be sent back to it.
            Assert.Equal((road[step].QuestValue, 12, step + 1), (quests.CurrentQuest!.Row.QuestValue, quests.CurrentQuest.Value, world.UserData.Quests.CurrentStep));
        }

        void AddRow(QuestConfigData[] rows)
        {
            // Starting at 1 leaves row 0 free and keeps the order of the others, so each of them
            // moves by one.
            road.CopyTo(rows, 1);
            rows[0] = road[step]; // some quests come twice
        }
    }

    [Fact]
    public void WhoIsToBePaidInAnotherWayStaysInHisQuest()
    {
        int step = StepOf(QuestKey.CollectXResource);
        string folder = GatherTwelveWheat(step);
        // His old row now stands unchanged at step + 3, so a search for an equal row would take
        // him there. He has to stay where he is and keep his 12, because the reward is all that
        // differs.
        using (var world = new TestWorld(folder, build: _ => PayInGems(Game.Current.Scope.Get<Tables>().Read<QuestConfig>(TestWorld.Name).QuestConfigDatas)))
            Assert.Equal((step, 12), (world.UserData.Quests.CurrentStep, world.Get<QuestManager>().CurrentQuest!.Value));

        void PayInGems(QuestConfigData[] rows)
        {
            road.CopyTo(rows, 0);
            // His row and the one after it both change their reward, so the next row does not give
            // his place away either. New objects are made because road itself must stay as it is
            // for the other tests.
            for (int i = step; i <= step + 1; i++)
                rows[i] = new()
                {
                    QuestKey = road[i].QuestKey,
                    QuestValue = road[i].QuestValue,
                    ResourceType = road[i].ResourceType,
                    ProductionStageType = road[i].ProductionStageType,
                    RewardType = QuestRewardType.Gem,
                    RewardValue = 3,
                };
            rows[step + 3] = road[step]; // a later quest that says the same is not his
        }
    }

    /// <summary>Leaves a game in the quest for wheat, which is half done.</summary>
    static string GatherTwelveWheat(int step)
    {
        string folder = TestFolder.Create();
        // Disposed when the method returns, so the caller can open the folder again at once.
        using var world = Open(folder);
        world.UserData.Quests.CurrentStep = step;
        world.UserData.Xp = 6;
        world.Get<QuestManager>().InvokeEventTrigger(QuestKey.CollectXResource, new() { ResourceType = ResourceType.Wheat, Count = 12 });
        return folder;
    }

    [Fact]
    public void AStageThatIsStillToBeOpenedIsAskedForAgainAfterARestart()
    {
        string folder = TestFolder.Create();
        using (var world = Open(folder))
        {
            // StepOf would find the opening of Order, the first of its kind, so this searches by
            // stage.
            world.UserData.Quests.CurrentStep = Array.FindIndex(road, row => row.ProductionStageType == StageType.Flour);
            world.UserData.Xp = 200;
        }
        using (var world = Open(folder)) Assert.Equal(StageType.Flour, world.Get<QuestManager>().CurrentQuest!.Row.ProductionStageType);
    }

    /// <summary>An open mill shows that all quests up to its own may have been paid.</summary>
    [Fact]
    public void AfterDamageQuestsGoOnFromHowTheWorldStandsAndPayNothingTwice()
    {
        using var world = Open();
        world.Open(StageType.Flour);
        world.PileOf(StageType.Wheat).ChangeCount(20);
        world.Game.Advance(20);
        var player = world.UserData;
        // The stored quests are spoiled while the world runs, and a second QuestManager then has
        // to begin with what it finds there.
        player.MapData.QuestDatas = "AAAA";
        world.Get<QuestBook>().HasUnlockedQuest = true;
        var log = new List<string>();
        var quests = new QuestManager();
        // Has to be in place before the manager joins the scene, or the line it is expected to
        // write would not be caught.
        world.Game.Log.Write = log.Add;
        world.Scene.Objects.Add(new("Quests") { Components = { quests } });
        world.Game.Advance(0.1f);
        // Flour, step 2, is open, so steps 0 to 2 count as paid and the quests go on with Egg at
        // step 3.
        Assert.Equal((QuestKey.UnlockStageTypeX, StageType.Egg), (quests.CurrentQuest!.Row.QuestKey, quests.CurrentQuest!.Row.ProductionStageType));
        Assert.Single(log);
    }

    /// <summary>
    /// An orc of level 1 and one of level 4 stand in a wheat field of level 2. Two of level 4 on
    /// map 1 begin at 1, on map 2 at 0. Asking for level 3 gives 0, so a better orc does not stand
    /// in for a lesser one. Of nine orcs to drag one remains, since two of the three places are
    /// taken.
    /// </summary>
    [Theory]
    [InlineData("HaveXWorkerLevelYAtMapZ", "2;4;1", 1)]
    [InlineData("HaveXWorkerLevelYAtMapZ", "2;4;2", 0)]
    [InlineData("HaveXOrcLevelY", "2;4", 1)]
    [InlineData("HaveXOrcLevelY", "2;3", 0)]
    [InlineData("HaveXOrc", "9", 2)]
    [InlineData("UpgradeStageXToLevelYAtMapZ", "3;1", 2)]
    [InlineData("UpgradeStageXToLevelYAtMapZ", "3;2", 0)]
    [InlineData("DragXOrcToStageY", "9", 0, 1)]
    public void GoalsBeginWithWhatIsThere(string kind, string goal, float value, int target = 0)
    {
        using var world = new TestWorld();
        world.RaiseTo(StageType.Wheat, 2); // has three places
        foreach (int level in (int[])[1, 4]) world.Open(StageType.Wheat).ResourceArea.SpawnWorker(level);
        var row = new QuestConfigData { QuestKey = Enum.Parse<QuestKey>(kind), QuestValue = goal, ProductionStageType = StageType.Wheat };
        var begun = new Goal(row, new() { IsNew = true }, world.Get<Clan>());
        // A target of 0 in the cases stands for row.First, the number the quest asks for.
        Assert.Equal((value, target == 0 ? row.First : target), (begun.Value, begun.Target));
    }

    /// <summary>Orcs of the top level fill all places but two.</summary>
    [Fact]
    public void WhoIsToBuyOrcsIsAskedForTheSameNumberUntilNobodyElseFindsAPlace()
    {
        using var world = new TestWorld();
        var player = world.UserData;
        world.Staff(StageType.Wheat, level: 1);
        // Fills slots 0 to 3, so that 4 and 5 are the two free places.
        for (int slot = 0; slot < 4; slot++) player.AddWorkerItemUI(slot, 1);
        var count = new QuestGoal();
        Assert.Equal((0, 15, false), Begin());
        Assert.Equal((1, 15, false), Buy(slot: 4));
        // A new Goal on the same QuestGoal finds the 1 again, so progress lives in count and not
        // in the Goal.
        Assert.Equal((1, 15, false), Begin());
        // This orc takes the last place, so the other 13 could not be bought. The goal then counts
        // as done and shows 15 of 15.
        Assert.Equal((15, 15, true), Buy(slot: 5));
        // Goal() reads this variable at each call, so from here on it works with an empty count.
        // With no place left the quest is done as soon as it begins.
        count = new();
        Assert.Equal((15, 15, true), Begin());

        (float, int, bool) Begin() => Look(Goal());
        Goal Goal() => new(new() { QuestKey = QuestKey.BuyXOrc, QuestValue = "15" }, count, world.Get<Clan>());
        static (float, int, bool) Look(Goal goal) => (goal.Value, goal.Target, goal.IsReached);

        (float, int, bool) Buy(int slot)
        {
            // The goal is made before the orc arrives, so it begins without him and learns of him
            // through Hear.
            var goal = Goal();
            player.AddWorkerItemUI(slot, 1);
            goal.Hear(QuestKey.BuyXOrc, new());
            return Look(goal);
        }
    }

    /// <summary>
    /// The number decides between egg and eggs and between customer and customers, while flour
    /// keeps its form. FlowerCaravan is simply called flowers, and the set Advance goes by its name
    /// in the shop.
    /// </summary>
    [Theory]
    [InlineData("CollectXResource", "44", "Egg", "Gather 44 eggs")]
    [InlineData("CollectXResource", "1", "Egg", "Gather 1 egg")]
    [InlineData("CollectXResource", "80", "FlowerCaravan", "Gather 80 flowers")]
    [InlineData("CompleteXOrderOfProductTypeY", "1", "Flour", "Serve flour to 1 customer")]
    [InlineData("CompleteXOrderOfProductTypeY", "2", "Pancake", "Serve pancakes to 2 customers")]
    [InlineData("HaveXOrcManager", "1", "None", "Win over 1 elder")]
    [InlineData("OpenXOfSetTypeY", "2", "None", "Open 2 Picnic Baskets in the shop")]
    public void GoalsAreCalledByWhatPlayersKnow(string kind, string goal, string product, string title)
    {
        using var world = new TestWorld();
        var key = Enum.Parse<QuestKey>(kind);
        // GachaSet is filled in for each case, although just the title about the shop shows it.
        var row = new QuestConfigData { QuestKey = key, QuestValue = goal, ResourceType = Enum.Parse<ResourceType>(product), GachaSet = GachaSet.Advance };
        Assert.Equal(title, new Goal(row, new(), world.Get<Clan>()).Title(world.Get<QuestTextConfig>().Texts[key]));
    }

    [Fact]
    public void ATaskAboutAChestShowsItAsTheShopDoes()
    {
        using var world = new TestWorld();
        var row = new QuestConfigData { QuestKey = QuestKey.OpenXOfSetTypeY, QuestValue = "1", GachaSet = GachaSet.Advance };
        Assert.Equal("GachaAdvance", new Goal(row, new(), world.Get<Clan>()).Picture);
    }

    /// <summary>Two orcs become one when they merge. The quest says how many there are, not how many there were.</summary>
    [Fact]
    public void OrcsAreCountedAsTheyAre()
    {
        using var world = Open();
        var player = world.UserData;
        var quests = world.Get<QuestManager>();
        player.Xp = 6;
        var field = world.Open(StageType.Wheat).ResourceArea;
        field.SpawnWorker(level: 1);
        quests.InvokeEventTrigger(QuestKey.HaveXOrc);
        Assert.Equal(1, quests.CurrentQuest!.Value);
        field.Workers[0].Leave();
        // The value is counted afresh when the event comes, so it falls from 1 to 0. Adding up the
        // events would give 2.
        quests.InvokeEventTrigger(QuestKey.HaveXOrc);
        Assert.Equal(0, quests.CurrentQuest!.Value);
    }

    /// <summary>However often it is pressed, and also while it still gets its tick.</summary>
    [Theory]
    [InlineData(0.2f)]
    [InlineData(3)]
    public void TheCardTurnsIntoAClaimThatPaysOnce(float pressedAfter)
    {
        using var world = Open();
        var player = world.UserData;
        var quests = world.Get<QuestManager>();
        var hud = world.Get<Layers>().Hud;
        hud.ShowHUD();
        player.Xp = 6;
        world.Game.Advance(0.5f);
        Hire(world);
        world.Game.Advance(3);
        world.Get<ViewManager>().HideAllView(); // that of the new level
        world.Game.Advance(1);
        // The second orc completes the quest. With 0.2 seconds the presses fall into the tick that
        // the card still gets; with 3 they come after it.
        Hire(world);
        world.Game.Advance(pressedAfter);
        double elixir = player.Elixir;
        // Read once before the presses, so all five hit the same point even if the card moves.
        // Together they may bring 6 elixir, not more.
        var card = hud.Left.Children[0].CenterOnScreen;
        for (int i = 0; i < 5; i++)
        {
            world.Game.Handle(new PointerPressed(card));
            world.Game.Handle(new PointerReleased(card));
            world.Game.Advance(0.05f);
        }
        Assert.Equal((elixir + 6, StageType.Order), (player.Elixir, quests.CurrentQuest!.Row.ProductionStageType));
    }

    /// <summary>One need not wait until a card has come to rest.</summary>
    [Fact]
    public void RewardsThatAreDueCanBeClaimedQuicklyOneAfterTheOther()
    {
        using var world = Open();
        var layers = world.Get<Layers>();
        int claims = 0;
        // The callback below uses the card it belongs to, so the variable is declared first. It is
        // set long before a tap can run the callback.
        QuestCard card = null!;
        card = new(layers.OverWorld, () => { }, () =>
        {
            // Counted before ShowNext runs, so the next card bears the new number in its title.
            claims++;
            card.Change(ShowNext);
        });
        ShowNext();
        layers.Hud.ShowHUD();
        layers.Hud.Left.Children.Insert(0, card);
        world.Game.Advance(1);
        // time grows by 0.2 with each tap, which makes about twenty taps. At least four must be
        // taken as claims, though each card is tapped while it may still be moving.
        for (float time = 0; time < 4; time += 0.2f)
        {
            world.Game.Tap(card.Children[0].CenterOnScreen);
            world.Game.Advance(0.1f);
        }
        Assert.True(claims >= 4, $"{claims}");

        void ShowNext() => card.Show("Wheat", $"Quest {claims}", 2, 2, hasBar: true, "", isReached: true);
    }

    [Theory]
    [InlineData(nameof(QuestKey.HaveXOrcManager), nameof(HudRank.Elder))]
    [InlineData(nameof(QuestKey.OpenXOfSetTypeY), nameof(HudRank.Shop))]
    public void GoalsAboutEldersAndChestsPointAtTheirButton(string key, string feature)
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Game);
        world.RaisePlayerTo(8);
        WorldTests.Settle(hand);
        var button = world.Get<HUDView>().Find(Enum.Parse<HudRank>(feature).Id)!;
        var goal = new Goal(new() { QuestKey = Enum.Parse<QuestKey>(key), QuestValue = "1" }, new(), world.Get<Clan>());
        // The button must be at rest before the guide is asked, so that the growth beyond 1.1
        // below is the guide's doing. No window may open meanwhile.
        Assert.Equal(Vector2.One, button.Scale);
        world.Game.Call(() =>
        {
            world.Get<QuestGuide>().ShowTaskInfo(goal);
            return true;
        });
        Assert.True(hand.WaitUntil(() => button.Scale.X > 1.1f, 2));
        Assert.Null(hand.Front);
    }

    /// <summary>
    /// FindAnyStage also gives stages that are not open yet. For these Offer leaves the camera
    /// where it is and tells in a single label what is missing: 5 wheat in store for the well,
    /// level 3 for the orchard.
    /// </summary>
    [Theory]
    [InlineData("Order", "Order Well: 5 <sprite name=Wheat> in store")]
    [InlineData("Apple", "Lazy Orchard: Level 3")]
    public void NobodyIsTakenToAPlaceUnderClouds(string type, string reason)
    {
        using var world = new TestWorld();
        world.Game.Advance(2);
        var camera = world.Get<WorldFrame>().Camera;
        var before = camera.Target;
        world.Get<QuestGuide>().Offer(world.Get<StageManager>().FindAnyStage(Enum.Parse<StageType>(type))!);
        world.Game.Advance(1);
        Assert.Equal(before, camera.Target);
        Assert.Equal(reason, world.Get<NotificationPopup>().All().OfType<Label>().Single().Text);
    }

    [Theory]
    [InlineData(1, "No room for more wheat. Sell or use some, or upgrade the Wheat Field.")]
    [InlineData(10, "No room for more wheat. Sell or use some.")]
    public void WhoIsToGatherMoreThanFitsHearsWhatMakesRoom(int level, string advice)
    {
        using var world = new TestWorld();
        world.RaiseTo(StageType.Wheat, level);
        var pile = world.PileOf(StageType.Wheat);
        var notice = world.Get<NotificationPopup>();
        // One piece below StorageValue there is still room and the guide says nothing; the next
        // piece fills the pile and brings the notice. In the case of level 10 the advice to
        // upgrade is left out.
        pile.ChangeCount(pile.StorageValue - 1);
        world.Get<QuestGuide>().LookAtMakerOf(ResourceType.Wheat);
        Assert.False(notice.IsVisible);
        pile.ChangeCount(1);
        world.Get<QuestGuide>().LookAtMakerOf(ResourceType.Wheat);
        Assert.Equal(advice, notice.All().OfType<Label>().Single().Text);
    }

    /// <summary>
    /// CutDownXTree leads to the field of the map, Wheat in one and Pork in the other. After two
    /// seconds the camera's target must lie within 1 of that stage's ZoomPos.
    /// </summary>
    [Theory]
    [InlineData("Map_World_02", "Wheat")]
    [InlineData("Map_World_Fiesta", "Pork")]
    public void WhoIsToBringInLoadsIsTakenToAField(string map, string field)
    {
        using var world = new TestWorld(name: map);
        world.Game.Advance(5);
        var clan = world.Get<Clan>();
        world.Get<QuestGuide>().ShowTaskInfo(new(new() { QuestKey = QuestKey.CutDownXTree, QuestValue = "3" }, new(), clan));
        world.Game.Advance(2);
        var stage = world.Get<StageManager>().FindStage(Enum.Parse<StageType>(field))!;
        Assert.True(Vector3.Distance(stage.ZoomPos, world.Get<WorldFrame>().Camera.Target) < 1);
    }

    /// <summary>The button on the card leads to a screen, to a place on the map, or makes something beat.</summary>
    [Fact]
    public void TheWayToEachQuestIsShown()
    {
        using var world = new TestWorld();
        var guide = world.Get<QuestGuide>();
        var camera = world.Get<WorldFrame>().Camera;
        var views = world.Get<ViewManager>();
        var notice = world.Get<NotificationPopup>();
        // More than the 5 wheat in store that the Order Well asks for. Twenty seconds then pass
        // before the guide is tried.
        world.PileOf(StageType.Wheat).ChangeCount(20);
        world.Game.Advance(20);
        var hud = world.Get<Layers>().Hud;
        hud.ShowHUD();
        var clan = world.Get<Clan>();
        // Keeps the first row of each kind. The filter below runs as the loop goes, so IsOpen is
        // asked when a kind has its turn; a kind that Find does not know gives null and is left
        // out.
        var kinds = world.Get<QuestConfig>().QuestConfigDatas.DistinctBy(row => row.QuestKey);
        foreach (var row in kinds.Where(row => clan.Kinds.Find(row.QuestKey)?.IsOpen(clan) == true))
        {
            // Each turn begins alike: no window, no notice, the camera sent to the same spot and
            // two seconds to get there. What is left of the last quest would otherwise pass for an
            // answer to this one.
            views.HideAllView();
            notice.HideNotification();
            camera.Show(new Vector3(5, 0, 5));
            world.Game.Advance(2);
            var place = camera.Target;
            var size = camera.Size;
            var button = world.Get<ActionBar>().SpawnButton;
            var goal = new Goal(row, new(), clan);
            world.Game.Call(() =>
            {
                guide.ShowTaskInfo(goal);
                return true;
            });
            bool isShown = false;
            // Twenty steps of 0.05 make one second. A beating button comes back to its normal size
            // in between, so a single look at the end could miss it; isShown keeps what any step
            // has seen.
            for (int i = 0; i < 20; i++)
            {
                world.Game.Advance(0.05f);
                bool hasCameraMoved = camera.Target != place || camera.Size != size;
                // The top bar is searched to any depth, the buttons at the sides just one level
                // down.
                bool isPointedAt = button.Scale != Vector2.One || IsMoving(hud.Top) || hud.LeftButtons.Children.Concat(hud.Right.Children).Any(IsScaled);
                isShown |= views.BlockOverworldInteraction || hasCameraMoved || isPointedAt || notice.IsVisible;
            }
            Assert.True(isShown, $"{row.QuestKey}");
        }

        static bool IsMoving(Element element) => IsScaled(element) || element.Children.Any(IsMoving);
        static bool IsScaled(Element element) => element.Scale != Vector2.One;
    }
}
