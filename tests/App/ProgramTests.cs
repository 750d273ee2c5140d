using System.Diagnostics;
using Engine.Files;
using Play;

namespace Tests.App;

/// <summary>The program itself, started as a player or a script starts it.</summary>
public sealed class ProgramTests
{
    readonly string folder = TestFolder.Create();

    Process Start(params string[] arguments)
    {
        string[] line = ["dotnet", typeof(Options).Assembly.Location, "--data", folder, .. arguments];
        // Tests that run in the background of a shell ignore Ctrl+C, and the game would inherit that.
        if (OperatingSystem.IsLinux()) line = ["env", "--default-signal=INT", .. line];
        return Process.Start(new ProcessStartInfo(line[0], line[1..]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
    }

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

    [Theory]
    [InlineData("TERM")]
    [InlineData("INT")] // Ctrl+C
    public void ARequestToEndIsLikeClosingTheWindow(string signal)
    {
        if (OperatingSystem.IsWindows()) return; // it has no such signal
        using var game = StartEndless();
        Process.Start("sh", ["-c", $"kill -{signal} {game.Id}"]).WaitForExit();
        if (!game.WaitForExit(TimeSpan.FromMinutes(1))) game.Kill();
        Assert.Equal(0, game.ExitCode);
    }

    [Fact]
    public void AnUnknownWorldIsRefusedInWords() => AssertRefused("no world -1", "auto", "--world", "-1");

    [Theory]
    [InlineData("--run", "gold 5")]
    [InlineData("--advance", "3600")]
    public void AnOptionThatCheatsNeedsTheDeveloperTools(string option, string value)
    {
        using var trial = new TrialFolder();
        Assert.Contains("needs --dev", Assert.Throws<ArgumentException>(() => Options.Read([option, value], trial)).Message);
        Assert.True(Options.Read([option, value, "--dev"], trial).IsDev);
    }

    [Fact]
    public void APictureThatCannotBeWrittenIsRefusedInWords() =>
        AssertRefused("no-such-folder", "--frames", "2", "--size", "90x160", "--screenshot", Path.Combine(folder, "lock", "no-such-folder", "a.png"));

    [Fact]
    public void ANewPictureLeavesTheOlderOnes()
    {
        using var trial = new TrialFolder();
        string PictureOf(int number) => Path.Combine(folder, $"island-{number}.png");
        foreach (int day in (int[])[1, 2])
        {
            var evening = Options.Read(["--screenshot", Path.Combine(folder, "island-%.png")], trial);
            Assert.Equal(PictureOf(day), evening.FreeScreenshot);
            File.WriteAllText(evening.FreeScreenshot, "");
        }
    }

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
