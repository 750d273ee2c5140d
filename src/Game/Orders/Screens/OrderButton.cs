using Qel.App;
using Qel.Data;
using Qel.Locks;
using Qel.Production;

namespace Qel.Orders;

/// <summary>Leads from everywhere on the map to the orders, and says when there are new ones.</summary>
sealed class OrderButton(OrderArea area, OrderCards cards) : HudButton(HudRank.Orders, "bell", "Orders")
{
    [Inject] readonly CameraController cameraController = null!;
    [Inject] readonly OrderManager orders = null!;
    [Inject] readonly OrderConfig config = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    PopupOrderView popup = null!;
    DeliveryPoint? next;

    protected override bool IsShown => area is { IsUnlocked: true, IsUnderClouds: false };
    protected override HudMode HiddenIn => HudMode.Beanstalk | HudMode.Mine;
    protected override int BadgeCount => orders.UnclickedOrders;

    protected override void Wake()
    {
        base.Wake();
        popup = views.Add(new PopupOrderView
        {
            Read = Read,
            Gold = () => userData.Gold,
            Upgraded = Upgrade,
            News = () => orders.UnclickedOrders,
            Listed = orders.MarkAllClicked,
            OnCloseView = () => cameraController.Unfocus(returnToOriginalPos: next == null),
        });
        Listen<StageUnlocked>(_ => MarkStale());
    }

    protected override void Open() => Open(PopupOrderView.Tab.Order);

    /// <param name="tab">Without one it opens where the player has left it.</param>
    public void Open(PopupOrderView.Tab? tab, bool pointsOutUpgrade = false)
    {
        popup.FinishClosing();
        views.HideAllView(but: popup);
        popup.PointsOutUpgrade = pointsOutUpgrade;
        popup.Show(tab);
        cameraController.FocusBeside(area.Stage!.Ground);
    }

    PopupOrderView.Facts Read()
    {
        var stage = (OrderStage)area.Stage!;
        return new(StageFacts.Of(stage), stage.OrderSlotCount, stage.OrderSlotCountNextLevel, [.. area.DeliveryPoints.Select(SlotOf)])
        {
            Pay = stage.Pay,
        };
    }

    OrderSlot SlotOf(DeliveryPoint point)
    {
        if (point.Order is { IsOver: false } order)
            return new(order, () => cards.FactsOf(order, point.Customer))
            {
                Opened = () => OpenCard(point),
                Confirmed = () => orders.Confirm(order),
                Declined = () => cards.AskForRejection(order, "Deny this order?"),
                Claimed = point.ClaimOrderReward,
            };
        return new()
        {
            OpensAtLevel = point.IsUnlocked ? 0 : config.GetLevelWithOrderSlotCount(point.Id + 1),
            PenaltyTime = () => point.PenaltyTime,
        };
    }

    /// <summary>The player stays at the well and looks at one order.</summary>
    void OpenCard(DeliveryPoint point)
    {
        next = point;
        popup.Close();
        next = null;
        Publish(new MsgOpenOrderPopup(point));
    }

    void Upgrade()
    {
        if (!area.Stage!.Upgrade()) return;
        audio.PlaySFX("Upgrade", 0.7f);
        if (tutorials.WillCloseOrderViewAfterUpgrade) After(1, popup.Close, isInterface: true);
    }
}
