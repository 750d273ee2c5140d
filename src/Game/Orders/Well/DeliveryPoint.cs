using Qel.App;
using Qel.Data;
using Qel.Ui;

namespace Qel.Orders;

/// <summary>The player wants to see what a customer asks for.</summary>
readonly record struct MsgOpenOrderPopup(DeliveryPoint DeliveryPoint);

/// <summary>
/// A place at the well where one customer after the other waits. Its routine owns no facts: it follows the orders and penalties in the world's
/// data, so that the game can be left and started again at any moment.
/// </summary>
sealed class DeliveryPoint(int id, OrderArea area) : Component
{
    [Inject] readonly OrderManager orders = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly AudioManager audio = null!;

    public int Id => id;
    public bool IsUnlocked => area.IsUnlocked && id < area.OrderSlotCount;
    public Order? Order { get; private set; }
    public Customer? Customer { get; private set; }
    /// <summary>Seconds until the next customer dares to come, after one was sent away.</summary>
    public int PenaltyTime => userData.GetOrderPlace(id).PenaltyTime;

    /// <summary>Takes what a customer pays who has got everything.</summary>
    public void ClaimOrderReward()
    {
        if (Order is not { IsFulfilled: true } order) return;
        audio.PlaySFX("ClaimOrder", 0.7f);
        orders.CompleteOrder(order);
    }

    protected override void Start() => Run(Serve());

    IEnumerator<Wait> Serve()
    {
        yield return Wait.Until(() => IsUnlocked);
        while (true)
        {
            yield return Wait.For(SitOutPenalty());
            yield return Wait.For(Receive());
            yield return Wait.Until(() => Order!.IsOver);
            Customer!.Leave(area.Well, area.Owner.Position, hasPaid: Order!.State == OrderState.Completed);
            (Order, Customer) = (null, null);
        }
    }

    IEnumerator<Wait> SitOutPenalty()
    {
        while (PenaltyTime > 0)
        {
            yield return Wait.Seconds(1);
            if (PenaltyTime > 0) userData.SetOrderPenalty(id, PenaltyTime - 1); // it may have been paid off meanwhile
        }
    }

    /// <summary>Somebody comes with an order, or is already there with one.</summary>
    IEnumerator<Wait> Receive()
    {
        var customer = Customer = Scene.Spawn(Customer.Model, area.Owner.Position);
        Order = orders.FindAt(id);
        if (Order != null)
        {
            customer.Init(Order.OrderDifficultyType);
            customer.Owner.Position = Owner.Position;
            customer.SkipToIdle();
        }
        else
        {
            var kind = orders.GetNextOrderFromPool();
            customer.Init(kind.Difficulty);
            yield return Wait.For(customer.JumpIn(area.Well, Owner.Position));
            Order = orders.CreateNewOrder(kind, id);
        }
        (customer.Tray.Order, customer.Tapped) = (Order, Answer);
    }

    /// <summary>He was tapped.</summary>
    void Answer()
    {
        if (Order is { IsFulfilled: true }) ClaimOrderReward();
        else Publish(new MsgOpenOrderPopup(this));
    }
}
