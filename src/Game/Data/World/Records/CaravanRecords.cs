/*
 * Holds the deal of a caravan in the form in which MemoryPack stores it, with one CaravanData for
 * each product in the list of requirements. MemoryPack writes the members in their declared order
 * and without names, so moving or removing one makes stored deals unreadable or wrong; new ones
 * belong at the end.
 */
using MemoryPack;

namespace Qel.Data;

/// <summary>The deal that a caravan offers.</summary>
[MemoryPackable]
sealed partial class CaravanProperties
{
    public List<CaravanData> Requirements { get; set; } = [];
    public float GoldInventory { get; set; }
    public float ElixirInventory { get; set; }
    public float InventoryBase { get; set; }
    public bool IsAccept { get; set; }
    public int PenaltyTime { get; set; }
    public float GoldBaseInventory { get; set; }
    public float ElixirBaseInventory { get; set; }
    public OrderDifficultyType DealType { get; set; }
}

/// <summary>One product of a deal.</summary>
[MemoryPackable]
sealed partial class CaravanData
{
    public ResourceType ResourceType { get; set; }
    public int Count { get; set; }
    public int GoldReward { get; set; }
    public int ElixirReward { get; set; }
    public int ExpReward { get; set; }
    public int ProductValue { get; set; }
    public int CurrentProduct { get; set; }
}
