using System.Diagnostics;
using Engine.Core;
using Play;

namespace Tests.App;

/// <summary>Games that are to end, in processes of their own.</summary>
public sealed class WatchmanTests
{
    const string Picture = "picture", Rules = "rules", Save = "save";

    [Theory]
    [InlineData(Picture, 5, false)] // the loop is outside the game, so all of it can be saved
    [InlineData(Rules, 0, false)]   // half of a deed must not be
    [InlineData(Save, 5, true)]     // a full minute on a slow disk is no reason to kill it
    public void ALoopThatDoesNotAnswerIsEndedAndALongSaveIsNot(string place, int gold, bool endsByItself)
    {
        string folder = TestFolder.Create();
        using var process = Process.Start("dotnet", [typeof(WatchmanTests).Assembly.Location, "stuck", folder, place]);
        if (!process.WaitForExit(TimeSpan.FromMinutes(1))) process.Kill();
        Assert.Equal(endsByItself, process.ExitCode == 0);
        using var next = TestGame.Start(folder: folder);
        Assert.Equal(gold, next.Preferences.Get("gold", 0));
    }

    internal static void GetStuck(string folder, string place)
    {
        using var game = new Game(new() { DataFolder = folder, Build = _ => { } });
        using var watchman = new Watchman(isEndDue: () => true, game.Quit);
        game.Preferences.Set("gold", 5);
        if (place == Picture) watchman.LeaveGame();
        if (place == Save) watchman.Dispose();
        Thread.Sleep(place == Save ? TimeSpan.FromSeconds(8) : Timeout.InfiniteTimeSpan);
    }
}
