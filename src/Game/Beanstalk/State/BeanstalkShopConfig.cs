using Qel.Data;

namespace Qel.Beanstalk;

/// <summary>What can be had for beans.</summary>
sealed class BeanstalkShopConfig
{
    [Sheet("BeanstalkShop")] public BeanstalkShopConfigData[] Collection { get; init; } = [];

    /// <summary>An item as it is sold in a world. Where it has no row for that, it is sold as in the first one.</summary>
    public BeanstalkShopItemConfigData GetConfigData(int itemId, int mapId)
    {
        var rows = Collection[itemId].RewardData;
        foreach (var row in rows)
            if (row.Map == mapId) return row;
        return rows[0];
    }
}

readonly record struct BeanstalkShopConfigData(BeanstalkShopItemConfigData[] RewardData);

/// <param name="Map">The world, counted from 0.</param>
readonly record struct BeanstalkShopItemConfigData(
    int Map,
    BeanstalkFruitType BeanstalkFruitType,
    int Price,
    QuestRewardType RewardType,
    StageType TokenType,
    int RewardAmount)
{
    public bool IsToken => RewardType == QuestRewardType.Token;
    public RewardData Reward => new(RewardType, RewardAmount, IsToken ? TokenType : StageType.None);
}
