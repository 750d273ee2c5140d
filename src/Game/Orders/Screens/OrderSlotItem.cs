namespace Qel.Orders;

/// <summary>How it stands with a place at the well.</summary>
/// <param name="Order">The order of the customer who waits there, if there is one.</param>
/// <param name="Read">Tells how that order stands at the moment.</param>
sealed record OrderSlot(Order? Order = null, Func<OrderFacts>? Read = null)
{
    /// <summary>The level of the well at which the place opens. 0 for one that is open.</summary>
    public int OpensAtLevel { get; init; }
    /// <summary>Seconds of penalty left.</summary>
    public Func<double> PenaltyTime { get; init; } = () => 0;

    /// <summary>The player wants to see the order on its card.</summary>
    public Action Opened { get; init; } = () => { };
    public Action Confirmed { get; init; } = () => { };
    public Action Declined { get; init; } = () => { };
    /// <summary>Called when the player takes what the customer pays.</summary>
    public Action Claimed { get; init; } = () => { };
}

/// <summary>The line of a place at the well where nobody waits, with the reason. Where somebody can come, it is as high as his order will be.</summary>
/// <param name="lockedHeight">How high it is where nobody can come yet.</param>
sealed class OrderSlotItem : Columns
{
    const float PictureSize = 66;
    readonly OrderSlot slot;
    bool isBarred;

    public OrderSlotItem(OrderSlot slot, float lockedHeight)
    {
        this.slot = slot;
        Gap = 18;
        this.High(slot.OpensAtLevel > 0 ? lockedHeight : OrderRow.LineHeight).On(Theme.Inset, 24, 9);
        Show();
    }

    void Show()
    {
        isBarred = slot.PenaltyTime() > 0;
        var (icon, reason) =
            slot.OpensAtLevel > 0 ? ("lock", $"Opens at well level {slot.OpensAtLevel}.")
            : isBarred ? ("clock", "You sent one away. The next comes in:")
            : ("people", "Somebody is on the way.");
        Children.Clear();
        Fill(this, Icon(icon, PictureSize), Note(reason).CenteredVertically().Growing());
        if (isBarred) Children.Add(CountdownOfSeconds(() => slot.PenaltyTime() - 1).CenteredVertically());
    }

    protected override void UpdateSelf(float seconds)
    {
        if (isBarred && slot.PenaltyTime() <= 0) Show();
        base.UpdateSelf(seconds);
    }
}
