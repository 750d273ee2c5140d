using Art.Village;
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Features;

/// <summary>One of a boat's holds. What lies in it is a number in the boat's record, and counts from the moment it is thrown.</summary>
sealed class Cabin(Boat boat, int number, TradingDockManager dock) : IHolder
{
    int incoming;

    public Boat Boat => boat;
    public SceneObject Owner => boat.Owner;
    public TradingBoatCabin Data => boat.Data.Cabins[number];

    /// <summary>What is set aside for it, from the player's word until the boat leaves.</summary>
    public Reservation? Reservation { get; private set; }

    /// <summary>Where its reward goes.</summary>
    public Storage RewardPile => dock.Stage.ResourceArea.GetStorageNotFull(Data.Reward.ResourceType);

    /// <summary>What the player has told the carriers to bring or to take, and is not done yet.</summary>
    public int ToCarry =>
        boat.Data.IsLoading && Data.Wanted.IsLoaded ? Data.Missing
        : boat.Data.IsUnloading && Data.Wanted.IsClaimed ? (int)Data.Reward.RewardCount
        : 0;

    /// <summary>What can be seen in it.</summary>
    public (ResourceType Type, int Count) Cargo => boat.Data.IsLeaved
        ? (Data.Reward.ResourceType, (int)Data.Reward.RewardCount)
        : (Data.Wanted.ResourceType, (int)Data.Wanted.CurrentValue - incoming);

    public void SetAside(StorageController? piles) => Reservation = piles?.SetAside(Data.Missing, "the boats");

    public void Release()
    {
        Reservation?.Dispose();
        Reservation = null;
    }

    /// <summary>Takes all that a carrier holds.</summary>
    public void Take(WorkerResourceCollectController hands)
    {
        Book(Data.Wanted.ResourceType, -hands.Count);
        for (int i = 0; hands.Count > 0; i++)
        {
            hands.GiveTop().FlyTo(this, (int)Data.Wanted.CurrentValue++, Product.BetweenPieces * i);
            incoming++;
        }
        dock.SaveBoatData(boat.Data.Index);
    }

    /// <summary>Hands out some of the reward, if the boat is still there.</summary>
    public void Give(WorkerResourceCollectController hands, int count)
    {
        var reward = Data.Reward;
        count = Math.Min(count, ToCarry);
        Book(reward.ResourceType, count);
        for (; count > 0; count--)
        {
            var product = boat.Scene.Spawn(Product.Model, Vector3.Transform(PlaceOf((int)--reward.RewardCount), Owner.Place));
            product.ProductType = reward.ResourceType;
            hands.Take(product);
        }
        reward.IsProvideProduct = reward.RewardCount <= 0;
        dock.SaveBoatData(boat.Data.Index);
    }

    /// <summary>Gives the pile what has no room there, to be laid on it as soon as it fits.</summary>
    public void LeaveBesideFullPile()
    {
        int count = ToCarry;
        if (count == 0 || !RewardPile.IsFull2) return;
        Book(Data.Reward.ResourceType, count);
        Data.Reward.RewardCount = 0;
        Data.Reward.IsProvideProduct = true;
        RewardPile.ReturnProductIntoStorage(count);
        dock.SaveBoatData(boat.Data.Index);
    }

    void Book(ResourceType product, int count) => boat.Game.Broker.Publish(new ProductsBooked(product, count, "boats"));

    public Vector3 PlaceOf(int place) => Barges.PlaceOf(boat.Cabins.Length, number, place);

    void IHolder.Receive(Product product)
    {
        product.Owner.ReturnToPool();
        incoming--;
    }
}
