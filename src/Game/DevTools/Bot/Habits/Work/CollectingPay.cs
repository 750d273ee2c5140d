/*
 * Presses each reward button on show, and waits for the count of served orders to rise before the
 * next.
 */
using Qel.Orders;

namespace Qel.DevTools;

/// <summary>Takes what customers hold out.</summary>
sealed class CollectingPay : Habit
{
    public override void Act()
    {
        foreach (var pay in Hand.All<CollectOrderRewardButton>())
        {
            int served = Bot.OrdersServed;
            Hand.Press(pay, until: () => Bot.OrdersServed > served);
            Bot.ClearScreen();
        }
    }
}
