using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Progression;

/// <summary>
/// Older versions noted what the player waits for by a clock of their own, which was hours or days ahead once the system's had been set back. Whoever
/// may have such dates need not wait for any of them.
/// </summary>
sealed class OldWaits(UserData player) : PlayerPart(player)
{
    const string Key = "WAITS_BY_THE_WALL";
    static readonly PreferenceKey[] chests =
    [
        NEXT_FREE_CHEST_TIME, NEXT_EVENT_FREE_CHEST_TIME, NEXT_MINER_FREE_CHEST_TIME,
        NEXT_REFILL_ALL_ADVANCE_SET_TIME, NEXT_REFILL_ALL_EVENT_ADVANCE_SET_TIME, NEXT_REFILL_ALL_MINER_ADVANCE_SET_TIME,
    ];

    public override void BringUpToDate(int version)
    {
        if (Player.Values.Has(Key)) return;
        Player.Values.Set(Key, true);
        if (!Player.Clocks.WasSetBack) return;
        foreach (var world in Player.WorldData) Player.UpdateWorldClaimRewardTime(world.Id, 0);
        foreach (var chest in chests) Player.Values.Set(chest, 0L);
        Player.Values.Set(NEXT_RESET_VIP_CARD_DAILY_REWARDS, default(DateTime));
    }
}
