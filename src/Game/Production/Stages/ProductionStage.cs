using Qel.Data;

namespace Qel.Production;

/// <summary>A stage that makes something. Its figures come from the tables, by its level.</summary>
class ProductionStage(StageType stageType, SceneObject plot, SceneObject works) : Stage(stageType, plot, works)
{
    [Inject] readonly MachineStatsConfig machineStatsConfig = null!;
    ResourceArea? area;

    ProductionStageConfig.Data Data => StageConfig.Dict[StageType];
    StageConfigStat Row => Data.Stats[CurrentLevel - 1];
    StageConfigStat NextRow => Data.Stats[Math.Min(CurrentLevel, MaxConfigLevel - 1)];

    /// <summary>Where its orcs work, on the same object.</summary>
    public ResourceArea ResourceArea => area ??= Owner.Find<ResourceArea>()!;

    /// <summary>The middle of its yard, seen from its pile.</summary>
    public Vector3 YardOffset { get; set; }
    public override Vector3 ZoomPos => HasUnlocked ? Owner.Position + YardOffset : base.ZoomPos;
    public override bool CanZoomIn => Data.FocusOnEnable && base.CanZoomIn;

    public override int MaxConfigLevel => Data.MaxLevel;
    public override int MaxAvailableLevel => StageConfig.GetMaxAvailableLevel(StageType, ElderLevel);
    protected override float ListedUpgradePrice => Row.UpgradePrice;
    /// <summary>What it takes to reach the next level is written in that level's row.</summary>
    StageConfigStat NextRequirement => Data.Stats[Math.Clamp(CurrentLevel, 0, MaxConfigLevel - 1)];
    public override bool IsModelChanged => NextRequirement.IsModelChanged;
    public override bool RequireEvolution => NextRequirement.RequireEvolution;
    public override int RequireTokenLevel => NextRequirement.RequireTokenLevel + Prestige.TokenLevelIncrease;

    public override int MaxWorker => Row.NumberOfMachine;
    public override int MaxWorkerNextLevel => NextRow.NumberOfMachine;
    public override int StorageValue => Row.StorageValue;
    public override int StorageValueNextLevel => NextRow.StorageValue;
    public override int StorageLevel => Row.StorageLevel;
    public override int ProductValue => Data.ProductValue;
    public override int ProductElixirValue => Data.ProductElixirValue;
    /// <summary>Which parts of its land are open.</summary>
    public int CurrentExpansionLevel => Row.ExpansionLevel;
    public int FirstLevelWithExpansion(int expansionLevel) => 1 + Array.FindIndex(Data.Stats, row => row.ExpansionLevel >= expansionLevel);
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

    /// <summary>What a round of work will take and give at the next level, at the first machine that gets better. Null when none does.</summary>
    public MachineStat? NextBatch
    {
        get
        {
            var now = MachineLevels;
            var then = MachineNextLevels;
            for (int i = 0; i < now.Length && i < then.Length; i++)
                if (then[i] > now[i]) return MachineOf(then[i]);
            return null;
        }
    }

    public override int GetLevelUnlockWorker(int workerCount)
    {
        int row = Array.FindIndex(Data.Stats, row => row.NumberOfMachine >= workerCount);
        return row > 0 ? row + 1 : 0;
    }

    protected override void Rebuild(Action? onCompleted) => ResourceArea.Rebuild(onCompleted);
}
