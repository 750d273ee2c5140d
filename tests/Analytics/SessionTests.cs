/*
 * Checks how LogManager counts sessions and playing time through restarts, kills and absences. A
 * game started on the folder of an earlier one goes on from what that one saved there. Counted
 * reads the three numbers as one tuple, and the written reports are compared once the game is
 * gone.
 */
using Engine.Core;
using Engine.Input;
using Qel.Analytics;
using Qel.Composition;

namespace Tests.Analytics;

public sealed class SessionTests
{
    /// <summary>
    /// xUnit makes a new instance for every test and every row of data, so only the games within
    /// one test share this folder.
    /// </summary>
    readonly string folder = TestFolder.Create();

    [Fact]
    public void SessionsAndPlayingTimeGoOnFromGameToGame()
    {
        using (var game = ReportingGame.Start(folder))
        {
            game.Advance(70.5f);
            // Ten seconds with the clock held count for the total, 80, but not for the real time,
            // 70.
            using (game.Clock.Hold(game.Scope.Get<LogManager>())) game.Advance(10);
            Assert.Equal((1, 70, 80), Counted(game));
        }
        using (var game = ReportingGame.Start(folder))
        {
            game.Advance(30.5f);
            // Only whole seconds are carried over: 70.5 and 30.5 make 100, not 101.
            Assert.Equal((2, 100, 110), Counted(game));
            Assert.Equal(30, game.Scope.Get<LogManager>().TotalSessionDurationTime);
        }
        // The timer goes on from the saved total, so the second game reports 1 and not 0 again.
        // The durations, 70 and 30, leave out the ten held seconds.
        Assert.Equal(
            """
            {"report":"zur_session_start","zur_current_map":"1","zur_max_map":"1","zur_session_id":"1"}
            {"report":"timer","time":"0"}
            {"report":"timer","time":"1"}
            {"report":"zur_session_result","zur_current_map":"1","zur_max_map":"1","zur_session_id":"1","zur_session_duration":"70"}
            {"report":"zur_session_start","zur_current_map":"1","zur_max_map":"1","zur_session_id":"2"}
            {"report":"timer","time":"1"}
            {"report":"zur_session_result","zur_current_map":"1","zur_max_map":"1","zur_session_id":"2","zur_session_duration":"30"}
            """, ReportingGame.Read(folder, "appsflyer"));
    }

    [Fact]
    public void AKillCostsAMinuteAtMost()
    {
        using var killed = ReportingGame.Start(folder);
        killed.Advance(150);
        killed.Files.Finish();
        // The first game is still running, so the copy lacks whatever only quitting would write.
        using var game = ReportingGame.Start(TestFolder.Copy(folder));
        game.Advance(0.5f);
        Assert.Equal(2, game.Scope.Get<LogManager>().Session);
        // 150 seconds were played and up to 60 may be missing, hence 90; the upper end leaves room
        // for the new game's half second.
        Assert.InRange(game.Scope.Get<LogManager>().TotalRealPlayingTime, 90, 151);
    }

    static (int Session, int Real, int All) Counted(Game game)
    {
        var manager = game.Scope.Get<LogManager>();
        return (manager.Session, manager.TotalRealPlayingTime, manager.TotalPlayingTime);
    }

    /// <summary>
    /// The limit lies between 29 and 31 seconds without focus.
    /// </summary>
    [Theory]
    [InlineData(29, 1)]
    [InlineData(31, 2)]
    public void WhoComesBackAfterLongBeginsASession(float away, int session)
    {
        using var game = ReportingGame.Start(folder);
        game.Advance(5);
        game.Handle(new FocusChanged(false));
        game.Advance(away);
        game.Handle(new FocusChanged(true));
        game.Advance(1);
        Assert.Equal(session, game.Scope.Get<LogManager>().Session);
    }

    [Fact]
    public void NothingIsCountedOrWrittenBeforeThePlayerAgrees()
    {
        // Started without ReportingGame, which would agree for the player.
        using (var game = QelGame.Start(folder, _ => { }))
        {
            game.Advance(100);
            game.Scope.Get<LogManager>().LogTutorialStart("story", 1, 1, 1, 1);
            Assert.Equal((0, 0, 0), Counted(game));
            Assert.False(game.Scope.Get<LogManager>().IsInitialized);
        }
        Assert.False(Directory.Exists(Path.Combine(folder, "reports")));
    }
}
