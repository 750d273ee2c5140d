using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>Chests: their level, and when the next one is free. Each kind of map has its own.</summary>
partial class UserData
{
    readonly PreferenceProperty<Dictionary<GachaSet, int>> openedChests = values.Json<Dictionary<GachaSet, int>>(OPENED_GACHA_COUNT);

    public Subject<Unit> OnGachaLevelChanged { get; } = new();
    public Subject<Unit> OnGachaPointChanged { get; } = new();
    public Subject<Unit> OnUpdateFreeSetCount { get; } = new();
    public Subject<Unit> OnUpdateFreeSetTime { get; } = new();
    public Subject<Unit> OnUpdateAdvanceSetCount { get; } = new();
    public Subject<Unit> OnUpdateNextRefillAllAdvanceSetTime { get; } = new();

    public GachaConfig GachaConfig =>
        OfMap(gachaConfig, IsFiesta ? gachaConfig.FiestaGachaConfig! : gachaConfig.CaravanGachaConfig!, gachaConfig.MinerGachaConfig!);
    public GachaLevelConfig GachaLevelConfig =>
        OfMap(gachaLevelConfig,
            IsFiesta ? gachaLevelConfig.FiestaGachaLevelConfig! : gachaLevelConfig.EventGachaLevelConfig!,
            gachaLevelConfig.MinerGachaLevelConfig!);

    public int GetOpenedChestCount(GachaSet gachaSet) => openedChests.Value.GetValueOrDefault(gachaSet);

    public void AddOpenedChest(GachaSet gachaSet)
    {
        openedChests.Value[gachaSet] = GetOpenedChestCount(gachaSet) + 1;
        openedChests.Save();
    }

    /// <summary>The first chests are drawn like all others.</summary>
    public bool SkipGachaFTUE { get => values.Get(SKIP_GACHA_FTUE, false); set => values.Set(SKIP_GACHA_FTUE, value); }

    public int GachaLevel
    {
        get => Math.Clamp(values.Get(LevelKey, 1), 1, GachaLevelConfig.MaxLevel);
        set => values.Set(LevelKey, Math.Clamp(value, 1, GachaLevelConfig.MaxLevel), OnGachaLevelChanged);
    }
    PreferenceKey LevelKey => OfMap(GACHA_LEVEL, EVENT_GACHA_LEVEL, MINER_GACHA_LEVEL);

    public int GachaXP { get => values.Get(XpKey, 0); set => values.Set(XpKey, value, OnGachaPointChanged); }
    PreferenceKey XpKey => OfMap(CURRENT_GACHA_XP, EVENT_GACHA_XP, MINER_GACHA_XP);

    /// <summary>Each card that a chest gives is a point. At the top level they only pile up.</summary>
    public void AddGachaXP(int point)
    {
        int xp = GachaXP + point;
        while (GachaLevel < GachaLevelConfig.MaxLevel && GachaLevelConfig.GetGachaLevelData(GachaLevel).RequiredCardToUpgrade is var needed && xp >= needed)
        {
            xp -= needed;
            GachaLevel++;
        }
        GachaXP = xp;
    }

    /// <summary>1 while the free chest of the day is still there.</summary>
    public int DailyFreeSetCount { get => values.Get(FreeCountKey, 1); set => values.Set(FreeCountKey, Math.Clamp(value, 0, 1), OnUpdateFreeSetCount); }
    PreferenceKey FreeCountKey => OfMap(DAILY_FREE_CHEST_COUNT, DAILY_EVENT_FREE_CHEST_COUNT, DAILY_MINER_FREE_CHEST_COUNT);

    /// <summary>In ticks of local time, since it follows the calendar.</summary>
    public long NextFreeSetTime { get => values.Get(FreeTimeKey, 0L); set => values.Set(FreeTimeKey, value, OnUpdateFreeSetTime); }
    PreferenceKey FreeTimeKey => OfMap(NEXT_FREE_CHEST_TIME, NEXT_EVENT_FREE_CHEST_TIME, NEXT_MINER_FREE_CHEST_TIME);

    /// <summary>Chests for an ad that lie in store.</summary>
    public int CurrentAdvanceSetCount
    {
        get => values.Get(StoreKey, GachaConfig.MaxStackChest);
        set => values.Set(StoreKey, Math.Clamp(value, 0, GachaConfig.MaxStackChest), OnUpdateAdvanceSetCount);
    }
    PreferenceKey StoreKey => OfMap(CURRENT_ADVANCE_SET_COUNT, CURRENT_EVENT_ADVANCE_SET_COUNT, CURRENT_MINER_ADVANCE_SET_COUNT);

    // A new day renews these two. They belong to the stored form; how many chests there are follows from the store alone.
    public long NextAdvanceSetTime { get => values.Get(NEXT_ADVANCE_SET_TIME, 0L); set => values.Set(NEXT_ADVANCE_SET_TIME, value); }
    public int DailyAdvanceSetCount
    {
        get => values.Get(DAILY_ADVANCE_SET_COUNT, GameDefine.MAX_ADVANCE_SET_PER_DAY);
        set => values.Set(DAILY_ADVANCE_SET_COUNT, value);
    }

    /// <summary>When the store is full again, in ticks of <see cref="HomeTime"/>.</summary>
    public long NextRefillAllAdvanceSetTime { get => values.Get(RefillKey, 0L); set => values.Set(RefillKey, value, OnUpdateNextRefillAllAdvanceSetTime); }
    PreferenceKey RefillKey => OfMap(NEXT_REFILL_ALL_ADVANCE_SET_TIME, NEXT_REFILL_ALL_EVENT_ADVANCE_SET_TIME, NEXT_REFILL_ALL_MINER_ADVANCE_SET_TIME);
}
