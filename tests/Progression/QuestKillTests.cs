using Qel.Progression;

namespace Tests.Progression;

public sealed class QuestKillTests
{
    /// <summary>Whenever the player is killed, what he owns is what the quests before his present one have paid, each once.</summary>
    [Fact]
    public void AKillNeitherPaysTwiceNorLosesAReward()
    {
        const int RoundsOfAPlayer = 3; // later all his quests are done
        const int EnoughQuests = 10;
        string beginning = TestFolder.Create();
        var chance = new Random(2);
        var told = new Dictionary<string, string>();
        using (var world = new TestWorld(beginning))
        {
            world.RaisePlayerTo(11);
            world.Get<QuestBook>().HasUnlockedQuest = true;
        }
        string folder = "";
        int rounds = Effort.Rounds(usually: RoundsOfAPlayer, onDemand: 100);
        for (int round = 0; round < rounds || told.Count <= EnoughQuests && round < rounds + 4; round++)
        {
            int patience = 1 << Math.Max(0, round + 1 - rounds); // a busy machine needs longer to get anywhere
            if (round % RoundsOfAPlayer == 0) folder = TestFolder.Copy(beginning);
            foreach (string line in DoomedProcess.RunAndKill((50 + chance.Next(400)) * patience, "quests", folder).Lines)
            {
                Assert.Contains(": ", line);
                string[] parts = line.Split(": ");
                Assert.Equal((line, parts[1]), (line, told.TryAdd(parts[0], parts[1]) ? parts[1] : told[parts[0]]));
            }
        }
        Assert.True(told.Count > EnoughQuests, $"Only {told.Count} quests were reached.");
    }
}
