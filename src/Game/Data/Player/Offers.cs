using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>What is on offer. The trail of gifts is another one on the maps of the caravan event.</summary>
partial class UserData
{
    public Subject<Unit> OnTriggerTreasureTrail { get; } = new();
    public Subject<Unit> OnTreasureTrailExpired { get; } = new();
    public Subject<Unit> OnResetTreasureTrail { get; } = new();
    public Subject<Unit> OnTreasureTrailStepChanged { get; } = new();
    public Subject<Unit> OnTriggerFiestaVault { get; } = new();

    public bool HasTriggeredCaravanStarterPack
    {
        get => values.Get(HAS_TRIGGERED_CARAVAN_STARTER_PACK, false);
        set => values.Set(HAS_TRIGGERED_CARAVAN_STARTER_PACK, value);
    }

    public bool HasTriggeredCaravanTrail
    {
        get => values.Get(HAS_TRIGGERS_CARAVAN_TRAIL, false);
        set => values.Set(HAS_TRIGGERS_CARAVAN_TRAIL, value, OnTriggerTreasureTrail);
    }

    public bool HasTriggeredFiestaVault
    {
        get => values.Get(HAS_TRIGGERED_FIESTA_VAULT, false);
        set => values.Set(HAS_TRIGGERED_FIESTA_VAULT, value, OnTriggerFiestaVault);
    }

    public TreasureTrailConfig TreasureTrailConfig => IsInMapEvent ? treasureTrailConfig.CaravanTrailConfig! : treasureTrailConfig;

    public bool HasTriggeredTreasureTrail { get => values.Get(TrailTriggered, false); set => values.Set(TrailTriggered, value, OnTriggerTreasureTrail); }
    PreferenceKey TrailTriggered => IsInMapEvent ? HAS_TRIGGERS_CARAVAN_TRAIL : HAS_TRIGGERS_TREASURE_TRAIL;

    public DateTime TreasureTrailExpiredTime { get => values.Get(TrailEnd, default(DateTime)); set => values.Set(TrailEnd, value, OnTreasureTrailExpired); }
    PreferenceKey TrailEnd => IsInMapEvent ? CARAVAN_TRAIL_EXPIRED_TIME : TREASURE_TRAIL_EXPIRED_TIME;

    public DateTime NextResetTreasureTrailTime { get => values.Get(TrailReset, default(DateTime)); set => values.Set(TrailReset, value, OnResetTreasureTrail); }
    PreferenceKey TrailReset => IsInMapEvent ? CARAVAN_TRAIL_RESET_TIME : TREASURE_TRAIL_RESET_TIME;

    /// <summary>Counted from 1.</summary>
    public int CurrentTreasureTrailStep { get => values.Get(TrailStep, 1); set => values.Set(TrailStep, value, OnTreasureTrailStepChanged); }
    PreferenceKey TrailStep => IsInMapEvent ? CURRENT_CARAVAN_TRAIL_STEP : CURRENT_TREASURE_TRAIL_STEP;

    /// <summary>The world whose rewards the trail gives.</summary>
    public int TreasureTrailTargetMap
    {
        get => IsInMapEvent ? GameDefine.CARAVAN_EVENT_MAP_ID : values.Get(TREASURE_TRAIL_TARGET_MAP, 0);
        set
        {
            if (!IsInMapEvent) values.Set(TREASURE_TRAIL_TARGET_MAP, value);
        }
    }
}
