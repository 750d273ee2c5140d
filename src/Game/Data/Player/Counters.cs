using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>What is counted over all worlds.</summary>
partial class UserData
{
    public Subject<Unit> OnHighestOrderValueChanged { get; } = new();
    public Subject<Unit> OnEmergencySupplySpawned { get; } = new();

    readonly PreferenceProperty<Dictionary<string, int>> watchedAds = values.Json<Dictionary<string, int>>(WATCHED_ADS_COUNT);

    /// <summary>Upgrades of stages.</summary>
    public int UpgradeCount { get => values.Get(UPGRADE_COUNT, 0); set => values.Set(UPGRADE_COUNT, value); }
    /// <summary>Elders that have ever joined.</summary>
    public int OrcManagerCount { get => values.Get(ORCMANAGER_COUNT, 0); set => values.Set(ORCMANAGER_COUNT, value); }
    public float HighestOrderValue { get => values.Get(HIGHEST_ORDER_VALUE, 0f); set => values.Set(HIGHEST_ORDER_VALUE, value, OnHighestOrderValueChanged); }
    public int EmergencySupplySpawned
    {
        get => values.Get(EMERGENCY_SUPPLY_SPAWNED, 0);
        set => values.Set(EMERGENCY_SUPPLY_SPAWNED, value, OnEmergencySupplySpawned);
    }

    /// <summary>Rewarded ads that were asked for, by where they were offered.</summary>
    public IReadOnlyDictionary<string, int> WatchedAdCounts => watchedAds.Value;

    public void IncreaseWatchedAds(string placement)
    {
        watchedAds.Value[placement] = watchedAds.Value.GetValueOrDefault(placement) + 1;
        watchedAds.Save();
    }
}
