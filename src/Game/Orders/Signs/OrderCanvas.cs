using Qel.Data;

namespace Qel.Orders;

/// <summary>Hangs over a place at the well: what its customer wants, how far that is, what he pays, or why nobody comes.</summary>
sealed class OrderCanvas : WorldSign
{
    /// <summary>Seconds in which a customer is pleased before he pays.</summary>
    const float Delight = 1;
    /// <summary>How high he jumps for joy.</summary>
    const float Jump = 24;
    static readonly Vector3 overGround = new(0, 0.5f, 0);

    enum Face { None, Wish, Delivery, Card, Reward, Penalty }

    readonly DeliveryPoint point;
    readonly OrderDesk desk;
    readonly TransitionPlayer movement;
    readonly Element body = new();
    (OrderData? Record, float? Pay, Face Face) shown;

    public OrderCanvas(DeliveryPoint point, OrderDesk desk) : base(() => point.Customer?.Top ?? point.Owner.Position + overGround)
    {
        this.point = point;
        this.desk = desk;
        movement = new(body);
        Kind = SignKind.Call;
        Reach = 260; // customers stand close together
        Subject = (() => point.Owner.Position, 1.2f);
        Children.Add(body);
    }

    Face Wanted => point switch
    {
        _ when desk.IsUnderClouds => Face.None,
        { Order.State: OrderState.New or OrderState.Confirmed } when desk.IsCardOpen(point) => Face.Card,
        { Order.State: OrderState.New } => Face.Wish,
        { Order.State: OrderState.Confirmed } => Face.Delivery,
        { Order.State: OrderState.Fulfilled } => Face.Reward,
        { Customer: null, IsUnlocked: true, PenaltyTime: > 0 } => Face.Penalty,
        _ => Face.None,
    };

    protected override void UpdateSelf(float seconds)
    {
        if ((point.Order?.Record, point.Order?.GoldReward, Wanted) != shown) Show(point.Order, Wanted);
        base.UpdateSelf(seconds);
    }

    void Show(Order? order, Face face)
    {
        bool hasCheered = shown.Face == Face.Reward;
        shown = (order?.Record, order?.GoldReward, face);
        body.Children.Clear();
        Lift = face == Face.Reward ? Jump : 0;
        if (face == Face.None) return;
        if (face == Face.Reward && !hasCheered) Cheer(order!);
        else Put(face switch
        {
            Face.Card => new Element().Wide(body.WantedSize.X).High(body.WantedSize.Y), // keeps its place among the others
            Face.Reward => desk.MakeReward(point, order!),
            Face.Penalty => desk.MakePenalty(point),
            _ => new OrderStatusBubble(order!, () => point.Notice, () => desk.Open(point)),
        });
    }

    void Put(Element face)
    {
        body.Children.Clear();
        body.Children.Add(face);
        movement.Enter(Transition.Pop);
    }

    void Cheer(Order order)
    {
        var check = Icon("check", 96);
        Put(check);
        check.Play(new TweenSequence().Wait(Delight).Call(() => Put(desk.MakeReward(point, order))));
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        foreach (float size in (float[])[14, 21, 30]) yield return new("Signs at the well", $"camera at {size}", stand => Show(stand, size));

        static void Show(Stand stand, float size)
        {
            Element[] faces =
            [
                Wish(OrderNotice.None, ResourceType.Wheat), Wish(OrderNotice.New, ResourceType.Wheat, ResourceType.Flour),
                Wish(OrderNotice.Ready, ResourceType.Bread, ResourceType.Egg, ResourceType.Apple),
                Wish(OrderNotice.OverStorage, ResourceType.TinOre),
                new OrderStatusBubble(Ask(isConfirmed: true, ResourceType.Syrup, ResourceType.Flour), () => OrderNotice.None, () => { }),
                new CollectOrderRewardButton(new("", [], CurrencyType.Gold, 40, 14) { GodsShare = (2, 2), PayFactor = 2 }, () => { }),
                new CollectOrderRewardButton(new("", [], CurrencyType.Elixir, 123_456_789, 98_765), () => { }),
                new PenaltyDisplay(() => 19, () => 2, () => 5, () => { }), new PenaltyDisplay(() => 88, () => 8, () => 5, () => { }),
                new PorterOnMap(() => default, () => 0, () => { }), new PorterOnMap(() => default, () => 125, () => { }),
            ];
            stand.Camera.ZoomTo(size);
            var signs = new SignLayer(stand.Camera);
            stand.Layers.Hud.Children.Add(signs);
            foreach (var (number, face) in faces.Index())
                signs.Children.Add(Fill(new WorldSign(() => stand.Camera.Target + new Vector3((number % 3 - 1) * 4.5f, 0, (number / 3 - 1) * 6)), face));
        }

        static OrderStatusBubble Wish(OrderNotice notice, params ResourceType[] wanted) => new(Ask(isConfirmed: false, wanted), () => notice, () => { });

        static Order Ask(bool isConfirmed, params ResourceType[] wanted) =>
            new(new() { IsConfirmed = isConfirmed, Requirements = [.. wanted.Select(type => new ResourceData { ResourceType = type, Count = 2 })] },
                new() { [wanted[0]] = 1 });
    }
}
