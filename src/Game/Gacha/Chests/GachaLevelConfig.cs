/*
 * Holds the cards needed to leave each chest level, with nested tables for event and miner maps,
 * between which Chests chooses.
 */
using Qel.Data;

namespace Qel.Gacha;

/// <summary>The level of the player's chests, which rises with the cards that he finds.</summary>
sealed class GachaLevelConfig
{
    [Sheet("GachaLevelConfigSheet")] public GachaLevelData[] Collection { get; init; } = [];

    [Folder("Map_World_Caravan_01")] public GachaLevelConfig? EventGachaLevelConfig { get; init; }
    [Folder("Map_World_Fiesta")] public GachaLevelConfig? FiestaGachaLevelConfig { get; init; }
    [Folder("Map_World_Miner")] public GachaLevelConfig? MinerGachaLevelConfig { get; init; }

    /// <summary>
    /// The count of rows stands for the top level, so the rows must be numbered from 1 without
    /// gaps.
    /// </summary>
    public int MaxLevel => Collection.Length;

    /// <summary>
    /// Levels past the end get the last row: with 10 rows, 12 finds level 10.
    /// </summary>
    public GachaLevelData GetGachaLevelData(int level) => Collection.Find(Math.Clamp(level, 0, MaxLevel), (row, level) => row.Level == level);
    public List<GachaLevelData> GetVisibleData() => [.. Collection.Where(row => row.Visible).OrderBy(row => row.Level)];
}

readonly record struct GachaLevelData(int Level, int RequiredCardToUpgrade, bool Visible);
