using Engine.World;
using Qel.App;
using Qel.Data;
using Qel.Locks;

namespace Qel.Orders;

/// <summary>Hangs a sign over each customer, and lets what he pays fly to the purse.</summary>
sealed class OrderDesk(OrderArea area, OrderCards cards) : Component
{
    [Inject] readonly SignLayer signs = null!;
    [Inject] readonly Camera camera = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly ResourcesBar purses = null!;
    [Inject] readonly OrderManager orders = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly ParticleInstanceManager effects = null!;
    readonly List<OrderCanvas> canvases = [];

    public bool IsUnderClouds => area.IsUnderClouds;

    protected override void Start()
    {
        foreach (var point in area.DeliveryPoints) canvases.Add(new(point, this));
        Listen<WorldStarted>(_ => { foreach (var canvas in canvases) signs.Children.Add(canvas); });
        Listen<OrderUpdatedMessage>(Follow);
    }

    protected override void Destroyed()
    {
        foreach (var canvas in canvases) signs.Children.Remove(canvas);
    }

    void Follow(OrderUpdatedMessage message)
    {
        if (message.State == OrderState.Fulfilled)
        {
            audio.PlaySFX("OrderComplete", 0.5f);
            effects.Spawn("LevelUp", PlaceOf(message.Order));
        }
        if (message.State == OrderState.Completed) LetPayFly(message.Order);
    }

    void LetPayFly(Order order)
    {
        var from = camera.Project(PlaceOf(order));
        purses.PlayGainResourceEffect(from, orders.PayFor(order), order.Currency);
        purses.PlayGainResourceEffect(from, 3, CurrencyType.Xp);
    }

    Vector3 PlaceOf(Order order) => area.DeliveryPoints[order.Id].Owner.Position + Vector3.UnitY;

    public bool IsCardOpen(DeliveryPoint point) => cards.Shown == point;

    public void Open(DeliveryPoint point)
    {
        if (tutorials.CanClickCustomer(point.Id)) cards.Open(point);
    }

    public CollectOrderRewardButton MakeReward(DeliveryPoint point, Order order) =>
        new(cards.FactsOf(order), point.ClaimOrderReward);

    public PenaltyDisplay MakePenalty(DeliveryPoint point) =>
        new(() => point.PenaltyCountdown, () => point.SkipPrice, () => userData.Gem, () => AskForSkip(point));

    void AskForSkip(DeliveryPoint point)
    {
        if (!tutorials.IsClickingDeliveryPointBlocked)
            views.PopupConfirmationView.Show("CONFIRMATION", "SKIP PENALTY?", point.SkipPenaltyTime, onlyWhile: () => point.PenaltyTime > 0);
    }
}
