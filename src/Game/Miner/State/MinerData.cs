using System.Text.Json.Serialization;
using Qel.Data;
using Qel.Shop;

namespace Qel.Miner;

/// <summary>The mine of the running event. Each piece of ore is at exactly one place in it, so it can be stored at any moment.</summary>
[CamelCase]
sealed class MinerData
{
    /// <summary>Empty until the mine is first entered.</summary>
    public List<MinerAreaData> AreaDatas { get; set; } = [];
    public MinerElevatorData ElevatorData { get; set; } = new();
    public MinerWarehouseData WarehouseData { get; set; } = new();
    public float CurrencyAmount { get; set; }

    /// <summary>All that was ever earned.</summary>
    public float CurrencyCumulativeAmount { get; set; }
    public int BuyOrcCount { get; set; }

    /// <summary>The level of the card in each place of the bar; 0 for none.</summary>
    [JsonPropertyName("WorkerItems")] public Dictionary<int, int> WorkerItems { get; set; } = [];
    [JsonPropertyName("OrderData")] public MinerOrdersData OrderData { get; set; } = new();
    public MinerStarterPackData StarterPackData { get; set; } = new();
    public MinerDailyOfferData OffersData { get; set; } = new();

    /// <summary>In ticks of <see cref="UserData.HomeTime"/>.</summary>
    public long LastPurchaseTime { get; set; }

    /// <summary>-1 for none. Its times are in ticks of universal time.</summary>
    public int DoubleSpeedAreaIndex { get; set; } = -1;
    public long DoubleSpeedStartTime { get; set; }
    public long DoubleSpeedEndTime { get; set; }
    public long DoubleSpeedCooldownEndTime { get; set; }

    /// <summary>The bag from which orders draw their ore.</summary>
    public List<MinerProduct> ProductPool { get; set; } = [];

    [Unused] public int TotalOres { get; set; }
    [Unused] public long LastUpdate { get; set; }
    [Unused] public int SpawnLevel { get; set; }
    [Unused] public float TotalCashCompleteOrder { get; set; }
    [JsonPropertyName("MinerPoint"), Unused] public float MinerPoint { get; set; }
}

/// <summary>Whether the pack for newcomers is still to be had.</summary>
[CamelCase]
sealed class MinerStarterPackData
{
    public bool IsTriggered { get; set; }

    /// <summary>In ticks of <see cref="UserData.HomeTime"/>.</summary>
    public long ExpiryTime { get; set; }
    public bool HasPendingLastChance { get; set; }
    public bool IsDone { get; set; }
}

/// <summary>The packs of the day. Times are in ticks of <see cref="UserData.HomeTime"/>.</summary>
[CamelCase]
sealed class MinerDailyOfferData
{
    public UserType CurrentMode { get; set; }
    public bool IsTriggered { get; set; }
    public bool IsCooldown { get; set; }
    public long ExpiryTime { get; set; }
    public long CooldownExpiryTime { get; set; }

    /// <summary>The player's level when they came, which settles what they hold.</summary>
    public int CurrentLevel { get; set; } = 1;

    /// <summary>The pack that is being paid for, and the level at which the player has seen it.</summary>
    public string? PendingSku { get; set; }
    public int PendingSkuLevel { get; set; }
    public List<string> PurchasedSkus { get; set; } = [];
}
