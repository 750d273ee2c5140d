using Engine.Time;
using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Gacha;

/// <summary>
/// The chests that cost no money: one free each day, and a store of those for an ad that fills up by the hour. Each kind of map has its own.
/// </summary>
sealed class FreeChests(UserData player) : PlayerPart(player)
{
    const int MAX_ADVANCE_SET_PER_DAY = 5, FREE_SET_COOLDOWN = 10;

    public Subject<Unit> StoreChanged { get; } = new();

    /// <summary>1 while the free chest of the day is still there.</summary>
    public int OfToday { get => Player.Values.Get(TodayKey, 1); private set => Player.Values.Set(TodayKey, Math.Clamp(value, 0, 1)); }
    PreferenceKey TodayKey => Player.OfMap(DAILY_FREE_CHEST_COUNT, DAILY_EVENT_FREE_CHEST_COUNT, DAILY_MINER_FREE_CHEST_COUNT);

    /// <summary>When the one of today was taken, and a little later. In ticks of local time, since it follows the calendar.</summary>
    public long NextTime { get => Player.Values.Get(NextKey, 0L); set => Player.Values.Set(NextKey, value); }
    PreferenceKey NextKey => Player.OfMap(NEXT_FREE_CHEST_TIME, NEXT_EVENT_FREE_CHEST_TIME, NEXT_MINER_FREE_CHEST_TIME);

    /// <summary>Chests for an ad that lie in store.</summary>
    public int InStore
    {
        get => Player.Values.Get(StoreKey, Room);
        set => Player.Values.Set(StoreKey, Math.Clamp(value, 0, Room), StoreChanged);
    }
    PreferenceKey StoreKey => Player.OfMap(CURRENT_ADVANCE_SET_COUNT, CURRENT_EVENT_ADVANCE_SET_COUNT, CURRENT_MINER_ADVANCE_SET_COUNT);
    public int Room => Player.Chests.Sets.MaxStackChest;

    /// <summary>When the store is full again, in ticks of <see cref="UserData.HomeTime"/>.</summary>
    public long FullTime { get => Player.Values.Get(FullKey, 0L); set => Player.Values.Set(FullKey, value); }
    PreferenceKey FullKey =>
        Player.OfMap(NEXT_REFILL_ALL_ADVANCE_SET_TIME, NEXT_REFILL_ALL_EVENT_ADVANCE_SET_TIME, NEXT_REFILL_ALL_MINER_ADVANCE_SET_TIME);

    /// <summary>Until one more comes into the store.</summary>
    public double SecondsToNext => TimeSpan.FromTicks(FullTime - Math.Max(0, Room - InStore - 1) * RefillTicks - Player.HomeTime.Ticks).TotalSeconds;
    long RefillTicks => TimeSpan.FromMinutes(Player.Chests.Sets.ChestRefillTime).Ticks;

    /// <summary>The player has looked into the shop since the last chest for an ad came. It is not stored.</summary>
    public bool IsStoreSeen { get; set; }
    public bool HasStoreNews => !IsStoreSeen && OfToday == 0 && InStore > 0;

    /// <summary>Brings back what time has brought back, on the map whose chests count.</summary>
    public void Refill()
    {
        var now = Game.Wall.Local;
        if (NextTime.IsAstray(now, now.UntilMidnight(), out long latest)) NextTime = latest;
        if (OfToday == 0 && now.Date.Ticks > NextTime)
        {
            OfToday = 1;
            NextTime = now.Ticks;
            // These two belong to the stored form. How many chests there are follows from the store alone.
            Player.Values.Set(DAILY_ADVANCE_SET_COUNT, MAX_ADVANCE_SET_PER_DAY);
            Player.Values.Set(NEXT_ADVANCE_SET_TIME, now.Ticks);
        }
        RefillStore();
    }

    public void RefillStore()
    {
        var longest = new TimeSpan((Room - InStore) * RefillTicks);
        if (FullTime.IsAstray(Player.HomeTime, longest, out long latest)) FullTime = latest;
        if (InStore >= Room) return;
        long left = FullTime - Player.HomeTime.Ticks;
        long missing = left > 0 ? (left - 1) / RefillTicks + 1 : 0;
        int count = (int)Math.Max(0, Room - missing);
        if (count > InStore) IsStoreSeen = false;
        if (count != InStore) InStore = count;
    }

    public void TakeOfToday()
    {
        // The date of this moment says when the chest was taken, so it must not slip into tomorrow.
        var now = Game.Wall.Local;
        NextTime = Math.Min(now.AddMinutes(FREE_SET_COOLDOWN).Ticks, (now + now.UntilMidnight()).Ticks);
        OfToday--;
    }

    public void TakeFromStore()
    {
        InStore--;
        FullTime = Math.Max(FullTime, Player.HomeTime.Ticks) + RefillTicks;
    }

    public override void BringUpToDate(int version) => Refill();
}
