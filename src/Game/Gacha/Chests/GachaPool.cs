using MemoryPack;
using Qel.Data;

namespace Qel.Gacha;

/// <summary>The cards that chests can still give: one entry for each copy, by the ids of the elders.</summary>
[MemoryPackable]
sealed partial class GachaPool
{
    /// <summary>0 until somebody puts cards in.</summary>
    public int CurrentLevel { get; set; }
    public List<int> ItemPool { get; set; } = [];
    public Stack<int> PriorityItems { get; set; } = [];
    /// <summary>Stages that were opened while this pool was in use.</summary>
    public List<StageType> AvailableStages { get; set; } = [];
    public Dictionary<StageType, int> StagesGachaLevelList { get; set; } = [];

    public void ClearAll()
    {
        CurrentLevel = 0;
        ItemPool.Clear();
        PriorityItems.Clear();
        AvailableStages.Clear();
    }

    /// <summary>Older records hold fewer members.</summary>
    [MemoryPackOnDeserialized]
    void FillGaps()
    {
        ItemPool ??= [];
        PriorityItems ??= [];
        AvailableStages ??= [];
        StagesGachaLevelList ??= [];
    }
}
