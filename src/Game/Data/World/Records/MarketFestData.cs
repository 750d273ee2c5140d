using MemoryPack;

namespace Qel.Data;

/// <summary>The market fest of a world: whether one goes on, and what it has brought.</summary>
[MemoryPackable]
sealed partial class MarketFestData
{
    public bool IsUnlocked { get; set; }
    public bool IsActive { get; set; }
    public DateTime LastActiveTime { get; set; }
    public ResourceType PromotedProduct { get; set; }
    public bool IsBoostActive { get; set; }
    public float CurrentProgress { get; set; }
    public int ActivationCount { get; set; }
    public int UIButtonClickCount { get; set; }
    /// <summary>The player has not been told yet.</summary>
    public bool IsStartPending { get; set; }
    public int AccumulatedOrders { get; set; }
    public int AccumulatedExp { get; set; }
    public int AccumulatedGold { get; set; }
    public int AccumulatedElixir { get; set; }
}
