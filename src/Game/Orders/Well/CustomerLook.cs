using Art.Figures;
using Engine.World;

namespace Qel.Orders;

/// <summary>Shows a customer in the mood that he is in, and what he holds.</summary>
sealed class CustomerLook(Customer customer) : Look
{
    const float IdleTime = 2.4f, JoyTime = 1;

    protected override void Draw(View view)
    {
        if (!customer.IsOut) return;
        var (movement, progress) = customer switch
        {
            { IsStanding: true, Tray.Order.IsFulfilled: true } => (GuestMovements.Happy, view.Time / JoyTime % 1),
            { IsStanding: true } => (GuestMovements.Idle, view.Time / IdleTime % 1),
            { IsHappy: true } => (GuestMovements.HopOut, customer.HopProgress),
            _ => (GuestMovements.HopIn, customer.HopProgress),
        };
        var body = view.Draw(Guests.Of(customer.Stature, customer.Coat), Owner.Place, movement, progress);
        if (!customer.IsStanding && !customer.IsHappy) return;
        var inHands = Matrix4x4.CreateTranslation(Guests.Tray(customer.Stature));
        customer.Tray.Draw(view, inHands * (customer.IsStanding ? Owner.Place : body));
    }
}
