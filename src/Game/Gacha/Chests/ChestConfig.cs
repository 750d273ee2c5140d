using Qel.Data;

namespace Qel.Gacha;

enum ChestType { Common = 1, Epic }

/// <summary>What the plain chests hold.</summary>
sealed class ChestConfig
{
    [Sheet("ChestConfigSheet"), Unused] public ChestData[] Collection { get; init; } = [];

    [Unused] public ChestData GetChestData(ChestType chestType) => Collection.Find(chestType, (row, type) => row.ChestType == type);
}

/// <param name="NormalCardType">How many kinds of normal cards there are in it.</param>
readonly record struct ChestData(
    ChestType ChestType,
    int ElixirMin,
    int ElixirMax,
    int NormalCardType,
    int MinNormalCardPerType,
    int MaxNormalCardPerType,
    int EpicCardType,
    int MinEpicCardPerType,
    int MaxEpicCardPerType);
