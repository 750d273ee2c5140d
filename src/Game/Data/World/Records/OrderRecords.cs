using MemoryPack;

namespace Qel.Data;

/// <summary>An order as it is kept.</summary>
[MemoryPackable]
sealed partial class OrderData
{
    public OrderItemStatus Status { get; set; }
    /// <summary>The place of its card among the others.</summary>
    public int SiblingIndex { get; set; }
    public int OrderNumber { get; set; }
    public bool IsConfirmed { get; set; }
    public int OrderConfirmCounter { get; set; }
    public List<ResourceData> Requirements { get; set; } = [];
    public int GoldReward { get; set; }
    public int GemReward { get; set; }
    public int XpReward { get; set; }
    public string CustomerName { get; set; } = "";
    public bool IsClicked { get; set; }
    /// <summary>The same number as the order's id.</summary>
    public int CustomerId { get; set; }
    public OrderRewardType OrderRewardType { get; set; }
    public OrderType OrderType { get; set; }
    public OrderDifficultyType OrderDifficultType { get; set; }
    public OrderCurrencyType OrderCurrencyType { get; set; }
    public bool IsRewardMultiplied { get; set; }
}

/// <summary>A place where customers wait.</summary>
[MemoryPackable]
sealed partial class OrderItemData
{
    public int OrderNumber { get; set; }
    public int SiblingIndex { get; set; }
    public OrderItemStatus Status { get; set; }
    public int PenaltyTime { get; set; }
    /// <summary>The delivery point that a penalty closes, or -1.</summary>
    public int PenaltyDeliveryPointHandleId { get; set; } = -1;
}
