/*
 * Checks what the game writes about its player against lines kept in a text file. Reports go in
 * through LogManager, and the sinks' files are read from the game's folder, mostly after the game
 * has been disposed, because the last reports are written only then. Reflection finds the reports
 * by their marker attribute, so a new one without a kept call is noticed. Two tests put a
 * remote.json in place before the start and look at what FirebaseManager makes of it.
 */
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using Engine.Files;
using Qel.Analytics;
using Qel.Data;
using Qel.Events;
using Qel.Shop;
using R3;

namespace Tests.Analytics;

/// <summary>
/// What outsiders get must not change by accident: reports.txt has a call of every report, a different value in each argument, and below it
/// what is written then.
/// </summary>
public sealed class ReportTests
{
    /// <summary>
    /// Calls start in the first column, expected lines with two spaces. The file can have no empty
    /// line, since line[0] would throw on it.
    /// </summary>
    static readonly string[] kept = File.ReadAllLines("Analytics/reports.txt");

    [Fact]
    public void EveryReportIsSentAsItAlwaysWas()
    {
        var calls = kept.Where(line => line[0] != ' ').ToList();
        string folder = TestFolder.Create();
        using (var game = ReportingGame.Start(folder))
        {
            game.Scope.Get<CaravanManager>().Event.Loop = 7;
            foreach (string call in calls) Call(game.Scope.Get<LogManager>(), call.Split(' '));
        }

        Assert.Equal(Kept("appsflyer"), ReportingGame.Read(folder, "appsflyer"));
        Assert.Equal(Kept("firebase"), ReportingGame.Read(folder, "firebase"));
        // Both lists keep their duplicates, so a marked report without a call fails here, and so
        // does one that is called twice.
        Assert.Equal(Catalogue().Select(report => report.Name).Order(), calls.Select(call => call.Split(' ')[0]).Order());
    }

    [Fact]
    public void AShortFormFillsInWhereThePlayerIsAndWhatHeHas()
    {
        string folder = TestFolder.Create();
        using (var game = ReportingGame.Start(folder))
        {
            game.Advance(11);
            var player = game.Scope.Get<UserData>();
            var log = game.Scope.Get<LogManager>();
            player.Gold = 500;
            player.Gem = 60;
            player.Elixir = 70;
            player.SessionId = 9;
            player.HighestUnlockedWorld = 2;
            log.LogButtonInteract("Shop");
            // The same report with everything spelled out. Worlds count from one here, so
            // HighestUnlockedWorld 2 is passed as 3.
            log.LogButtonInteract(1, 3, player.Level, 500, 60, 70, "Shop", 9, log.TotalRealPlayingTime);
        }
        string[] sent = [.. ReportingGame.Read(folder, "appsflyer").Split('\n').Where(line => line.Contains("button_interact"))];
        // Holds only if there are exactly two lines and they are equal; with a single one, sent[1]
        // would already throw.
        Assert.Equal([sent[1], sent[1]], sent);
    }

    /// <summary>They leave one by one, except when there are too many. The last ones are written when the game quits.</summary>
    [Fact]
    public void NoReportIsLost()
    {
        string folder = TestFolder.Create();
        using (var game = ReportingGame.Start(folder))
        {
            game.Advance(1);
            for (int i = 0; i < 2000; i++) game.Scope.Get<LogManager>().LogCheckWorkerIdleBug($"{i}");
            game.Advance(20);
            game.Files.Finish();
            // While the game still runs, at least 1500 of the 2000 must have left and at least one
            // must still wait, so that quitting has something to write.
            Assert.InRange(Regex.Count(ReportingGame.Read(folder, "appsflyer"), "worker_idle"), 1500, 1999);
        }
        var sent = Regex.Matches(ReportingGame.Read(folder, "appsflyer"), "mess\":\"(\\d+)").Select(match => match.Groups[1].Value);
        Assert.Equal(Enumerable.Range(0, 2000).Select(i => $"{i}"), sent);
    }

    [Fact]
    public void SettingsFromOutsideNeedOnlyNameWhatTheyChange()
    {
        string folder = TestFolder.Create();
        File.WriteAllText(Path.Combine(folder, "remote.json"), """{"normal_iv_config":[{"SessionPlayingTime":600}],"first_session_iv_config":[]}""");
        using var game = ReportingGame.Start(folder);
        var firebase = game.Scope.Get<FirebaseManager>();
        Assert.Null(firebase.GetIVConfig());
        // The settings must already be readable when the event comes, with 30 and 90 for the two
        // values the JSON leaves out.
        using var fetched = firebase.OnRemoteConfigFetchedSuccessfully
            .Subscribe(_ => Assert.Equal([new(600) { SafeTime = 30, MaxFreeTime = 90 }], firebase.GetIVConfig()!));
        Assert.True(SpinWait.SpinUntil(() => { game.Advance(0.1f); return firebase.GetIVConfig() != null; }, 10_000));
        Assert.Null(firebase.GetFirstSessionIVConfig());
    }

    [Fact]
    public void ASlipInTheSettingsFromOutsideIsNoLostSave()
    {
        var folder = TestFolder.Create();
        var log = new List<string>();
        File.WriteAllText(Path.Combine(folder, "remote.json"), """{"normal_iv_config":[{]}""");
        using var game = TestGame.StartWhole(log, folder);
        game.Broker.Subscribe<FileTrouble>(trouble => Assert.Fail($"{trouble}"));
        Assert.True(SpinWait.SpinUntil(() => { game.Advance(0.1f); return log.Count > 0; }, 10_000));
        Assert.StartsWith("Warning : remote.json", Assert.Single(log));
        Assert.Null(game.Scope.Get<FirebaseManager>().GetIVConfig());
        Assert.True(File.Exists(Path.Combine(folder, "remote.json")));
    }

    /// <summary>
    /// Cuts off the two spaces, the sink's name and the space behind it: 8 + 3 = 11 characters for
    /// firebase.
    /// </summary>
    static string Kept(string sink) => string.Join('\n', kept.Where(line => line.StartsWith($"  {sink} ")).Select(line => line[(sink.Length + 3)..]));

    static IEnumerable<MethodInfo> Catalogue() =>
        typeof(Reports).GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(method => method.IsDefined(typeof(SentAttribute)));

    /// <summary>
    /// Words are paired with parameters by position, so no argument can contain a space, and a call
    /// with too few words makes Invoke throw. Single throws as well if two marked methods share the
    /// name.
    /// </summary>
    static void Call(LogManager manager, string[] call)
    {
        var report = Catalogue().Single(report => report.Name == call[0]);
        report.Invoke(manager, [.. report.GetParameters().Zip(call.Skip(1), (parameter, text) => Parse(parameter.ParameterType, text))]);
    }

    /// <summary>
    /// Turns a/b/0.5 into an AdInfo, and a mode's name followed by -3 into a GameModeInfo with loop
    /// 3. The invariant culture keeps 0.5 the same on a machine that writes decimals with a comma.
    /// </summary>
    static object Parse(Type type, string text) =>
        type.IsEnum ? Enum.Parse(type, text)
        : type == typeof(AdInfo) && text.Split('/') is [var network, var unit, var revenue]
            ? new AdInfo(network, unit, double.Parse(revenue, CultureInfo.InvariantCulture))
        : type == typeof(GameModeInfo) && text.Split('-') is [var mode, var loop] ? new GameModeInfo(Enum.Parse<QelGameMode>(mode), int.Parse(loop))
        : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
}
