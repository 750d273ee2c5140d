using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Events;

/// <summary>Brings the merchant what his deal asks for.</summary>
sealed class CaravanWorker() : Worker(WorkerType.Order)
{
    [Inject] readonly CaravanDeals deals = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    CaravanData? line;

    CaravanArea Area => (CaravanArea)ResourceArea!;

    protected override TreeTask CreateBrain() => new Repeat(new Selector(
        new Sequence(new DetectDuty(this), new WorkerMove(this), new CollectResource(this), new WorkerMove(this), new Storing(this)),
        new Sequence(new WorkerMove(this), new WorkerDoze(this))));

    public override Vector3? WorkerDetectTarget()
    {
        Forget();
        var lacking = ResourceType.None;
        if (deals.Deal is { IsAccept: true } deal)
            foreach (var wanted in deal.Requirements)
            {
                int missing = wanted.Missing - OnTheirWay(wanted);
                if (missing <= 0) continue;
                var piles = areas.FindResourceAreaByProduct_ForSpecialArea(wanted.ResourceType, Owner.Position)?.GetStorage(wanted.ResourceType);
                if (piles?.GetStorageHasProduct() is { } pile) return GoFor(wanted, Math.Min(missing, Capacity), pile);
                if (lacking == ResourceType.None) lacking = wanted.ResourceType;
            }
        if (lacking == ResourceType.None) HideInfo();
        else ShowInfo(WorkerState.LackResource, lacking);
        return null;
    }

    protected override void Despawned()
    {
        Forget();
        base.Despawned();
    }

    Vector3 GoFor(CaravanData wanted, int count, Storage pile)
    {
        line = wanted;
        TargetCollectAmount = count;
        StorageTarget = pile;
        ShowInfo(WorkerState.Delivering);
        return pile.CollectPositionAtStorageByIndex(pile.RegistryWorkerGettingProduct(this));
    }

    int OnTheirWay(CaravanData wanted)
    {
        int count = 0;
        foreach (var worker in Area.Workers)
            if (worker is CaravanWorker other && other.line == wanted) count += Math.Max(other.Hands.Count, (int)other.TargetCollectAmount);
        return count;
    }

    void Forget()
    {
        Hands.RemoveProductsInHand();
        StorageTarget?.Leave(this);
        StorageTarget = null;
        TargetCollectAmount = 0;
        line = null;
    }

    sealed class DetectDuty(CaravanWorker worker) : TreeTask
    {
        protected override Outcome Update(float seconds)
        {
            var pile = worker.WorkerDetectTarget();
            worker.TargetPosition = pile ?? worker.RestPosition;
            return pile == null ? Outcome.Failure : Outcome.Success;
        }
    }

    /// <summary>Waits at a pile for its load, but not for long.</summary>
    sealed class CollectResource(CaravanWorker worker) : TreeTask
    {
        const float Patience = 2, Apart = 1.1f;
        float waited;

        protected override void Start() => (waited, worker.WorkerStatus) = (0, WorkerStatus.Collecting);

        protected override Outcome Update(float seconds)
        {
            if (worker.Hands.IsCollecting) return Outcome.Running;
            if (worker.Hands.Count == 0) return (waited += seconds) > Patience ? Outcome.Failure : Outcome.Running;
            worker.TargetCollectAmount = worker.Hands.Count;
            float aside = (worker.Number + 1) / 2 * (worker.Number % 2 == 0 ? Apart : -Apart);
            worker.TargetPosition = worker.Area.Owner.Position + CaravanArea.Counter + new Vector3(aside, 0, 0);
            return Outcome.Success;
        }
    }

    /// <summary>Throws the merchant what it has brought, if his deal still stands.</summary>
    sealed class Storing(CaravanWorker worker) : TreeTask
    {
        const float BetweenPieces = 0.08f;

        protected override void Start()
        {
            worker.WorkerStatus = WorkerStatus.Storing;
            if (worker.Area.Caravan is not { } caravan) return;
            int taken = worker.deals.Deliver(worker.line!, worker.Hands.Count);
            for (int i = 0; i < taken; i++) caravan.Take(worker.Hands.GiveTop(), BetweenPieces * i);
            worker.line = null;
        }

        protected override Outcome Update(float seconds) => worker.Hands.IsProviding ? Outcome.Running : Outcome.Success;
    }
}
