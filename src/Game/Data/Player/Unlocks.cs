using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>Features that open once and stay open. The features themselves decide when.</summary>
partial class UserData
{
    public Subject<Unit> OnUnlockShop { get; } = new();

    public bool HasUnlockedShop { get => values.Get(HAS_UNLOCKED_SHOP, false); set => Open(HAS_UNLOCKED_SHOP, value, OnUnlockShop); }
    public bool HasUnlockedProductionChain { get => values.Get(HAS_UNLOCKED_PRODUCTION_CHAIN, false); set => values.Set(HAS_UNLOCKED_PRODUCTION_CHAIN, value); }
    public bool IsUnlockPorter { get => IsOne(UNLOCK_PORTER); set => values.Set(UNLOCK_PORTER, value); }

    /// <summary>Whether a flag is 1. Other numbers do not set it.</summary>
    bool IsOne(PreferenceKey key) => values.Get(key, 0) == 1;
}
