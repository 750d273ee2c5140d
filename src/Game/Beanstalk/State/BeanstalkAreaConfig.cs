using Qel.Data;

namespace Qel.Beanstalk;

/// <summary>The parts of the beanstalk between two clouds.</summary>
sealed class BeanstalkAreaConfig
{
    /// <summary>The areas, from below.</summary>
    [Sheet("BeanstalkArea")] public AreaConfig[] Data { get; init; } = [];

    public (int First, int Last) GetFloorRange(int areaId)
    {
        if (areaId < 0) return default;
        areaId = Math.Min(areaId, Data.Length - 1);
        return (areaId == 0 ? 0 : Data[areaId - 1].LastFloor + 1, Data[areaId].LastFloor);
    }

    /// <summary>The beans with which an area begins and ends.</summary>
    public (float From, float To) GetFruitRange(int areaId)
    {
        if (areaId < 0) return default;
        return areaId >= Data.Length ? (Data[^1].Checkpoint, Data[^1].Checkpoint) : (areaId == 0 ? 0 : Data[areaId - 1].Checkpoint, Data[areaId].Checkpoint);
    }

    /// <param name="Checkpoint">Beans that open the next area.</param>
    public sealed record AreaConfig(int Id, int LastFloor, int Checkpoint);
}
