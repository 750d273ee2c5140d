using Engine.World;
using Qel.App;
using Qel.Data;

namespace Qel.Production;

/// <summary>A stage has been opened, and its show is over.</summary>
readonly record struct StageUnlocked(Stage Stage);

/// <summary>A stage has risen by a level.</summary>
readonly record struct StageUpgraded(Stage Stage);

/// <summary>A stage has just been opened and begins to show.</summary>
readonly record struct MsgUnlockStage(StageType StageType);

/// <summary>
/// Something that can be opened in a world: a field, a machine site, the order well, a new part of the map. It keeps nothing of its own:
/// whether it is open and how far it has come is in the player's state. Figures that a kind of stage has no use for are 0.
/// </summary>
abstract class Stage(StageType stageType) : Component, ICameraStop
{
    [field: Inject] protected UserData UserData { get; } = null!;
    [field: Inject] protected ProductionStageConfig StageConfig { get; } = null!;
    [field: Inject] protected ElderConfig ElderConfig { get; } = null!;
    [field: Inject] protected StageManager StageManager { get; } = null!;
    [Inject] readonly UserDataConfig userDataConfig = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly CameraController cameraController = null!;

    public StageType StageType => stageType;
    public virtual string DisplayName => userDataConfig.DisplayNameDict.GetValueOrDefault(stageType, "");
    public virtual Vector3 ZoomPos => Owner.Position;
    public virtual SceneObject? BuildPrompt => null;
    public virtual Tween? OnCameraZoomIn(Camera camera) => null;
    /// <summary>Its show is still going on.</summary>
    public bool IsPlayingUnlockSequence { get; protected set; }

    public virtual bool HasUnlocked => UserData.UnlockedStages.Contains(stageType);
    public virtual bool CanUnlock => true;
    /// <summary>Worth a flight of the camera when it can be opened.</summary>
    public virtual bool CanZoomIn => false;
    public virtual float UnlockPrice => 0;
    public virtual int UnlockXpReward => 0;

    public virtual int CurrentLevel => 0;
    public virtual int MaxConfigLevel => 0;
    public virtual int MaxAvailableLevel => 0;
    public bool HasNextLevel => CurrentLevel < MaxConfigLevel;
    public virtual float UpgradePrice => 0;

    public virtual int MaxWorker => 0;
    public virtual int MaxWorkerNextLevel => 0;
    public virtual int StorageValue => 0;
    public virtual int StorageValueNextLevel => 0;
    public virtual int StorageLevel => 0;
    /// <summary>Gold that one product is worth.</summary>
    public virtual int ProductValue => 0;
    public virtual int ProductElixirValue => 0;
    /// <summary>Products of one round of work.</summary>
    public virtual float Output => 0;
    public virtual float OutputNextLevel => 0;
    /// <summary>Seconds that an orc of level 1 works for one round.</summary>
    public virtual float Workload => 0;
    public virtual float WorkloadNextLevel => 0;

    /// <summary>0 before he has joined.</summary>
    public int ElderLevel => UserData.GetElderLevel(ElderId);
    public int ElderCards => UserData.GetElderCardCount(ElderId);
    protected int ElderId => ElderConfig.GetIdFromStageType(stageType);
    /// <summary>The next level changes the look.</summary>
    public bool IsModelChanged => NextRequirement.IsModelChanged;
    public bool RequireEvolution => NextRequirement.RequireEvolution;
    public int RequireTokenLevel => NextRequirement.RequireTokenLevel;
    public int RequireToken
    {
        get
        {
            int cards = 0;
            for (int level = ElderLevel; level < RequireTokenLevel; level++) cards += ElderConfig.GetElderConfigDataFromStage(stageType)!.Stats[level].CardRequired;
            return cards;
        }
    }

    public virtual bool CanUpgrade => HasUnlocked && HasNextLevel && UserData.Gold >= UpgradePrice && HasCards;
    bool HasCards => RequireToken == 0 || ElderCards >= RequireToken;

    /// <summary>What it takes to reach the next level is written in that level's row.</summary>
    StageConfigStat NextRequirement => StageConfig.Dict[stageType].Stats[Math.Clamp(CurrentLevel, 0, MaxConfigLevel - 1)];

    public virtual bool Unlock(bool unlockImmediately) => false;
    public virtual bool Upgrade(Action? onUpgradeAnimationCompleted = null) => false;
    /// <summary>Looks whether it can be opened by now.</summary>
    public virtual void UpdateState() { }

    /// <summary>Tells the player about it. Meanwhile the camera looks there.</summary>
    public virtual void ShowUI()
    {
        var view = views.Get<StageInfoView>();
        view.Init(this);
        view.OnCloseView = () => cameraController.Unfocus();
        view.Show();
        cameraController.Focus(ZoomPos, GameDefine.ZOOM_ORTHO_SIZE);
    }

    /// <summary>How many times as much comes out under its elder.</summary>
    public float GetElderOutputMultiplier() => UserData.HasElder(ElderId) ? ElderConfig.GetElderConfigDataFromId(ElderId)!.GetOutputMultiplier(ElderLevel) : 1;
}
