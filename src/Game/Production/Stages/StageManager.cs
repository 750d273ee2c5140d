using Qel.App;
using Qel.Data;
using Qel.Locks;

namespace Qel.Production;

/// <summary>Knows all stages of a world, and looks after each change which of them can be opened now.</summary>
sealed class StageManager : Component
{
    const float AfterUnlock = 0.5f, AfterLevelUp = 1.5f;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly CameraController camera = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    readonly List<Stage> stages = [];
    /// <summary>What has come on sale or has opened, and the camera has yet to show.</summary>
    readonly List<Stage> targets = [];
    readonly List<ProductionStage> productionStages = [], unlockedProductionStages = [];
    bool isDirty = true;
    double? cinematicAt;

    /// <summary>A stage has been opened, and the player is being shown what it makes possible.</summary>
    public bool IsUnlocking { get; private set; }
    /// <summary>The player is chasing somebody, and a tap that misses is not meant for a stage.</summary>
    public bool IsBlockClick { get; set; }

    /// <summary>Parts of the map that are open, but stay under their clouds until the camera comes.</summary>
    public HashSet<StageType> Covered { get; } = [];
    /// <summary>The parts of the map whose clouds are leaving.</summary>
    public HashSet<StageType> Clearing { get; } = [];

    /// <summary>All stages, in the order of the tables.</summary>
    public IReadOnlyList<Stage> AllStages => stages;
    public IReadOnlyList<ProductionStage> ProductionStages => productionStages;
    public IEnumerable<Stage> UnlockedStages => stages.Where(stage => stage.HasUnlocked);
    public IEnumerable<ProductionStage> NextUnlockProductionStages => productionStages.Where(stage => !stage.HasUnlocked && stage.CanUnlock);
    /// <summary>All but the parts of the map.</summary>
    public IEnumerable<Stage> UpgradableStages => stages.Where(stage => stage is not ExpansionStage);
    public bool HasUnlockedAllStage => UpgradableStages.All(stage => stage.HasUnlocked);
    public bool HasTargetToZoom => targets.Count > 0;

    public IReadOnlyList<ProductionStage> UnlockedProductionStages
    {
        get
        {
            if (isDirty) FindUnlocked();
            return unlockedProductionStages;
        }
    }

    public ProductionStage? FindStage(StageType type) => productionStages.Find(stage => stage.StageType == type);

    /// <summary>Finds a stage, also the well or a part of the map, which make nothing.</summary>
    public Stage? FindAnyStage(StageType type)
    {
        foreach (var stage in stages)
            if (stage.StageType == type) return stage;
        return null;
    }

    [Unused] public bool UnlockStage(StageType type) => FindStage(type)?.Unlock(unlockImmediately: false) == true;

    public void UpdateAllStages()
    {
        isDirty = true;
        foreach (var stage in stages)
        {
            if (stage.CanZoomIn && !targets.Contains(stage)) targets.Add(stage);
            stage.UpdateState();
        }
        targets.RemoveAll(stage => !stage.IsForSale && !stage.CanZoomIn); // bought before the camera came
        IsUnlocking |= HasTargetToZoom;
    }

    protected override void Start()
    {
        stages.AddRange(Scene.FindAll<Stage>());
        productionStages.AddRange(stages.OfType<ProductionStage>());
        EndUnlocking();
        Listen<MsgUnlockStage>(_ => IsUnlocking = true);
        Listen<StageUnlocked>(_ => ShowTargets(AfterUnlock));
        userData.OnLevelChanged.Subscribe(_ => ShowTargets(AfterLevelUp)).UntilDestroyed(this);
    }

    /// <summary>Takes the player to all stages that can be opened since the last change, as soon as his hands are free, and rest.</summary>
    void ShowTargets(float delay)
    {
        UpdateAllStages();
        cinematicAt = Game.InterfaceClock.Now + delay;
    }

    protected override void Update(float seconds)
    {
        if (cinematicAt == null || Game.InterfaceClock.Now < cinematicAt) return;
        if (views.BlockOverworldInteraction || camera.IsInUse || tutorials.HoldsBackTours || !tutorials.MayTakeHand) return;
        cinematicAt = null;
        if (HasTargetToZoom) PlayTour();
        else EndUnlocking();
    }

    void PlayTour()
    {
        bool returns = !Covered.Contains(StageType.ExpansionMap_10); // the first customers are worth staying for
        var toWell = returns || FindAnyStage(StageType.Order) is not { } well ? null : Game.View.Camera.MoveTo(well.Owner.Position, 1, Ease.OutCubic);
        var cloudsFirst = targets.OrderBy(stage => stage is not ExpansionStage); // they may hide the others
        camera.PlayCinematic([.. cloudsFirst], returns, onFinished: EndUnlocking, sequenceAdditional: toWell);
    }

    void EndUnlocking()
    {
        IsUnlocking = false;
        foreach (var stage in stages) stage.UpdateState();
        targets.Clear();
        Clearing.Clear();
        if (!IsUnlocking) Covered.Clear();
    }

    void FindUnlocked()
    {
        unlockedProductionStages.Clear();
        unlockedProductionStages.AddRange(productionStages.Where(stage => stage.HasUnlocked));
        isDirty = false;
    }
}
