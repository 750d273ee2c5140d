using Qel.Data;

namespace Qel.Orders;

/// <summary>A product on the card of an order: how much is there of how much. A press leads to where it is made.</summary>
sealed class OrderRequirementItem : Button
{
    readonly Label amount = Heading("").Middle().Sized(32);
    (int, int)? shown;

    public OrderRequirementItem(WantedProduct product, Action clicked)
    {
        Clicked = clicked;
        Fill(this, Column(0, Icon($"{product.Type}", 84).Centered(), amount, Hint(Utility.NameOf(product.Type)).Middle().Sized(24))).On(Theme.Inset, 9, 9);
    }

    public void Show(WantedProduct product)
    {
        if ((product.There, product.Needed) == shown) return;
        shown = (product.There, product.Needed);
        string color = product.There < product.Needed ? "FF855F" : "709D26";
        amount.Text = $"<color=#{color}>{Utility.MoneyToString(product.There)}</color>/{Utility.MoneyToString(product.Needed)}";
    }
}
