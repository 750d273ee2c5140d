/*
 * Lays out the popups for the mine's starter pack and daily packs. Each reads its state from its
 * offer manager and keeps none itself. The starter popup also changes its title, content and
 * closing behaviour while the manager holds a pending last chance.
 */
using Qel.Shop;

namespace Qel.Miner;

/// <summary>The pack for newcomers. As its last chance, it asks before it closes.</summary>
sealed class PopupMinerStarterPackView() : OfferPopup<MinerStarterPackManager>("", "ribbon_blue")
{
    public const string LastChanceTitle = "LAST CHANCE";

    const string LastChanceText = "Final chance to own these rewards.";
    [Inject] readonly ViewManager views = null!;

    protected override bool MayOpen => offer.WantsToGreet;

    public static OfferCard ShopCard(MinerStarterPackManager pack, OfferStall stall) => new(
        pack.Title, MinerStarterPackManager.Icon, MinerStarterPackManager.Blurb,
        stall.Showcase.Cells(pack.Content, OfferCard.CellSize), stall.Showcase.PriceLeadingTo(pack.Sku, stall.Open), pack);

    /// <summary>
    /// Asks only while the popup is open and the last chance is pending. A purchase clears that
    /// flag too, so closing after one brings no question.
    /// </summary>
    public override void Close()
    {
        if (!IsOpen || HasClosed || !offer.HasPendingLastChance) base.Close();
        else views.PopupConfirmationView.Show(LastChanceTitle, $"{LastChanceText} Do you want to go?", Go, flipButtonLayout: true, hideCloseButton: true);
    }

    void Go()
    {
        // Has to come before Close, which would otherwise ask the same question again.
        offer.ClearLastChance();
        Close();
    }

    protected override Element[] Lay()
    {
        Title = offer.HasPendingLastChance ? LastChanceTitle : offer.Title;
        return
        [
            Showcase.Stage(MinerStarterPackManager.Icon, 300, Theme.Rare),
            Note(MinerStarterPackManager.Blurb).Middle(),
            showcase.Cells(offer.Content, 180),
            offer.IsAvailable ? Showcase.Clock(offer, "Ends in") : Heading("Time's up").In(Theme.Bad).Middle(),
            showcase.Price(offer.Sku, Close).Shining().Wide(420).Centered(),
            LastChance(LastChanceText, Go).If(offer.HasPendingLastChance),
        ];
    }
}

sealed class PopupMinerDailyOffersView() : OfferPopup<MinerDailyOffersManager>("Daily Offers", "ribbon_green")
{
    /// <summary>
    /// Buying goes through offer.Buy and not straight to the store by sku, so that the level is
    /// noted before the purchase starts.
    /// </summary>
    protected override Element[] Lay() =>
    [
        DailyOfferPack.All(showcase, offer.Packs.Select(pack =>
            new DailyPack(offer.TitleOf(pack), pack.Sku, offer.GoodsOf(pack), offer.HasPurchased(pack), () => offer.Buy(pack)))),
        Showcase.Clock(offer, "Ends in"),
    ];
}
