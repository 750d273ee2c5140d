using Xunit.Abstractions;

namespace Tests.Data;

public sealed class KillTests(ITestOutputHelper output)
{
    /// <summary>A second, and what a busy machine adds to it.</summary>
    static readonly TimeSpan mostLoss = TimeSpan.FromSeconds(1.3);

    /// <summary>Kills a player at random moments. On demand 100 times: LONG_TESTS=1 ./test --filter KillTests</summary>
    [Fact]
    public void AKilledPlayerComesBackWithAllButTheLastSecond()
    {
        var folder = TestFolder.Create();
        var chance = new Random(1);
        var worst = TimeSpan.Zero;
        long lastKill = 0;
        (int Steps, long Ticks)[] told = [];
        for (int round = 0; round < Effort.Rounds(usually: 5, onDemand: 100); round++)
        {
            var (lines, killed) = DoomedProcess.RunAndKill(chance.Next(2500), "player", folder, $"{round}");
            Assert.DoesNotContain(lines, line => !char.IsDigit(line[0]));
            (int Steps, long Ticks)[] now = [.. lines.Select(line => line.Split(' ')).Select(parts => (int.Parse(parts[0]), long.Parse(parts[1])))];
            if (told.Length > 0)
            {
                var lost = TimeSpan.FromTicks(lastKill - told.Last(step => step.Steps <= now[0].Steps).Ticks);
                worst = lost > worst ? lost : worst;
            }
            told = now;
            lastKill = killed;
        }
        output.WriteLine($"The most that was lost: {worst.TotalSeconds:F2} s");
        Assert.InRange(worst, TimeSpan.Zero, mostLoss);
    }
}
