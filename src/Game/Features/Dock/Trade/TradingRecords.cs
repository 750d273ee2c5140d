using MemoryPack;
using Qel.Data;

namespace Qel.Features;

enum TradingBoatStatus { Waiting, Arriving, Leaving, Returning, Disappearing, Pending }

/// <summary>A boat at the trading dock.</summary>
[MemoryPackable]
sealed partial class TradingBoatData
{
    public TradingBoatStatus TradingBoatStatus { get; set; }
    public List<TradingBoatCabin> Cabins { get; set; } = [];
    public int ArriveTime { get; set; }
    public string InitialDate { get; set; } = "";
    public int LeaveTime { get; set; }
    public float TotalRewardCount { get; set; }
    /// <summary>The number of its berth.</summary>
    public int Index { get; set; }
    public bool IsLeaved { get; set; }
    public bool IsReturned { get; set; }
    /// <summary>The player has seen that it came.</summary>
    public bool IsClicked { get; set; }
}

/// <summary>What a cabin asks for, and what it brings back.</summary>
[MemoryPackable]
sealed partial class TradingBoatCabin
{
    public List<ResourceData> ResourceDatas { get; set; } = [];
    public List<TradingRewardData> RewardDatas { get; set; } = [];
    public int SelectRewardIndex { get; set; }
}

[MemoryPackable]
sealed partial class TradingRewardData
{
    public float RewardCount { get; set; }
    public ResourceType ResourceType { get; set; }
    public bool IsProvideProduct { get; set; }
}
