namespace Qel.Orders;

/// <summary>How it stands with a place at the well.</summary>
/// <param name="Order">That of the customer who waits there, if there is one.</param>
sealed record OrderSlot(Order? Order = null, float Pay = 0)
{
    /// <summary>The level of the well at which the place opens. 0 for one that is open.</summary>
    public int OpensAtLevel { get; init; }
    /// <summary>Seconds until somebody dares to come again.</summary>
    public Func<double> PenaltyTime { get; init; } = () => 0;
}

/// <summary>A place at the well in a line: who waits there for what, and what the player can do about it.</summary>
sealed class OrderSlotItem : Columns
{
    const float LineHeight = 132, PictureSize = 84, SmallPictureSize = 48;
    readonly Meter progress = new(42);
    readonly OrderSlot slot;
    readonly Order? order;
    bool isBarred;
    float shown = -1;

    /// <param name="opened">The player wants to see the order.</param>
    /// <param name="claimed">He takes what the customer pays.</param>
    public OrderSlotItem(OrderSlot slot, Action opened, Action claimed)
    {
        this.slot = slot;
        order = slot.Order;
        Gap = 18;
        this.High(LineHeight).On(Theme.Row, 24, 9);
        if (order == null) ShowEmpty();
        else Fill(this, Wishes(order), Column(3, Plain(order.CustomerName, Theme.Heading), Number(Pay.Both(order.Currency, slot.Pay, order.XpReward))).CenteredVertically().Growing(), Answer(order, opened, claimed).Wide(210));
    }

    void ShowEmpty()
    {
        isBarred = slot.PenaltyTime() > 0;
        Children.Clear();
        Fill(this, [.. Empty(slot)]);
    }

    static Element[] Empty(OrderSlot slot) => slot switch
    {
        { OpensAtLevel: > 0 and var level } => [Icon("lock", PictureSize), Note($"Opens when the well has level {level}.").CenteredVertically().Growing()],
        _ when slot.PenaltyTime() > 0 => [Icon("clock", PictureSize), Note("Word got about. Nobody dares to come.").CenteredVertically().Growing(), Countdown(() => slot.PenaltyTime() - 1, Theme.Number).CenteredVertically()],
        _ => [Icon("people", PictureSize), Note("Somebody is on his way.").CenteredVertically().Growing()],
    };

    static Element Wishes(Order order)
    {
        float size = order.Requirements.Count > 1 ? SmallPictureSize : PictureSize;
        return Fill(new Flow { Width = 2 * SmallPictureSize }, [.. order.Requirements.Select(wanted => Icon($"{wanted.ResourceType}", size))]).CenteredVertically();
    }

    Element Answer(Order order, Action opened, Action claimed) => order.State switch
    {
        OrderState.Fulfilled => Buttons.Gold("Collect", claimed),
        OrderState.Confirmed => Fill(new Button { Clicked = opened }, progress).CenteredVertically(),
        _ => Buttons.Blue("Look", opened),
    };

    protected override void UpdateSelf(float seconds)
    {
        if (order is { State: OrderState.Confirmed } && order.CurrentProgress != shown)
        {
            shown = order.CurrentProgress;
            progress.Show(shown, 1, $"{100 * shown:0}%");
        }
        if (isBarred && slot.PenaltyTime() <= 0) ShowEmpty();
        base.UpdateSelf(seconds);
    }
}
