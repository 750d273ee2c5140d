using Qel.Data;

namespace Qel.Events;

/// <summary>What a deal asks for, in a wheel that fills.</summary>
sealed class CaravanStatusBubble : Button
{
    static readonly BoxStyle hole = Theme.Bubble with { Radius = 46, BorderWidth = 0, Shadow = 0 };
    readonly CaravanProperties deal;
    readonly RadialBar wheel = new(Icons.Get("ring"), Icons.Get("ring_track")) { Width = 132, Height = 132 };

    public CaravanStatusBubble(CaravanProperties deal, Action clicked)
    {
        this.deal = deal;
        Clicked = clicked;
        var products = Row(0, [.. deal.Requirements.Select(line => Icon($"{line.ResourceType}", deal.Requirements.Count > 1 ? 44 : 66))]);
        Fill(this, Fill(wheel, Overlay(products.Centered()).Wide(92).High(92).On(hole).Centered().CenteredVertically()));
    }

    protected override void UpdateSelf(float seconds)
    {
        wheel.Value = deal.CurrentProgress;
        base.UpdateSelf(seconds);
    }
}

/// <summary>A deal that is being filled: what has come, what a unit pays, and what is still to be earned.</summary>
sealed class CaravanDeal : Rows
{
    public const string CancelId = "CancelDeal";

    public CaravanDeal(CaravanProperties deal, SpriteUtil sprites, Action cancelled, Action? closed = null)
    {
        string coin = sprites.GetSprite(deal.Requirements[0].Currency);
        var left = new ValueLabel(() => deal.GoldInventory + deal.ElixirInventory, Utility.MoneyToString, Theme.Heading);
        Gap = 12;
        IsSolid = true;
        var head = Row(9, Note("Still pays").CenteredVertically(), Icon(coin, 48), left.CenteredVertically().Growing());
        if (closed != null) head.Children.Add(PopupView.CloseButton(closed, 66));
        Children.Add(head);
        foreach (var line in deal.Requirements)
        {
            var count = new ValueLabel(() => line.Count - line.Missing, there => $"{there}/{line.Count}", Theme.Heading);
            var pay = Column(0, Worth(coin, line.Reward, line.ProductValue), Worth("xp", line.ExpReward, line.ProductValue));
            Children.Add(Row(12, Icon($"{line.ResourceType}", 78), count.CenteredVertically().Growing(), pay).On(Theme.Inset, 15, 9));
        }
        Children.Add(Buttons.Red("Cancel", cancelled).WithId(CancelId).High(76));
        this.On(Theme.Bubble, 21, 21);
    }

    /// <summary>An amount, and whether it is more or less than the products are worth.</summary>
    public static Columns Worth(string icon, int value, int baseValue) => Row(6,
        Icon(icon, 42),
        Number(Utility.WriteInFull(value)).In(value == baseValue ? Theme.Number.Color : value > baseValue ? Theme.GoodDeal : Theme.PoorDeal).CenteredVertically(),
        Icon(value > baseValue ? "up" : "down", 30).If(value != baseValue));

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Deal", "under way", stand =>
        {
            var deal = PopupCaravanDealView.SampleOffers()[2];
            deal.Requirements[0].CurrentProduct = 4;
            stand.Lay(new CaravanStatusBubble(deal, () => { }).Centered(), new CaravanDeal(deal, stand.Sprites, () => { }, () => { }).Wide(470).Centered());
        });
    }
}
