using Art.Building;
using Art.Figures;
using Qel.App;
using Qel.Data;
using Qel.Workers;

namespace Qel.Production;

/// <summary>
/// Turns products into others. Its orcs bring what it needs; once all is there and the last batch is taken away, it goes through the course
/// of its recipe, and lays out what it has made.
/// </summary>
sealed class Machine(ResourceAreaUseMachine area, BubbleController bubble, Recipe recipe, Workplace model) : Component, IHolder
{
    /// <summary>How many places are for what goes in. What comes out lies on those after them.</summary>
    public const int InputPlaces = 6;
    /// <summary>Seconds of a batch whose progress is worth a look from afar. One machine speaks for its stage.</summary>
    const float LongBatch = 6;
    /// <summary>Seconds for which a crew may have to look for the next load.</summary>
    const float Patience = 3;
    [Inject] readonly ResourceAreaManager areas = null!;
    [Inject] readonly ParticleInstanceManager effects = null!;
    readonly Course course = recipe.NewCourse();
    readonly WorkerList workers = new();
    readonly Ranks ranks = new();
    readonly List<MachineInput> inputs = [];
    /// <summary>The last batch, for the goals.</summary>
    QuestDataTransfer made = new();
    double doneAt = double.NegativeInfinity;
    /// <summary>Seconds for which there was nothing to fetch, since the last batch began.</summary>
    float starved;

    public Workplace Model => model;
    public Recipe Recipe => recipe;
    public Trolley? Trolley { get; } = recipe.HasCollectTogether ? new() : null;
    public ResourceAreaUseMachine Area => area;
    /// <summary>The machine's level; 0 while the stage does not have it yet.</summary>
    public int Level { get; private set; }
    public bool CanUse => Level > 0;
    /// <summary>Whether the player would see what it says.</summary>
    public bool IsInSight => CanUse && bubble.IsInSight;
    MachineStat Stats => area.ProductionStage!.MachineOf(Level);
    /// <summary>The look for its level, from 0 on.</summary>
    public int Look => Math.Clamp(Level, 1, Workplace.Looks) - 1;
    public float Workload => Stats.Workload;

    public List<MachineInput> Inputs => inputs;
    public int OutputCount => Stats.OutputPerMachine[0];
    /// <summary>What it has made and nobody has taken away.</summary>
    public int ProductCount { get; private set; }
    /// <summary>Whether its products lie there, to be taken away.</summary>
    public bool HasProductToCollect => ProductCount > 0 && SinceDone >= recipe.LayTime;

    /// <summary>A batch has begun, even if nobody is there to go on with it.</summary>
    public bool IsWorking
    {
        get;
        private set
        {
            field = value;
            if (!value) ranks.Close();
        }
    }

    /// <summary>The crew waits for the inputs of the next batch.</summary>
    public bool IsWaiting => CanUse && !IsWorking && ProductCount == 0 && workers.Count > 0;
    /// <summary>The next batch is late because there is nothing to fetch.</summary>
    public bool IsStarving => IsWaiting && starved > Patience;
    /// <summary>The batch is getting on, so it turns, smokes and can be heard.</summary>
    public bool IsTurning => IsWorking && course.CanGoOn(workers);
    /// <summary>How much of the present batch is done, from 0 to 1.</summary>
    public float Progress => course.Progress;
    /// <summary>Seconds since its last batch ended.</summary>
    public float SinceDone => (float)(Game.Clock.Now - doneAt);
    /// <summary>Where it is in a course with passes.</summary>
    public Pass? Pass => IsWorking ? course.Pass : null;
    /// <summary>Seconds of each batch that no orc can shorten.</summary>
    public float Pauses => course.Pauses;

    /// <summary>The orcs who work at it, in the order in which they came.</summary>
    public WorkerList Workers => workers;
    public bool IsFull => workers.Count >= Stats.MaxOrcPerMachine;

    /// <summary>Lets an orc work here.</summary>
    public void AddWorker(Worker worker)
    {
        if (workers.Add(worker)) ranks.Join(worker);
    }

    public void RemoveWorker(Worker worker)
    {
        workers.Remove(worker);
        ranks.Leave(worker);
        if (!IsWorking) ranks.Close();
        GiveUp(worker);
    }

    /// <summary>Where an orc waits: on the side of its station, so that a crew does not cross on the way there.</summary>
    public Vector3 GetWorkerWorkingPosition(Worker worker) =>
        Owner.Position + Workplace.PlaceToWork(StationOf(worker).At.X > 0 ? 1 : 0).At;

    public Station StationOf(Worker worker)
    {
        var stations = model.Stations(Look);
        return stations[Math.Min(ranks.PlaceOf(worker), stations.Length - 1)];
    }

    /// <summary>What an orc does at its station just now. Null while it has to wait.</summary>
    public Craft? CraftOf(Worker worker)
    {
        if (!IsTurning) return null;
        if (!course.IsFreeTime) return StationOf(worker).Craft;
        return ranks.PlaceOf(worker) == 0 ? recipe.Interlude : null;
    }

    /// <summary>Notes that an orc goes for an input, and says for how many.</summary>
    public int RegistryWorkerGettingProduct(Worker worker, MachineInput input)
    {
        GiveUp(worker);
        int count = Math.Min(worker.Capacity, input.Missing);
        input.Promise(worker, count);
        if (Trolley is { Driver: null })
        {
            Trolley.Driver = worker;
            Trolley.IsRolling = false;
        }
        return count;
    }

    /// <summary>An orc does not bring what it went for.</summary>
    public void GiveUp(Worker worker)
    {
        foreach (var input in inputs) input.Forget(worker);
        Trolley?.Leave(worker);
    }

    /// <summary>Takes from an orc whatever goes in here. The rest stays in its hands.</summary>
    public void ProvideProductForMachine(Worker worker)
    {
        GiveUp(worker);
        for (int i = 0; worker.Hands.Count > 0 && InputOf(worker.Hands.Top.ProductType) is { } input; i++)
        {
            worker.Hands.GiveTop().FlyTo(this, InputsHeld(), Product.BetweenPieces * i);
            input.Expect();
        }
    }

    /// <summary>Gives an orc as much as it can carry of what was made.</summary>
    public void GetProducts(Worker worker)
    {
        for (; HasProductToCollect && worker.Hands.Room > 0; ProductCount--)
        {
            var place = Workplace.PlaceOfProduct(InputPlaces + ProductCount - 1);
            var product = Scene.Spawn(Product.Model, Vector3.Transform(place, Owner.Place));
            product.ProductType = area.ProductType;
            worker.Hands.Take(product);
        }
    }

    /// <summary>Takes a level. What lies there stays, and the present batch begins anew. False when it had that level.</summary>
    public bool InitData(int level)
    {
        if (level == Level) return false;
        Level = level;
        IsWorking = false;
        for (int i = 0; i < Stats.InputType.Length; i++)
        {
            if (i == inputs.Count) inputs.Add(new(Stats.InputType[i]));
            inputs[i].Count = Stats.InputPerMachine[i];
        }
        return true;
    }

    protected override void Wake() =>
        bubble.IsForAll = () => area.MachineController.Machines.Find(other => other.IsInSight) == this && Workload >= LongBatch * workers.WorkerLoad();

    protected override void Update(float seconds)
    {
        if (!CanUse) return;
        if (!IsWorking && ProductCount == 0 && inputs.TrueForAll(input => input.IsComplete)) Begin();
        if (IsWaiting && HasNothingToFetch()) starved += seconds;
        if (IsTurning || IsWorking && workers.Count > 0) bubble.ShowBubble(WorkerState.InProgress, area.ProductType);
        else bubble.HideBubble();
        if (!IsTurning) return;
        course.Advance(this, seconds);
        bubble.Progress = Progress;
        if (course.IsOver) End();
    }

    /// <summary>Whether something is missing, and nobody is on the way with anything, though somebody has free hands.</summary>
    bool HasNothingToFetch() =>
        workers.HasFreeHands && inputs.Exists(input => input.Missing > 0) && inputs.TrueForAll(input => input.Missing == input.Count - input.Held);

    void Begin()
    {
        IsWorking = true;
        starved = 0;
        course.Begin();
    }

    void End()
    {
        IsWorking = false;
        doneAt = Game.Clock.Now;
        foreach (var input in inputs)
        {
            input.Use();
            Publish(new ProductsBooked(input.ResourceType, -input.Count, "machines"));
        }
        ProductCount = OutputCount;
        if (model.Finale is var (burst, at)) effects.Spawn(burst, Owner.Position + at);
        if (made.Count != ProductCount) made = new() { ResourceType = area.ProductType, Count = ProductCount };
        Publish(new ProductsBooked(area.ProductType, ProductCount, "made"));
        Publish(new PlayerDid(QuestKey.CollectXResource, made));
        Publish(new PlayerDid(QuestKey.ProductionXQuantityOfProductTypeY, made));
    }

    /// <summary>Whether the next batch is late for want of an input.</summary>
    public bool Lacks(ResourceType type) => IsStarving && InputOf(type) is { IsComplete: false };

    public void CountUnderWay(GoodsUnderWay goods)
    {
        foreach (var input in inputs) goods.Add(input.ResourceType, input.Held);
        goods.Add(area.ProductType, ProductCount);
    }

    /// <summary>All that lies there, or is about to, goes back to the piles.</summary>
    protected override void Despawned()
    {
        foreach (var input in inputs) areas.TakeBack(input.ResourceType, input.Held);
        areas.TakeBack(area.ProductType, ProductCount);
    }

    MachineInput? InputOf(ResourceType type)
    {
        foreach (var input in inputs)
            if (input.ResourceType == type) return input;
        return null;
    }

    int InputsHeld()
    {
        int held = 0;
        foreach (var input in inputs) held += input.Held;
        return held;
    }

    public Vector3 PlaceOf(int number) => model.PlaceOfInput(number);

    void IHolder.Receive(Product product)
    {
        product.Owner.ReturnToPool();
        InputOf(product.ProductType)!.Land();
        if (model.Intake is { Burst: { } burst } intake) effects.Spawn(burst, Owner.Position + intake.Mouth);
    }
}
