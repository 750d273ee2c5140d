using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Shop;

/// <summary>What is kept of the monks' chests. Events trigger them, again and again, so this counts instead of keeping a flag.</summary>
sealed class MonkChestRecord(KeptValues values)
{
    public DateTime Start
    {
        get => values.Get(MONK_CHEST_OFFER_ACTIVATION_TIME, default(DateTime));
        set => values.Set(MONK_CHEST_OFFER_ACTIVATION_TIME, value);
    }

    public DateTime End { get => values.Get(MONK_CHEST_OFFER_EXPIRED_TIME, default(DateTime)); set => values.Set(MONK_CHEST_OFFER_EXPIRED_TIME, value); }
    public int AvailableChests { get => values.Get(MONK_CHEST_OFFER_AVAILABLE_CHESTS, 0); set => values.Set(MONK_CHEST_OFFER_AVAILABLE_CHESTS, value); }
    public int TriggerCount { get => values.Get(MONK_CHEST_OFFER_TRIGGER_COUNT, 0); set => values.Set(MONK_CHEST_OFFER_TRIGGER_COUNT, value); }
    public bool HasShownPopup { get => values.Get(HAS_SHOWN_MONK_CHEST_OFFER_POPUP, false); set => values.Set(HAS_SHOWN_MONK_CHEST_OFFER_POPUP, value); }
}
