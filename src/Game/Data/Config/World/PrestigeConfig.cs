namespace Qel.Data;

/// <summary>What it brings to begin a world again.</summary>
sealed class PrestigeConfig
{
    /// <summary>The world, counted from 0, from which it is offered.</summary>
    public int UnlockMap { get; init; }
    public int UnlockLevel { get; init; }
    [Sheet("Prestige")] public WorldPrestigeConfig[] Collection { get; init; } = [];
    /// <summary>What stars of older versions are worth until their world is begun anew.</summary>
    [Sheet("EarlyPrestige")] public WorldPrestigeConfig[] Early { get; init; } = [];

    public WorldPrestigeConfig? GetConfig(int worldId) => Find(Collection, worldId);

    static WorldPrestigeConfig? Find(WorldPrestigeConfig[] worlds, int worldId) => worlds.Find(worldId, (world, id) => world.WorldId == id);

    /// <summary>How many levels higher the elders of a world must be once it has all its stars.</summary>
    public int MostTokenLevelIncrease(int worldId) => GetConfig(worldId)?.PrestigeLevels.Max(star => star.TokenLevelIncrease) ?? 0;

    /// <summary>What holds in a world with so many stars. Where the table has no such row, nothing changes.</summary>
    public PrestigeLevelConfig GetPrestigeLevelConfig(int worldId, int prestigeLevel, bool isEarly = false) =>
        Find(isEarly ? Early : Collection, worldId)?.PrestigeLevels.Find(prestigeLevel, (row, level) => row.PrestigeLevel == level) ?? PrestigeLevelConfig.Default;
}

sealed record WorldPrestigeConfig([Column("Id")] int WorldId, PrestigeLevelConfig[] PrestigeLevels)
{
    public int MaxStars => PrestigeLevels.Length;
}

/// <summary>Factors on what is paid and earned in a world, and the reward for beginning again.</summary>
/// <param name="TokenLevelIncrease">How much higher the elders must be for each upgrade.</param>
sealed record PrestigeLevelConfig(
    int PrestigeLevel,
    float GoldSpendMultiplier,
    float ElixirSpendMultiplier,
    float GoldEarnMultiplier,
    float ElixirEarnMultiplier,
    float EmergencySupplyMultiplier,
    int TokenLevelIncrease,
    int GoldReward,
    int ElixirReward)
{
    public static readonly PrestigeLevelConfig Default = new(0, 1, 1, 1, 1, 1, 0, 0, 0);
}
