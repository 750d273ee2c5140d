using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>How long a world was played, and how much of that time its orcs were kept from working.</summary>
sealed class WorldLog(int id)
{
    readonly Dictionary<StageType, OrcTime> stages = [];

    public int Id => id;
    public ProductAccount Products { get; } = new();
    public double Seconds { get; private set; }
    /// <summary>The next world can be paid for. The last one is finished when all its stages stand.</summary>
    public bool IsFinished { get; set; }
    public IReadOnlyDictionary<StageType, OrcTime> Stages => stages;
    public OrcTime Total => stages.Values.Aggregate(default(OrcTime), (sum, time) => sum + time);

    public void Add(float seconds, IEnumerable<ResourceArea> areas)
    {
        Seconds += seconds;
        foreach (var area in areas)
        {
            if (area is not { Stage.StageType: var stage, WorkerCount: > 0 }) continue;
            var orcs = area.Workers.FindAll(orc => !orc.IsTemporary);
            var time = new OrcTime(seconds * orcs.Count, seconds * orcs.Count(IsAtFullPile), seconds * orcs.Count(LacksGoods));
            stages[stage] = stages.GetValueOrDefault(stage) + time;
        }
    }

    static bool IsAtFullPile(Worker orc) => orc.WorkerStatus == WorkerStatus.WaitingStorage || orc.Bubble.BubbleState == WorkerState.StorageFull;

    static bool LacksGoods(Worker orc) =>
        orc is { Bubble.BubbleState: WorkerState.LackResource, Hands.Count: 0, Agent.HasArrived: true, IsAtWork: false };
}

/// <summary>Seconds of all orcs together, and those of them that they stood about.</summary>
readonly record struct OrcTime(double All, double AtFullPiles, double WithoutGoods)
{
    public double FullShare => AtFullPiles / Math.Max(1, All);
    public double LackShare => WithoutGoods / Math.Max(1, All);

    public static OrcTime operator +(OrcTime a, OrcTime b) => new(a.All + b.All, a.AtFullPiles + b.AtFullPiles, a.WithoutGoods + b.WithoutGoods);
    public static OrcTime operator -(OrcTime a, OrcTime b) => new(a.All - b.All, a.AtFullPiles - b.AtFullPiles, a.WithoutGoods - b.WithoutGoods);
}
