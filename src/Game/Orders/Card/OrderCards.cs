using Engine.World;
using Qel.App;
using Qel.Data;
using Qel.Production;
using Qel.Locks;
using Qel.Workers;

namespace Qel.Orders;

/// <summary>Opens the order of a customer who was tapped, one at a time. A tap elsewhere closes it.</summary>
sealed class OrderCards(OrderArea area) : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly Camera camera = null!;
    [Inject] readonly CameraController cameraController = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly OrderManager orders = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly WorkerDrag hand = null!;
    OrderDetail? card;
    Order? order;

    /// <summary>The place at the well whose order is open.</summary>
    public DeliveryPoint? Shown { get; private set; }

    protected override void Start()
    {
        Listen<MsgOpenOrderPopup>(message => Open(message.DeliveryPoint));
        Listen<OrderUpdatedMessage>(message => { if (message.Order == order) Close(); });
        Listen<OrderRemade>(message => { if (message.Order == order) Close(); });
        Listen<ProductCountChanged>(_ => MarkStale());
        Listen<WorkerListChanged>(_ => MarkStale());
        Game.Screen.Pointer.Clicked += CloseUnlessInside;
        views.QueueConditions.Add(() => card == null);
    }

    protected override void Destroyed()
    {
        Game.Screen.Pointer.Clicked -= CloseUnlessInside;
        Close();
    }

    protected override void Refresh() => card?.Refresh();

    /// <summary>The card hides while an orc is carried. It closes when the view is cleared for something else, and when the player leaves its customer behind.</summary>
    protected override void Update(float seconds)
    {
        if (card == null) return;
        card.IsVisible = hand.Held == null;
        if (cameraController.IsPlayingCinematic || layers.Hud.IsCleared) Close();
        else if (!cameraController.IsBusy && !camera.Sees(Shown!.Owner.Position, radius: 1)) Dismiss();
    }

    public void Open(DeliveryPoint point)
    {
        Close();
        if (point is not { Order: { IsFulfilled: false, IsOver: false } next, Customer: { } customer }) return;
        Shown = point;
        order = next;
        tutorials.IsReadingOrder = true;
        orders.View(next);
        var answers = new OrderDetail.Answers(() => orders.Confirm(next), () => AskForRejection(next), ShowMaker);
        card = new(camera, () => customer.Owner.Position + Vector3.UnitY, () => FactsOf(next, customer), answers) { Dismissed = Dismiss };
        layers.Hud.Children.Add(card); // a high window has buttons where the card must lie
    }

    public void Close()
    {
        if (card != null) Game.Screen.Pointer.Uncover();
        card?.Close();
        Shown?.RefreshNotiState();
        tutorials.IsReadingOrder = false;
        card = null;
        Shown = null;
        order = null;
    }

    void CloseUnlessInside(Element clicked)
    {
        for (var element = clicked; element != null; element = element.Parent)
            if (element == card || element is UIView) return;
        Dismiss();
    }

    /// <summary>The player has seen enough of it.</summary>
    void Dismiss()
    {
        if (!tutorials.IsInOrderTutorial) Close();
    }

    public void AskForRejection(Order rejected, string question = "Reject this order?")
    {
        string price = orders.DeclinePenalty > 0 ? $"\nThe place stays empty for {orders.DeclinePenalty} seconds." : "";
        views.PopupConfirmationView.Show("CONFIRMATION", question + price, () => orders.Decline(rejected), isBinding: false);
    }

    public OrderFacts FactsOf(Order order, Customer? customer = null) =>
        new(order.CustomerName, [.. order.Requirements.Select(wanted => Look(order, wanted))], order.Currency, orders.PayFor(order), order.XpReward)
        {
            GodsShare = userData.GetGodReward(order.GoldReward),
            Stature = customer?.Stature ?? default,
            Coat = customer?.Coat ?? 0,
            IsConfirmed = order.IsConfirmed,
            PayFactor = order.GemReward,
            HasCarriers = area.HasCarriers,
            CanReject = () => !tutorials.IsInOrderTutorial,
        };

    WantedProduct Look(Order order, ResourceData wanted)
    {
        var maker = areas.FindResourceArea(wanted.ResourceType, includeLockedArea: true);
        var stage = maker?.Stage;
        int needed = Order.Need(wanted);
        int there = order.IsConfirmed
            ? order.DeliveredOf(wanted.ResourceType)
            : Math.Max(0, (int)areas.GetResourceCountInStorageNotIncludeSpecialItem(wanted.ResourceType));
        var shortage =
            there >= needed ? Shortage.None
            : stage is not { HasUnlocked: true } ? Shortage.NotBuilt
            : orders.IsTooMuch(wanted) ? Shortage.PileTooSmall
            : Shortage.TooFewMade;
        var kept = maker?.GetStorage(wanted.ResourceType)?.Kept ?? default;
        return new(wanted.ResourceType, stage?.DisplayName ?? "", there, needed, shortage) { Kept = kept };
    }

    /// <summary>Takes the player to where a product comes from. If something is to be built there first, he can do it at once.</summary>
    void ShowMaker(WantedProduct product)
    {
        if (cameraController.IsPlaying || areas.FindResourceArea(product.Type, includeLockedArea: true)?.Stage is not { } stage) return;
        Close();
        if (product.Shortage is Shortage.PileTooSmall or Shortage.NotBuilt) stage.ShowUI();
        else cameraController.MoveToStage(stage);
    }
}
