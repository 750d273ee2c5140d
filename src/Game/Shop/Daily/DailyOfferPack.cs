using Qel.Data;

namespace Qel.Shop;

/// <summary>One pack of the day, in the shop and in the popup.</summary>
sealed class DailyOfferPack : Element
{
    static readonly BoxStyle[] boxes = [Theme.Rare, Theme.Epic, Theme.Legendary];

    DailyOfferPack(DailyOffersManager offers, DailyOffersData pack, Showcase showcase, BoxStyle box, Action? bought)
    {
        var row = offers.ConfigOf(pack);
        var goods = showcase.Cells(offers.GoodsOf(pack), 135);
        var price = pack.HasPurchased ? Row(9, Icon("check", 54), Number("Bought").CenteredVertically()).High(90).Centered()
            : (Element)showcase.Price(row.Sku, bought).WithId(row.Sku);
        var title = Number(offers.TitleOf(pack)).Sized(34).WithMargin(6, 0);
        var side = Column(9, Number($"{row.ValueAmount}x Value").In(Theme.Gain.Color).Middle(), price).Wide(230).CenteredVertically();
        goods.Opacity = pack.HasPurchased ? 0.5f : 1;
        this.On(pack.HasPurchased ? Theme.Inset : box, 24, 18);
        Children.Add(Column(9, title, Fill(new Flow { Gap = 36 }, goods, side)).WithMargin(0, 0, 0, 8));
    }

    /// <summary>All of the day, side by side where there is room.</summary>
    public static Grid All(DailyOffersManager offers, Showcase showcase, Action? bought = null)
    {
        var grid = new Grid(1) { Gap = 18, LeastWidth = 520 };
        foreach (var (place, pack) in offers.Packs.Index())
            grid.Children.Add(new DailyOfferPack(offers, pack, showcase, boxes[place % boxes.Length], bought));
        return grid;
    }
}
