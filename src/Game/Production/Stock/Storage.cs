using Engine.Tools;
using Qel.Data;
using Qel.Workers;

namespace Qel.Production;

/// <summary>The products of a pile have changed, or what is promised of them.</summary>
readonly record struct ProductCountChanged(Storage Storage);

/// <summary>
/// A pile of products and the orcs who queue at it. In each frame it serves the first who brings something, then the first who can take something.
/// What flies in belongs to the pile from the start and is stored with it, but nobody takes anything before all has landed.
/// What lies here is only a number; products are things of their own while they move.
/// </summary>
sealed class Storage(StorageController group, string name, StoragePlan plan) : Component, IHolder
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly WalkGround ground = null!;
    readonly WorkerList storing = new(), getting = new();
    readonly StandingRoom room = new();
    StoragePlan plan = plan;
    StoragePlan? nextPlan;
    PileSide? front, back;
    Predicate<Worker>? canTake; // kept, since making it in every frame would be garbage
    int count, incoming, stolen;

    /// <summary>Stays the same for ever, as the stock is stored under it.</summary>
    public int StorageId { get; } = NameHash.Of(name);
    public StorageController Group => group;
    public ResourceType ProductType => group.ResourceType;
    /// <summary>What lies there.</summary>
    public int ProductCount => count - incoming;
    /// <summary>What has come back while there was no room. It is stored with the pile, and is laid on it as soon as it fits.</summary>
    public int Spare { get; private set; }
    public int StorageValue => group.StorageValue is > 0 and var value ? value : plan.Slots.Length;
    /// <summary>What nobody has come for yet.</summary>
    public float AvailableProduct => ProductCount - getting.Promised();
    public bool HasProduct => AvailableProduct > 0;
    /// <summary>Whether there is no room, or there will be none when all who are on their way have come.</summary>
    public bool IsFull => count + storing.Promised() >= StorageValue;
    /// <summary>How many more products fit, besides those that are on their way.</summary>
    public int Room => StorageValue - count - (int)storing.Promised();

    /// <summary>Whether there is no room now.</summary>
    public bool IsFull2 => count >= StorageValue;
    /// <summary>Whether there is room for an orc that queues here, after those before it.</summary>
    public bool HasRoomFor(Worker worker) => count + storing.LoadBefore(worker) < StorageValue;
    /// <summary>How many places are held for something else. Orcs wait rather than fill them.</summary>
    public int KeptFree { get; set; }
    /// <summary>Whether something is on its way in.</summary>
    public bool IsBusy => incoming > 0;
    public bool IsRebuilding => nextPlan != null;

    public Vector3 StorePositionAtStorageByIndex(int index) => (front ??= SideTowards(plan.Front)).PlaceOf(index);
    public Vector3 CollectPositionAtStorageByIndex(int index) => (back ??= SideTowards(-plan.Front)).PlaceOf(index);

    PileSide SideTowards(Vector3 side) => new(Owner.Position, side, IsFree);

    bool IsFree(Vector3 place)
    {
        foreach (var other in group.WorkPlaces)
            if (Vector3.Distance(Owner.Position + other, place) < HalfRing.Elbowroom) return false;
        return ground.Grid.IsOpen(new(place.X, place.Z));
    }

    /// <summary>Queues to bring what it carries. It is served when it stands there and is <see cref="WorkerStatus.Storing"/>.</summary>
    public void WorkerStoringProduct(Worker worker)
    {
        if (storing.Add(worker)) Tell();
    }

    /// <summary>
    /// Queues to take its <see cref="Worker.TargetCollectAmount"/>. It is served when it is <see cref="WorkerStatus.Collecting"/>. Says the number of
    /// the place where it can wait, as orcs of many areas come here.
    /// </summary>
    public int RegistryWorkerGettingProduct(Worker worker)
    {
        if (getting.Add(worker)) Tell();
        return room.Take(worker);
    }

    /// <summary>Leaves both queues.</summary>
    public void Leave(Worker worker)
    {
        room.Free(worker);
        if (storing.Remove(worker) | getting.Remove(worker)) Tell();
    }

    public bool HasWorkerWaiting_Store(Worker worker) => storing.Contains(worker);

    /// <summary>Takes products that somebody could not bring to their goal, however full it is.</summary>
    public void ReturnProductIntoStorage(int pieces)
    {
        Spare += pieces;
        LayDownSpare();
    }

    void LayDownSpare()
    {
        int pieces = Math.Clamp(StorageValue - KeptFree - count - stolen, 0, Spare);
        Spare -= pieces;
        count += pieces;
        Save();
        Tell();
    }

    /// <summary>Makes so many there at once, or lets them vanish.</summary>
    /// <param name="why">See <see cref="ProductsBooked"/>.</param>
    public void ChangeCount(int by, string why = "given")
    {
        count += by;
        Save();
        Tell();
        Publish(new ProductsBooked(ProductType, by, why));
    }

    /// <summary>
    /// Gives the top product to a thief; null when none lies there. It stays in the stored stock until <see cref="FinishStealing"/>, so that it
    /// is back if the game ends meanwhile.
    /// </summary>
    public Product? StealProduct()
    {
        if (ProductCount <= 0) return null;
        stolen++;
        var product = SpawnProduct(--count);
        Tell();
        return product;
    }

    /// <summary>Takes back what a thief has dropped, and writes off the rest.</summary>
    public void FinishStealing(IReadOnlyList<Product> dropped, int lost)
    {
        stolen -= dropped.Count + lost;
        foreach (var product in dropped) Add(product);
        Publish(new ProductsBooked(ProductType, -lost, "thief"));
        Save();
        Tell();
    }

    /// <summary>Takes another form as soon as nothing flies to its old places any more.</summary>
    public void Rebuild(StoragePlan next) => nextPlan = next;

    protected override void Wake()
    {
        if (!userData.MapData.StorageDatas.TryGetValue(StorageId, out var stored)) return;
        int stock = Math.Max(0, (int)stored.Capacity);
        count = Math.Min(stock, StorageValue);
        Spare = stock - count;
    }

    protected override void Update(float seconds)
    {
        if (nextPlan != null && !IsBusy) TakeForm(nextPlan);
        if (group.Area.IsBeingStolen) return;
        if (Spare > 0 && count < StorageValue - KeptFree) LayDownSpare();
        if (storing.First(WorkerStatus.Storing) is { } bringer) Store(bringer);
        canTake ??= worker => PiecesFor(worker) > 0;
        if (!IsBusy && getting.First(WorkerStatus.Collecting, canTake) is { } taker) Give(taker);
    }

    void Store(Worker worker)
    {
        int pieces = Math.Min(StorageValue - KeptFree - count, worker.Hands.Count);
        if (pieces <= 0) return;
        storing.Remove(worker);
        for (int i = 0; i < pieces; i++) Add(worker.Hands.GiveTop(), Product.BetweenPieces * i, worker.DoubleSpeedValue);
        if (worker.Hands.Count > 0) storing.Add(worker); // at the end
    }

    int PiecesFor(Worker worker) => Math.Min((int)MathF.Ceiling(worker.TargetCollectAmount), Math.Min(count, group.FreeFor(worker)));

    void Give(Worker worker)
    {
        int pieces = PiecesFor(worker);
        for (int i = 0; i < pieces; i++) worker.Hands.Take(SpawnProduct(--count));
        worker.Reservation?.Take(pieces);
        getting.Remove(worker);
        room.Free(worker);
        Save();
        Tell();
    }

    /// <summary>Makes a thing of the product that lies at a place.</summary>
    Product SpawnProduct(int place)
    {
        var product = Scene.Spawn(Product.Model, Vector3.Transform(PlaceOf(place), Owner.Place));
        product.ProductType = ProductType;
        return product;
    }

    void Add(Product product, float delay = 0, int speed = 1)
    {
        product.FlyTo(this, count++, delay, speed);
        incoming++;
        Save();
    }

    void TakeForm(StoragePlan next)
    {
        plan = next;
        nextPlan = null;
        front = back = null;
        Owner.LocalPosition = plan.Place;
        group.HasRebuilt();
    }

    void Save() => userData.UpdateStorage(StorageId, ProductType, count + stolen + Spare);

    void Tell() => Publish(new ProductCountChanged(this));

    public Vector3 PlaceOf(int number) => plan.Slots[Math.Min(number, plan.Slots.Length - 1)];

    void IHolder.Receive(Product product)
    {
        product.Owner.ReturnToPool();
        incoming--;
        Tell();
    }
}
