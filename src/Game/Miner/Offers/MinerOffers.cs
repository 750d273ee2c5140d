using Qel.Data;
using Qel.Shop;

namespace Qel.Miner;

/// <summary>The pack for newcomers in the mine.</summary>
sealed class MinerStarterPackConfig
{
    public string Sku { get; init; } = "";
    public int UnlockLevel { get; init; }
    /// <summary>Minutes.</summary>
    public float Duration { get; init; }
    /// <summary>Seconds until it is shown.</summary>
    public float TriggerToViewDelay { get; init; }
    public RewardData[] Rewards { get; init; } = [];
}

/// <summary>The offers of the day in the mine.</summary>
sealed class MinerDailyOfferConfig
{
    readonly OfferConfig[]?[] sets = new OfferConfig[]?[Enum.GetValues<UserType>().Length];

    public int OfferUnlockLevel { get; init; }
    /// <summary>Hours.</summary>
    public float OfferTimeLimit { get; init; }
    /// <summary>Hours after a purchase in which the player counts as paying.</summary>
    public float PaidUserTimeout { get; init; }
    /// <summary>Hours between two sets.</summary>
    public float OfferCooldown { get; init; }
    [Sheet("MinerDailyOffers")] public OfferConfig[] Offers { get; init; } = [];

    public OfferConfig? GetOfferBySku(string sku) => Offers.Find(sku, (offer, sku) => offer.Sku == sku);

    public OfferConfig[] GetOffersByUserType(UserType userType) => sets[(int)userType] ??= PickOffers(userType);

    OfferConfig[] PickOffers(UserType userType)
    {
        OfferConfig[] offers = [.. Offers.Where(offer => offer.UserType == userType)];
        if (offers.Length > 0 || userType != UserType.Paid) return offers;
        Game.Current.Log.Say("[Miner Daily Offer] No offer for paid user, fallback to free user");
        return GetOffersByUserType(UserType.Free);
    }
}

/// <param name="RewardConfig">What it holds, by player level.</param>
sealed record OfferConfig(UserType UserType, string Sku, IAPPackageType IAPPackageType, DailyOfferRewardConfig[] RewardConfig)
{
    public bool HasAdTicketInReward => RewardConfig.Any(level => level.Rewards.Any(reward => reward.RewardType == QuestRewardType.AdTicket));

    public RewardData[] GetRewardsByLevel(int level) => RewardConfig.Find(level, (row, level) => row.Level == level)?.Rewards ?? [];
}

sealed record DailyOfferRewardConfig(int Level, RewardData[] Rewards);
