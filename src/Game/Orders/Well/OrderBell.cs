namespace Qel.Orders;

/// <summary>Rings when a customer has said what he wants. Meanwhile all of the well is in motion.</summary>
sealed class OrderBell : Component
{
    const double Length = 3;
    double end;

    public bool IsRinging => Game.Clock.Now < end;

    protected override void Wake() => Listen<OrderUpdatedMessage>(message => { if (message.State == OrderState.New) end = Game.Clock.Now + Length; });
}
