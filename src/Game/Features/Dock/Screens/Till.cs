using Qel.Data;

namespace Qel.Features;

/// <summary>Asks before the pier takes any gems.</summary>
sealed class Till(UserData player, ViewManager views)
{
    public PriceButton Button(int price, Action bought, string text) => new("gem", price, () => player.Gem, bought, text);

    public void OfferProduct(ResourceData wanted, int price, Action bought) => views.Show(new PopupNotEnoughResource(wanted, price, this, bought));

    public void OfferSkip(Action bought, Func<bool> onlyWhile) =>
        views.PopupConfirmationView.Show("CONFIRMATION", "SKIP WAITING?", bought, onlyWhile: onlyWhile);
}

/// <summary>Offers for gems what a cabin asks for and the piles lack.</summary>
sealed class PopupNotEnoughResource : PopupView
{
    public const string BuyId = "BuyMissingProduct";

    public PopupNotEnoughResource(ResourceData wanted, int price, Till till, Action bought) : base("Not enough", width: 860)
    {
        var buy = till.Button(price, BuyByGem, "BUY").WithId(BuyId);
        KeepFromPointer(buy);
        Hold(
            Row(18, Icon($"{wanted.ResourceType}", 190), Heading($"x{wanted.Count}").Sized(64).CenteredVertically()).Centered().On(Theme.Well, 42, 18),
            Note("The trader knows somebody who has some. He won't say who.").Middle(),
            buy.Wide(420).Centered());

        void BuyByGem()
        {
            bought();
            Close();
        }
    }
}
