using Qel.Composition;
using Qel.Data;
using Qel.Features;
using Qel.Progression;
using Qel.Shop;

namespace Tests.Progression;

public sealed class StarPayTests
{
    /// <summary>Orders, rent and supplies grow with stars. All that a sheet lists is paid as it stands there.</summary>
    [Fact]
    public void StarsLeaveRewardsAsTheSheetsListThem()
    {
        using var world = new TestWorld();
        var player = world.UserData;
        player.GetWorldData(0)!.PrestigeLevel = 3;
        player.Xp = 6;
        var quests = world.Get<QuestManager>();
        var row = quests.CurrentQuest!.Row;
        quests.CompleteQuest();
        Assert.Equal((QuestRewardType.Elixir, row.RewardValue), (row.RewardType, (int)Gain(() => quests.ClaimReward()).Elixir));

        var pack = world.Get<CurrencyPacks>().Elixir.First();
        player.Gem = pack.Price;
        Assert.Equal(world.Get<ElixirPackConfig>().GetElixirAmount(0, 1), Gain(() => world.Get<CurrencyPacks>().TryBuy(pack)).Elixir);

        var heist = world.Get<ThiefManager>();
        var kinds = world.Get<ThiefConfig>().LoneWolf.Types.Select(kind => (kind.RewardType, kind.RewardAmount));
        world.PileOf(StageType.Wheat).ChangeCount(10);
        heist.StartHeist([world.Open(StageType.Wheat).ResourceArea]);
        Assert.Contains((heist.Thieves[0].Type.RewardType, heist.Thieves[0].Type.RewardAmount), kinds);

        (double Gold, double Elixir) Gain(Action act)
        {
            var (gold, elixir) = (player.Gold, player.Elixir);
            act();
            return (player.Gold - gold, player.Elixir - elixir);
        }
    }

    /// <summary>An older version had raised them by the stars of their island, and shown that to the player.</summary>
    [Fact]
    public void WhatAnOlderVersionHasPromisedIsStillPaidOnce()
    {
        string folder = TestFolder.Create();
        using (var world = new TestWorld(folder))
        {
            world.UserData.Level = 6;
            world.Game.Advance(3);
            world.UserData.ChangeWorld(0, island => island.PrestigeLevel = 3);
            world.UserData.Gold = 0;
            foreach (string later in (string[])[OlderGames.Key, "ELDER_CARD_PRICES"]) world.Game.Preferences.Remove(later);
        }
        for (int visit = 0; visit < 2; visit++)
        {
            using var world = new TestWorld(folder);
            world.Game.Advance(3);
            var tasks = world.Get<DailyTaskManager>().Tasks.Select(task => task.Goal).ToList();
            Assert.NotEmpty(tasks);
            Assert.All([world.Get<QuestManager>().CurrentQuest!, .. tasks], goal => Assert.Equal(FactorOf(goal.Reward) * goal.Row.RewardValue, goal.Reward.Amount));
            Assert.Equal(3 * world.Get<UserLevelConfig>().GetRewards(2, 6).Gold, world.UserData.Gold); // the popup of the new levels has the fourth part
        }

        static int FactorOf(RewardData reward) => reward.Currency is CurrencyType.Gold or CurrencyType.Elixir ? 4 : 1;
    }
}
