using Art.Stages;
using Qel.App;
using Qel.Workers;

namespace Qel.Production;

/// <summary>
/// A bed, a tree or a rock. Orcs take it for themselves, work on it, and strike a last time; then it gives its products. What one orc has done
/// counts for the next.
/// </summary>
/// <param name="id">The id under which it is stored while it is bare.</param>
/// <param name="workPlace">Where an orc stands, seen from the node.</param>
sealed class ResourceNode(int id, NodeKind kind, Vector3 workPlace) : Component, IHolder
{
    /// <summary>Seconds of work that the last hit does.</summary>
    public const float LastHitTime = 1;
    const float Aside = 1.1f;
    [Inject] readonly ParticleInstanceManager effects = null!;
    [Inject] readonly AudioManager audio = null!;
    readonly WorkerList workers = new(), waiting = new();
    ResourceAreaUseHand area = null!;
    Link<Worker> harvester;
    float done, falling, growing;
    double hitAt = double.NegativeInfinity;
    int harvest;
    bool isTouched;

    public int Id => id;
    public NodeKind Kind => kind;
    /// <summary>Shows the progress while somebody works here.</summary>
    public BubbleController Bubble { get; } = new(height: 2.8f);
    public float SinceHit => (float)(Game.Clock.Now - hitAt);
    /// <summary>The level of the stage's machines that counts for this node.</summary>
    public int Level { get; set; } = 1;
    /// <summary>Seconds until it has grown again.</summary>
    public float RebornTime { get; set; } = 6;

    public bool IsBare => growing > 0;
    /// <summary>Whether somebody has struck the last time, and its products are on their way.</summary>
    public bool IsFalling => falling > 0;
    /// <summary>How far it has fallen over, from 0 to 1. It lies for the second half of its harvest time.</summary>
    public float Fall => kind.IsFelled && IsFalling ? MathF.Min(1, 2 * (1 - falling / kind.HarvestTime)) : 0;
    /// <summary>Whether it needs water, as nobody has touched it since it has grown.</summary>
    public bool IsDry => kind.IsWatered && !isTouched;
    public bool HasWorkers => workers.Count > 0;
    public bool HasWorker(Worker worker) => workers.Contains(worker);
    public bool IsFull => workers.Count >= area.ProductionStage!.GetMaxOrcPerMachine(Level);
    public bool CanCollect => !IsBare && !IsFull;
    /// <summary>How much of the work is done, from 0 to 1.</summary>
    public float Progress => MathF.Min(1, done / area.ProductionStage!.Workload);
    /// <summary>The next hit is the last one.</summary>
    public bool IsLoose => done + LastHitTime * workers.WorkerLoad() >= area.ProductionStage!.Workload;
    public Ripeness Ripeness => IsBare ? growing > RebornTime / 2 ? Ripeness.Empty : Ripeness.Growing : done > 0 ? Ripeness.WorkedOn : Ripeness.Ripe;

    /// <summary>Takes it for an orc.</summary>
    public void WorkerFocusing(Worker worker)
    {
        waiting.Remove(worker);
        workers.Add(worker);
    }

    /// <summary>Gives it free for others.</summary>
    public void Leave(Worker worker)
    {
        workers.Remove(worker);
        if (!HasWorkers) Bubble.HideBubble();
    }

    public Vector3 GetWorkerPosition(Worker worker) => Owner.Position + workPlace + Vector3.UnitX * Aside * Math.Max(0, workers.IndexOf(worker));

    public void Work(Worker worker, float seconds)
    {
        done += seconds * worker.WorkerLoad;
        Bubble.ShowBubble(WorkerState.InProgress, area.ProductType);
        Bubble.Progress = Progress;
    }

    /// <summary>Leaves no more work of this harvest than an orc does in so many seconds.</summary>
    public void Hurry(Worker worker, float seconds) => done = MathF.Max(done, area.ProductionStage!.Workload - seconds * worker.WorkerLoad);

    /// <summary>To be called whenever a hit lands.</summary>
    public void OnDamaged()
    {
        hitAt = Game.Clock.Now;
        isTouched = true;
    }

    /// <summary>To be called when the last hit of an orc lands.</summary>
    public void TakeLastHit(Worker worker)
    {
        if (IsBare || IsFalling || !HasWorker(worker)) return;
        Bubble.HideBubble();
        harvester = worker;
        falling = kind.HarvestTime;
        harvest = area.OutputCount;
        area.CountHarvest();
    }

    public int WorkerWaitingCount => waiting.Count;
    public bool ContainWaitingWorker(Worker worker) => waiting.Contains(worker);
    public void RegisterWorkerWaiting(Worker worker) => waiting.Add(worker);
    public void RemoveWorkerWaiting(Worker worker) => waiting.Remove(worker);

    public Vector3 GetWaitingPosition(Worker worker) =>
        HalfRing.PlaceOf(Math.Max(0, waiting.IndexOf(worker)), Owner.Position + workPlace, workPlace, nearest: 1.8f);

    /// <summary>Leaves it bare. It has to grow again, from the start.</summary>
    public void Exhaust() => growing = RebornTime;

    protected override void Wake() => area = Owner.FindAbove<ResourceAreaUseHand>()!;

    protected override void Update(float seconds)
    {
        seconds *= area.DoubleSpeedValue;
        if (falling > 0 && (falling -= seconds) <= 0) Yield();
        else if (growing > 0 && (growing -= seconds) <= 0) OnReborn();
    }

    void OnReborn()
    {
        area.Nodes.RemoveExhaustedResource(id);
        if (!kind.IsFelled) return;
        effects.Spawn("FallingLeaves", Owner.Position + 2 * Vector3.UnitY);
        audio.PlaySFX("Regrow", 0.5f, Owner.Position);
    }

    void Yield()
    {
        done = 0;
        isTouched = false;
        var worker = harvester.Target;
        area.ProvideProducts(harvest, from: this, kind.DropsAll ? null : worker);
        if (worker != null) Leave(worker);
        if (!kind.Regrows) return;
        Exhaust();
        area.Nodes.AddExhaustedResource(id);
    }

    /// <summary>The place of a product on the ground before the node. What is left of a harvest lies in one heap, beside whoever works there.</summary>
    public Vector3 PlaceOf(int number)
    {
        var place = HalfRing.PlaceOf(kind.DropsAll ? number : 1, Vector3.Zero, workPlace, nearest: 0.9f, apart: 1.1f);
        return kind.DropsAll ? place : place + number * Product.Height * Vector3.UnitY;
    }

    void IHolder.Receive(Product product) => area.LayDown(product);
}
