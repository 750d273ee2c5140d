using System.Runtime.InteropServices;
using Qel.Data;
using Qel.Production;

namespace Qel.Workers;

/// <summary>
/// Fetches from the piles what somebody else is waiting for: a customer, a boat, a merchant, an anvil. Its kind says who lacks what,
/// where he stands and how he takes it; the way there and back is the same for all.
/// </summary>
abstract class Carrier(WorkerType type) : Worker(type)
{
    [Inject] readonly ResourceAreaManager areas = null!;
    readonly List<ResourceType> lacking = [];
    bool hasNoRoom;

    /// <summary>What it fetches or carries.</summary>
    public ResourceType ResourceTypeFocusing { get; private set; }
    /// <summary>Who gets the goods; null once they are counted there. Others of its area do not fetch the same pieces again.</summary>
    protected object? Client { get; set; }
    protected virtual bool MayWork => true;

    protected override TreeTask CreateBrain() => Trades.Carrier(this);

    /// <summary>Goes through what is asked for, and answers with the first place that <see cref="Fetch"/> names.</summary>
    protected abstract Vector3? FindDuty();

    /// <summary>Where its load is to go. Null if nobody wants it any more.</summary>
    protected abstract Vector3? FindDestination();

    /// <summary>Gives the client what it has brought. What is left in its hands goes back to its pile.</summary>
    protected abstract void HandOver();

    /// <summary>Called when it has come to where its load is. A pile serves it unasked.</summary>
    public virtual void PickUp() { }

    public sealed override Vector3? WorkerDetectTarget()
    {
        Forget();
        if (!MayWork) return null;
        lacking.Clear();
        hasNoRoom = false;
        if (FindDuty() is { } place) return place;
        if (lacking.Count > 0) ShowInfo(WorkerState.LackResource, CollectionsMarshal.AsSpan(lacking));
        else if (hasNoRoom) ShowInfo(WorkerState.StorageFull);
        else HideInfo();
        return null;
    }

    /// <summary>Queues at a pile for what a client misses and nobody is bringing. Null if that is nothing, or if no pile has any.</summary>
    protected Vector3? Fetch(object client, ResourceType product, int missing, Reservation? reservation)
    {
        int count = ShareOf(client, product, missing);
        if (count <= 0) return null;
        var piles = areas.FindResourceAreaByProduct_ForSpecialArea(product, Owner.Position)?.GetStorage(product);
        if (piles?.GetStorageHasProduct() is not { } pile) return Lack(product);
        TakeOn(client, product, count, pile);
        Reservation = reservation;
        return pile.CollectPositionAtStorageByIndex(pile.RegistryWorkerGettingProduct(this));
    }

    /// <summary>How many of so many pieces are left for it to carry.</summary>
    protected int ShareOf(object client, ResourceType product, int count)
    {
        if (count <= 0) return 0;
        return Math.Min(count - UnderWayTo(client, product), Capacity);
    }

    /// <summary>How many pieces carriers of its area are fetching or bringing.</summary>
    protected int UnderWayTo(object client, ResourceType product)
    {
        int count = 0;
        foreach (var worker in ResourceArea!.Workers)
            if (worker is Carrier other && other.Client == client && other.ResourceTypeFocusing == product) count += (int)other.TargetCollectAmount;
        return count;
    }

    protected void TakeOn(object client, ResourceType product, int count, Storage pile)
    {
        Client = client;
        ResourceTypeFocusing = product;
        TargetCollectAmount = count;
        StorageTarget = pile;
        ShowInfo(WorkerState.Delivering);
    }

    /// <summary>Lets its bubble say that there is no room, if it finds nothing else to do.</summary>
    protected Vector3? LackRoom()
    {
        hasNoRoom = true;
        return null;
    }

    Vector3? Lack(ResourceType product)
    {
        if (!lacking.Contains(product)) lacking.Add(product);
        return null;
    }

    /// <summary>Sets out with its load, which may be less than it came for. False if there is nowhere to bring it.</summary>
    public virtual bool SetOut()
    {
        TargetCollectAmount = Hands.Count;
        if (FindDestination() is not { } place) return false;
        TargetPosition = place;
        return true;
    }

    public void Deliver()
    {
        HandOver();
        Client = null;
    }

    /// <summary>Ends its way, which is over or was for nothing.</summary>
    public void Forget()
    {
        Reservation?.Return(Hands.Count);
        Hands.RemoveProductsInHand();
        StorageTarget?.Leave(this);
        Client = null;
        ResourceTypeFocusing = ResourceType.None;
        Reservation = null;
        StorageTarget = null;
        TargetCollectAmount = 0;
    }

    protected override void Despawned()
    {
        Forget();
        base.Despawned();
    }
}
