using System.Diagnostics;
using Xunit.Abstractions;

namespace Tests;

public sealed class KillTests(ITestOutputHelper output)
{
    /// <summary>A second, and what a busy machine adds to it.</summary>
    static readonly TimeSpan mostLoss = TimeSpan.FromSeconds(1.3);

    /// <summary>Kills a player at random moments. On demand 200 times: LONG_TESTS=1 ./test --filter KillTests</summary>
    [Fact]
    public void AKilledPlayerComesBackWithAllButTheLastSecond()
    {
        var (folder, chance, worst) = (TestFolder.Create(), new Random(1), TimeSpan.Zero);
        (int Steps, long Ticks)[] told = [];
        for (int round = 0; round < Effort.Rounds(usually: 5, onDemand: 200); round++)
        {
            var (lines, killed) = PlayAndKill(folder, round, chance.Next(2500));
            Assert.DoesNotContain(lines, line => !char.IsDigit(line[0]));
            (int Steps, long Ticks)[] now = [.. lines.Select(line => line.Split(' ')).Select(parts => (int.Parse(parts[0]), long.Parse(parts[1])))];
            if (told.Length > 0)
            {
                var lost = TimeSpan.FromTicks(lastKill - told.Last(step => step.Steps <= now[0].Steps).Ticks);
                worst = lost > worst ? lost : worst;
            }
            (told, lastKill) = (now, killed);
        }
        output.WriteLine($"The most that was lost: {worst.TotalSeconds:F2} s");
        Assert.InRange(worst, TimeSpan.Zero, mostLoss);
    }

    long lastKill;

    static (List<string> Lines, long Killed) PlayAndKill(string folder, int seed, int milliseconds)
    {
        var lines = new List<string>();
        using var player = Process.Start(new ProcessStartInfo("dotnet", [typeof(KillTests).Assembly.Location, "player", folder, $"{seed}"]) { RedirectStandardOutput = true })!;
        lines.Add(player.StandardOutput.ReadLine()!);
        var reading = Task.Run(() =>
        {
            while (player.StandardOutput.ReadLine() is { } line) lines.Add(line);
        });
        Thread.Sleep(milliseconds);
        player.Kill();
        long killed = DateTime.UtcNow.Ticks;
        reading.Wait();
        return (lines.Count > 1 ? lines[..^1] : lines, killed); // the last one may be cut
    }
}
