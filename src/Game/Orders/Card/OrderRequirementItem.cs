namespace Qel.Orders;

/// <summary>A product on the card of an order: how much is there of how much. A press leads to where it is made.</summary>
sealed class OrderRequirementItem : Button
{
    readonly Label amount = Heading("").Middle().Sized(32);
    (int, int)? shown;

    public OrderRequirementItem(WantedProduct product, Action clicked)
    {
        Clicked = clicked;
        var name = Hint(Utility.NameOf(product.Type)).Middle().Sized(24);
        Fill(this, Column(0, Icon($"{product.Type}", 84).Centered(), amount, name)).On(Theme.Inset, 9, 9);
    }

    public void Show(WantedProduct product)
    {
        if ((product.There, product.Needed) == shown) return;
        shown = (product.There, product.Needed);
        amount.Text = product.Amounts;
    }
}
