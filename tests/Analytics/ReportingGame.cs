using System.Text.RegularExpressions;
using Engine.Core;
using Engine.Sound;
using Qel.App;

namespace Tests.Analytics;

/// <summary>A game whose player has agreed to be reported about, and what is written then.</summary>
static class ReportingGame
{
    public static Game Start(string folder)
    {
        var game = TestGame.Start(project => ProjectInstaller.InstallBindings(project, new SilentSpeaker()), folder: folder);
        game.Scope.Get<PrivacyPolicy>().Agree();
        return game;
    }

    /// <summary>All reports without their times. To be asked after the game.</summary>
    public static string Read(string folder, string sink) =>
        Regex.Replace(File.ReadAllText(Path.Combine(folder, "reports", $"{sink}.jsonl")), "\"at\":\"[^\"]*\",", "").TrimEnd();
}
