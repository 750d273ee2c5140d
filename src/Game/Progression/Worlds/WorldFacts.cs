using Qel.Data;

namespace Qel.Progression;

/// <summary>How things stand with one world, as it is seen from outside. It keeps nothing, so it is never out of date.</summary>
sealed class WorldFacts(int id, UserData player, WorldConfig worlds, PrestigeConfig prestige)
{
    public const string Unknown = "???";

    public int Id => id;
    public WorldConfigData Row => worlds.GetWorldConfigData(id);
    public WorldData Record => player.GetWorldData(id)!;
    /// <summary>The world before this one. For the first world, it is that one itself.</summary>
    public WorldFacts Previous => new(Math.Max(0, id - 1), player, worlds, prestige);
    public string Name => IsHidden ? Unknown : Row.DisplayName;
    /// <summary>What stands in the middle of its picture.</summary>
    public string Emblem => worlds.GetLoadingScreenArtConfig(id).Icon;
    public int TopOrcLevel => worlds.GetMaxWorkerLevel(id);

    public bool IsHere => player.CurrentWorld == id;
    public bool IsOwned => Record.HasUnlocked;
    public bool IsHidden => Row.MapType == MapType.Normal && !IsOwned && !player.GetWorldData(id - 1)!.CanUnlockNextWorld;
    public bool IsForSale => !IsOwned && !IsHidden && id <= worlds.MaxAvailableWorld;

    /// <summary>How complete the world is: 1 when it is, and more is possible.</summary>
    public float Progress => Record.CurrentProgressPoint / (float)Row.MaxProgressPoint;
    public bool HasMilestone
    {
        get
        {
            for (int i = 0; i < Row.Rewards.Length; i++)
                if (CanClaimMilestone(i)) return true;
            return false;
        }
    }

    public bool CanClaimMilestone(int index) =>
        Record.MilestoneRewards[index] is { HasClaimed: false } milestone && milestone.TargetPercentage <= Progress;

    /// <summary>Null for what is of no use outside an event.</summary>
    public RewardData? MilestoneReward(int index) => Row.Rewards[index] switch
    {
        { RewardType: WorldMilestoneRewardType.Gold } row => new(QuestRewardType.Gold, row.RewardAmount),
        { RewardType: WorldMilestoneRewardType.Gem } row => new(QuestRewardType.Gem, row.RewardAmount),
        { RewardType: WorldMilestoneRewardType.Elixir } row => new(QuestRewardType.Elixir, row.RewardAmount),
        { RewardType: WorldMilestoneRewardType.NormalSet } => new(QuestRewardType.GachaNormal, 1),
        { RewardType: WorldMilestoneRewardType.AdvanceSet } => new(QuestRewardType.GachaAdvance, 1),
        { RewardType: WorldMilestoneRewardType.PremiumSet } => new(QuestRewardType.GachaPremium, 1),
        { RewardType: WorldMilestoneRewardType.ExpertSet } => new(QuestRewardType.GachaExpert, 1),
        _ => null,
    };

    public int Stars => Record.PrestigeLevel;
    public int MaxStars => prestige.GetConfig(id)?.MaxStars ?? 0;
    public bool ShowsStars => HasStarToEarn || Stars > 0;
    public bool HasStarToEarn => player.IsUnlockedPrestige && IsOwned && Stars < MaxStars;
    public bool CanPrestige => HasStarToEarn && Row.PrestigeCompletionCondition <= Progress;

    /// <summary>What holds here with so many stars.</summary>
    public PrestigeLevelConfig With(int stars) => player.GetPrestigeConfig(id, stars);
}
