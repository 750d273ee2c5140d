using Qel.Data;

namespace Qel.Production;

/// <summary>Knows all stages of a world, and looks after each change which of them can be opened now.</summary>
sealed class StageManager : Component
{
    [Inject] readonly UserData userData = null!;
    readonly List<Stage> stages = [], targetStages = [];
    readonly List<ProductionStage> productionStages = [], unlockedProductionStages = [];
    bool isDirty = true;

    /// <summary>In the order of the tables.</summary>
    public IReadOnlyList<Stage> AllStages => stages;
    public IReadOnlyList<ProductionStage> ProductionStages => productionStages;
    public IEnumerable<Stage> UnlockedStages => stages.Where(stage => stage.HasUnlocked);
    public IEnumerable<ProductionStage> NextUnlockProductionStages => productionStages.Where(stage => !stage.HasUnlocked && stage.CanUnlock);
    public int MaxTotalWorker => UnlockedStages.Sum(stage => stage.MaxWorker);
    public bool HasUnlockedAllStage => stages.TrueForAll(stage => stage.HasUnlocked);
    /// <summary>Some can be opened that the player has not been shown yet.</summary>
    public bool HasTargetToZoom => targetStages.Count > 0;

    public IReadOnlyList<ProductionStage> UnlockedProductionStages
    {
        get
        {
            if (isDirty) FindUnlocked();
            return unlockedProductionStages;
        }
    }

    public ProductionStage? FindStage(StageType type) => productionStages.Find(stage => stage.StageType == type);
    public bool UnlockStage(StageType type) => FindStage(type)?.Unlock(unlockImmediately: false) == true;

    public void UpdateAllStages()
    {
        isDirty = true;
        targetStages.Clear();
        foreach (var stage in stages)
        {
            if (stage.CanZoomIn) targetStages.Add(stage);
            stage.UpdateState();
        }
    }

    protected override void Start()
    {
        stages.AddRange(Scene.FindAll<Stage>());
        productionStages.AddRange(stages.OfType<ProductionStage>());
        userData.OnLevelChanged.Subscribe(_ => UpdateAllStages()).UntilDestroyed(this);
        Listen<StageUnlocked>(_ => UpdateAllStages());
        UpdateAllStages();
    }

    void FindUnlocked()
    {
        unlockedProductionStages.Clear();
        unlockedProductionStages.AddRange(productionStages.Where(stage => stage.HasUnlocked));
        isDirty = false;
    }
}
