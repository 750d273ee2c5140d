namespace Qel.Shop;

/// <summary>A special offer in the shop.</summary>
sealed class OfferCard : Columns
{
    public const float CellSize = 120;

    /// <param name="goods">What it holds, in cells of <see cref="CellSize"/>.</param>
    /// <param name="timed">Whose time is counted down on it.</param>
    public OfferCard(string title, string icon, string blurb, Element goods, Button button, Offer? timed = null, BoxStyle? box = null)
    {
        Gap = 18;
        this.On((box ?? Theme.Epic) with { Radius = 42 }, 27, 27).WithMargin(6, 6);
        var picture = Icon(icon, 170).Centered();
        picture.Rock(0.04f);
        var left = Column(12, Overlay(Ornaments.Rays(280), picture).Growing(), button).Wide(230);
        var head = Row(12, Line(title, Theme.Level).Sized(42).CenteredVertically().Growing());
        if (timed != null) head.Children.Add(Showcase.Clock(timed));
        Fill(this, left, Column(12, head, Note(blurb).Sized(27).In(Theme.Ink).Growing(), goods).Growing());
    }

    public static OfferCard Of(PackOffer pack, Showcase showcase, Action opened, BoxStyle box) =>
        new(pack.Title, pack.Icon, pack.Blurb, showcase.Cells(pack.Content, CellSize), showcase.PriceLeadingTo(pack.Sku, opened), pack, box);
}
