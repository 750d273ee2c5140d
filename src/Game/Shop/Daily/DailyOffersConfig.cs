using Qel.Data;

namespace Qel.Shop;

/// <summary>The offers of the day.</summary>
sealed class DailyOffersConfig
{
    /// <summary>Counted from 0.</summary>
    public int MinWorld { get; init; } = 1;
    public int MinLevel { get; init; } = 5;
    public int MaxDaysWithoutPurchase { get; init; } = 3;
    [Sheet("DailyOffersConfigSheet")] public DailyOffersConfigData[] Collection { get; init; } = [];

    [Unused] public List<DailyOffersConfigData> FreeOffers => OffersFor(UserType.Free);
    [Unused] public List<DailyOffersConfigData> PaidOffers => OffersFor(UserType.Paid);

    public DailyOffersConfigData GetDailyOffersConfig(int id) => Collection.Nearest(id);
    [Unused] public DailyOffersConfigData? GetDailyOffersConfig(string sku) => Collection.Find(sku, (offer, sku) => offer.Sku == sku);

    /// <summary>What an offer holds in a world, counted from 0. Nothing where it is not sold.</summary>
    [Unused] public RewardData[]? GetRewardData(int packId, int mapId) => Collection[packId].RewardIn(mapId)?.RewardData;
    [Unused] public RewardData[]? GetRewardData(string sku, int mapId) => GetDailyOffersConfig(sku)?.RewardIn(mapId)?.RewardData;
    [Unused] public bool HasAdTicketReward(int packId, int mapId) => Collection[packId].RewardIn(mapId)!.HasAdTicketReward();

    List<DailyOffersConfigData> OffersFor(UserType type) => [.. Collection.Where(offer => offer.UserType == type)];
}

/// <param name="Rewards">One for each world.</param>
sealed record DailyOffersConfigData(
    UserType UserType,
    string Sku,
    IAPPackageType IAPPackageType,
    float Price,
    int ValueAmount,
    DailyOfferRewardConfigData[] Rewards)
{
    public DailyOfferRewardConfigData? RewardIn(int mapId) => Rewards.Find(mapId + 1, (reward, map) => reward.Map == map);
}

/// <param name="Map">The world, counted from 1.</param>
sealed record DailyOfferRewardConfigData(int Map, [Column("Reward")] RewardData[] RewardData)
{
    public bool HasAdTicketReward() => Array.Exists(RewardData, reward => reward.RewardType == QuestRewardType.AdTicket);
}
