using System.Text.RegularExpressions;
using Engine.Core;
using Qel.Composition;
using Qel.Data;

namespace Tests.Analytics;

/// <summary>A game whose player has agreed to be reported about, and what is written then.</summary>
static class ReportingGame
{
    public static Game Start(string folder)
    {
        var game = QelGame.Start(folder, _ => { });
        game.Log.Write = text => throw new InvalidOperationException(text);
        game.Scope.Get<UserData>().AgreeToPolicy();
        return game;
    }

    /// <summary>All reports without their times. To be asked after the game.</summary>
    public static string Read(string folder, string sink)
    {
        string file = Path.Combine(folder, "reports", $"{sink}.jsonl");
        return File.Exists(file) ? Regex.Replace(File.ReadAllText(file), "\"at\":\"[^\"]*\",", "").TrimEnd() : "";
    }

    /// <summary>Only as what they were sent, in their order.</summary>
    public static string Names(string folder) =>
        string.Join(' ', Regex.Matches(Read(folder, "appsflyer"), "\"report\":\"([^\"]*)\"").Select(match => match.Groups[1].Value));
}
