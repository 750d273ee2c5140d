using Qel.App;
using Qel.Data;

namespace Qel.Production;

/// <summary>Knows all stages of a world, and looks after each change which of them can be opened now.</summary>
sealed class StageManager : Component
{
    const float BeforeCinematic = 0.5f;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly CameraController camera = null!;
    readonly List<Stage> stages = [], targetStages = [];
    readonly List<ProductionStage> productionStages = [], unlockedProductionStages = [];
    bool isDirty = true;

    /// <summary>A stage has been opened, and the player is being shown what it makes possible.</summary>
    public bool IsUnlocking { get; private set; }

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
        foreach (var stage in stages) stage.UpdateState();
        Listen<MsgUnlockStage>(_ => IsUnlocking = true);
        Listen<StageUnlocked>(_ =>
        {
            UpdateAllStages();
            ShowTargets(BeforeCinematic);
        });
        userData.OnLevelChanged.Subscribe(_ => UpdateAllStages()).UntilDestroyed(this);
    }

    /// <summary>Takes the player to all stages that can be opened since the last change.</summary>
    public void ShowTargets(float delay = 0)
    {
        if (HasTargetToZoom) After(delay, () => camera.PlayCinematic([.. targetStages], returnToOriginalPos: true, onFinished: EndUnlocking), isInterface: true);
        else EndUnlocking();
    }

    void EndUnlocking()
    {
        IsUnlocking = false;
        foreach (var stage in stages) stage.UpdateState();
    }

    void FindUnlocked()
    {
        unlockedProductionStages.Clear();
        unlockedProductionStages.AddRange(productionStages.Where(stage => stage.HasUnlocked));
        isDirty = false;
    }
}
