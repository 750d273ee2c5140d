using Qel.Beanstalk;
using Qel.Data;
using Qel.Progression;
using Qel.Shop;

namespace Tests;

public sealed class StarPayTests : IDisposable
{
    readonly TestWorld world = new();

    UserData Player => world.UserData;

    public void Dispose() => world.Dispose();

    /// <summary>Or they would be worth seconds where orders pay four times as much.</summary>
    [Fact]
    public void StarsRaiseAllRewardsInGoldAndElixirAndNoOthers()
    {
        var before = Rewards();
        Player.GetWorldData(0)!.PrestigeLevel = 3;
        Assert.All(Rewards().Zip(before), pair => Assert.Equal(pair.Second with { Amount = FactorOf(pair.Second) * pair.Second.Amount }, pair.First));

        static int FactorOf(RewardData reward) => reward.Currency is CurrencyType.Gold or CurrencyType.Elixir ? 4 : 1;
    }

    [Fact]
    public void AQuestPaysWhatItPromisesThere()
    {
        Player.GetWorldData(0)!.PrestigeLevel = 3;
        Player.Xp = 6;
        var quests = world.Get<QuestManager>();
        quests.CompleteQuest();
        var promised = quests.RewardOf(quests.CurrentQuest!);
        double elixir = Player.Elixir;
        Assert.True(quests.ClaimReward());
        Assert.Equal((QuestRewardType.Elixir, 24, elixir + 24), (promised.RewardType, promised.Amount, Player.Elixir));
    }

    RewardData[] Rewards()
    {
        var daily = world.Get<DailyTaskManager>();
        var shop = world.Get<BeanShop>();
        var trail = world.Get<TreasureTrailManager>();
        var offers = world.Get<DailyOffersManager>();
        return
        [
            .. world.Get<DailyTaskConfig>().TaskConfigDatas.Select((row, id) => daily.RewardOf(new DailyTask(id, new(row, new(), world.Get<Clan>())))),
            .. Enumerable.Range(0, 10).Select(item => shop.RewardOf(new() { ItemId = item })),
            .. trail.Steps.SelectMany(step => trail.GoodsOf(step).Rewards),
            .. world.Get<DailyOffersConfig>().Collection.Index().SelectMany(pack => offers.GoodsOf(new(pack.Index, 0, false)).Rewards),
            .. world.Get<CurrencyPacks>().Elixir.Select(pack => new RewardData(QuestRewardType.Elixir, pack.Amount)),
        ];
    }
}
