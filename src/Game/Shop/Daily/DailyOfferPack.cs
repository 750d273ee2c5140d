namespace Qel.Shop;

/// <summary>What a pack of the day shows.</summary>
/// <param name="Boast">Stands over its price.</param>
sealed record DailyPack(string Title, string Sku, Goods Goods, bool IsBought, Action Buy, string Boast = "");

/// <summary>One pack of the day, in the shop and in the popup.</summary>
sealed class DailyOfferPack : Element
{
    static readonly BoxStyle[] boxes = [Theme.Rare, Theme.Epic, Theme.Legendary];

    DailyOfferPack(DailyPack pack, Showcase showcase, BoxStyle box)
    {
        var goods = showcase.Cells(pack.Goods, 135);
        var price = pack.IsBought ? Row(9, Icon("check", 54), Number("Bought").CenteredVertically()).High(90).Centered()
            : (Element)showcase.PriceLeadingTo(pack.Sku, pack.Buy).WithId(pack.Sku);
        var title = Number(pack.Title).Sized(34).WithMargin(6, 0);
        var side = Column(9, Number(pack.Boast).In(Theme.Gain.Color).Middle().If(pack.Boast != ""), price).Wide(230).CenteredVertically();
        goods.Opacity = pack.IsBought ? 0.5f : 1;
        this.On(pack.IsBought ? Theme.Inset : box, 24, 18);
        Children.Add(Column(9, title, Fill(new Flow { Gap = 36 }, goods, side)).WithMargin(0, 0, 0, 8));
    }

    /// <summary>All of the day, side by side where there is room.</summary>
    public static Grid All(Showcase showcase, IEnumerable<DailyPack> packs)
    {
        var grid = new Grid(1) { Gap = 18, LeastWidth = 520 };
        foreach (var (place, pack) in packs.Index()) grid.Children.Add(new DailyOfferPack(pack, showcase, boxes[place % boxes.Length]));
        return grid;
    }

    public static Grid All(DailyOffersManager offers, Showcase showcase, Action? bought = null) =>
        All(showcase, offers.Packs.Select(pack => offers.Describe(pack, bought)));
}
