using Qel.Data;

namespace Qel.Orders;

/// <summary>A customer has got everything and holds out what he pays.</summary>
sealed class CollectOrderRewardButton : Button
{
    public const string Id = "CollectOrderReward";
    static readonly BoxStyle box = Theme.Gold with { Radius = 30, Shadow = 6 };

    public CollectOrderRewardButton(CurrencyType currency, float pay, int xp, Action claimed, (float Gold, float Elixir) godsShare = default)
    {
        Name = Id;
        Clicked = claimed;
        var face = Column(0,
            Number(Pay.Money(currency, pay)).Sized(34).Middle(),
            Small(Pay.Xp(xp)).Middle(),
            Small(Pay.GodsShare(godsShare)).Middle().If(godsShare != default));
        Fill(this, face).On(box, 14, 8).WithMargin(0, 0, 0, 24); // clear of his hat, while he jumps for joy
        this.Beat(0.05f);
    }
}
