using System.Diagnostics;

namespace Tests;

/// <summary>Another process, which is killed without a warning.</summary>
static class DoomedProcess
{
    /// <param name="milliseconds">From its first line to its end.</param>
    /// <param name="arguments">What <see cref="Program"/> does there.</param>
    /// <returns>What it had told by then, and when it was killed.</returns>
    public static (List<string> Lines, long Killed) RunAndKill(int milliseconds, params string[] arguments)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(DoomedProcess).Assembly.Location, .. arguments]) { RedirectStandardOutput = true };
        using var process = Process.Start(start)!;
        List<string> lines = [process.StandardOutput.ReadLine()!];
        var reading = Task.Run(() =>
        {
            while (process.StandardOutput.ReadLine() is { } line) lines.Add(line);
        });
        Thread.Sleep(milliseconds);
        process.Kill();
        long killed = DateTime.UtcNow.Ticks;
        process.WaitForExit();
        reading.Wait();
        return (lines.Count > 1 ? lines[..^1] : lines, killed); // the last one may be cut
    }
}
