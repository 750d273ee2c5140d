using Engine.World;
using Qel.Data;
using Qel.Progression;

namespace Qel.Production;

/// <summary>A stage that makes something. Its figures come from the tables, by its level.</summary>
/// <param name="plot">What is there before.</param>
/// <param name="works">All that is there once the stage is open: piles, beds, machines.</param>
class ProductionStage(StageType stageType, SceneObject plot, SceneObject works) : Stage(stageType)
{
    const float UnlockTime = 1;
    [Inject] readonly ProductionChainGraph graph = null!;
    [Inject] readonly MachineStatsConfig machineStatsConfig = null!;
    [Inject] readonly QuestManager quests = null!;
    ResourceArea? area;

    ProductionStageConfig.Data Data => StageConfig.Dict[StageType];
    StageConfigStat Row => Data.Stats[CurrentLevel - 1];
    StageConfigStat NextRow => Data.Stats[Math.Min(CurrentLevel, MaxConfigLevel - 1)];

    /// <summary>Where its orcs work, on the same object.</summary>
    public ResourceArea ResourceArea => area ??= Owner.Find<ResourceArea>()!;

    /// <summary>The plot says that the stage can be opened.</summary>
    public bool IsForSale { get; private set; }
    public override SceneObject? BuildPrompt => IsForSale ? plot : null;

    public override bool CanUnlock => UserData.Level >= graph.GetMinLevel(StageType) && Array.TrueForAll(graph.GetRequiredStage(StageType), UserData.UnlockedStages.Contains);
    public override bool CanZoomIn => !IsForSale && !HasUnlocked && Data.FocusOnEnable && CanUnlock;
    public override float UnlockPrice => graph.GetUnlockPrice(StageType);
    public override int UnlockXpReward => graph.GetXpReward(StageType);

    public override int CurrentLevel => UserData.StagesLevel.GetValueOrDefault(StageType, 1);
    public override int MaxConfigLevel => Data.MaxLevel;
    public override int MaxAvailableLevel => StageConfig.GetMaxAvailableLevel(StageType, ElderLevel);
    public override float UpgradePrice => Row.UpgradePrice;

    public override int MaxWorker => Row.NumberOfMachine;
    public override int MaxWorkerNextLevel => NextRow.NumberOfMachine;
    public override int StorageValue => Row.StorageValue;
    public override int StorageValueNextLevel => NextRow.StorageValue;
    public override int StorageLevel => Row.StorageLevel;
    public override int ProductValue => Data.ProductValue;
    public override int ProductElixirValue => Data.ProductElixirValue;
    /// <summary>Which parts of its land are open.</summary>
    public int CurrentExpansionLevel => Row.ExpansionLevel;
    /// <summary>How often it has changed its form.</summary>
    public int Look
    {
        get
        {
            int changes = 0;
            for (int row = 0; row < CurrentLevel; row++)
                if (Data.Stats[row].IsModelChanged) changes++;
            return changes;
        }
    }

    /// <summary>The level of each of its machines. A stage where orcs harvest has one, that of its nodes.</summary>
    public int[] MachineLevels => Row.MachineInfo;
    public int[] MachineNextLevels => NextRow.MachineInfo;
    public int DefaultMachineLevel => Row.MachineInfo[0];
    public MachineStat MachineOf(int level) => machineStatsConfig.Dict[StageType].Stats[level - 1];
    public int GetMaxOrcPerMachine(int level) => MachineOf(level).MaxOrcPerMachine;

    /// <summary>The stage level from which so many orcs fit. 0 when they always do, or never.</summary>
    public int GetLevelUnlockWorker(int workerCount)
    {
        int row = Array.FindIndex(Data.Stats, row => row.NumberOfMachine >= workerCount);
        return row > 0 ? row + 1 : 0;
    }

    public override void UpdateState()
    {
        if (!HasUnlocked && CanUnlock && graph.CanUnlockImmediately(StageType)) Unlock(unlockImmediately: true);
        // While something else is being opened, the camera is on its way to what that makes possible.
        if (!StageManager.IsUnlocking || HasUnlocked) IsForSale = !HasUnlocked && CanUnlock;
        (plot.IsActive, works.IsActive) = (!HasUnlocked, HasUnlocked);
    }

    /// <summary>The camera comes, and the sign pops up.</summary>
    public override Tween? OnCameraZoomIn(Camera camera)
    {
        var popUp = new VectorTween(() => plot.LocalScale, size => plot.LocalScale = size, Vector3.One, 0.3f) { Shape = Ease.OutBack };
        return new TweenSequence().Append(camera.MoveTo(plot.Position, 1, Ease.OutCubic)).Call(OfferForSale).Append(popUp).Wait(0.5f);
    }

    void OfferForSale() => (IsForSale, plot.LocalScale) = (!HasUnlocked, default);

    public override bool Unlock(bool unlockImmediately)
    {
        if (HasUnlocked || !unlockImmediately && (!CanUnlock || UserData.Gold < UnlockPrice)) return false;
        UserData.UnlockStage(StageType);
        if (!unlockImmediately)
        {
            UserData.ChangeResource(CurrencyType.Gold, -UnlockPrice, $"UnlockStage_{StageType}");
            UserData.Xp += UnlockXpReward;
        }
        quests.InvokeEventTrigger(QuestKey.UnlockStageTypeX, new() { ProductionStageType = StageType });
        IsPlayingUnlockSequence = true;
        Publish(new MsgUnlockStage(StageType));
        UpdateState();
        After(UnlockTime, EndUnlockSequence);
        return true;
    }

    void EndUnlockSequence()
    {
        IsPlayingUnlockSequence = false;
        Publish(new StageUnlocked(this));
    }

    public override bool Upgrade(Action? onUpgradeAnimationCompleted = null)
    {
        if (!CanUpgrade) return false;
        int storageLevel = StorageLevel;
        UserData.ChangeResource(CurrencyType.Gold, -UpgradePrice, $"UpgradeStage_{StageType}_{CurrentLevel + 1}");
        if (RequireEvolution) Evolve();
        UserData.UpgradeCount++;
        UserData.UpgradeStage(StageType);
        Publish(new StageUpgraded(this));
        if (StorageLevel != storageLevel)
            foreach (var group in ResourceArea.StorageList) group.UpgradeStorage(StorageLevel);
        Rebuild(onUpgradeAnimationCompleted);
        var progress = new QuestDataTransfer { StageLevel = CurrentLevel, ProductionStageType = StageType, MapLevel = UserData.CurrentWorld + 1 };
        quests.InvokeEventTrigger(QuestKey.UpgradeXStageToLevelY, progress);
        quests.InvokeEventTrigger(QuestKey.UpgradeStageTypeXToLevelY, progress);
        quests.InvokeEventTrigger(QuestKey.UpgradeXStage);
        quests.InvokeEventTrigger(QuestKey.UpgradeStageXToLevelYAtMapZ, progress);
        return true;
    }

    /// <summary>Gives what works here its new form.</summary>
    protected virtual void Rebuild(Action? onCompleted) => onCompleted?.Invoke();

    void Evolve()
    {
        int cards = RequireToken;
        UserData.UpgradeElder(ElderId, RequireTokenLevel);
        UserData.RemoveElderCard(ElderId, cards);
    }
}
