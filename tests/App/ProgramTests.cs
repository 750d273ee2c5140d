using System.Diagnostics;
using Engine.Files;
using Play;

namespace Tests;

/// <summary>The program itself, started as a player or a script starts it.</summary>
public sealed class ProgramTests
{
    readonly string folder = TestFolder.Create();

    Process Start(params string[] arguments) =>
        Process.Start(new ProcessStartInfo("dotnet", [typeof(Options).Assembly.Location, "--data", folder, .. arguments])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;

    /// <summary>Returns when the game has saved for the first time.</summary>
    Process StartEndless()
    {
        var game = Start("--frames", "1000000", "--size", "90x160");
        SpinWait.SpinUntil(() => game.HasExited || File.Exists(Path.Combine(folder, "checksums")), TimeSpan.FromMinutes(2));
        return game;
    }

    void AssertRefused(string message, params string[] arguments)
    {
        using var game = Start(arguments);
        string said = game.StandardError.ReadToEnd();
        game.WaitForExit();
        Assert.Contains(message, said);
        Assert.DoesNotContain("   at ", said);
        Assert.Equal(1, game.ExitCode);
    }

    [Fact]
    public void ASecondGameIsRefusedAndAKilledOneLeavesNoLock()
    {
        using var first = StartEndless();
        try { AssertRefused("already running", "auto", "--hours", "0"); }
        finally { first.Kill(); }
        first.WaitForExit();
        using var next = FolderLock.Take(folder);
        Assert.NotNull(next);
    }

    [Fact]
    public void TheSystemsRequestToEndIsLikeClosingTheWindow()
    {
        if (OperatingSystem.IsWindows()) return; // it has no such signal
        using var game = StartEndless();
        Process.Start("sh", ["-c", $"kill -TERM {game.Id}"]).WaitForExit();
        if (!game.WaitForExit(TimeSpan.FromMinutes(1))) game.Kill();
        Assert.Equal(0, game.ExitCode);
    }

    [Fact]
    public void AnUnknownWorldIsRefusedInWords() => AssertRefused("no world -1", "auto", "--world", "-1");

    [Fact]
    public void EachEveningHasItsOwnLuckButTrialsRepeat()
    {
        using var trial = new TrialFolder();
        Assert.NotEqual(SeedOf(), SeedOf());
        Assert.Equal(7, SeedOf("--seed", "7"));
        Assert.Equal(SeedOf("auto"), SeedOf("auto"));

        int SeedOf(params string[] arguments) => Options.Read(arguments, trial).Seed;
    }
}
