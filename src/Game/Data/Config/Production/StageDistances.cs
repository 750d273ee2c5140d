namespace Qel.Data;

/// <summary>How far the orcs of a world walk with their loads. Production rates are worked out from it.</summary>
sealed class StageDistances
{
    [Sheet("StageDistances")] public Table<StageType, StageDistanceData> PathDic { get; init; } = new();

    /// <summary>The way of an input from its pile to the machine, or of the products from there to theirs. 0 for what is not known.</summary>
    public float GetDistance(StageType stage, bool isInput, ResourceType resource)
    {
        if (!PathDic.TryGetValue(stage, out var ways)) return 0;
        return isInput ? ways.Inputs.Find(resource, (way, resource) => way.ResourceType == resource).Distance : ways.Output;
    }
}

sealed record StageDistanceData(float Output, StageData[] Inputs);

readonly record struct StageData([Column("Input")] ResourceType ResourceType, float Distance);
