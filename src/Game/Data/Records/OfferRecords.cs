using System.Text.Json.Serialization;
using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>What is kept of every offer. Times are local.</summary>
/// <param name="end">Null for an offer that does not run out.</param>
class OfferRecord(KeptValues values, PreferenceKey triggered, PreferenceKey? end)
{
    protected KeptValues Values => values;

    public bool IsTriggered { get => values.Get(triggered, false); set => values.Set(triggered, value); }
    public bool HasEnd => end != null;
    public DateTime End { get => end is { } key ? values.Get(key, default(DateTime)) : DateTime.MaxValue; set => values.Set(end!.Value, value); }
}

sealed class VaultRecord(
    KeptValues values, PreferenceKey triggered, PreferenceKey end, PreferenceKey level, PreferenceKey maxLevel, PreferenceKey content, PreferenceKey world)
    : OfferRecord(values, triggered, end)
{
    /// <summary>Counted from 0.</summary>
    public int Level
    {
        get => Values.Get(level, 1);
        set
        {
            Values.Set(level, value);
            Values.Set(maxLevel, Math.Max(value, MaxLevel));
        }
    }

    public int MaxLevel => Values.Get(maxLevel, 1);
    public float Value { get => Values.Get(content, 0f); set => Values.Set(content, value); }
    /// <summary>The world whose figures hold until the vault is emptied.</summary>
    public int WorldId { get => Values.Get(world, 0); set => Values.Set(world, value); }
}

sealed class TrailRecord(KeptValues values, PreferenceKey triggered, PreferenceKey end, PreferenceKey reset, PreferenceKey step, PreferenceKey map)
    : OfferRecord(values, triggered, end)
{
    public DateTime NextReset { get => Values.Get(reset, default(DateTime)); set => Values.Set(reset, value); }
    /// <summary>The next one to be taken, counted from 1.</summary>
    public int Step { get => Values.Get(step, 1); set => Values.Set(step, value); }
    /// <summary>The world whose rewards this round pays.</summary>
    public int TargetMap { get => Values.Get(map, 0); set => Values.Set(map, value); }
}

sealed class VipCardRecord(KeptValues values) : OfferRecord(values, HAS_TRIGGERED_VIP_CARD, VIP_CARD_EXPIRED_TIME)
{
    public DateTime Start { get => Values.Get(VIP_CARD_START_TIME, default(DateTime)); set => Values.Set(VIP_CARD_START_TIME, value); }

    public DateTime NextDailyRewards
    {
        get => Values.Get(NEXT_RESET_VIP_CARD_DAILY_REWARDS, default(DateTime));
        set => Values.Set(NEXT_RESET_VIP_CARD_DAILY_REWARDS, value);
    }
}

/// <summary>Events trigger it, again and again, so it counts instead of keeping a flag.</summary>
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

/// <summary>One of the packs that are on offer today.</summary>
/// <param name="PackId">Its row in the table.</param>
/// <param name="HighestWorldId">When it was drawn, which settles what it holds.</param>
sealed record DailyOffersData(
    [property: JsonPropertyName("packId")] int PackId,
    [property: JsonPropertyName("highestWorldId")] int HighestWorldId,
    [property: JsonPropertyName("hasPurchased")] bool HasPurchased = false);
