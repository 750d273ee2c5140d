using Art.Building;
using Engine.Geometry;
using Engine.World;
using Qel.App;
using Qel.Data;
using Qel.Locks;

namespace Qel.Production;

/// <summary>
/// Something that can be opened in a world: a field, a machine site, the order well, a new part of the map. It keeps nothing of its own:
/// whether it is open and how far it has come is in the player's state. Figures that a kind of stage has no use for are 0.
/// </summary>
/// <param name="plot">What is there before.</param>
/// <param name="works">All that is there once the stage is open: piles, beds, machines.</param>
abstract partial class Stage(StageType stageType, SceneObject plot, SceneObject works) : Component, ICameraStop
{
    static readonly Vector2 plotSize = new(8, 6);
    [field: Inject] protected UserData UserData { get; } = null!;
    [field: Inject] protected ProductionStageConfig StageConfig { get; } = null!;
    [field: Inject] protected ElderConfig ElderConfig { get; } = null!;
    [field: Inject] protected StageManager StageManager { get; } = null!;
    [field: Inject] protected ProductionChainGraph Graph { get; } = null!;
    [Inject] readonly StageVariantsConfig variants = null!;
    [Inject] readonly UserDataConfig userDataConfig = null!;
    [Inject] readonly SceneryConfig scenery = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly CameraController cameraController = null!;
    [Inject] readonly ProductionChain chain = null!;
    StageType[]? partsAbove;

    public StageType StageType => stageType;
    public virtual string DisplayName => NameOf(stageType);
    /// <summary>What stands there once it is open. New parts of the map have nothing.</summary>
    public Workplace? Building => Art.Stages.Sites.All.GetValueOrDefault(variants.ModelOf(StageType))?.Building;
    string NameOf(StageType type) => variants.NameOf(type, userDataConfig);
    /// <summary>Whether customers come here.</summary>
    public virtual bool TakesOrders => false;
    public virtual Vector3 ZoomPos => Owner.Position;
    /// <summary>Where it stands, as a rectangle of X and Z.</summary>
    public virtual Rect Ground
    {
        get
        {
            var size = HasUnlocked && Owner.Find<ResourceArea>() is { } area ? area.YardSize : plotSize;
            return Rect.Around(new(ZoomPos.X, ZoomPos.Z), size.X, size.Y);
        }
    }
    /// <summary>Whether the plot says that the stage can be opened.</summary>
    public bool IsForSale { get; private set; }
    public SceneObject? BuildPrompt => IsForSale ? plot : null;
    /// <summary>Whether the show of its opening is still going on.</summary>
    public bool IsPlayingUnlockSequence { get; protected set; }

    /// <summary>The picture of the gold that it costs. An event has its own.</summary>
    public string Coin => UserData.RewardIconDictionary[QuestRewardType.Gold];
    public virtual bool HasUnlocked => UserData.UnlockedStages.Contains(stageType);
    public virtual bool CanUnlock =>
        UserData.Level >= Graph.GetMinLevel(stageType) && Array.TrueForAll(Graph.GetRequiredStage(stageType), UserData.UnlockedStages.Contains);
    /// <summary>What must come before it can be opened, in a few words; then nothing.</summary>
    public virtual string WaitsFor
    {
        get
        {
            int level = Graph.GetMinLevel(stageType);
            if (UserData.Level < level) return $"Level {level}";
            foreach (var needed in Graph.GetRequiredStage(stageType))
                if (!UserData.UnlockedStages.Contains(needed)) return StageManager.FindAnyStage(needed)?.AsCondition ?? $"After {NameOf(needed)}";
            return "";
        }
    }

    /// <summary>How the stage is named as the condition of others that open after it.</summary>
    protected virtual string AsCondition => $"After {DisplayName}";

    /// <summary>Whether the camera has to show that it can be opened, as that has not been so until now.</summary>
    public virtual bool CanZoomIn => !IsForSale && !HasUnlocked && CanUnlock;
    /// <summary>What the tables ask for opening it.</summary>
    protected virtual float ListedUnlockPrice => Graph.GetUnlockPrice(stageType);
    /// <summary>Price of opening it, before the gods have taken something off.</summary>
    public float FullUnlockPrice => PriceOf(ListedUnlockPrice, discount: 0);
    public float UnlockPrice => PriceOf(ListedUnlockPrice, Discount);
    public int UnlockXpReward => Graph.GetXpReward(stageType);

    public int CurrentLevel => UserData.StagesLevel.GetValueOrDefault(stageType, 1);
    public virtual int MaxConfigLevel => 0;
    [Unused] public virtual int MaxAvailableLevel => 0;
    public bool HasNextLevel => CurrentLevel < MaxConfigLevel;
    /// <summary>What the tables ask for the next level.</summary>
    protected virtual float ListedUpgradePrice => 0;
    public float FullUpgradePrice => PriceOf(ListedUpgradePrice, discount: 0);
    public float UpgradePrice => PriceOf(ListedUpgradePrice, Discount);
    float Discount => UserData.GetBuff(PantheonType.UnlockUpgradePriceReduce);

    /// <summary>Rounded up once, after the gods and the stars have had their say.</summary>
    float PriceOf(float listed, float discount) => MathF.Ceiling(listed * (1 - discount) * Prestige.GoldSpendMultiplier);

    public virtual int MaxWorker => 0;
    public virtual int MaxWorkerNextLevel => 0;
    /// <summary>The level from which so many orcs fit. 0 when they always do, or never.</summary>
    public virtual int GetLevelUnlockWorker(int workerCount) => 0;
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

    /// <summary>Factors on all prices, for those who have begun this world again.</summary>
    protected PrestigeLevelConfig Prestige => UserData.GetCurrentPrestigeConfig(UserData.CurrentWorld);

    /// <summary>The level of the stage's elder; 0 before he has joined.</summary>
    public int ElderLevel => UserData.GetElderLevel(ElderId);
    public int ElderCards => UserData.GetElderCardCount(ElderId);
    /// <summary>Null for a stage that has none.</summary>
    public ElderFacts? Elder => ElderConfig.GetElderConfigDataFromStage(stageType) is { } elder
        ? new(elder, ElderLevel, UserData.IsUnlockedElder || tutorials.IsElderUnlockedTemporarily, UserData.CanUpgradeElder(elder))
        : null;
    protected int ElderId => ElderConfig.GetIdFromStageType(stageType);
    /// <summary>The next level changes the look.</summary>
    [Unused] public virtual bool IsModelChanged => false;
    public virtual bool RequireEvolution => false;
    public virtual int RequireTokenLevel => 0;
    /// <summary>Cards of its elder that the next level takes. Only a new form takes any.</summary>
    public int RequireToken
    {
        get
        {
            int cards = 0;
            if (!RequireEvolution) return cards;
            for (int level = ElderLevel; level < RequireTokenLevel; level++)
                cards += ElderConfig.GetElderConfigDataFromStage(stageType)!.Stats[level].CardRequired;
            return cards;
        }
    }

    public virtual bool CanUpgrade => HasUnlocked && HasNextLevel && UserData.Gold >= UpgradePrice && HasCards;
    bool HasCards => RequireToken == 0 || ElderCards >= RequireToken;

    /// <summary>Looks whether it can be opened by now.</summary>
    public virtual void UpdateState()
    {
        if (!HasUnlocked && CanUnlock && Graph.CanUnlockImmediately(stageType)) Unlock(unlockImmediately: true);
        IsForSale = !HasUnlocked && CanUnlock;
        plot.IsActive = !HasUnlocked;
        works.IsActive = HasUnlocked;
    }

    /// <summary>The camera comes, and the sign pops up.</summary>
    public virtual Tween? OnCameraZoomIn(Camera camera)
    {
        var arrive = camera.MoveTo(plot.Position, 1, Ease.OutCubic);
        return new TweenSequence().Append(arrive).Call(() => plot.LocalScale = default).Append(plot.ScaleTo(Vector3.One, 0.3f, Ease.OutBack)).Wait(0.5f);
    }

    /// <summary>The player has touched it.</summary>
    public void Tap()
    {
        if (!IsUnderClouds && !StageManager.IsBlockClick && tutorials.CanClickStage(stageType)) ShowUI();
    }

    /// <summary>Whether clouds hide its plot, so that it shows no sign and takes no tap.</summary>
    public bool IsUnderClouds => !HasUnlocked && HasCloudsAbove;

    /// <summary>Whether there are still clouds over it. What opens by itself may have to wait until the camera has come and they are gone.</summary>
    public bool HasCloudsAbove
    {
        get
        {
            foreach (var part in partsAbove ??= FindPartsAbove())
                if (!UserData.IsUnlocked(part) || StageManager.Covered.Contains(part) || StageManager.Clearing.Contains(part)) return true;
            return false;
        }
    }

    StageType[] FindPartsAbove() => [.. scenery.Clouds.Keys.Where(part => scenery.Clouds[part].Any(bank => bank.Covers(Owner.Position)))];

    /// <summary>Shows him where to get the next level.</summary>
    public virtual void PointOutUpgrade()
    {
        ShowUI();
        views.Get<StageInfoView>().HighlightUpgradeButton();
    }

    /// <summary>Tells the player about it. Meanwhile the camera looks there.</summary>
    public virtual void ShowUI()
    {
        var view = views.Get<StageInfoView>();
        view.FinishClosing();
        view.Init(this, chain);
        Present(view);
    }

    /// <summary>Adds what only this kind of stage has to tell.</summary>
    public virtual StageFacts Describe(StageFacts facts) => facts;

    /// <summary>Opens a screen about it in place of all others.</summary>
    protected void Present(UIView view)
    {
        view.FinishClosing();
        views.HideAllView(but: view);
        view.OnCloseView = () => cameraController.Unfocus();
        view.Show();
        cameraController.FocusBeside(Ground);
    }

    /// <summary>How many times as much comes out under its elder, see <see cref="ElderConfigData.GetOutputMultiplier"/>.</summary>
    public float GetElderOutputMultiplier() => UserData.HasElder(ElderId) ? ElderConfig.GetElderConfigDataFromId(ElderId)!.GetOutputMultiplier(ElderLevel) : 1;
}
