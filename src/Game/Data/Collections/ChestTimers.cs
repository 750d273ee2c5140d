using Engine.Time;

namespace Qel.Data;

/// <summary>The chests that cost no money: one free each day, and a store of those for an ad that fills up by the hour.</summary>
partial class UserData
{
    long RefillTicks => TimeSpan.FromMinutes(GachaConfig.ChestRefillTime).Ticks;

    /// <summary>The player has looked into the shop since the last chest for an ad came. It is not stored.</summary>
    public bool HasSeenAdvanceSets { get; set; }
    public bool HasAdvanceSetNews => !HasSeenAdvanceSets && DailyFreeSetCount == 0 && CurrentAdvanceSetCount > 0;

    /// <summary>Brings back what time has brought back, on the map whose chests count.</summary>
    public void LoadShopData()
    {
        var now = game.Wall.Local;
        if (NextFreeSetTime.IsAstray(now, now.UntilMidnight(), out long latest)) NextFreeSetTime = latest;
        if (DailyFreeSetCount < GameDefine.MAX_FREE_SET_PER_DAY && now.Date.Ticks > NextFreeSetTime)
        {
            DailyFreeSetCount = GameDefine.MAX_FREE_SET_PER_DAY;
            DailyAdvanceSetCount = GameDefine.MAX_ADVANCE_SET_PER_DAY;
            NextFreeSetTime = NextAdvanceSetTime = now.Ticks;
        }
        UpdateCurrentAdvanceSetCount();
    }

    public void UpdateCurrentAdvanceSetCount()
    {
        var longest = new TimeSpan((GachaConfig.MaxStackChest - CurrentAdvanceSetCount) * RefillTicks);
        if (NextRefillAllAdvanceSetTime.IsAstray(HomeTime, longest, out long latest)) NextRefillAllAdvanceSetTime = latest;
        if (CurrentAdvanceSetCount >= GachaConfig.MaxStackChest) return;
        long left = NextRefillAllAdvanceSetTime - HomeTime.Ticks;
        long missing = left > 0 ? (left - 1) / RefillTicks + 1 : 0;
        int count = (int)Math.Max(0, GachaConfig.MaxStackChest - missing);
        if (count > CurrentAdvanceSetCount) HasSeenAdvanceSets = false;
        if (count != CurrentAdvanceSetCount) CurrentAdvanceSetCount = count;
    }

    /// <summary>When one more comes into the store.</summary>
    public long GetNextRefillAdvanceSetTime() =>
        NextRefillAllAdvanceSetTime - Math.Max(0, GachaConfig.MaxStackChest - CurrentAdvanceSetCount - 1) * RefillTicks;

    public double SecondsToNextAdvanceSet => TimeSpan.FromTicks(GetNextRefillAdvanceSetTime() - HomeTime.Ticks).TotalSeconds;

    public void SpendFreeSet()
    {
        // The date of this moment says when the chest was taken, so it must not slip into tomorrow.
        var now = game.Wall.Local;
        NextFreeSetTime = Math.Min(now.AddMinutes(GameDefine.FREE_SET_COOLDOWN).Ticks, (now + now.UntilMidnight()).Ticks);
        DailyFreeSetCount--;
    }

    public void SpendAdvanceSet()
    {
        CurrentAdvanceSetCount--;
        NextRefillAllAdvanceSetTime = Math.Max(NextRefillAllAdvanceSetTime, HomeTime.Ticks) + RefillTicks;
    }
}

/// <summary>The player wants to go to the shop from a screen that does not know it.</summary>
readonly record struct ShopRequested;
