/*
 * Asks whether to buy and reports the answer through a callback. Buy and Cancel both end in Close,
 * the one place that calls it; isBought stays false unless Buy was pressed, so closing in another
 * way counts as a refusal.
 */
namespace Qel.Shop;

/// <summary>The pretend store's question. However it is closed, it answers once.</summary>
sealed class PretendStoreView : PopupView
{
    public const string BuyId = "StoreBuy";
    readonly Action<bool> answered;
    bool isBought;

    public PretendStoreView(string product, string price, Element purse, Action<bool> answered) : base("Store", "ribbon_blue")
    {
        this.answered = answered;
        HasCloseButton = false;
        var name = Heading(product).Wrapped().CenteredVertically().Growing();
        var buy = Buttons.Gold("Buy", Buy).WithId(BuyId).Growing();
        KeepFromPointer(buy);
        Hold(
            Row(24, Icon("shop", 120), name, Heading(price).Sized(48).CenteredVertically()).On(Theme.Row, 30, 24),
            purse,
            Row(30, Buttons.Red("Cancel", Close).WithId(CloseId).Growing(), buy));
    }

    void Buy()
    {
        // Set before Close, which hands it to the callback.
        isBought = true;
        Close();
    }

    public override void Close()
    {
        // A second call returns here, so PretendStore does not pay or report a failure twice for
        // one question.
        if (!IsOpen || HasClosed) return;
        base.Close();
        answered(isBought);
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        var purse = new PurseSign(() => 3);
        yield return new("Shop", "pretend store", stand => stand.Layers.Views.Show(new PretendStoreView("Bathtub of Gems", "$49.99", purse, _ => { })));
    }
}
