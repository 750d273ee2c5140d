using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>Features that open once and stay open. The features themselves decide when.</summary>
partial class UserData
{
    public Subject<Unit> OnUnlockShop { get; } = new();
    public Subject<Unit> OnUnlockedMapView { get; } = new();
    public Subject<Unit> OnHasHandTutorialMapView { get; } = new();

    public bool HasUnlockedQuest { get => values.Get(HAS_UNLOCKED_QUEST, false); set => values.Set(HAS_UNLOCKED_QUEST, value); }
    public bool HasUnlockedDailyTask { get => values.Get(HAS_UNLOCKED_DAILY_TASK, false); set => values.Set(HAS_UNLOCKED_DAILY_TASK, value); }
    public bool HasUnlockedKelvraPass { get => values.Get(HAS_UNLOCKED_KELVRA_PASS, false); set => values.Set(HAS_UNLOCKED_KELVRA_PASS, value); }
    public bool HasUnlockedShop { get => values.Get(HAS_UNLOCKED_SHOP, false); set => Open(HAS_UNLOCKED_SHOP, value, OnUnlockShop); }
    public bool HasUnlockedProductionChain { get => values.Get(HAS_UNLOCKED_PRODUCTION_CHAIN, false); set => values.Set(HAS_UNLOCKED_PRODUCTION_CHAIN, value); }
    public bool HasUnlockedWorldMap { get => values.Get(HAS_UNLOCKED_WORLD_MAP, false); set => Open(HAS_UNLOCKED_WORLD_MAP, value, OnUnlockedMapView); }
    /// <summary>A hand points at the button of the world map.</summary>
    public bool HasTutorialHandWorldMap
    {
        get => values.Get(HAS_TUTORIAL_HAND_WORLD_MAP, false);
        set => values.Set(HAS_TUTORIAL_HAND_WORLD_MAP, value, OnHasHandTutorialMapView);
    }

    public bool IsUnlockPorter { get => IsOne(UNLOCK_PORTER); set => values.Set(UNLOCK_PORTER, value); }

    /// <summary>For flags that other numbers than 1 do not set.</summary>
    bool IsOne(PreferenceKey key) => values.Get(key, 0) == 1;
}
