/*
 * Starts the built program as a separate process to check locks, signals, exit codes and messages,
 * and calls PlayersFolder and Options directly where no process is needed. Start puts the test's
 * folder on each command line, so games of one test meet in it and those of different tests do
 * not. StartEndless gives a game that is surely running, and AssertRefused expects one that ends
 * by itself with a readable message.
 */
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
        // The checksums file is the sign of a first save. The wait also ends if the game dies or
        // two minutes pass, and fails nothing itself; the caller's own assertion will then show
        // it.
        SpinWait.SpinUntil(() => game.HasExited || File.Exists(Path.Combine(folder, "checksums")), TimeSpan.FromMinutes(2));
        return game;
    }

    void AssertRefused(string message, params string[] arguments)
    {
        using var game = Start(arguments);
        // Reads until the program closes its error output. Waiting for the exit first could hang,
        // because a full pipe stops the program from ending.
        string said = game.StandardError.ReadToEnd();
        game.WaitForExit();
        Assert.Contains(message, said);
        // Lines of a .NET stack trace begin like this, so a refusal must be a message and not a
        // crash.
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
        // The lock must go with the process that held it, even though a killed game could not tidy
        // up.
        using var next = FolderLock.Take(folder);
        Assert.NotNull(next);
    }

    [Theory]
    [InlineData("TERM")]
    [InlineData("INT")] // Ctrl+C
    [InlineData("HUP", "TERM", "HUP")] // somebody closes the terminal, or logs out
    public void ARequestToEndIsLikeClosingTheWindow(params string[] signals)
    {
        if (OperatingSystem.IsWindows()) return; // it has no such signal
        using var game = StartEndless();
        // One shell sends all the signals in quick succession, so the later ones arrive while the
        // game may still be saving for the first.
        Process.Start("sh", ["-c", string.Join(';', signals.Select(signal => $"kill -{signal} {game.Id}"))]).WaitForExit();
        // A game that ignores the request is killed, which gives an exit code other than 0 and
        // fails the next line.
        if (!game.WaitForExit(TimeSpan.FromMinutes(1))) game.Kill();
        Assert.Equal(0, game.ExitCode);
    }

    /// <summary>
    /// Nothing anywhere, a game only at the start, and one in both places, where the one at home
    /// wins.
    /// </summary>
    [Theory]
    [InlineData("", "", "")]
    [InlineData("", "old", "old")]
    [InlineData("new", "old", "new")]
    public void AGameThatWasKeptWhereItWasStartedComesHomeUnlessThereIsOne(string atHome, string atStart, string found)
    {
        string home = Path.Combine(folder, "home"), start = Path.Combine(folder, "start");
        Put(home, atHome);
        Put(start, atStart);
        Assert.Equal(Path.Combine(home, "qel"), PlayersFolder.Find(home, start));
        string save = Path.Combine(home, "qel", "preferences");
        Assert.Equal(found, File.Exists(save) ? File.ReadAllText(save) : "");
        Assert.Equal(found != "", File.Exists(Path.Combine(home, "qel", "server", "server.db")));
        // The game is copied and not moved, so the old place keeps its save.
        Assert.Equal(atStart != "", File.Exists(Path.Combine(start, "qel", "preferences"))); // it may be somebody's --data
    }

    /// <summary>A save takes the file away for a moment, and a kill can come just then.</summary>
    [Theory]
    [InlineData("new", "old", true)]
    [InlineData("", "old", false)]
    public void AGameThatWasKilledWhileItSavedIsNotTakenForNone(string atHome, string atStart, bool wasPlayedAtHome)
    {
        string home = Path.Combine(folder, "home"), start = Path.Combine(folder, "start");
        Put(home, atHome);
        Put(start, atStart);
        string killed = Path.Combine(wasPlayedAtHome ? home : start, "qel");
        // Rebuilds the moment in the middle of a save: the checksums are there, but the
        // preferences exist only under their .new name.
        File.WriteAllText(Path.Combine(killed, "checksums"), "");
        File.Move(Path.Combine(killed, "preferences"), Path.Combine(killed, "preferences.new"));
        Assert.Equal(Path.Combine(home, "qel"), PlayersFolder.Find(home, start));
        // In the first row this is the game at home, which must be recognised as one; in the
        // second it has to be brought along from the start folder.
        Assert.True(File.Exists(Path.Combine(home, "qel", "preferences.new")));
    }

    [Fact]
    public void NobodyPlaysAGameThatAnotherStartHasJustBroughtHome()
    {
        Put(folder, "old");
        PlayersFolder.Find(Path.Combine(folder, "home"), folder);
        // The process that copied the game keeps the old folder locked, so nobody can go on
        // playing the copy left behind and lose that progress.
        Assert.Null(FolderLock.Take(Path.Combine(folder, "qel")));
    }

    [Fact]
    public void AGameThatCannotComeHomeGoesOnWhereItIs()
    {
        Put(folder, "old");
        string home = Path.Combine(folder, "qel", "preferences"); // no folder can be made there
        Assert.Equal(Path.Combine(folder, "qel"), PlayersFolder.Find(home, folder));
        using var player = FolderLock.Take(Path.Combine(folder, "qel"));
        // This home could be made, but the start folder is locked, so the game is not copied while
        // somebody may be writing to it.
        Assert.Equal(Path.Combine(folder, "qel"), PlayersFolder.Find(Path.Combine(folder, "home"), folder));
    }

    /// <summary>
    /// An empty save means no game at all, not even a folder. Otherwise the text goes into two
    /// files, so a test can see that the server's data travels with the preferences.
    /// </summary>
    static void Put(string place, string save)
    {
        if (save == "") return;
        Directory.CreateDirectory(Path.Combine(place, "qel", "server"));
        File.WriteAllText(Path.Combine(place, "qel", "preferences"), save);
        File.WriteAllText(Path.Combine(place, "qel", "server", "server.db"), save);
    }

    [Fact]
    public void AnUnknownWorldIsRefusedInWords() => AssertRefused("no world -1", "auto", "--world", "-1");

    /// <summary>
    /// The same option is refused without --dev and accepted with it, so the value itself is not
    /// the reason for the refusal.
    /// </summary>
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
            // The % stands for the first free number: 1 on the first day, and 2 on the second
            // because the file written below has taken 1.
            var evening = Options.Read(["--screenshot", Path.Combine(folder, "island-%.png")], trial);
            Assert.Equal(PictureOf(day), evening.FreeScreenshot);
            File.WriteAllText(evening.FreeScreenshot, "");
        }
    }

    [Fact]
    public void EachEveningHasItsOwnLuckButTrialsRepeat()
    {
        using var trial = new TrialFolder();
        // Without arguments each reading draws a new seed, while auto gives the same one every
        // time, so a trial can be repeated.
        Assert.NotEqual(SeedOf(), SeedOf());
        Assert.Equal(7, SeedOf("--seed", "7"));
        Assert.Equal(SeedOf("auto"), SeedOf("auto"));

        int SeedOf(params string[] arguments) => Options.Read(arguments, trial).Seed;
    }
}
