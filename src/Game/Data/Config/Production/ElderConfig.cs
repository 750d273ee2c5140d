namespace Qel.Data;

/// <summary>The elders, one for each kind of stage.</summary>
sealed class ElderConfig
{
    /// <summary>Elixir for each card that nobody needs.</summary>
    public int ElixirReward { get; init; } = 100;
    [Sheet("ElderConfigSheet")] public ElderConfigData[] Collection { get; init; } = [];

    public ElderConfigData? GetElderConfigDataFromId(int id) => Collection.Find(id, (elder, id) => elder.Id == id);
    /// <summary>The elder with this id. There must be one.</summary>
    public ElderConfigData GetElder(int id) => GetElderConfigDataFromId(id) ?? throw new ArgumentException($"There is no elder {id}.");
    public ElderConfigData? GetElderConfigDataFromStage(StageType stageType) => Collection.Find(stageType, (elder, stage) => elder.StageType == stage);
    public StageType GetStageTypeFromId(int id) => GetElderConfigDataFromId(id)?.StageType ?? StageType.None;
    public int GetIdFromStageType(StageType stageType) => GetElderConfigDataFromStage(stageType)?.Id ?? ElderCard.ElixirId;
}

enum ElderRarity { Common = 1, Rare, Epic, Legendary }

/// <param name="GemPrice">Gems for each card that is missing for an upgrade.</param>
/// <param name="TargetMapType">Which chests can hold his cards.</param>
/// <param name="Stats">A row for each level, the first one for level 1.</param>
sealed record ElderConfigData(
    int Id,
    string Name,
    [Column("Type")] StageType StageType,
    ElderRarity Rarity,
    [property: Unused] float ElixirRefund,
    float GemPrice,
    MapType TargetMapType,
    ElderCard[] BonusCards,
    ElderConfigStat[] Stats)
{
    public string Icon { get; } = $"elder_{StageType}";
    public string LockedIcon { get; } = "elder_locked";

    /// <summary>An elder of the mine has none to rise to: he helps by his cards, which EVOLVE takes there.</summary>
    public bool CanRise => TargetMapType != MapType.Miner;
    public int MaxLevel => Stats.Length;

    /// <summary>The level that so many cards cover.</summary>
    public int GetStageGachaLevelFromTotalCard(int cards)
    {
        int level = 0;
        while (level < MaxLevel && cards >= GetTotalRequiredCardToLevel(level + 1) && cards > 0) level++;
        return level;
    }

    public int GetTotalCardRequired() => Stats.Sum(row => row.CardRequired);
    public int GetTotalRequiredCardToLevel(int level) => Stats.Take(level).Sum(row => row.CardRequired);
    public int GetRequiredCardToUpgrade(int level) => Stats.Nearest(level - 1).CardRequired;
    public float GetRequiredGoldToUpgrade(int level) => Stats.Nearest(level - 1).ElixirRequired;
    /// <summary>Always 1: an elder lets his place rise, and makes nobody faster.</summary>
    public float GetOutputMultiplier(int level) => 1;
}

/// <param name="ElixirRequired">Gold, in spite of its name.</param>
sealed record ElderConfigStat(int Level, int CardRequired, float ElixirRequired);

/// <summary>Cards of an elder, written as "3:2": two cards of the elder with id 3.</summary>
readonly record struct ElderCard(int Id, int Amount)
{
    /// <summary>What a stage without an elder has in place of his id. Such cards are paid as elixir.</summary>
    public const int ElixirId = -1;
}
