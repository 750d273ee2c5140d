/*
 * Lets the automatic player run whole games and checks what it reaches, when, and what it reports.
 * Most tests start a game through Start, whose log throws on the first message, so a problem fails
 * the test where it arises; tests that expect a problem replace the log's writer first. The others
 * put the player into a test world and narrow its habits, so that time or a single habit is at
 * work. Times given to Play are seconds of the game.
 */
using Engine.Core;
using Qel.Composition;
using Qel.Data;
using Qel.DevTools;
using Qel.Progression;
using Qel.Shop;
using Qel.Workers;
using Tests.Online;
using Tests.Rough;

namespace Tests.DevTools;

public sealed class AutoPlayerTests
{
    /// <summary>The milestones of the first half hour, in the order in which a player should meet them, with the latest minute for each.</summary>
    static readonly (string Name, int Minute)[] road =
        [("first merge", 2), ("Order", 2), ("first order paid", 3), ("Flour", 3), ("Egg", 5), ("Apple", 12), ("Syrup", 19), ("Pancake", 27)];

    /// <summary>Chance makes one newcomer in twelve quicker than planned, so the level of the middle one of three counts.</summary>
    [Fact]
    public void TheFirstHalfHourGoesAsPlanned()
    {
        // One level for each seed, compared only after all three games.
        var levels = new List<int>();
        foreach (int seed in (int[])[1, 2, 3])
        {
            using var game = Start(TestFolder.Create(), seed, Visit.Today);
            var player = new AutoPlayer(game);
            // 2000 seconds are a little over 33 minutes, enough for the last milestone, which may
            // take 27.
            player.Play(2000);
            var state = game.Scope.Get<UserData>();
            for (int more = 0; more < 30 && state.Level == 0; more++) player.Play(10); // a battle has no level, and he may be in his first
            // Milestones are kept in seconds: 270 for the egg are 4.5 minutes and within its 5.
            // One that was not reached counts as infinite and fails.
            foreach (var (name, minute) in road) Assert.InRange(player.Milestones.GetValueOrDefault(name, double.PositiveInfinity) / 60, 0, minute);
            Assert.InRange(player.OrdersServed, 60, 300);
            Assert.Contains("first evolution", player.Milestones);
            levels.Add(state.Level);
        }
        // The second of three sorted levels: 10, 7 and 8 give 8.
        Assert.InRange(levels.Order().ElementAt(1), 7, 9);
    }

    /// <summary>
    /// One player goes through two games on the same folder. The first has to quit before the
    /// second opens, and TakeOver carries the milestones along.
    /// </summary>
    [Fact]
    public void ItPlaysOnInAWideWindowAfterARestartAndInAnotherWorld()
    {
        string folder = TestFolder.Create();
        using var first = Start(folder);
        var player = new AutoPlayer(first);
        player.Play(300, until: "Flour");
        first.Quit();
        using var second = Start(folder);
        second.ScreenPixels = new(1600, 900);
        player.TakeOver(second);
        player.Play(300, until: "Egg");
        second.Scope.Get<LoadingScreen>().LoadWorldScene(1);
        player.Play(400, until: "Cocoa");
        // The times must keep their order across the restart and the change of world, so the
        // player's count of seconds may not start again.
        Assert.InRange(player.Milestones["Egg"], player.Milestones["Flour"], player.Milestones["Cocoa"]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ADeadOrMissingButtonIsAProblemOfTheGame(bool isThere)
    {
        using var game = Start(TestFolder.Create());
        // Start lets the log throw, but here a message is what the test waits for.
        game.Log.Write = _ => { };
        if (isThere) game.Scope.Get<ActionBar>().SpawnButton.Clicked = null;
        else game.Scope.Get<ActionBar>().SpawnButton.IsVisible = false;
        new AutoPlayer(game).Play(90);
        Assert.True(game.Log.HasProblems);
    }

    /// <summary>
    /// Plays one seed twice, with answers at once and after 80 milliseconds of real time. At 20
    /// frames a second a frame is 50 milliseconds, so the slow answer takes longer than one.
    /// </summary>
    [Fact]
    public void NeitherALateAnswerNorABusyMachineChangesTheCourseOfASeed()
    {
        Assert.Equal(Play(latency: 0), Play(latency: 80));

        static string Play(int latency)
        {
            using var game = Start(TestFolder.Create(), utc: Visit.Today);
            var server = new FlakyServer { Spoil = _ => Answer(latency) };
            server.Connect(game);
            var state = game.Scope.Get<UserData>();
            state.HasPurchasedIAP = true; // so the server is to keep a copy
            var player = new AutoPlayer(game, framesPerSecond: 20);
            player.Play(60);
            // Proves that the server was asked at all; without that the delay would have had no
            // chance to change anything.
            Assert.Contains("first backup", player.Milestones);
            // The last random number differs if one run drew more numbers than the other, even
            // where purse and milestones agree.
            return $"{string.Join(' ', player.Milestones)} {state.Xp} {state.Gold} {game.Clock.Now} {game.Random.Whole(0, int.MaxValue)}";
        }

        static HttpResponseMessage? Answer(int latency)
        {
            Thread.Sleep(latency);
            return null;
        }
    }

    [Fact]
    public void ProductsFromNowhereAreAFaultOfTheGame()
    {
        using var game = Start(TestFolder.Create());
        var log = new List<string>();
        game.Log.Write = log.Add;
        var player = new AutoPlayer(game);
        player.Play(60);
        // Normal play has to stay silent, or the single entry expected below could have another
        // cause.
        Assert.Empty(log);
        game.Scope.Get<ResourceAreaManager>().TakeBack(ResourceType.Wheat, 3);
        player.Play(10);
        Assert.Contains("Wheat +3", Assert.Single(log));
    }

    [Fact]
    public void ItNotesHowLongAQuestStoodAndNothingNewCame()
    {
        using var world = new TestWorld();
        world.RaisePlayerTo(5);
        world.Enter(TestWorld.Name);
        var quests = world.Get<QuestManager>();
        // Without habits the player only watches, and the steps of the test alone make the news.
        var player = new AutoPlayer(world.Game) { Habits = () => [] };
        player.Play(40);
        quests.CompleteQuest();
        player.Play(20);
        quests.ClaimReward();
        player.Play(10);
        world.Open(StageType.Egg);
        player.Play(50);
        var log = Assert.Single(player.Logbook.Worlds);
        // The quest is completed after 40 seconds, and its successor stands from the claim at 60
        // to the end at 120.
        Assert.Equal([40, 60], log.Quests.Select(InTens));
        // Completing the quest at 40 and opening the stage at 70 count as news, the claim at 60
        // does not: 40, 30 and 50 seconds fill the 120.
        Assert.Equal([40, 30, 50], log.Lulls.Select(InTens));

        // Takes off the few frames by which a stretch may miss the plan: 41.3 seconds become 40.
        static double InTens(Stretch wait) => 10 * Math.Round(wait.Seconds / 10);
    }

    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void OnceItOwnsAllIslandsItAlsoBuysUpgradesThatPayLate(int furthest, bool buys)
    {
        using var world = new TestWorld();
        var player = world.UserData;
        player.IsUnlockedOrder = true;
        player.MapData.CompletedOrderCount = 1;
        player.HighestUnlockedWorld = furthest;
        player.Gold = 1500; // so the first upgrade is more than hardly anything, and little all the same
        // With this one habit, nothing else spends the gold or brings the upgrade about.
        new AutoPlayer(world.Game) { Habits = () => [new UpgradingStages()] }.Play(30);
        Assert.Equal(buys, player.UpgradeCount > 0);
    }

    static Game Start(string folder, int seed = 1, DateTime? utc = null)
    {
        var game = QelGame.StartInWorld(folder, seed, utc: utc);
        // A test that expects messages has to replace this after the start.
        game.Log.Write = text => throw new InvalidOperationException(text);
        return game;
    }
}
