namespace Qel.Shop;

/// <summary>A heap of gems or elixir on its shelf.</summary>
sealed class PackCard : Element
{
    readonly Rows column;

    public PackCard(string name, string icon, string currency, double amount, BoxStyle box)
    {
        this.On(box with { Radius = 33 }, 15, 21);
        Picture = Icon(icon, 190).Centered();
        var count = Line($"<sprite name={currency}> {Utility.MoneyToString(amount)}", Theme.Gain with { Color = 0xFFFFFF }).Middle();
        column = Column(9, Small(name).Sized(26).Middle(), Overlay(Ornaments.Rays(250), Picture), count);
        Children.Add(column);
    }

    /// <summary>The picture of the pack, from where what is bought flies.</summary>
    public Element Picture { get; }

    public PackCard For(Button price)
    {
        column.Children.Add(price);
        return this;
    }
}
