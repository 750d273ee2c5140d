using Engine.Tools;
using Qel.Data;

namespace Qel.Miner;

/// <summary>The one customer who is served, and the few who wait. Each piece pays cash and experience at once; the claim pays the points.</summary>
sealed class EventMinerOrder
{
    const string Source = "MinerOrder";

    readonly EventMinerManager mine;
    readonly UserData userData;
    readonly RandomSource random;
    MinerProduct? previousProduct;

    public EventMinerOrder(EventMinerManager mine, UserData userData, RandomSource random)
    {
        this.mine = mine;
        this.userData = userData;
        this.random = random;
        var first = CurOrder.QuantityNeed < 1 ? GetNewOrder(level: 1) : CurOrder;
        while (PreserveOrders.Count < mine.Config.PreserveOrderCount) PreserveOrders.Add(GetNewOrder(level: 1));
        Start(first);
    }

    [Unused] public Subject<MinerOrderData> OnOrderStart { get; } = new();
    public Subject<MinerOrderData> OnOrderDelivery { get; } = new();
    public Subject<MinerOrderData> OnOrderReady { get; } = new();
    public Subject<MinerOrderData> OnOrderComplete { get; } = new();

    public MinerOrderData CurOrder => mine.Data.OrderData.CurOrderData;
    public List<MinerOrderData> PreserveOrders => mine.Data.OrderData.PreserveOrderData;

    /// <summary>Where its ore comes from, and what a piece pays.</summary>
    public int AreaIndex { get; private set; }
    public MinerProductConfig Pay { get; private set; } = null!;

    /// <summary>What all pieces of the current order pay together. The value that was drawn for it may be higher.</summary>
    public float CashInAll => CurOrder.QuantityNeed * Pay.Cash;

    /// <summary>Pieces that the lift has yet to fetch.</summary>
    public int OrderNeed => CurOrder.IsDelivered ? 0 : CurOrder.QuantityNeed - CurOrder.QuantityInProgress;

    public void DeliveryOrder(int quantity)
    {
        CurOrder.RecentQuantity = quantity;
        CurOrder.CurOrderDelivered += quantity;
        userData.Xp += quantity * Pay.Exp;
        userData.ChangeResource(CurrencyType.MinerCurrency, quantity * Pay.Cash, Source);
        mine.Save();
        OnOrderDelivery.OnNext(CurOrder);
        if (CurOrder.IsDelivered) OnOrderReady.OnNext(CurOrder);
    }

    /// <summary>False unless all is delivered.</summary>
    public bool CompleteOrder()
    {
        var done = CurOrder;
        if (!done.IsDelivered) return false;
        PreserveOrders.Add(GetNewOrder(userData.Level));
        OnOrderComplete.OnNext(done);
        mine.Count(QuestKey.Miner_CompleteXOrder);
        userData.ChangeResource(CurrencyType.MinerPoint, done.PointReward, Source);
        var next = PreserveOrders[0];
        PreserveOrders.RemoveAt(0);
        Start(next);
        mine.Save();
        userData.SaveNow();
        return true;
    }

    /// <summary>Notes how much ore is on its way. All of it will get to this customer, so the lift must not fetch it again.</summary>
    public void CountWhatIsUnderWay() => CurOrder.QuantityInProgress = CurOrder.CurOrderDelivered + mine.OreUnderWay;

    void Start(MinerOrderData order)
    {
        mine.Data.OrderData.CurOrderData = order;
        AreaIndex = mine.Config.GetFloorConfig(order.MinerProduct)!.Area;
        Pay = mine.Config.GetProductConfig(order.MinerProduct)!;
        CountWhatIsUnderWay();
        OnOrderStart.OnNext(order);
    }

    MinerOrderData GetNewOrder(int level)
    {
        var row = mine.Config.GetOrderConfig(level)!;
        var pay = mine.Config.GetProductConfig(DrawProduct())!;
        float value = MathF.Max(pay.Cash, MathF.Floor(random.Number(row.Min, row.Max)));
        int quantity = (int)(value / pay.Cash);
        return new()
        {
            OrderId = CurOrder.OrderId + 1,
            MinerProduct = pay.MinerProduct,
            QuantityNeed = quantity,
            CashReward = value,
            ExpReward = quantity * pay.Exp,
            PointReward = quantity * pay.Point,
        };
    }

    /// <summary>Draws a product out of the bag, and not the same as before if there is another one.</summary>
    MinerProduct DrawProduct()
    {
        var pool = mine.Data.ProductPool;
        if (pool.Count == 0)
            pool.AddRange(mine.Stages.Where(stage => stage is { IsArea: true, HasUnlocked: true }).Select(area => mine.Config.GetAreaProduct(area.Index)));
        if (pool.Count == 0) pool.Add(MinerProduct.Gold);
        var others = pool.FindAll(product => product != previousProduct);
        var drawn = random.Pick(others.Count > 0 ? others : pool);
        pool.Remove(drawn);
        previousProduct = drawn;
        return drawn;
    }
}
