/*
 * Sells the card to a player without one and pays the daily share to one who holds it. Lay picks
 * between these two layouts by HasVipCard. ClaimButton serves both this popup and the card in the
 * shop, so the same condition decides in both places when a share can be claimed.
 */
namespace Qel.Shop;

/// <summary>Sells the card, and hands out what it pays each day.</summary>
sealed class PopupVipCardView() : OfferPopup<VipCardManager>("", "ribbon_purple")
{
    public const string ClaimId = "ClaimVip";

    protected override Element[] Lay()
    {
        // HasExpired implies that no card is running, so this title only goes with the layout that
        // sells.
        Title = offer.HasExpired ? "VIP CARD EXPIRED!" : "VIP CARD";
        var picture = Showcase.Stage("vip_card", 220, Theme.Epic);
        if (offer.HasVipCard)
            return [picture, Panel("Every day", offer.DailyRewards), Showcase.Clock(offer, "Ends in"), ClaimButton(offer).Wide(420).Centered()];
        return
        [
            picture,
            Panel("At once", offer.InstantRewards),
            Panel($"Every day, for {offer.Days} days", offer.DailyRewards),
            Hint("Missed days are gone. The card does not renew itself.").Middle(),
            showcase.Price(offer.Sku).Shining().Wide(420).Centered(),
        ];
    }

    Rows Panel(string heading, Goods goods) => Column(9, Heading(heading).Middle(), showcase.Cells(goods, 140)).On(Theme.Inset, 24, 15);

    static Button ClaimButton(VipCardManager card)
    {
        var button = Buttons.Green("", card.ClaimDailyRewards).WithId(ClaimId);
        // Rounded up, so that a wait of 0.4 seconds still counts as 1 and CLAIM does not show too
        // early. A null wait counts as 0 and reads CLAIM as well; whether the button can be
        // pressed is decided by the condition below.
        button.Children.Add(new ValueLabel(() => Math.Ceiling(card.UntilDailyRewards?.TotalSeconds ?? 0), Words, Theme.ButtonText).Middle());
        return button.OnlyIf(() => card.HasVipCardDailyRewards, "You have had today's share.");

        static string Words(double seconds) => seconds > 0 ? Utility.TimeToDayString(TimeSpan.FromSeconds(seconds)) : "CLAIM";
    }

    /// <summary>The offer's card in the shop.</summary>
    public static OfferCard ShopCard(VipCardManager card, Showcase showcase, Action opened)
    {
        string blurb = card.HasVipCard ? "Your share for the day." : $"This every day for {card.Days} days, and more at once.";
        var button = card.HasVipCard ? ClaimButton(card) : showcase.PriceLeadingTo(card.Sku, opened);
        return new("VIP Card", "vip_card", blurb, showcase.Cells(card.DailyRewards, OfferCard.CellSize), button, card, Theme.Legendary);
    }
}
