namespace Qel.Data;

/// <summary>What stands in the present world.</summary>
partial class UserData
{
    public Subject<StageType> OnUnlockStage { get; } = new();
    public Subject<Unit> OnOrderBecomeUnlockable { get; } = new();

    /// <summary>The stages that are open, in the order of opening.</summary>
    public IReadOnlyList<StageType> UnlockedStages => MapData.UnlockedStages;
    /// <summary>A stage that was never upgraded is not here, and at level 1.</summary>
    public ObservableMap<StageType, int> StagesLevel { get; } = new();

    public bool IsUnlocked(StageType type) => MapData.UnlockedStages.Contains(type);

    public void UnlockStage(StageType type)
    {
        if (IsUnlocked(type)) return;
        MapData.UnlockedStages.Add(type);
        SaveMapData();
        OnUnlockStage.OnNext(type);
        Ledger.StageNoted.OnNext(type);
    }

    public void UpgradeStage(StageType type)
    {
        StagesLevel[type] = MapData.StagesLevel[type] = MapData.StagesLevel.GetValueOrDefault(type, 1) + 1;
        SaveMapData();
    }

    /// <summary>For developers: all stages are at level 1 again.</summary>
    public void CheatResetStage()
    {
        foreach (var type in MapData.StagesLevel.Keys.ToList()) StagesLevel[type] = MapData.StagesLevel[type] = 1;
        SaveMapData();
    }

    /// <summary>Whether the order well can be unlocked. The well sets this.</summary>
    public bool CanUnlockOrder
    {
        get => MapData.CanUnlockOrder;
        set
        {
            if (value == CanUnlockOrder) return;
            MapData.CanUnlockOrder = value;
            SaveMapData();
            if (value) OnOrderBecomeUnlockable.OnNext(default);
        }
    }

    public bool IsUnlockedOrder { get => MapData.IsUnlockOrder; set => Change(map => map.IsUnlockOrder = value); }
}
