using Qel.Data;

namespace Qel.Shop;

/// <summary>What is kept of a vault.</summary>
sealed class VaultRecord(
    KeptValues values, ValueName triggered, ValueName end, ValueName last,
    ValueName level, ValueName maxLevel, ValueName content, ValueName world, ValueName capacity)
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
    /// <summary>What it could hold when it was last looked at. 0 for what older versions have kept.</summary>
    public int Capacity { get => Values.Get(capacity, 0); set => Values.Set(capacity, value); }
    /// <summary>The world whose figures hold until the vault is emptied.</summary>
    public int WorldId { get => Values.Get(world, 0); set => Values.Set(world, value); }
    /// <summary>The vault as it was when its time was up.</summary>
    public PreferenceProperty<EndedVault> Last { get; } = values.Json<EndedVault>(last);
}

sealed class EndedVault
{
    public DateTime End { get; init; }
    public int Level { get; init; }
    public float Value { get; init; }
}
