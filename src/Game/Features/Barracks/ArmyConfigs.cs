using Qel.Data;

namespace Qel.Features;

/// <summary>How many warriors the barracks hold.</summary>
sealed class ArmyBaseConfig
{
    [Sheet("ArmyBaseSheet")] public ArmyBaseConfigData[] ArmyBaseConfigList { get; init; } = [];
}

sealed record ArmyBaseConfigData([Column("Id")] int Level, int ArmyCount);

/// <summary>The warriors that can be trained in the barracks.</summary>
sealed class ArmyUnitConfig
{
    [Sheet("ArmyUnitSheet")] public ArmyUnitConfigData[] ArmyUnitConfigDatas { get; init; } = [];

    [Unused] public string? GetIconByUnitType(WarriorType type) => ArmyUnitConfigDatas.Find(type, (row, type) => row.WarriorType == type)?.Icon;
    public int GetDataIndexByType(WarriorType type)
    {
        for (int i = 0; i < ArmyUnitConfigDatas.Length; i++)
            if (ArmyUnitConfigDatas[i].WarriorType == type) return i;
        return -1;
    }
}

/// <param name="Items">What he is armed with.</param>
/// <param name="OrcCount">How many orcs it takes.</param>
sealed record ArmyUnitConfigData(string Name, [Column("UnitID")] WarriorType WarriorType, [Column("ItemID")] MilitaryHouseConfig.Data[] Items, int OrcCount)
{
    public string Icon { get; } = $"{WarriorType}";
}
