using Qel.Data;
using System.Text.Json.Serialization;

namespace Qel.Beanstalk;

/// <summary>How far the player has climbed in this run.</summary>
sealed class BeanstalkMainData
{
    /// <summary>The floors, from the ground up.</summary>
    public List<BeanstalkFloorData> FloorData { get; init; } = [];
    public float NormalAmount { get; set; }
    public float PolychromeAmount { get; set; }
    public int BuyOrcCount { get; set; }
    /// <summary>The level of the card in each place of the bar; 0 for none.</summary>
    public Dictionary<int, int> WorkerItems { get; init; } = [];
    public BeanstalkPigData Pig { get; init; } = new();
    /// <summary>Beans have changed since the player last looked at the tree.</summary>
    public bool NewFruitNoti { get; set; }
    /// <summary>A free orc is on offer.</summary>
    public bool IsSupplyActive { get; set; }
    public DateTime SupplyLastUsedTime { get; set; }
    /// <summary>All beans that came in, spent or not. They open the areas.</summary>
    public int TotalFruitCollected { get; set; }
    /// <summary>Which areas are open.</summary>
    public List<bool> AreaStatus { get; init; } = [];
    /// <summary>The rewards that have dropped, by floor and branch. The amount is 0 once one is picked up.</summary>
    public Dictionary<int, (QuestRewardType Type, float Amount, StageType Token)[]> UnclaimRewards { get; init; } = [];
    public bool PurchasedDoubleReward { get; set; }
    /// <summary>The event's button was pressed.</summary>
    public bool IsClicked { get; set; }
}

/// <summary>Each list has the free branch first, then the premium one.</summary>
sealed class BeanstalkFloorData
{
    /// <summary>From when a floor had one branch.</summary>
    [Unused] public int WorkerLevel { get; init; }
    /// <inheritdoc cref="WorkerLevel"/>
    [Unused] public float Progress { get; init; }
    public BeanstalkFloorStatus[] Status2 { get; init; } = new BeanstalkFloorStatus[2];
    /// <summary>0 where no orc stands.</summary>
    public int[] WorkerLevel2 { get; init; } = new int[2];
    /// <summary>The share of the work that is done.</summary>
    public float[] Progress2 { get; init; } = new float[2];
}

enum BeanstalkFloorStatus { Locked, Opened, Cleared }

enum BeanstalkPiggyState { None, Unclaimable, Claimable, Max }

/// <summary>What the pig has saved.</summary>
sealed class BeanstalkPigData
{
    public float NormalAmount { get; set; }
    public float PolychromeAmount { get; set; }
    [JsonIgnore] public float Total => NormalAmount + PolychromeAmount;
}

/// <summary>When the beanstalk grows.</summary>
sealed class BeanstalkScheduleData
{
    /// <summary>A run is going on.</summary>
    public bool IsActivated { get; set; }
    /// <summary>At least one has ended.</summary>
    public bool IsEnded { get; set; }
    /// <summary>The start of this run, or the end of the last one.</summary>
    public DateTime ActivationTime { get; set; }
    /// <summary>The start of the last run, once that has ended.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public DateTime LastRunTime { get; set; }
    /// <summary>Up to here the orcs' work is counted in the floors.</summary>
    public DateTime LastActiveTime { get; set; }
    /// <summary>Whether the beanstalk was there at least once.</summary>
    public bool IsUnlocked { get; set; }
    /// <summary>The last run has left beans that still buy something.</summary>
    public bool HasLastChance { get; set; }
    /// <summary>Whether the button of the beanstalk has appeared.</summary>
    public bool IsShown { get; set; }
}

sealed class BeanstalkDoubleSpeedData
{
    public bool IsActivated { get; set; }
    public bool IsCooldown { get; set; }
    /// <summary>The start of the haste, or of the rest after it.</summary>
    public DateTime ActivationTime { get; set; }
    /// <summary>Whether it was bought, and lasts for the rest of the run.</summary>
    public bool Purchased { get; set; }
}

sealed class BeanstalkShopItemData
{
    [JsonPropertyName("itemId")] public int ItemId { get; init; }
    [JsonPropertyName("hasPurchase")] public bool HasPurchase { get; set; }
}
