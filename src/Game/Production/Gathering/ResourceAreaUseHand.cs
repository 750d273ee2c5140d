using Engine.Tools;
using Qel.Data;
using Qel.Workers;

namespace Qel.Production;

/// <summary>An area where orcs harvest by hand, with what lies about there.</summary>
sealed class ResourceAreaUseHand : ResourceArea
{
    static readonly Template<Worker> gatherer = Worker.Template<ResourceWorker>("Gatherer");
    [Inject] readonly StageDistances distances = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly WorkerManager workerManager = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    readonly List<Product> remainProducts = [];
    /// <summary>How many products lie on the ground, with what still falls, and what somebody has come for.</summary>
    int lying;
    QuestDataTransfer harvest = new();

    public override Template<Worker> WorkerTemplate => gatherer;

    /// <param name="rebornTimes">Seconds until a node has grown again, by the level of the stage.</param>
    public ResourceAreaUseHand(ResourceType productType, IReadOnlyList<int> rebornTimes) : base(GetResourceMethodType.ByHand, productType) =>
        Nodes = new(this, rebornTimes);

    public ResourceController Nodes { get; }
    /// <summary>Products of one harvest.</summary>
    public int OutputCount => (int)Stage!.Output;
    /// <summary>Whether nothing here runs out, so that orcs may queue for it.</summary>
    public bool HasInfiniteResource => Nodes.Resources[0].Kind is { Regrows: false };

    /// <summary>Takes a node for an orc.</summary>
    public ResourceNode? GetResource(Worker worker) => Nodes.GetResourceForWorker(worker);

    /// <summary>Takes the product that lies nearest. Whoever does not fetch it gives it back with <see cref="LayDown"/>.</summary>
    /// <param name="armful">
    /// What is left of a harvest counts only where so many lie together, or nobody works any more, and nobody has come for them yet. For less, the way
    /// costs more than it brings.
    /// </param>
    public Product? GetRemainProduct(Vector3 from, int armful = 1)
    {
        var nearest = new Nearest<Product>();
        for (int i = remainProducts.Count - 1; i >= 0; i--) // the uppermost of a heap first
            if (armful == 1 || IsWorthTheWay((ResourceNode)remainProducts[i].Holder!, armful))
                nearest.Offer(remainProducts[i], Vector3.DistanceSquared(remainProducts[i].Spot, from));
        if (nearest.Found is { } found) remainProducts.Remove(found);
        return nearest.Found;
    }

    /// <summary>How many products must lie together for an orc to fetch them before he harvests.</summary>
    public int CountWorthTheWay(Worker worker) => FetchesSingles(Stage!.Workload / worker.WorkerLoad, worker.Capacity) ? 1 : worker.Capacity;

    /// <summary>Whether an orc fills his arms from several heaps. A quick one harvests more in that time.</summary>
    /// <param name="work">Seconds of work for one harvest.</param>
    static bool FetchesSingles(float work, float capacity)
    {
        const float WayToNextHeap = 2.4f;
        return work > WayToNextHeap * (capacity - 1);
    }

    bool IsWorthTheWay(ResourceNode node, int armful)
    {
        const float Forgotten = 60; // seconds without work, after which it may never become more
        return node.Kind.DropsAll || (CountRest(node) >= armful || node.SinceHit > Forgotten) && !IsBeingFetched(node);
    }

    int CountRest(ResourceNode node)
    {
        int count = 0;
        foreach (var product in remainProducts)
            if (product.Holder == node) count++;
        return count;
    }

    bool IsBeingFetched(ResourceNode node)
    {
        foreach (var orc in Workers)
            if ((orc as ResourceWorker)?.RemainingProduct?.Holder == node) return true;
        return false;
    }

    /// <summary>Lays a product on the ground, where everybody may pick it up.</summary>
    public void LayDown(Product product)
    {
        var node = (ResourceNode)product.Holder!;
        // Somebody may have fetched the heap while it flew.
        if (!node.Kind.DropsAll) product.Owner.Position = product.Spot + CountRest(node) * Product.Height * Vector3.UnitY;
        remainProducts.Add(product);
    }

    /// <summary>Puts a product from the ground into the hands of the orc who has come for it.</summary>
    public void Give(Product product, Worker worker)
    {
        worker.Hands.Take(product);
        lying--;
    }

    public override void CountUnderWay(GoodsUnderWay goods)
    {
        base.CountUnderWay(goods);
        goods.Add(ProductType, lying);
    }

    /// <summary>
    /// Gives the products of a harvest to an orc, and to the ground what it cannot carry. Who has room left takes along what lies there already.
    /// </summary>
    internal void ProvideProducts(int count, ResourceNode from, Worker? worker)
    {
        int dropped = 0, rest = from.Kind.DropsAll ? 0 : CountRest(from);
        Publish(new ProductsBooked(ProductType, count, "harvest"));
        for (int i = 0; i < count; i++)
        {
            var product = Scene.Spawn(Product.Model, from.Owner.Position);
            product.ProductType = ProductType;
            if (worker is { Hands.Room: > 0 }) worker.Hands.Take(product);
            else if (from.Kind.Fall.Height > 0) product.FallFrom(from, rest + dropped++, DoubleSpeedValue);
            else product.FlyTo(from, rest + dropped++, speed: DoubleSpeedValue);
        }
        lying += dropped;
        for (int i = remainProducts.Count - 1; i >= 0 && worker is { Hands.Room: > 0 }; i--)
        {
            if (remainProducts[i].Holder != from) continue;
            Give(remainProducts[i], worker);
            remainProducts.RemoveAt(i);
        }
    }

    /// <summary>Puts what lies about onto the pile, as the area goes with its world.</summary>
    protected override void Despawned() => areas.TakeBack(ProductType, lying);

    public override void Rebuild(Action? onCompleted = null)
    {
        Nodes.UpdateState();
        base.Rebuild(onCompleted);
    }

    internal void CountHarvest()
    {
        if (harvest.Count != OutputCount) harvest = new() { ResourceType = ProductType, Count = OutputCount };
        Publish(new PlayerDid(QuestKey.CollectXResource, harvest));
        Publish(new PlayerDid(QuestKey.ProductionXQuantityOfProductTypeY, harvest));
    }

    public override float CalculateProductCount()
    {
        if (Workers.Count == 0) return 0;
        var crew = Crew.Of(Workers);
        return OutputCount * 60 / (Stage!.Workload / crew.WorkerLoad + crew.TimeToCarry(Way) * OutputCount / (crew.Capacity * crew.Count));
    }

    public override float MadePerMinute
    {
        get
        {
            float sum = 0;
            foreach (var orc in Workers) sum += BroughtPerMinute(orc.Level, OutputCount, Stage!.Workload);
            return sum * DoubleSpeedValue;
        }
    }

    public override float CalculateMaxProductCount(bool isNextLevel) => BroughtByAll([userData.Level], isNextLevel);

    /// <summary>With the orcs who work here, as the best ones may carry more. Others like them come into the free places.</summary>
    public override float GainOfNextLevel
    {
        get
        {
            int[] crew = Workers.Count == 0 ? [userData.Level] : [.. Workers.Select(orc => orc.Level)];
            return BroughtByAll(crew, isNextLevel: true) - BroughtByAll(crew, isNextLevel: false);
        }
    }

    /// <summary>What comes a minute with orcs like these in all places.</summary>
    float BroughtByAll(int[] orcLevels, bool isNextLevel) => isNextLevel
        ? Stage!.MaxWorkerNextLevel * orcLevels.Average(level => BroughtPerMinute(level, Stage.OutputNextLevel, Stage.WorkloadNextLevel))
        : Stage!.MaxWorker * orcLevels.Average(level => BroughtPerMinute(level, OutputCount, Stage.Workload));

    float Way => distances.GetDistance(Stage!.StageType, isInput: false, ResourceType.None);

    /// <summary>
    /// What one orc brings, with all the time that is no work: he ends with a hit, and hits come once a second; things fall, are picked up and handed
    /// over. The constants were measured in the fields of all maps. He takes the nearest things first, so his way is shorter than the average.
    /// </summary>
    float BroughtPerMinute(int orcLevel, float output, float workload)
    {
        const float HandOver = 0.25f, PickUp = 0.9f, StepAside = 1.5f, Detour = 1.35f, Turns = 0.8f, ShareOfWay = 0.8f, SmallRest = 0.1f;
        var orc = Crew.Of(1, orcLevel, workerManager);
        var kind = Nodes.Resources[0].Kind;
        float work = workload / orc.WorkerLoad, untilLastHit = MathF.Max(0, work - ResourceNode.LastHitTime);
        float hits = MathF.Floor(untilLastHit) + MathF.Min(1, untilLastHit % 1 / SmallRest); // a small rest is often done before the first hit lands
        float harvest = hits + kind.HarvestTime;
        if (kind.DropsAll) harvest += kind.Fall.Seconds + PickUp * output + (output > 2 ? StepAside : 0); // two lie within reach
        else harvest += HandOver * output;
        // Where nothing has to grow again, all work at the nearest places, and often come for the same heap.
        if (kind is { DropsAll: false, Regrows: false } && FetchesSingles(work, orc.Capacity)) harvest += Detour * MathF.Max(0, output - orc.Capacity);
        float thereAndBack = Turns + ShareOfWay * 2 * Way / orc.MoveSpeed;
        return output * 60 / (harvest + thereAndBack * MathF.Max(1, output / orc.Capacity));
    }
}
