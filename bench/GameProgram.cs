/*
 * Runs the game's program, either as built in the Release folder or freshly published, and hands
 * back its printed text for others to search. Built expects that the build is already there;
 * Publish makes its own.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Bench;

/// <summary>The game as a process of its own, for what only shows in a fresh one.</summary>
sealed record GameProgram(string Name, string File)
{
    static readonly string project = Path.Combine(AppContext.BaseDirectory, "../../../../src/Play");

    public static GameProgram Built { get; } = new("./play", Path.Combine(project, "bin/Release/net10.0/Play"));

    public static GameProgram Publish(string folder)
    {
        Output("dotnet", "publish", project, "-r", RuntimeInformation.RuntimeIdentifier, "-o", folder);
        return new("the published game", Path.Combine(folder, "Qel"));
    }

    /// <returns>What it printed.</returns>
    public string Run(string folder, params string[] options) =>
        Output(File, ["--data", folder, "--screenshot", Path.Combine(folder, "last.png"), .. options]);

    static string Output(string file, params string[] arguments)
    {
        using var process = Process.Start(new ProcessStartInfo(file, arguments) { RedirectStandardOutput = true })!;
        // Reading to the end comes before waiting: a child that fills the pipe would otherwise
        // block, and both would wait forever.
        string output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        // A failed run throws with its output, so no caller measures it.
        return process.ExitCode == 0 ? output : throw new InvalidOperationException($"{file} failed:\n{output}");
    }
}
