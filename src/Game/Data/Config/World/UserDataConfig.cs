namespace Qel.Data;

/// <summary>How a player begins, and what goes on while he is away.</summary>
sealed class UserDataConfig
{
    public int StartGold { get; init; } = 1000;
    /// <summary>The player level from which work goes on while he is away.</summary>
    public int IdleBeginAtLevel { get; init; } = 3;
    /// <summary>How much of what the piles lack is made meanwhile, in percent.</summary>
    public int IdleRewardPercent { get; init; } = 100;
    /// <summary>Seconds.</summary>
    public int MaxOfflineTime { get; init; }
    /// <summary>Seconds.</summary>
    public int MinOfflineTime { get; init; }
    [Unused] public int QuestRewardMultiply { get; init; } = 5;
    /// <summary>Seconds away after which a new session begins.</summary>
    public int MinIntervalAppsFlyer { get; init; } = 30;
    /// <summary>Minutes between two payments of a world.</summary>
    public int OfflineRewardInterval { get; init; } = 60;
    public string DefaultUsername { get; init; } = "New Player";
    /// <summary>Gems. The first time is free.</summary>
    public int RenamePrice { get; init; } = 200;

    [Sheet("StageNames", "Name", IsPartial = true)] public Table<StageType, string> DisplayNameDict { get; init; } = new();
    [Sheet("ProductNames")] public Table<ResourceType, ProductName> ProductNames { get; init; } = new();

    [Sheet("RewardIcons", "Main")] public Table<QuestRewardType, string> RewardIconDictionary { get; init; } = new();
    [Sheet("RewardIcons", "Event")] public Table<QuestRewardType, string> CaravanRewardIconDictionary { get; init; } = new();
    [Sheet("RewardIcons", "Fiesta")] public Table<QuestRewardType, string> FiestaRewardIconDictionary { get; init; } = new();
    [Sheet("RewardIcons", "Miner")] public Table<QuestRewardType, string> MinerRewardIconDictionary { get; init; } = new();

    /// <summary>The picture of the points that the event counts.</summary>
    public string GetEventPointIcon(EventSkinType skin) =>
        (skin == EventSkinType.Fiesta ? FiestaRewardIconDictionary : CaravanRewardIconDictionary)[QuestRewardType.CaravanPoint];
}
