using Qel.Data;
using Qel.Orders;
using Qel.Production;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>How long a world was played, how much of that time its orcs were kept from working, and how long nothing new came.</summary>
sealed class WorldLog(int id)
{
    readonly Dictionary<StageType, OrcTime> stages = [];
    readonly List<Stretch> quests = [], lulls = [];

    public int Id => id;
    public ProductAccount Products { get; } = new();
    /// <summary>What customers pay, in gold and elixir.</summary>
    public Income Orders { get; } = new();
    public double Seconds { get; private set; }
    /// <summary>The next world can be paid for. The last one is finished when all its stages stand.</summary>
    public bool IsFinished { get; set; }
    public IReadOnlyDictionary<StageType, OrcTime> Stages => stages;
    /// <summary>How long each quest stood until it was done, in their order.</summary>
    public IReadOnlyList<Stretch> Quests => quests;
    /// <summary>The times without a quest done, a level, a place or an upgrade.</summary>
    public IReadOnlyList<Stretch> Lulls => lulls;
    public CustomerTime Customers { get; private set; }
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

    public void Add(float seconds, IEnumerable<DeliveryPoint> places, OrderManager orders)
    {
        foreach (var place in places)
            if (place.IsUnlocked) Customers += CustomerTime.Of(place, seconds, orders);
    }

    /// <param name="quest">The one that is still to be done.</param>
    /// <param name="growth">Changes with each quest that is done, each level, each place and each upgrade.</param>
    public void Add(float seconds, string? quest, int growth)
    {
        if (quest != null) Prolong(quests, quest, seconds);
        Prolong(lulls, $"{growth}", seconds);
    }

    void Prolong(List<Stretch> stretches, string what, float seconds)
    {
        if (stretches.LastOrDefault().What != what) stretches.Add(new(what, 0, Seconds));
        stretches[^1] = new(what, stretches[^1].Seconds + seconds, Seconds);
    }

    static bool IsAtFullPile(Worker orc) => orc.WorkerStatus == WorkerStatus.WaitingStorage || orc.Bubble.BubbleState == WorkerState.StorageFull;

    static bool LacksGoods(Worker orc) =>
        orc is { Bubble.BubbleState: WorkerState.LackResource, Hands.Count: 0, Agent.HasArrived: true, IsAtWork: false };
}

/// <summary>How long something has gone on, and when it ended, both in seconds of play in its world.</summary>
readonly record struct Stretch(string What, double Seconds, double End);

/// <summary>Seconds of all orcs together, and those of them that they stood about.</summary>
readonly record struct OrcTime(double All, double AtFullPiles, double WithoutGoods)
{
    public double FullShare => AtFullPiles / Math.Max(1, All);
    public double LackShare => WithoutGoods / Math.Max(1, All);

    public static OrcTime operator +(OrcTime a, OrcTime b) => new(a.All + b.All, a.AtFullPiles + b.AtFullPiles, a.WithoutGoods + b.WithoutGoods);
    public static OrcTime operator -(OrcTime a, OrcTime b) => new(a.All - b.All, a.AtFullPiles - b.AtFullPiles, a.WithoutGoods - b.WithoutGoods);
}

/// <summary>Seconds of all places for customers together, and those of them in which nobody was there yet, or he waited for goods or carriers.</summary>
readonly record struct CustomerTime(double All, double Empty, double WithoutGoods, double AtCarriers)
{
    public double EmptyShare => Empty / Math.Max(1, All);
    public double LackShare => WithoutGoods / Math.Max(1, All);
    public double CarrierShare => AtCarriers / Math.Max(1, All);

    public static CustomerTime Of(DeliveryPoint place, float seconds, OrderManager orders) => place.Order switch
    {
        null => new(seconds, Empty: seconds, 0, 0),
        { State: OrderState.New } order when !orders.CanAcceptOrder(order) => new(seconds, 0, WithoutGoods: seconds, 0),
        { State: OrderState.Confirmed } => new(seconds, 0, 0, AtCarriers: seconds),
        _ => new(seconds, 0, 0, 0), // the player's turn
    };

    public static CustomerTime operator +(CustomerTime a, CustomerTime b) =>
        new(a.All + b.All, a.Empty + b.Empty, a.WithoutGoods + b.WithoutGoods, a.AtCarriers + b.AtCarriers);
    public static CustomerTime operator -(CustomerTime a, CustomerTime b) =>
        new(a.All - b.All, a.Empty - b.Empty, a.WithoutGoods - b.WithoutGoods, a.AtCarriers - b.AtCarriers);
}
