using Qel.Workers;

namespace Qel.Features;

/// <summary>Carries to the boats what they ask for, and to the pier's piles what they have brought.</summary>
sealed class TradingWorker() : Carrier(WorkerType.Trading)
{
    [Inject] readonly TradingDockManager dock = null!;
    /// <summary>The cabin that it last set out to fill or to empty.</summary>
    Cabin cabin = null!;
    bool hasCollectRewardDuty;

    Vector3 PlaceAtBoat => dock.Stage.Owner.Position + Berths.HandOver(cabin.Boat.Data.Index, Number);
    protected override Vector3? Focus => WorkerStatus == (hasCollectRewardDuty ? WorkerStatus.Collecting : WorkerStatus.Storing) ? cabin.Boat.Helm.Mooring : base.Focus;

    protected override Vector3? FindDuty()
    {
        foreach (var boat in dock.Boats)
        {
            if (boat is not { Data.IsMoored: true }) continue;
            hasCollectRewardDuty = boat.Data.IsUnloading;
            foreach (var next in boat.Cabins)
            {
                cabin = next;
                var place = hasCollectRewardDuty ? FetchReward() : Fetch(cabin, cabin.Data.Wanted.ResourceType, cabin.ToCarry, cabin.Reservation);
                if (place != null) return place;
            }
        }
        return null;
    }

    /// <summary>Fetches what a boat has brought, but no more than there is room for, so that it never stands about with a pig while another boat waits.</summary>
    Vector3? FetchReward()
    {
        var reward = cabin.Data.Reward.ResourceType;
        int count = ShareOf(cabin, reward, cabin.ToCarry);
        if (count <= 0) return null;
        var pile = cabin.RewardPile;
        if (pile.Room <= 0) return LackRoom();
        TakeOn(cabin, reward, Math.Min(count, pile.Room), pile);
        pile.WorkerStoringProduct(this);
        return PlaceAtBoat;
    }

    public override void PickUp()
    {
        if (!hasCollectRewardDuty) return;
        cabin.Give(Hands, (int)TargetCollectAmount);
        Client = null;
    }

    protected override Vector3? FindDestination() => hasCollectRewardDuty ? StorageTarget!.StorePositionAtStorageByIndex(Number) : PlaceAtBoat;

    /// <summary>A reward is taken by the pile at which it queues.</summary>
    protected override void HandOver()
    {
        if (!hasCollectRewardDuty) cabin.Take(Hands);
    }
}
