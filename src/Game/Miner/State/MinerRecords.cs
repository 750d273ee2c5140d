using System.Text.Json.Serialization;
using Qel.Data;

namespace Qel.Miner;

[CamelCase]
sealed class MinerAreaData
{
    public List<MinerStopeData> StopeDatas { get; set; } = [];
    public bool IsAreaUnlocked { get; set; }

    /// <summary>The level of the area, which is also the number of its open stopes.</summary>
    [JsonPropertyName("Level")] public int Level { get; set; }
}

[CamelCase]
sealed class MinerStopeData
{
    /// <summary>Only the first is ever worked.</summary>
    public List<MinerBlockData> BlockDatas { get; set; } = [];

    /// <summary>0 without an orc.</summary>
    public int WorkerLevel { get; set; }
    public MinerStorageData StorageData { get; set; } = new();

    /// <summary>Always 0: a piece counts at its block until it is in the storage.</summary>
    public int OreOnWorkerCount { get; set; }
}

enum BlockState { None, Working, FinishWork, Done }

[CamelCase]
sealed class MinerBlockData
{
    public BlockState BlockState { get; set; }

    /// <summary>Work done and needed, in seconds of an orc whose speed is 1.</summary>
    public float TimeProcess { get; set; }
    public float TimeProcessMax { get; set; }
    public int CollectOreRemain { get; set; }
}

/// <summary>A pile of ore.</summary>
[CamelCase]
class MinerStorageData
{
    public int OreQuantity { get; set; }
    public int OreMax { get; set; }
    public MinerProduct? MinerProduct { get; set; }

    [JsonIgnore] public int Room => Math.Max(0, OreMax - OreQuantity);

    /// <summary>Hands over as many pieces as there are and as fit, and says how many.</summary>
    public int MoveTo(MinerStorageData other, int most = int.MaxValue)
    {
        int count = Math.Clamp(most, 0, Math.Min(OreQuantity, other.Room));
        if (count > 0 && other.OreQuantity == 0) other.MinerProduct = MinerProduct;
        OreQuantity -= count;
        other.OreQuantity += count;
        return count;
    }
}

[CamelCase]
sealed class MinerElevatorData : MinerStorageData
{
    [JsonPropertyName("Level")] public int Level { get; set; }
}

[CamelCase]
sealed class MinerWarehouseData
{
    [JsonPropertyName("Level")] public int Level { get; set; }

    /// <summary>What the lift has left at the entrance.</summary>
    public MinerStorageData BeginStorageData { get; set; } = new();

    /// <summary>What is being carried from there to the customer.</summary>
    public MinerStorageData EndStorageData { get; set; } = new();
}

sealed class MinerOrdersData
{
    public MinerOrderData CurOrderData { get; set; } = new();

    /// <summary>The orders that wait, the next one first.</summary>
    public List<MinerOrderData> PreserveOrderData { get; set; } = [];
}

sealed class MinerOrderData
{
    public int OrderId { get; set; }
    public MinerProduct MinerProduct { get; set; }
    public int QuantityNeed { get; set; }
    public int CurOrderDelivered { get; set; }
    public int ExpReward { get; set; }

    /// <summary>The value that was drawn for it. It settles the quantity; what is paid goes by the piece, and may be less.</summary>
    public float CashReward { get; set; }

    /// <summary>Delivered, or on the way from the stopes.</summary>
    public int QuantityInProgress { get; set; }
    public float PointReward { get; set; }

    /// <summary>Pieces of the last delivery.</summary>
    public int RecentQuantity { get; set; }

    [JsonIgnore] public bool IsDelivered => CurOrderDelivered >= QuantityNeed;
}
