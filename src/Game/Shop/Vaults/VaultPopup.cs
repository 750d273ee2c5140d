/*
 * Builds the popup of either vault from the offer's present state; the two subclasses at the end
 * only fix the type of vault. Lay chooses between the wordings for a full, a filling and an
 * expired vault each time it runs. The info button flips a flag and marks the layout stale, so
 * that the figures take the place of the description. Closing clears that flag and ends the
 * vault's last chance.
 */
using Engine.Tools;
using Qel.Data;

namespace Qel.Shop;

/// <summary>How full a vault is, how it fills, and the price of opening it.</summary>
abstract class VaultPopup<T>() : OfferPopup<T>("", "ribbon_gold") where T : Vault
{
    bool showsInfo;

    string Numeral => Utility.NumberToRomanNumerals(offer.Level + 1);
    string Coin => $"<sprite name={offer.Sprite}>";

    protected override Element[] Lay()
    {
        Title = $"{offer.Treasure.ToUpperInvariant()} VAULT {Numeral}";
        var picture = Showcase.Stage(offer.IsFull ? offer.Icons.VaultButtonIconFull : offer.Icons.VaultIcon, 300, Theme.Well);
        picture.Children.Add(Buttons.Info(ToggleInfoPanel).At(Align.End, Align.Start).WithMargin(0, -24, 0, 0));
        if (offer.HasExpired) picture.Children.Add(Ornaments.Tag("LAST CHANCE"));
        // Only the text is rounded. The meter gets the exact value, so 99.6 is written as 100
        // while the bar is still short of it.
        string filling = $"{Coin} {Utility.MoneyToString(MathF.Round(offer.Value))}/{Utility.MoneyToString(offer.Capacity)}";
        return
        [
            picture,
            new Meter(66, Theme.GoldProgress).Show(offer.Value, offer.Capacity, filling),
            showsInfo ? InfoPanel() : Description(),
            offer.HasExpired ? Note(LastChanceText).In(Theme.Bad).Middle() : Showcase.Clock(offer, "Resets in"),
            showcase.Price(offer.Sku, Close).OnlyIf(() => offer.IsFull, "It only opens when it is full.").Wide(420).Centered(),
        ];
    }

    string LastChanceText => offer.Level == 0
        ? $"Last chance to open before your {offer.Treasure} resets"
        : "Last chance to open before it resets to level I";

    Element Description() => offer.IsFull
        ? Column(6,
            Note($"Your {offer.Treasure} Vault is full").Middle(),
            Heading($"OPEN to get {Utility.MoneyToString(offer.Capacity)} {Coin}").Sized(48).In(GameDefine.TEXT_GREEN).Middle())
        : Note($"Spend {Coin} or {offer.Work} to fill it.").Middle();

    Rows InfoPanel()
    {
        // Only the short and the long order are printed, as the two ends of a range. That reads
        // rightly as long as the sheet keeps the medium one between them.
        var figures = offer.Figures;
        return Column(6,
            Heading($"With {offer.Treasure} Vault {Numeral}").Middle(),
            Note($"+{NumberText.Of(figures.ShortOrderValue)}-{NumberText.Of(figures.LongOrderValue)} {Coin} for each order completed").Middle(),
            Note($"+ {NumberText.Of(figures.GoldSpentValue)} {Coin} for every 1 {Coin} spent").Middle()).On(Theme.Inset, 24, 18);
    }

    public void ToggleInfoPanel()
    {
        showsInfo = !showsInfo;
        MarkStale();
    }

    protected override void OnClose()
    {
        showsInfo = false;
        offer.EndLastChance();
    }
}

sealed class PopupGoldVaultView : VaultPopup<GoldVaultManager>;

sealed class PopupFiestaVaultView : VaultPopup<FiestaVaultManager>;
