using Engine.Time;
using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Gacha;

/// <summary>
/// The chests that cost no money: one free each day, and a store of those for an ad that fills up by the hour. Each kind of map has its own.
/// </summary>
sealed class FreeChests(UserData player) : PlayerPart(player)
{
    const int MAX_FREE_SET_PER_DAY = 1, MAX_ADVANCE_SET_PER_DAY = 5, FREE_SET_COOLDOWN = 10;

    public Subject<Unit> OnUpdateAdvanceSetCount { get; } = new();
    [Unused] public Subject<Unit> OnUpdateFreeSetCount { get; } = new();
    [Unused] public Subject<Unit> OnUpdateFreeSetTime { get; } = new();
    [Unused] public Subject<Unit> OnUpdateNextRefillAllAdvanceSetTime { get; } = new();

    /// <summary>1 while the free chest of the day is still there.</summary>
    public int DailyFreeSetCount
    {
        get => Player.Values.Get(TodayKey, MAX_FREE_SET_PER_DAY);
        private set => Player.Values.Set(TodayKey, Math.Clamp(value, 0, MAX_FREE_SET_PER_DAY), OnUpdateFreeSetCount);
    }
    PreferenceKey TodayKey => Player.OfMap(DAILY_FREE_CHEST_COUNT, DAILY_EVENT_FREE_CHEST_COUNT, DAILY_MINER_FREE_CHEST_COUNT);

    /// <summary>When the one of today was taken, and a little later. In ticks of local time, since it follows the calendar.</summary>
    public long NextFreeSetTime { get => Player.Values.Get(NextKey, 0L); set => Player.Values.Set(NextKey, value, OnUpdateFreeSetTime); }
    PreferenceKey NextKey => Player.OfMap(NEXT_FREE_CHEST_TIME, NEXT_EVENT_FREE_CHEST_TIME, NEXT_MINER_FREE_CHEST_TIME);

    /// <summary>Chests for an ad that lie in store.</summary>
    public int CurrentAdvanceSetCount
    {
        get => Player.Values.Get(StoreKey, Room);
        set => Player.Values.Set(StoreKey, Math.Clamp(value, 0, Room), OnUpdateAdvanceSetCount);
    }
    PreferenceKey StoreKey => Player.OfMap(CURRENT_ADVANCE_SET_COUNT, CURRENT_EVENT_ADVANCE_SET_COUNT, CURRENT_MINER_ADVANCE_SET_COUNT);
    public int Room => Player.Chests.GachaConfig.MaxStackChest;

    /// <summary>When the store is full again, in ticks of <see cref="UserData.HomeTime"/>.</summary>
    public long NextRefillAllAdvanceSetTime
    {
        get => Player.Values.Get(FullKey, 0L);
        set => Player.Values.Set(FullKey, value, OnUpdateNextRefillAllAdvanceSetTime);
    }
    PreferenceKey FullKey =>
        Player.OfMap(NEXT_REFILL_ALL_ADVANCE_SET_TIME, NEXT_REFILL_ALL_EVENT_ADVANCE_SET_TIME, NEXT_REFILL_ALL_MINER_ADVANCE_SET_TIME);

    /// <summary>When one more comes into the store.</summary>
    public long GetNextRefillAdvanceSetTime() => NextRefillAllAdvanceSetTime - Math.Max(0, Room - CurrentAdvanceSetCount - 1) * RefillTicks;
    public double SecondsToNext => TimeSpan.FromTicks(GetNextRefillAdvanceSetTime() - Player.HomeTime.Ticks).TotalSeconds;
    long RefillTicks => TimeSpan.FromMinutes(Player.Chests.GachaConfig.ChestRefillTime).Ticks;

    // A new day renews these two. They belong to the stored form; how many chests there are follows from the store alone.
    public long NextAdvanceSetTime { get => Player.Values.Get(NEXT_ADVANCE_SET_TIME, 0L); set => Player.Values.Set(NEXT_ADVANCE_SET_TIME, value); }
    public int DailyAdvanceSetCount
    {
        get => Player.Values.Get(DAILY_ADVANCE_SET_COUNT, MAX_ADVANCE_SET_PER_DAY);
        set => Player.Values.Set(DAILY_ADVANCE_SET_COUNT, value);
    }

    /// <summary>The player has looked into the shop since the last chest for an ad came. It is not stored.</summary>
    public bool IsStoreSeen { get; set; }
    public bool HasStoreNews => !IsStoreSeen && DailyFreeSetCount == 0 && CurrentAdvanceSetCount > 0;

    /// <summary>Brings back what time has brought back, on the map whose chests count.</summary>
    public void LoadShopData()
    {
        var now = Game.Wall.Local;
        if (NextFreeSetTime.IsAstray(now, now.UntilMidnight(), out long latest)) NextFreeSetTime = latest;
        if (DailyFreeSetCount < MAX_FREE_SET_PER_DAY && now.Date.Ticks > NextFreeSetTime)
        {
            DailyFreeSetCount = MAX_FREE_SET_PER_DAY;
            DailyAdvanceSetCount = MAX_ADVANCE_SET_PER_DAY;
            NextFreeSetTime = NextAdvanceSetTime = now.Ticks;
        }
        UpdateCurrentAdvanceSetCount();
    }

    public void UpdateCurrentAdvanceSetCount()
    {
        var longest = new TimeSpan((Room - CurrentAdvanceSetCount) * RefillTicks);
        if (NextRefillAllAdvanceSetTime.IsAstray(Player.HomeTime, longest, out long latest)) NextRefillAllAdvanceSetTime = latest;
        if (CurrentAdvanceSetCount >= Room) return;
        long left = NextRefillAllAdvanceSetTime - Player.HomeTime.Ticks;
        long missing = left > 0 ? (left - 1) / RefillTicks + 1 : 0;
        int count = (int)Math.Max(0, Room - missing);
        if (count > CurrentAdvanceSetCount) IsStoreSeen = false;
        if (count != CurrentAdvanceSetCount) CurrentAdvanceSetCount = count;
    }

    public void TakeOfToday()
    {
        // The date of this moment says when the chest was taken, so it must not slip into tomorrow.
        var now = Game.Wall.Local;
        NextFreeSetTime = Math.Min(now.AddMinutes(FREE_SET_COOLDOWN).Ticks, (now + now.UntilMidnight()).Ticks);
        DailyFreeSetCount--;
    }

    public void TakeFromStore()
    {
        CurrentAdvanceSetCount--;
        NextRefillAllAdvanceSetTime = Math.Max(NextRefillAllAdvanceSetTime, Player.HomeTime.Ticks) + RefillTicks;
    }

    public override void BringUpToDate() => LoadShopData();
}
