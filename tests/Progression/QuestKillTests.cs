using System.Diagnostics;

namespace Tests;

public sealed class QuestKillTests
{
    /// <summary>Whenever the player is killed, what he owns is what the quests before his present one have paid, each once.</summary>
    [Fact]
    public void AKillNeitherPaysTwiceNorLosesAReward()
    {
        var (folder, chance, told) = (TestFolder.Create(), new Random(2), new Dictionary<string, string>());
        using (var world = new TestWorld(folder))
        {
            world.RaisePlayerTo(11);
            world.UserData.HasUnlockedQuest = true;
        }
        for (int round = 0; round < Effort.Rounds(usually: 3, onDemand: 100); round++)
            foreach (string line in PlayAndKill(folder, 50 + chance.Next(400)))
            {
                Assert.Contains(": ", line);
                string[] parts = line.Split(": ");
                Assert.Equal((line, parts[1]), (line, told.TryAdd(parts[0], parts[1]) ? parts[1] : told[parts[0]]));
            }
        Assert.True(told.Count > 10, $"Only {told.Count} quests were reached.");
    }

    static List<string> PlayAndKill(string folder, int milliseconds)
    {
        using var player = Process.Start(new ProcessStartInfo("dotnet", [typeof(QuestKillTests).Assembly.Location, "quests", folder]) { RedirectStandardOutput = true })!;
        List<string> lines = [player.StandardOutput.ReadLine()!];
        var reading = Task.Run(() =>
        {
            while (player.StandardOutput.ReadLine() is { } line) lines.Add(line);
        });
        Thread.Sleep(milliseconds);
        player.Kill();
        reading.Wait();
        return lines.Count > 1 ? lines[..^1] : lines; // the last one may be cut
    }
}
