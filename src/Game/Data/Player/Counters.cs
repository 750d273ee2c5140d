using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>What is counted over all worlds.</summary>
partial class UserData
{
    [Unused] public Subject<Unit> OnHighestOrderValueChanged { get; } = new();

    /// <summary>Upgrades of stages.</summary>
    public int UpgradeCount { get => values.Get(UPGRADE_COUNT, 0); set => values.Set(UPGRADE_COUNT, value); }
    /// <summary>Elders that have ever joined.</summary>
    public int OrcManagerCount { get => values.Get(ORCMANAGER_COUNT, 0); set => values.Set(ORCMANAGER_COUNT, value); }
    public float HighestOrderValue { get => values.Get(HIGHEST_ORDER_VALUE, 0f); set => values.Set(HIGHEST_ORDER_VALUE, value, OnHighestOrderValueChanged); }
}
