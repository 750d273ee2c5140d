using Qel.App;
using Qel.Data;
using Qel.Production;
using Qel.Locks;

namespace Qel.Orders;

/// <summary>The player takes the pay for an order. It is completed next.</summary>
readonly record struct ClaimOrderMessage(Order Order, DeliveryPoint DeliveryPoint, Vector3 Position);

/// <summary>The player wants to see what a customer asks for.</summary>
readonly record struct MsgOpenOrderPopup(DeliveryPoint DeliveryPoint);

/// <summary>Why the player should look at an order that he has not answered yet.</summary>
enum OrderNotice
{
    None,
    /// <summary>The player has not seen this order yet.</summary>
    New,
    /// <summary>All that the order asks for is there, and somebody to carry it.</summary>
    Ready,
    /// <summary>The order asks for more than the pile holds.</summary>
    OverStorage,
}

/// <summary>
/// A place at the well where one customer after the other waits. Its routine owns no facts: it follows the orders and penalties in the world's
/// data, so that the game can be left and started again at any moment.
/// </summary>
sealed class DeliveryPoint(int id, OrderArea area) : Component
{
    [Inject] readonly OrderManager orders = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly SkipPenaltyPriceConfig skipPrices = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly AudioManager audio = null!;
    OrderNotice notice;
    bool isInStock, isCalled;

    public int Id => id;
    public bool IsUnlocked => area.IsUnlocked && id < area.OrderSlotCount;
    public Order? Order { get; private set; }
    public Customer? Customer { get; private set; }
    public OrderNotice Notice => tutorials.IsNotificationDisabled ? OrderNotice.None : isInStock && area.HasCarriers ? OrderNotice.Ready : notice;
    /// <summary>Whether the player can do something here.</summary>
    public bool IsActionable => Order is { IsFulfilled: true } || Notice is OrderNotice.New or OrderNotice.Ready;

    /// <summary>Seconds until the next customer dares to come, after one was sent away.</summary>
    public int PenaltyTime => userData.GetOrderPlace(id) is { PenaltyDeliveryPointHandleId: not -1 } closed ? closed.PenaltyTime : 0;
    /// <summary>The <see cref="PenaltyTime"/> without the second that is running: five seconds are counted from 4 to 0.</summary>
    public int PenaltyCountdown => Math.Max(0, PenaltyTime - 1);
    /// <summary>Gems that make the next customer come at once.</summary>
    public int SkipPrice => skipPrices.GetSkipPenaltyPrice(PenaltyCountdown);

    /// <summary>Pays off the rest of a penalty, if the player still has the gems.</summary>
    public void SkipPenaltyTime()
    {
        int price = SkipPrice;
        if (PenaltyTime <= 0 || userData.Gem < price) return;
        userData.SetOrderPenalty(id, 0);
        userData.ChangeResource(CurrencyType.Gem, -price, "SkipPenalty");
    }

    /// <summary>Takes what a customer pays who has got everything.</summary>
    public void ClaimOrderReward()
    {
        if (Order is not { IsFulfilled: true } order) return;
        audio.PlaySFX("ClaimOrder", 0.7f);
        Publish(new ClaimOrderMessage(order, this, Owner.Position + Vector3.UnitY));
        orders.CompleteOrder(order);
    }

    /// <summary>Lets somebody come here although a tutorial holds customers back.</summary>
    public void IncomingCustomer() => isCalled = Customer == null;

    /// <summary>Looks anew at what there is to say about the order.</summary>
    public void RefreshNotiState() => MarkStale();

    protected override void Start()
    {
        Listen<ProductCountChanged>(_ => MarkStale());
        Listen<OrderUpdatedMessage>(_ => MarkStale());
        Listen<OrderRemade>(_ => MarkStale());
        Run(Serve());
    }

    protected override void Refresh()
    {
        isInStock = Order != null && orders.CanAcceptOrder(Order);
        notice = Order is not { State: OrderState.New } order ? OrderNotice.None
            : !order.HasViewed ? OrderNotice.New
            : orders.AsksForTooMuch(order) ? OrderNotice.OverStorage
            : OrderNotice.None;
    }

    IEnumerator<Wait> Serve()
    {
        // The second that was running when the world was left is not counted again.
        if (PenaltyTime > 0) userData.SetOrderPenalty(id, PenaltyCountdown);
        yield return Wait.Until(() => IsUnlocked);
        while (true)
        {
            yield return Wait.For(SitOutPenalty());
            yield return Wait.For(Receive());
            yield return Wait.Until(() => Order!.IsOver);
            Customer!.Leave(area, paid: Order!.State == OrderState.Completed ? Order.Currency : null);
            Order = null;
            Customer = null;
        }
    }

    IEnumerator<Wait> SitOutPenalty()
    {
        for (double due = Game.Clock.Now + 1; PenaltyTime > 0; due++)
        {
            yield return Wait.Until(() => PenaltyTime <= 0 || Game.Clock.Now >= due);
            if (PenaltyTime > 0) userData.SetOrderPenalty(id, PenaltyTime - 1);
        }
    }

    /// <summary>Somebody comes with an order, or is already there with one.</summary>
    IEnumerator<Wait> Receive()
    {
        if (orders.FindAt(id) is { } known) Seat(known);
        else
        {
            yield return Wait.Frame;
            yield return Wait.Until(() => tutorials.CurrentFlow != TutorialId.IntroduceGame); // the tutorial of the well has its say first
            yield return Wait.Until(() => isCalled || !tutorials.IsCreatingNewCustomerHalted);
            isCalled = false;
            var kind = orders.GetNextOrderFromPool();
            var customer = Customer = Scene.Spawn(Customer.Model, area.Owner.Position);
            customer.Init(kind.Difficulty);
            customer.Pace = tutorials.OverrideCustomerSpeed ?? 1;
            yield return Wait.For(customer.JumpIn(area, Owner.Position, () => orders.NextNumber));
            Order = orders.CreateNewOrder(kind, id);
        }
        Customer!.Tray.Order = Order;
        Customer.Tapped = Answer;
        MarkStale();
    }

    /// <summary>Somebody has waited here since before the game was left.</summary>
    void Seat(Order known)
    {
        Order = known;
        Customer = Scene.Spawn(Customer.Model, Owner.Position);
        Customer.Init(known.OrderDifficultyType);
        Customer.SkipToIdle(known.OrderNumber);
    }

    /// <summary>The player has clicked the customer: pays out a finished order, and opens the card of any other.</summary>
    void Answer()
    {
        if (!tutorials.CanClickCustomer(id)) return;
        if (Order is { IsFulfilled: true }) ClaimOrderReward();
        else Publish(new MsgOpenOrderPopup(this));
    }
}
