using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>Chests: their level, when the next one is free, and what is left in them. Each kind of map has its own.</summary>
partial class UserData
{
    readonly PreferenceProperty<GachaPool>
        normalGachaPool = values.Packed<GachaPool>(GACHA_POOL),
        eventGachaPool = values.Packed<GachaPool>(EVENT_GACHA_POOL),
        minerGachaPool = values.Packed<GachaPool>(MINER_GACHA_POOL);

    readonly PreferenceProperty<Dictionary<GachaSet, int>> openedChests = values.Json<Dictionary<GachaSet, int>>(OPENED_GACHA_COUNT);
    readonly PreferenceProperty<Dictionary<StageType, int>> stageChests = values.Packed<Dictionary<StageType, int>>(STAGE_GACHA_DATA);

    public Subject<Unit> OnGachaLevelChanged { get; } = new();
    public Subject<Unit> OnGachaPointChanged { get; } = new();
    public Subject<Unit> OnUpdateFreeSetCount { get; } = new();
    public Subject<Unit> OnUpdateFreeSetTime { get; } = new();
    public Subject<Unit> OnUpdateAdvanceSetCount { get; } = new();
    public Subject<Unit> OnUpdateNextRefillAllAdvanceSetTime { get; } = new();

    public GachaConfig GachaConfig => OfMap(gachaConfig, IsFiesta ? gachaConfig.FiestaGachaConfig! : gachaConfig.CaravanGachaConfig!, gachaConfig.MinerGachaConfig!);
    public GachaLevelConfig GachaLevelConfig =>
        OfMap(gachaLevelConfig, IsFiesta ? gachaLevelConfig.FiestaGachaLevelConfig! : gachaLevelConfig.EventGachaLevelConfig!, gachaLevelConfig.MinerGachaLevelConfig!);

    public GachaPool GachaPool => PoolOfMap.Value;
    PreferenceProperty<GachaPool> PoolOfMap => OfMap(normalGachaPool, eventGachaPool, minerGachaPool);
    public void SaveGachaPool() => PoolOfMap.Save();

    public int GetOpenedChestCount(GachaSet gachaSet) => openedChests.Value.GetValueOrDefault(gachaSet);

    public int GachaLevel
    {
        get => Math.Clamp(values.Get(OfMap(GACHA_LEVEL, EVENT_GACHA_LEVEL, MINER_GACHA_LEVEL), 1), 1, GachaLevelConfig.MaxLevel);
        set => Set(OfMap(GACHA_LEVEL, EVENT_GACHA_LEVEL, MINER_GACHA_LEVEL), Math.Clamp(value, 1, GachaLevelConfig.MaxLevel), OnGachaLevelChanged);
    }

    public int GachaXP
    {
        get => values.Get(OfMap(CURRENT_GACHA_XP, EVENT_GACHA_XP, MINER_GACHA_XP), 0);
        set => Set(OfMap(CURRENT_GACHA_XP, EVENT_GACHA_XP, MINER_GACHA_XP), value, OnGachaPointChanged);
    }

    /// <summary>1 while the free chest of the day is still there.</summary>
    public int DailyFreeSetCount
    {
        get => values.Get(OfMap(DAILY_FREE_CHEST_COUNT, DAILY_EVENT_FREE_CHEST_COUNT, DAILY_MINER_FREE_CHEST_COUNT), 1);
        set => Set(OfMap(DAILY_FREE_CHEST_COUNT, DAILY_EVENT_FREE_CHEST_COUNT, DAILY_MINER_FREE_CHEST_COUNT), Math.Clamp(value, 0, 1), OnUpdateFreeSetCount);
    }

    /// <summary>In ticks of local time, as all times here.</summary>
    public long NextFreeSetTime
    {
        get => values.Get(OfMap(NEXT_FREE_CHEST_TIME, NEXT_EVENT_FREE_CHEST_TIME, NEXT_MINER_FREE_CHEST_TIME), 0L);
        set => Set(OfMap(NEXT_FREE_CHEST_TIME, NEXT_EVENT_FREE_CHEST_TIME, NEXT_MINER_FREE_CHEST_TIME), value, OnUpdateFreeSetTime);
    }

    /// <summary>Chests for an ad that lie in store.</summary>
    public int CurrentAdvanceSetCount
    {
        get => values.Get(OfMap(CURRENT_ADVANCE_SET_COUNT, CURRENT_EVENT_ADVANCE_SET_COUNT, CURRENT_MINER_ADVANCE_SET_COUNT), GachaConfig.MaxStackChest);
        set => Set(OfMap(CURRENT_ADVANCE_SET_COUNT, CURRENT_EVENT_ADVANCE_SET_COUNT, CURRENT_MINER_ADVANCE_SET_COUNT), Math.Clamp(value, 0, GachaConfig.MaxStackChest), OnUpdateAdvanceSetCount);
    }

    /// <summary>When the store is full again.</summary>
    public long NextRefillAllAdvanceSetTime
    {
        get => values.Get(OfMap(NEXT_REFILL_ALL_ADVANCE_SET_TIME, NEXT_REFILL_ALL_EVENT_ADVANCE_SET_TIME, NEXT_REFILL_ALL_MINER_ADVANCE_SET_TIME), 0L);
        set => Set(OfMap(NEXT_REFILL_ALL_ADVANCE_SET_TIME, NEXT_REFILL_ALL_EVENT_ADVANCE_SET_TIME, NEXT_REFILL_ALL_MINER_ADVANCE_SET_TIME), value, OnUpdateNextRefillAllAdvanceSetTime);
    }
}
