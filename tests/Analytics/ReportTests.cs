using System.Globalization;
using System.Reflection;
using Qel.Analytics;
using Qel.App;

namespace Tests.Analytics;

/// <summary>
/// What outsiders get must not change by accident: reports.txt has a call of every report, a different value in each argument, and below it
/// what is written then.
/// </summary>
public sealed class ReportTests
{
    static readonly string[] kept = File.ReadAllLines("Analytics/reports.txt");

    [Fact]
    public void EveryReportIsSentAsItAlwaysWas()
    {
        var calls = kept.Where(line => line[0] != ' ').ToList();
        string folder = TestFolder.Create();
        using (var game = ReportingGame.Start(folder))
            foreach (string call in calls) Call(game.Scope.Get<LogManager>(), call.Split(' '));

        Assert.Equal(Kept("appsflyer"), ReportingGame.Read(folder, "appsflyer"));
        Assert.Equal(Kept("firebase"), ReportingGame.Read(folder, "firebase"));
        Assert.Equal(Catalogue().Select(report => report.Name).Order(), calls.Select(call => call.Split(' ')[0]).Order());
    }

    static string Kept(string sink) => string.Join('\n', kept.Where(line => line.StartsWith($"  {sink} ")).Select(line => line[(sink.Length + 3)..]));

    static IEnumerable<MethodInfo> Catalogue() =>
        typeof(Reports).GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Where(method => method.IsDefined(typeof(SentAttribute)));

    static void Call(LogManager manager, string[] call)
    {
        var report = Catalogue().Single(report => report.Name == call[0]);
        report.Invoke(manager, [.. report.GetParameters().Zip(call.Skip(1), (parameter, text) => Parse(parameter.ParameterType, text))]);
    }

    static object Parse(Type type, string text) =>
        type.IsEnum ? Enum.Parse(type, text)
        : type == typeof(AdInfo) && text.Split('/') is [var network, var unit, var revenue] ? new AdInfo(network, unit, double.Parse(revenue, CultureInfo.InvariantCulture))
        : type == typeof(GameModeInfo) && text.Split('-') is [var mode, var loop] ? new GameModeInfo(Enum.Parse<QelGameMode>(mode), int.Parse(loop))
        : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
}
