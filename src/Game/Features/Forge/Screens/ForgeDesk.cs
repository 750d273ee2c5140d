using Qel.Data;
using Qel.Production;

namespace Qel.Features;

/// <summary>What the forge's screen asks and orders.</summary>
interface IForgeDesk
{
    StageFacts Stage { get; }
    /// <summary>How much quicker the next level is, in hundredths.</summary>
    float SpeedGain { get; }
    IReadOnlyList<ForgingOrder> Orders { get; }
    /// <summary>How far the weapon on the anvil, that of the oldest order, has come, from 0 to 1.</summary>
    float Progress { get; }
    /// <summary>Seconds until all is forged. Null while nobody hammers.</summary>
    float? TotalTime { get; }
    bool IsStandFull { get; }

    WeaponFacts Read(ResourceType weapon);
    void Order(ResourceType weapon);
    void Cancel(ResourceType weapon);
    void Improve(ResourceType weapon);
    bool Upgrade();
    /// <summary>Opens an elder, or the stage that has to be built before he can join.</summary>
    void ShowElder(StageType stage);
}

/// <summary>What the codex tells of a weapon at the moment.</summary>
/// <param name="Level">0 while it is locked.</param>
sealed record WeaponFacts(int Level, string Icon, int Stock)
{
    public (ResourceType Type, int Count, bool IsEnough)[] Recipe { get; init; } = [];
    /// <summary>What goes into one after the next upgrade. Nothing at the top, and while it is locked.</summary>
    public MilitaryHouseConfig.Data[] NextRecipe { get; init; } = [];
    /// <summary>The elders that the next level takes, and the places that they look after.</summary>
    public (StageType Stage, string Place, int Level, bool IsMet)[] Elders { get; init; } = [];
    public bool IsAtTop { get; init; }
    /// <summary>Why none can be ordered now.</summary>
    public string? Refusal { get; init; }
    public bool CanImprove => !IsAtTop && Array.TrueForAll(Elders, elder => elder.IsMet);
}

sealed class ForgeDesk(MilitaryHouse house, WeaponCodex codex, StageManager stages) : IForgeDesk
{
    MilitaryArea Area => house.MilitaryArea;

    public StageFacts Stage => StageFacts.Of(house);
    public float SpeedGain => MathF.Round(100 * (house.Workload / house.WorkloadNextLevel - 1));
    public IReadOnlyList<ForgingOrder> Orders => Area.Queue.Orders;
    public float Progress => Area.Machine.Progress;
    public float? TotalTime => Area.Machine.IsTurning ? Area.Machine.TotalTime : null;
    public bool IsStandFull => Area.Machine.IsStandFull;

    public WeaponFacts Read(ResourceType weapon)
    {
        int level = codex.GetCurrentUpgradeLevel(weapon);
        bool isAtTop = level >= codex.GetOrcManagerRequirementMaxLevel(weapon);
        return new(level, codex.GetIcon(weapon), Area.CountOf(weapon))
        {
            Recipe = [.. codex.FormulaOf(weapon).Select(part => (part.ResourceType, part.Count, Area.IsEnough(part)))],
            NextRecipe = level > 0 && !isAtTop ? codex.NextFormulaOf(weapon) : [],
            Elders = [.. codex.RequirementsOf(weapon).Select(elder => (elder.StageType, PlaceOf(elder), elder.Level, codex.IsMet(elder)))],
            IsAtTop = isAtTop,
            Refusal = Area.WhyNot(weapon),
        };
    }

    string PlaceOf(MilitaryHouseConfig.OrcManagerRequirement elder) => stages.FindAnyStage(elder.StageType)?.DisplayName ?? "";

    public void Order(ResourceType weapon) => Area.Order(weapon);
    public void Cancel(ResourceType weapon) => Area.Queue.Cancel(weapon);
    public void Improve(ResourceType weapon) => codex.Upgrade(weapon);
    public bool Upgrade() => house.Upgrade();

    public void ShowElder(StageType stage)
    {
        if (stages.FindAnyStage(stage) is not { } place) return;
        if (place.HasUnlocked) place.Game.Broker.Publish(new ElderRequested(stage));
        else place.ShowUI();
    }
}
