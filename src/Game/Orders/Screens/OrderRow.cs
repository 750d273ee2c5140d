namespace Qel.Orders;

/// <summary>An order in the list: who asks for what, how much of it is there, and the player's answer. A press beside the buttons opens its card, or collects what is served.</summary>
sealed class OrderRow : Button
{
    public const string ConfirmId = "ConfirmListedOrder", DeclineId = "DeclineListedOrder";
    public const float LineHeight = 168;
    const float AnswerWidth = 186, ButtonHeight = 68, ButtonGap = 6;
    readonly Order order;
    readonly Func<OrderFacts> read;
    readonly Label[] amounts;
    readonly Meter progress = new(42);
    OrderFacts facts;
    float shownProgress = -1;

    public OrderRow(OrderSlot slot)
    {
        order = slot.Order!;
        read = slot.Read!;
        facts = read();
        Clicked = order.State == OrderState.Fulfilled ? slot.Claimed : slot.Opened;
        amounts = [.. facts.Products.Select(_ => Heading("").Sized(28).CenteredVertically())];

        var name = Plain(facts.Customer, Theme.Heading).Sized(32).CenteredVertically().Growing();
        var pay = Pay.Label(facts).CenteredVertically();
        var wishes = Row(6, [.. facts.Products.Select(Wish)]);
        var about = Column(9, Row(12, name, pay), wishes).CenteredVertically().Growing();
        var customer = new Image(GuestPictures.Of(facts.Stature, facts.Coat)).Wide(78).High(120).On(Theme.Well).CenteredVertically();
        Fill(this, Row(12, customer, about, Answer(slot).Wide(AnswerWidth).CenteredVertically())).High(LineHeight).On(Theme.Row);
        Padding = new(15, 9, 15, 15);
        Refresh();
    }

    Columns Wish(WantedProduct product, int number)
    {
        bool isCrowded = facts.Products.Length > 2;
        var wish = Row(6, Icon($"{product.Type}", isCrowded ? 38 : 54), amounts[number]).High(72).On(Theme.Inset, isCrowded ? 6 : 15);
        return isCrowded ? wish.Growing() : wish;
    }

    Element Answer(OrderSlot slot)
    {
        if (order.State == OrderState.Fulfilled) return Buttons.Gold("Collect", slot.Claimed);
        if (order.State == OrderState.Confirmed) // a second click on what was "Accept" presses nothing
            return new Element { IsSolid = true, Children = { progress.CenteredVertically() } }.High(2 * ButtonHeight + ButtonGap);
        var confirm = Buttons.Green("Accept", slot.Confirmed).WithId(ConfirmId).OnlyIf(() => facts.CanAccept, () => facts.WhyNot);
        confirm.LookAgain = Refresh;
        confirm.IsBinding = true;
        var decline = Buttons.Red("Reject", slot.Declined).WithId(DeclineId).OnlyIf(facts.CanReject, OrderFacts.WhyNoRejection);
        var answers = Column(ButtonGap, confirm.High(ButtonHeight), decline.High(ButtonHeight));
        answers.IsSolid = true; // between the two nothing is pressed
        return answers;
    }

    /// <summary>The stock has changed.</summary>
    public void Refresh()
    {
        facts = read();
        if (facts.Products.Length != amounts.Length) return; // a fest has changed the order, and a new row is to come
        for (int i = 0; i < amounts.Length; i++) amounts[i].Text = facts.Products[i].Amounts;
    }

    protected override void UpdateSelf(float seconds)
    {
        if (order.State == OrderState.Confirmed && order.CurrentProgress != shownProgress)
        {
            shownProgress = order.CurrentProgress;
            progress.Show(shownProgress, 1, $"{100 * shownProgress:0}%");
            Refresh();
        }
        base.UpdateSelf(seconds);
    }
}
