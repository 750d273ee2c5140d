using Qel.Data;
using Qel.Gacha;
using Qel.Ui;

namespace Tests.Gacha;

public sealed class ChestKillTests
{
    const int Gems = 1_000_000, Price = 100;

    /// <summary>On demand 100 times: LONG_TESTS=1 ./test --filter ChestKillTests</summary>
    [Fact]
    public void AKillDuringAnOpeningLosesNothingAndGivesNothingTwice()
    {
        string folder = TestFolder.Create();
        long least; // a quick machine opens enough for billions
        using (var world = new TestWorld(folder))
        {
            world.Open(StageType.Wheat);
            world.UserData.Gem = Gems;
            world.UserData.Elixir = 0;
            var chests = world.UserData.Chests;
            chests.GachaLevel = chests.GachaLevelConfig.MaxLevel; // so that all hold as much
            least = (long)chests.GachaConfig.GetGachaLevelData(GachaSet.Premium, chests.GachaLevel).ElixirMin;
        }
        var chance = new Random(4);
        var cardsAfter = new Dictionary<int, int> { [0] = 0 };
        int seen = 0, rounds = Effort.Rounds(usually: 3, onDemand: 100);
        for (int round = 0; round < rounds || seen < 2 && round < rounds + 4; round++)
        {
            int patience = 1 << Math.Max(0, round + 1 - rounds); // a busy machine needs longer to get anywhere
            foreach (string line in DoomedProcess.RunAndKill((100 + chance.Next(900)) * patience, "chests", folder).Lines)
            {
                long[] told = [.. line.Split(' ').Select(long.Parse)];
                var (chests, gems, cards, points, elixir) = ((int)told[0], (int)told[1], (int)told[2], (int)told[3], told[4]);
                Assert.Equal((Gems - chests * Price, cards), (gems, points));
                Assert.InRange(chests, seen, int.MaxValue);
                Assert.InRange(elixir, chests * least, chests * least * 1.6); // some is for cards that nobody needs
                Assert.Equal(cardsAfter.TryAdd(chests, cards) ? cards : cardsAfter[chests], cards);
                seen = chests;
            }
        }
        Assert.InRange(seen, 2, int.MaxValue);
    }

    /// <summary>Buys chests and turns their cards. Tells what he has whenever one is on the screen; he is killed at any other moment, too.</summary>
    internal static void OpenForever(string folder)
    {
        using var world = new TestWorld(folder);
        var player = world.UserData;
        var screen = world.Get<ViewManager>().Get<PopupOpenChest>();
        int wheat = world.Get<ElderConfig>().GetIdFromStageType(StageType.Wheat);
        player.CardPools.GachaPool.ItemPool.AddRange(Enumerable.Repeat(wheat, 5000)); // or an empty pool would give those of other elders
        Tell();
        while (true)
        {
            world.Get<ChestCounter>().Buy(player.Chests.GachaConfig.GetGachaSetConfig(GachaSet.Premium)!, () => { });
            world.Game.Advance(0.1f);
            Tell();
            for (; !screen.IsAtSummaryStage; world.Game.Advance(0.3f)) screen.Next();
            screen.Close();
            world.Game.Advance(0.3f);
        }

        void Tell()
        {
            world.Game.Files.Finish();
            int cards = player.ElderCardData.Sum(pile => pile.Amount);
            Console.WriteLine($"{player.Chests.GetOpenedChestCount(GachaSet.Premium)} {player.Gem:0} {cards} {player.Chests.GachaXP} {player.Elixir:0}");
        }
    }
}
