/*
 * Shows an amount that it reads through the delegate and never keeps itself.
 */
using Engine.Tools;

namespace Qel.Shop;

/// <summary>The player's pocket money, and that no other is taken.</summary>
sealed class PurseSign : Columns
{
    public PurseSign(Func<Money> left)
    {
        Gap = 15;
        this.On(Theme.Pill, 24, 9).Centered();
        // The label counts in hundredths: 12.34 goes in as 1234 and is divided by 100 for display.
        var money = new ValueLabel(() => (double)(left().Value * 100), cents => PretendStore.Write((decimal)cents / 100), Theme.Number);
        Fill(this,
            Icon("pocket_money", 69),
            money.Sized(39).CenteredVertically(),
            Column(0, Small("Pretend store. It takes pocket money only."), Small("You get a dollar more each day.")).CenteredVertically());
    }
}
