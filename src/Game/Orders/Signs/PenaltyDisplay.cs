using Qel.Data;

namespace Qel.Orders;

/// <summary>The countdown of a penalty, with a button to skip it.</summary>
sealed class PenaltyDisplay : Element
{
    public const string SkipId = "SkipPenalty";
    readonly Func<int> price;
    readonly Func<double> gems;
    readonly Label cost = Heading("").Sized(28).Middle();
    readonly Button skip;
    (int, bool)? shown;

    /// <param name="seconds">The seconds that are left.</param>
    /// <param name="price">What a skip costs, in gems.</param>
    public PenaltyDisplay(Func<double> seconds, Func<int> price, Func<double> gems, Action skipped)
    {
        this.price = price;
        this.gems = gems;
        skip = new Button { Name = SkipId, Clicked = skipped }.On(Theme.BlueWide);
        skip.OnlyIf(() => gems() >= price(), "You have too few gems. Waiting is free.");
        var clock = Row(4, Icon("clock", 42), CountdownOfSeconds(seconds)).Centered();
        var slip = Overlay(cost).On(Theme.Row, 12, 0).WithMargin(9, 9); // over the button, so that it does not turn grey with it
        Fill(this, Column(4, clock, Overlay(skip, slip)).On(Theme.Pill with { Radius = 27 }, 12, 9));
    }

    protected override void UpdateSelf(float seconds)
    {
        var now = (price(), gems() >= price());
        if (now != shown) Show(now);
        base.UpdateSelf(seconds);
    }

    void Show((int Price, bool CanPay) now)
    {
        shown = now;
        cost.Text = $"<sprite name=gem> {now.Price}";
        cost.In(now.CanPay ? GameDefine.GRAY : GameDefine.DARK_RED);
    }
}
