namespace Qel.Orders;

/// <summary>What a customer wants, for as long as nobody has promised it; then how much of it has come.</summary>
sealed class OrderStatusBubble : Button
{
    public const string Id = "OrderBubble";
    /// <summary>Seconds after which the mark follows what there is to say. Around what is wanted, piles come and go.</summary>
    const float Doubt = 2;
    const float BubbleHeight = 96, PictureSize = 62, SmallPictureSize = 42, RingHole = 76;
    static readonly BoxStyle bubbleBox = Theme.Bubble with { Radius = 32 }, hole = Theme.Bubble with { Radius = RingHole / 2, BorderWidth = 0, Shadow = 0 };
    readonly Order order;
    readonly Func<OrderNotice> notice;
    readonly RadialBar ring = new(Icons.Get("ring"), Icons.Get("ring_track")) { Width = 108, Height = 108 };
    readonly Image mark = new(null) { Width = 48, Height = 48, Margin = new(0, -16, -16, 0) };
    OrderNotice? shown;
    float doubted;

    public OrderStatusBubble(Order order, Func<OrderNotice> notice, Action clicked)
    {
        this.order = order;
        this.notice = notice;
        Name = Id;
        Clicked = clicked;
        Fill(this, order.IsConfirmed ? Fill(ring, Overlay(Wishes()).Wide(RingHole).High(RingHole).On(hole).Centered().CenteredVertically()) : Bubble());
    }

    Element Bubble() => Overlay(
        Overlay(Wishes()).High(BubbleHeight).On(bubbleBox, 16, 8).WithMargin(0, 0, 0, 20),
        Icon("pointer", 34).At(Align.Center, Align.End),
        mark.At(Align.End, Align.Start));

    /// <summary>Pictures of what the customer wants: one large one, or up to four small ones.</summary>
    Element Wishes()
    {
        float size = order.Requirements.Count > 1 ? SmallPictureSize : order.IsConfirmed ? RingHole * 0.7f : PictureSize;
        var pictures = order.Requirements.Select(wanted => Icon($"{wanted.ResourceType}", size));
        return Fill(new Flow { Gap = 2, Width = Math.Min(2, order.Requirements.Count) * (size + 2) }, [.. pictures]).Centered().CenteredVertically();
    }

    protected override void UpdateSelf(float seconds)
    {
        ring.Value = order.CurrentProgress;
        var now = notice();
        doubted = now == shown ? 0 : doubted + seconds;
        if (shown == null || doubted > Doubt) Show(now);
        base.UpdateSelf(seconds);
    }

    void Show(OrderNotice notice)
    {
        shown = notice;
        mark.Picture = notice switch
        {
            OrderNotice.New => Icons.Get("bell"),
            OrderNotice.Ready => Icons.Get("check"),
            OrderNotice.OverStorage => Icons.Get("up"),
            _ => null,
        };
        mark.Bump();
    }
}
