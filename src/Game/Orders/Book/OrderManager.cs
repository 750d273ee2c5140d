using Qel.Analytics;
using Qel.Data;
using Qel.Online;
using Qel.Production;
using Qel.Workers;

namespace Qel.Orders;

/// <summary>An order has taken its next step.</summary>
readonly record struct OrderUpdatedMessage(Order Order, OrderState State);

/// <summary>Keeps the orders of a world, from the moment a customer has spoken until he has paid. Each step changes the world's data at once.</summary>
sealed partial class OrderManager : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly OrderConfig orderConfig = null!;
    [Inject] readonly OrderRateConfig rateConfig = null!;
    [Inject] readonly OrderRewardTypeConfig rewardConfig = null!;
    [Inject] readonly OrderProductLimitConfig limits = null!;
    [Inject] readonly OrderPenaltyConfig penalties = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    [Inject] readonly LogManager log = null!;
    [Inject] readonly SaveLoadManager backups = null!;
    readonly List<Order> orders = [], confirmedOrders = [];
    OrderWishes wishes = null!;
    OrderWriter writer = null!;

    /// <summary>What kinds of orders are still to come.</summary>
    public OrderBag Bag { get; private set; } = null!;
    /// <summary>All orders, in the order in which they came.</summary>
    public List<Order> Orders => orders;
    /// <summary>The orders that carriers work on, in the order in which they were accepted.</summary>
    public List<Order> ConfirmedOrders => confirmedOrders;
    public int UnclickedOrders
    {
        get
        {
            int count = 0;
            foreach (var order in orders)
                if (!order.IsClicked) count++;
            return count;
        }
    }

    public Order? FindAt(int place) => orders.Find(order => order.Id == place);

    protected override void Wake()
    {
        Bag = new(Game, userData, rateConfig);
        wishes = new(Game, userData, orderConfig, rateConfig, limits, stages, areas);
        writer = new(Game, userData, orderConfig, rewardConfig, wishes);
        foreach (var (number, record) in userData.MapData.OrderDatas.ToArray())
            if (record is { Requirements.Count: > 0 }) Keep(record);
            else userData.MapData.OrderDatas.Remove(number); // older versions let customers come who wanted nothing
        confirmedOrders.AddRange(orders.Where(order => order.IsConfirmed).OrderBy(order => order.ConfirmNumber));
        Listen<StageUnlocked>(_ => NoteNewProducts());
        Listen<WorldEnds>(_ => orders.ToList().ForEach(CompleteOrder)); // those that are not fulfilled stay as they are
        userData.OnLevelChanged.Subscribe(_ => Bag.Refill()).UntilDestroyed(this);
    }

    protected override void Start()
    {
        LetOneAskForTooMuch();
        NoteNewProducts(); // a stage may have been opened just before the game was left
        foreach (var order in orders) FulfillWhenComplete(order);
    }

    /// <summary>What kind of order the next customer brings. The first ones of a world are short.</summary>
    public OrderGenerator GetNextOrderFromPool() => writer.IsNextOneOfTheFirst(orders) ? Bag.First() : Bag.Draw();

    /// <summary>The number that the next customer's order will have.</summary>
    public int NextNumber => writer.NextNumber(orders);

    /// <summary>A customer has come to a place and says what he wants.</summary>
    public Order CreateNewOrder(OrderGenerator kind, int place)
    {
        var record = writer.Write(kind, orders, place, Fest);
        userData.GetOrderPlace(place).Status = OrderItemStatus.HasItem;
        userData.AddOrder(record.OrderNumber, record);
        var order = Keep(record);
        LogWhatIsTooMuch(order, log.LogOrderOverStorageGen);
        Tell(order, OrderState.New);
        return order;
    }

    Order Keep(OrderData record)
    {
        var order = new Order(record, userData.GetCustomerStorage(record.OrderNumber));
        order.Delivered += NoteDelivery;
        orders.Add(order);
        return order;
    }

    /// <summary>The player looks at it.</summary>
    public void View(Order order)
    {
        if (!order.HasViewed) LogWhatIsTooMuch(order, log.LogOrderOverStorageView);
        order.HasViewed = order.IsClicked = true;
        userData.SaveMapData();
    }

    /// <summary>The player has seen them in the list.</summary>
    public void MarkAllClicked()
    {
        if (UnclickedOrders == 0) return;
        foreach (var order in Orders) order.IsClicked = true;
        userData.SaveMapData();
    }

    /// <summary>All that it asks for is there, and not promised to anybody.</summary>
    public bool CanAcceptOrder(Order order)
    {
        if (order.State != OrderState.New) return false;
        foreach (var wanted in order.Requirements)
            if (areas.GetResourceCountInStorageNotIncludeSpecialItem(wanted.ResourceType) < Order.Need(wanted)) return false;
        return true;
    }

    /// <summary>Whether an order asks for more of something than there is, and than its pile can hold.</summary>
    public bool AsksForTooMuch(Order order)
    {
        foreach (var wanted in order.Requirements)
            if (IsTooMuch(wanted) && areas.GetResourceCountInStorageNotIncludeSpecialItem(wanted.ResourceType) < Order.Need(wanted)) return true;
        return false;
    }

    /// <summary>The order asks for more than the pile of that product holds.</summary>
    public bool IsTooMuch(ResourceData wanted) => wishes.IsTooMuch(wanted);

    public void Confirm(Order order)
    {
        if (order.State != OrderState.New) return;
        order.Record.IsConfirmed = true;
        order.Record.OrderConfirmCounter = userData.ConfirmedOrderCounter++;
        if (order.GoldReward >= userData.HighestOrderValue) userData.HighestOrderValue = order.GoldReward;
        confirmedOrders.Add(order);
        SetAside(order);
        Tell(order, OrderState.Confirmed);
    }

    /// <summary>How many seconds a customer's place stays empty after he was sent away.</summary>
    public int DeclinePenalty => Math.Max(0, penalties.GetPenaltyBaseOnUserLevel(userData.Level));

    /// <summary>Sends the customer away. His place then stays empty for the time of a penalty.</summary>
    public void Decline(Order order)
    {
        if (order.State != OrderState.New) return;
        log.LogOrderReject(order.OrderDifficultyType, OrderConfig.RequirementsToString(order.Requirements));
        LogWhatIsTooMuch(order, log.LogOrderOverStorageReject);
        Bag.Return(order);
        userData.SetOrderPenalty(order.Id, DeclinePenalty);
        Remove(order);
        Tell(order, OrderState.Declined);
    }

    /// <summary>The customer pays. Listeners hear of it first, while the order is still listed and neither gold nor level has changed.</summary>
    public void CompleteOrder(Order order)
    {
        if (!order.IsFulfilled) return;
        Tell(order, OrderState.Completed);
        Publish(new PlayerDid(QuestKey.CompleteXOrder));
        Publish(new PlayerDid(QuestKey.CompleteXOrderOfProductTypeY, new() { OrderRequirements = order.Requirements }));
        userData.ChangeResource(order.Currency, PayFor(order), "Order");
        userData.Xp += (long)(userData.XpModifier * order.XpReward);
        userData.MapData.CompletedOrderCount++;
        if (orderConfig.TryGetFtueData(order.OrderNumber, out _)) userData.MapData.CompletedFtueOrders.Add(order.OrderNumber);
        userData.GetOrderPlace(order.Id).Status = OrderItemStatus.Countdown;
        Remove(order);
        backups.TriggerBackupData(LocationSave.OrderCompleted);
    }

    /// <summary>What a customer pays for an order, with what the elder of the well adds to it.</summary>
    public float PayFor(Order order) => MathF.Round(order.GoldReward * (stages.FindAnyStage(StageType.Order)?.GetElderOutputMultiplier() ?? 1));

    /// <summary>Keeps for the carriers what is still missing, as far as somebody makes it. They keep to the priority of the products.</summary>
    void SetAside(Order order)
    {
        if (order.ToFetch.Count == 0) order.ToFetch.AddRange(order.Requirements.OrderBy(wanted => orderConfig.GetProductPriority(wanted.ResourceType)));
        foreach (var wanted in order.ToFetch)
            if (order.ReservationOf(wanted.ResourceType) == null
                && areas.FindResourceArea(wanted.ResourceType, includeLockedArea: false)?.GetStorage(wanted.ResourceType) is { } pile)
                order.Reserve(wanted.ResourceType, pile.SetAside(Math.Max(0, order.MissingOf(wanted)), "other orders"));
    }

    void NoteDelivery(Order order, ResourceType type)
    {
        userData.SaveMapData();
        FulfillWhenComplete(order);
    }

    void FulfillWhenComplete(Order order)
    {
        if (order.State == OrderState.Confirmed && order.HasAll) Tell(order, OrderState.Fulfilled);
    }

    void Remove(Order order)
    {
        order.ReleaseReservations();
        orders.Remove(order);
        confirmedOrders.Remove(order);
        userData.MapData.OrderDatas.Remove(order.OrderNumber);
        userData.MapData.CustomerStorages.Remove(order.OrderNumber);
        userData.SaveMapData();
    }

    /// <summary>Many may, if they came before an update. All others are content with a full pile, and pay as they have promised.</summary>
    void LetOneAskForTooMuch()
    {
        foreach (var order in orders.Where(order => !order.IsConfirmed && order.Requirements.Exists(IsTooMuch)).Skip(1))
            wishes.CutDown(order.Requirements);
    }

    /// <summary>Looks which orders for something new can be served by now, since a stage makes it. From then on they are like all others.</summary>
    void NoteNewProducts()
    {
        foreach (var order in orders)
            if (order.Requirements.TrueForAll(wanted => areas.FindResourceArea(wanted.ResourceType, includeLockedArea: false) != null))
                order.Record.OrderType = OrderType.StockRate;
        foreach (var order in confirmedOrders) SetAside(order);
        userData.SaveMapData();
    }

    void Tell(Order order, OrderState state)
    {
        order.State = state;
        Publish(new OrderUpdatedMessage(order, state));
    }

    /// <summary>Reports what no pile can hold as often as an order asks for it.</summary>
    void LogWhatIsTooMuch(Order order, Action<OrderDifficultyType, string> report)
    {
        var tooMuch = order.Requirements.FindAll(IsTooMuch);
        if (tooMuch.Count == 0) return;
        report(order.OrderDifficultyType, OrderConfig.RequirementsToString(tooMuch));
    }
}
