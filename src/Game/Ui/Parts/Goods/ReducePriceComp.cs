namespace Qel.Ui;

/// <summary>Stands beside a price that Saint Discount has lowered, and shows the old one, struck out. Without a discount it takes no room.</summary>
sealed class ReducePriceComp : Columns
{
    public ReducePriceComp(double fullPrice, double price)
    {
        Gap = 6;
        var stroke = new Element { Height = 4, AlignY = Align.Center, Turn = -0.12f, Background = new(2, Theme.Bad, Theme.Bad) };
        Fill(this, Icon("god_UnlockUpgradePriceReduce", 66), Overlay(Heading(Utility.WriteInFull(fullPrice)), stroke).CenteredVertically());
        this.CenteredVertically().If(fullPrice > price);
    }
}
