namespace Qel.Orders;

/// <summary>A customer has got everything and holds out what he pays.</summary>
sealed class CollectOrderRewardButton : Button
{
    public const string Id = "CollectOrderReward";
    const float TagRise = 36;
    static readonly BoxStyle box = Theme.Gold with { Radius = 30, Shadow = 6 };

    public CollectOrderRewardButton(OrderFacts order, Action claimed)
    {
        Name = Id;
        Clicked = claimed;
        Collects = true;
        var face = Column(0,
            Number(Pay.Money(order.Currency, order.Pay)).Sized(34).Middle(),
            Small(Pay.Xp(order.Xp)).Middle(),
            Small(Pay.GodsShare(order.GodsShare)).Sized(24).Middle().If(order.GodsShare != default)); // short, or six boxes would not stand side by side
        Fill(this, face, Pay.FestTag(order).WithMargin(-8, -TagRise, 0, 0)).On(box, 14, 8);
        if (order.PayFactor > 1) Margin = new(0, TagRise, 0, 0); // the tag would lie on the neighbour's box
        this.Beat(0.05f);
    }
}
