using Qel.Data;

namespace Qel.Miner;

/// <summary>What a customer wants, over his head. When the one at the counter has it all, his pay takes its place.</summary>
sealed class MinerOrderItemUi : Element
{
    public const string ClaimId = "MinerClaim";

    readonly MineDesk desk;
    readonly int number;
    readonly Label count = Number("").Middle();
    (MinerOrderData? Order, int Delivered, bool IsDelivered) shown;

    /// <param name="number">The place in the queue; 0 is the one who is served.</param>
    public MinerOrderItemUi(MineDesk desk, int number)
    {
        this.desk = desk;
        this.number = number;
    }

    public static string Requirement(MinerOrderData order) => $"<color={GameDefine.TEXT_GREEN_LIGHT}>{order.CurOrderDelivered}</color>/{order.QuantityNeed}";

    string Rewards(MinerOrderData order) =>
        $"<sprite name=xp>{order.ExpReward} <sprite name=miner_currency>{Utility.MoneyToString(desk.Mine.Order.CashInAll)}";

    protected override void UpdateSelf(float seconds)
    {
        var order = number == 0 ? desk.Mine.Order.CurOrder : desk.Mine.Order.PreserveOrders[number - 1];
        if (shown != (order, order.CurOrderDelivered, order.IsDelivered)) Show(order);
        Children[0].IsVisible = number == 0 || !desk.Mine.Order.CurOrder.IsDelivered; // the claim needs their room
        base.UpdateSelf(seconds);
    }

    void Show(MinerOrderData order)
    {
        bool isSameKind = shown.Order == order && shown.IsDelivered == order.IsDelivered;
        shown = (order, order.CurOrderDelivered, order.IsDelivered);
        count.Text = number == 0 ? Requirement(order) : $"{order.QuantityNeed}";
        if (!isSameKind)
        {
            Children.Clear();
            Children.Add(order.IsDelivered ? RewardPanel(order) : RequirementPanel(order));
        }
        if (number == 0) Children[0].Bump();
    }

    Rows RequirementPanel(MinerOrderData order) =>
        Column(0, Icon(MinerStage.IconOf(order.MinerProduct), number == 0 ? 66 : 46).Centered(), count).On(Theme.Bubble, number == 0 ? 12 : 9, 10);

    Button RewardPanel(MinerOrderData order)
    {
        var claim = new Button { Invites = true }.WithId(ClaimId).On(Theme.Green, 18, 14).WithMargin(60, 0, 0, 0);
        var points = Line($"Claim <sprite name=miner_point>{order.PointReward}", Theme.ButtonText).Middle();
        claim.Clicked = () => desk.Claim(claim.CenterOnScreen);
        claim.Beat(0.06f);
        return Fill(claim, Column(3, points, Small(Rewards(order)).Middle()));
    }
}
