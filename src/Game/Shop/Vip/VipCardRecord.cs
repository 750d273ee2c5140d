/*
 * Keeps the start of the card and its next payday under keys of their own, beside the flag and the
 * end handled by the base record.
 */
using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Shop;

/// <summary>What is kept of the card.</summary>
sealed class VipCardRecord(KeptValues values) : OfferRecord(values, HAS_TRIGGERED_VIP_CARD, VIP_CARD_EXPIRED_TIME)
{
    public DateTime Start { get => Values.Get(VIP_CARD_START_TIME, default(DateTime)); set => Values.Set(VIP_CARD_START_TIME, value); }

    public DateTime NextDailyRewards
    {
        // Without a kept value this is the earliest possible date, which counts as already past.
        get => Values.Get(NEXT_RESET_VIP_CARD_DAILY_REWARDS, default(DateTime));
        set => Values.Set(NEXT_RESET_VIP_CARD_DAILY_REWARDS, value);
    }
}
