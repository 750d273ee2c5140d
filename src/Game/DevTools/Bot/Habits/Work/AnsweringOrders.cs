/*
 * Goes through the delivery points and answers each new order whose customer is there. An order
 * that can be filled is accepted, and one that stays out of reach beyond Patience is rejected.
 * Both go through OpenCard, which brings up the customer's card with its buttons. firstSeen keeps,
 * by order number, when the bot first saw each order.
 */
using Qel.Data;
using Qel.Orders;
using Qel.Workers;

namespace Qel.DevTools;

/// <summary>Accepts the orders for which all is there, and at last sends away those who ask for what does not come.</summary>
sealed class AnsweringOrders : Habit
{
    const double Patience = 240, FirstReaction = 12;
    [Inject] readonly OrderManager orders = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    readonly Dictionary<int, double> firstSeen = [];

    public override void Act()
    {
        // Without a carrier at the well nothing is answered, not even by a rejection.
        if (areas.GetResourceAreaByType(StageType.Order) is not OrderArea { WorkerCount: > 0 } well) return;
        foreach (var point in well.DeliveryPoints)
        {
            if (point is not { Order: { State: OrderState.New } order, Customer: { } customer }) continue;
            firstSeen.TryAdd(order.OrderNumber, Bot.Now);
            double waited = Bot.Now - firstSeen[order.OrderNumber];
            // A new bot lets 12 pass before it answers, even if all is there. An unfilled order
            // first seen at 100 is rejected after 340.
            if (Bot.IsNew && waited < FirstReaction) continue;
            if (orders.CanAcceptOrder(order)) Accept(order, customer);
            else if (waited > Patience) Reject(order, customer);
        }
    }

    void Accept(Order order, Customer customer)
    {
        OpenCard(customer);
        // Somebody may have taken from the pile meanwhile.
        if (orders.CanAcceptOrder(order)) Hand.Press(OrderDetail.AcceptId, until: () => order.IsConfirmed);
    }

    void Reject(Order order, Customer customer)
    {
        OpenCard(customer);
        Hand.Open<PopupConfirmationView>(OrderDetail.RejectId);
        Hand.Press(PopupConfirmationView.YesId, until: () => order.IsOver);
        Bot.Note("first order rejected");
    }

    void OpenCard(Customer customer)
    {
        // The customer stands in the world, so open screens must go before the tap.
        Bot.ClearScreen();
        Hand.Tap(customer, until: () => Hand.Find(OrderDetail.AcceptId) != null);
    }
}
