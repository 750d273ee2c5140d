namespace Qel.Data;

/// <summary>What a goal may want to know of an action. Each kind of action fills in what its goals read.</summary>
sealed record QuestDataTransfer
{
    public float CurrencySpend { get; init; }
    public int OrcLevel { get; init; }
    public int StageLevel { get; init; }
    public StageType ProductionStageType { get; init; }
    public ResourceType ResourceType { get; init; }
    public GachaSet GachaSet { get; init; }
    public MinerProduct MinerProduct { get; init; }
    public float Count { get; init; }
    /// <summary>What a completed order asked for.</summary>
    public List<ResourceData> OrderRequirements { get; init; } = [];
    /// <summary>The world, counted from 1.</summary>
    public int MapLevel { get; init; }
}
