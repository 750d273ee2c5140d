using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>What is on offer. The rules are the shop's.</summary>
partial class UserData
{
    /// <summary>An event has begun for the player, at this local time.</summary>
    public Subject<(SpecialEventType Kind, DateTime Start)> OnEventBegan { get; } = new();

    public OfferRecord StarterPack { get; } = new(values, HAS_TRIGGERED_STARTER_PACK, STARTER_PACK_EXPIRY_TIME);
    public OfferRecord CaravanStarterPack { get; } = new(values, HAS_TRIGGERED_CARAVAN_STARTER_PACK, CARAVAN_STARTER_PACK_EXPIRY_TIME);
    public OfferRecord NoAdsPack { get; } = new(values, HAS_TRIGGERED_NO_ADS_PACK, end: null);
    public OfferRecord DailyOffers { get; } = new(values, HAS_TRIGGERS_DAILY_OFFERS, NEXT_RESET_DAILY_OFFERS_TIME);
    public PreferenceProperty<List<DailyOffersData>> DailyOffersList { get; } = values.Json<List<DailyOffersData>>(DAILY_OFFERS_DATA);
    public VipCardRecord VipCard { get; } = new(values);
    public MonkChestRecord MonkChestOffer { get; } = new(values);

    public VaultRecord GoldVault { get; } = new(values, HAS_TRIGGERED_GOLD_VAULT, NEXT_RESET_GOLD_VAULT_TIME,
        GOLD_VAULT_LEVEL, GOLD_VAULT_MAX_LEVEL, GOLD_VAULT_VALUE, GOLD_VAULT_WORLD_ID);
    public VaultRecord FiestaVault { get; } = new(values, HAS_TRIGGERED_FIESTA_VAULT, NEXT_RESET_FIESTA_VAULT_TIME,
        FIESTA_VAULT_LEVEL, FIESTA_VAULT_MAX_LEVEL, FIESTA_VAULT_VALUE, FIESTA_VAULT_WORLD_ID);

    public TrailRecord TreasureTrail { get; } = new(values, HAS_TRIGGERS_TREASURE_TRAIL, TREASURE_TRAIL_EXPIRED_TIME,
        TREASURE_TRAIL_RESET_TIME, CURRENT_TREASURE_TRAIL_STEP, TREASURE_TRAIL_TARGET_MAP);
    public TrailRecord CaravanTrail { get; } = new(values, HAS_TRIGGERS_CARAVAN_TRAIL, CARAVAN_TRAIL_EXPIRED_TIME,
        CARAVAN_TRAIL_RESET_TIME, CURRENT_CARAVAN_TRAIL_STEP, CARAVAN_TRAIL_TARGET_MAP);

    public bool HasTriggeredCaravanStarterPack { get => CaravanStarterPack.IsTriggered; set => CaravanStarterPack.IsTriggered = value; }
    public bool HasTriggeredCaravanTrail { get => CaravanTrail.IsTriggered; set => CaravanTrail.IsTriggered = value; }
    public bool HasTriggeredFiestaVault { get => FiestaVault.IsTriggered; set => FiestaVault.IsTriggered = value; }
}
