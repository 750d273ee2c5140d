using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Bench;

/// <summary>How long a player waits who comes back: from the start of the program to the first picture, and to the first one of the world.</summary>
static class SecondStart
{
    static readonly string program = Path.Combine(AppContext.BaseDirectory, "../../../../src/Play/bin/Release/net10.0/Play.dll");

    public static void Measure(string folder)
    {
        Play(folder, "--frames", "1");
        string times = Regex.Match(Play(folder, "--frames", "40", "--from-start"), "first frame after .*? ms, the world after .*? ms").Value;
        Console.WriteLine($"Second start: {times}");
    }

    static string Play(string folder, params string[] options)
    {
        string[] arguments = [program, "--data", folder, "--screenshot", Path.Combine(folder, "last.png"), .. options];
        var start = new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true };
        using var process = Process.Start(start)!;
        return process.StandardOutput.ReadToEnd();
    }
}
