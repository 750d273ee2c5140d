using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Features;

/// <summary>Carries to the boats what they ask for, and to the pier's piles what they have brought.</summary>
sealed class TradingWorker() : Worker(WorkerType.Trading)
{
    [Inject] readonly TradingDockManager dock = null!;
    [Inject] readonly ResourceAreaManager areas = null!;

    /// <summary>Which it fills or empties.</summary>
    public Cabin? Cabin { get; private set; }
    public bool HasCollectRewardDuty { get; private set; }
    public Vector3 PlaceAtBoat => dock.Stage.Owner.Position + Berths.HandOver(Cabin!.Boat.Data.Index, Number);

    protected override Vector3? Focus => WorkerStatus == WorkerStatus.Storing && !HasCollectRewardDuty ? Cabin?.Owner.Position : base.Focus;

    protected override TreeTask CreateBrain() => new Repeat(new Selector(
        new Sequence(
            new WorkerTradingDetectDuty(this), new WorkerMove(this), new WorkerTradingCollectResource(this),
            new WorkerMove(this), new WorkerTradingStoring(this)),
        new Sequence(new WorkerMove(this), new WorkerDoze(this))));

    public override Vector3? WorkerDetectTarget()
    {
        Forget();
        var lacking = ResourceType.None;
        bool isPileFull = false;
        foreach (var boat in dock.Boats)
        {
            if (boat is not { Data.IsMoored: true }) continue;
            foreach (var cabin in boat.Cabins)
            {
                int open = cabin.ToCarry - OnTheirWay(cabin);
                if (open <= 0) continue;
                int count = Math.Min(open, Capacity);
                if ((boat.Data.IsLoading ? GoToPile(cabin, count) : GoToBoat(cabin, count)) is { } place) return place;
                if (boat.Data.IsLoading) lacking = cabin.Data.Wanted.ResourceType;
                else isPileFull = true;
            }
        }
        if (lacking != ResourceType.None) ShowInfo(WorkerState.LackResource, lacking);
        else if (isPileFull) ShowInfo(WorkerState.StorageFull);
        else HideInfo();
        return null;
    }

    Vector3? GoToPile(Cabin cabin, int count)
    {
        var type = cabin.Data.Wanted.ResourceType;
        if (areas.FindResourceAreaByProduct_ForSpecialArea(type, Owner.Position)?.GetStorage(type)?.GetStorageHasProduct() is not { } pile) return null;
        TakeOn(cabin, count, pile);
        Reservation = cabin.Reservation;
        return pile.CollectPositionAtStorageByIndex(pile.RegistryWorkerGettingProduct(this));
    }

    /// <summary>It takes no more than there is room for, so that it never stands about with a pig while another boat waits.</summary>
    Vector3? GoToBoat(Cabin cabin, int count)
    {
        var pile = cabin.RewardPile;
        count = Math.Min(count, pile.Room);
        if (count <= 0) return null;
        TakeOn(cabin, count, pile);
        HasCollectRewardDuty = true;
        pile.WorkerStoringProduct(this);
        return PlaceAtBoat;
    }

    void TakeOn(Cabin cabin, int count, Storage pile)
    {
        Cabin = cabin;
        TargetCollectAmount = count;
        StorageTarget = pile;
        ShowInfo(WorkerState.Delivering);
    }

    /// <summary>What others are about to bring to a cabin, or to take from it.</summary>
    int OnTheirWay(Cabin cabin)
    {
        int count = 0;
        foreach (var worker in ResourceArea!.Workers)
            if (worker is TradingWorker other && other.Cabin == cabin) count += (int)other.TargetCollectAmount;
        return count;
    }

    /// <summary>It has its load, which may be less than it came for.</summary>
    public void SetOut()
    {
        TargetCollectAmount = Hands.Count;
        TargetPosition = HasCollectRewardDuty ? StorageTarget!.StorePositionAtStorageByIndex(Number) : PlaceAtBoat;
    }

    /// <summary>What it has come to the cabin for is done and written down.</summary>
    public void LeaveCabin() => Cabin = null;

    void Forget()
    {
        Reservation?.Return(Hands.Count);
        Hands.RemoveProductsInHand();
        StorageTarget?.Leave(this);
        Cabin = null;
        HasCollectRewardDuty = false;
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
