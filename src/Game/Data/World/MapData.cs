using MemoryPack;

namespace Qel.Data;

/// <summary>
/// All that is kept of one world. These members are its file, in this order, and none ever comes or goes, since a reader who knows fewer
/// refuses it all. What else belongs to a world stands among the preferences.
/// Change it through <see cref="UserData"/>, which sees to its saving.
/// </summary>
[MemoryPackable]
sealed partial class MapData
{
    public const int CurrentVersion = 133, OrderPlaces = 6;

    public int VersionCode { get; set; } = CurrentVersion;
    public long Xp { get; set; } = -1;
    /// <summary>The player's level here. Below 0 it has yet to be worked out from the experience.</summary>
    public int Level { get; set; } = -1;
    /// <summary>What is kept of each area, by its name.</summary>
    public Dictionary<string, ResourceAreaData> AreaDatas { get; set; } = [];
    /// <summary>What lies on each pile, by its id.</summary>
    public Dictionary<int, StorageResourceData> StorageDatas { get; set; } = [];
    /// <summary>What lies on the customers' trays, by their ids.</summary>
    public Dictionary<int, Dictionary<ResourceType, int>> CustomerStorages { get; set; } = [];
    /// <summary>The orc cards, by their places on the action bar.</summary>
    public Dictionary<int, WorkerItemUI> WorkerItemUIs { get; set; } = [];
    /// <summary>The stages that are open, in the order of opening.</summary>
    public List<StageType> UnlockedStages { get; set; } = [];
    /// <summary>A stage that is not here is at level 1.</summary>
    public Dictionary<StageType, int> StagesLevel { get; set; } = [];
    public bool CanUnlockOrder { get; set; }
    public bool IsUnlockOrder { get; set; }
    public float CurrentInterval { get; set; }
    public float ElapsedTime { get; set; }
    /// <summary>The level of the order well, which stands among those of all stages.</summary>
    public int OrderLevel { get => StagesLevel.GetValueOrDefault(StageType.Order, 1); set { } }
    public int CompletedOrderCount { get; set; }
    /// <summary>The number of the next order.</summary>
    public int OrderNumberCounter { get; set; } = 1;
    public int ConfirmNumberCounter { get; set; } = 1;
    /// <summary>Which of the first orders, which are the same for everybody, have been served.</summary>
    public List<int> CompletedFtueOrders { get; set; } = [];
    public Dictionary<int, OrderData?> OrderDatas { get; set; } = [];
    /// <summary>The places where customers wait. Empty ones are null.</summary>
    public Dictionary<int, OrderItemData?> OrderItemData { get; set; } = EmptyPlaces();
    public OrderMarbleBag OrderMarbleBag { get; set; } = new();
    public string? QuestDatas { get; set; }
    /// <summary>What the present quest asked for when its count began, at its place in the table. Others may be there, too.</summary>
    public List<QuestConfigData?> QuestPoolDatas { get; set; } = [];
    public string? TaskData { get; set; }
    public string? BoosterData { get; set; }
    public int BuyOrcCount { get; set; }
    public ResourceType CurrentCraftingWeapon { get; set; }
    public HashSet<string> BattleMapWins { get; set; } = [];
    /// <summary>Seconds on the present player level.</summary>
    public float LevelPlayingTime { get; set; }
    public int HighestWorkerLevel { get; set; }
    /// <summary>How much of the present level is done, from 0 to 1. It outlives changes of the level table.</summary>
    public float XpProgress { get; set; } = -1;
    public bool HasClaimedEmergencySupplyReward { get; set; }
    public MarketFestData MarketFestData { get; set; } = new();
    public CaravanProperties? CaravanDatas { get; set; }
    public bool IsUnlockCaravan { get; set; }
    public ThiefData ThiefData { get; set; } = new();
    public Dictionary<string, List<PorterData>> PorterDatas { get; set; } = [];

    /// <summary>Told before this is written, to whoever has to bring one of its texts up to date.</summary>
    public event Action? Packing;

    [MemoryPackOnSerializing]
    void Pack() => Packing?.Invoke();

    /// <summary>Throws at what is no world.</summary>
    public static MapData Decode(byte[] file) => MemoryPackSerializer.Deserialize<MapData>(file) ?? throw new InvalidDataException("No world.");

    /// <summary>The world as a newcomer finds it.</summary>
    public static MapData Fresh() => new() { Xp = 0, Level = 1 };

    /// <summary>The world after a prestige: anew, but for what outlives one.</summary>
    public MapData Restarted()
    {
        var next = Fresh();
        next.VersionCode = VersionCode;
        next.CanUnlockOrder = CanUnlockOrder;
        next.CompletedOrderCount = CompletedOrderCount;
        next.OrderMarbleBag = OrderMarbleBag;
        next.CurrentCraftingWeapon = CurrentCraftingWeapon;
        next.BattleMapWins = BattleMapWins;
        next.IsUnlockCaravan = IsUnlockCaravan;
        return next;
    }

    /// <summary>Older files hold fewer members, which are null after reading.</summary>
    [MemoryPackOnDeserialized]
    void FillGaps()
    {
        AreaDatas ??= [];
        StorageDatas ??= [];
        CustomerStorages ??= [];
        WorkerItemUIs ??= [];
        UnlockedStages ??= [];
        StagesLevel ??= [];
        CompletedFtueOrders ??= [];
        OrderDatas ??= [];
        OrderItemData ??= EmptyPlaces();
        OrderMarbleBag ??= new();
        QuestPoolDatas ??= [];
        BattleMapWins ??= [];
        MarketFestData ??= new();
        ThiefData ??= new();
        PorterDatas ??= [];
    }

    static Dictionary<int, OrderItemData?> EmptyPlaces() => Enumerable.Range(0, OrderPlaces).ToDictionary(place => place, _ => (OrderItemData?)null);
}
