/*
 * Runs the tutorial steps of a customer's order at the well, from his coming and the acceptance to
 * the carrying and the reward. Steps given a deliveryPointId use it as an index into
 * props.Well.DeliveryPoints and read the order there afresh, so they react to the game's state and
 * not only to their own input. What Start switches on or subscribes to is handed to Undo or Keep
 * in the same place.
 */
using Engine.World;
using Qel.App;
using Qel.Orders;
using Qel.Workers;

namespace Qel.Tutorials;

/// <summary>Calls a customer out of the well and goes along with him. One who is there already will do.</summary>
sealed class FollowCustomer(int deliveryPointId) : TutorialTask(Manner.Watching)
{
    [Inject] readonly TutorialProps props = null!;
    [Inject] readonly VirtualCameraManager cameras = null!;
    CustomerCutscene cutscene = null!;

    DeliveryPoint Point => props.Well.DeliveryPoints[deliveryPointId];

    protected override bool IsDone => Point.Order != null;

    protected override void Start()
    {
        cutscene = new(Point, cameras.FollowCustomer);
        cutscene.Play();
        Undo(cutscene.Stop);
    }

    /// <summary>
    /// Customer may still be null here; Follow then leaves the camera on its present target.
    /// </summary>
    protected override void Update() => cutscene.Follow(Point.Customer);
}

sealed class ClickAcceptOrderButton(int deliveryPointId, string? prompt = null) : ClickButton(OrderDetail.AcceptId, prompt)
{
    [Inject] readonly TutorialProps props = null!;

    /// <summary>
    /// A press already completes the task through the base class; this also ends it when the order
    /// gets confirmed in another way.
    /// </summary>
    protected override bool IsDone => props.Well.DeliveryPoints[deliveryPointId].Order is { IsConfirmed: true };

    protected override void Start()
    {
        base.Start();
        tutorialManager.IsInOrderTutorial = true;
        Undo(() => tutorialManager.IsInOrderTutorial = false);
    }
}

sealed class WaitAcceptOrder() : TutorialTask(Manner.StandingBy)
{
    bool isAccepted;

    protected override bool IsDone => isAccepted;

    /// <summary>
    /// The |= keeps the flag once set: Confirmed followed by another state gives true | false,
    /// still true. The message is not matched to a delivery point, so whichever order is confirmed
    /// ends the wait.
    /// </summary>
    protected override void Start() =>
        Keep(Game.Broker.Subscribe<OrderUpdatedMessage>(message => isAccepted |= message.State == OrderState.Confirmed));
}

/// <summary>The camera goes with the carrier until a customer has got everything.</summary>
sealed class FollowOrderWorker(int deliveryPointId, string? prompt = null, float promptTimeout = 3) : TutorialTask(Manner.Watching)
{
    [Inject] readonly TutorialProps props = null!;
    [Inject] readonly VirtualCameraManager cameras = null!;

    Order? Order => props.Well.DeliveryPoints[deliveryPointId].Order;
    Worker? Carrier => props.Well.Workers is [var first, ..] ? first : null;

    public override string?[] Texts => [prompt];
    protected override bool IsDone => Order is { IsFulfilled: true };
    protected override string? Obstacle =>
        Carrier == null ? "No order worker in OrderArea" : Order is not { IsConfirmed: true } ? "no order has been accepted" : null;

    protected override void Start()
    {
        Say(prompt);
        cameras.FollowOrderWorker.Start(Carrier?.Owner);
        Undo(cameras.FollowOrderWorker.Stop);
        props.Well.ActiveDoubleSpeedBuff(true); // the player can only watch
        Undo(() => props.Well.ActiveDoubleSpeedBuff(false));
    }

    protected override void Update()
    {
        if (Age > promptTimeout) tutorialView.ResetPrompt();
    }
}

/// <summary>A tap throws a sheaf to the customer who is only there for show.</summary>
sealed class DeliverOrder(float promptDelay, string prompt) : TutorialTask(Manner.Leading)
{
    [Inject] readonly TutorialProps props = null!;
    [Inject] readonly Camera camera = null!;
    SceneObject tutorialWheat = null!;
    Tween? jump;

    public override string?[] Texts => [prompt];
    /// <summary>
    /// Before the first tap jump is null, which fails the pattern, so the task ends only after a
    /// throw has begun and stopped playing.
    /// </summary>
    protected override bool IsDone => jump is { IsPlaying: false };

    protected override void Start()
    {
        tutorialWheat = props.LayWheat();
        // Taps before promptDelay are dropped. Later ones all arrive here, but ??= lets only the
        // first call HandOver, so the sheaf is not thrown twice.
        Keep(tutorialView.Block.OnTap.Where(_ => Age >= promptDelay).Subscribe(_ => jump ??= props.HandOver(tutorialWheat)));
        // The tween is killed before the sheaf is destroyed, so that it cannot go on with an
        // object that is gone.
        Undo(() =>
        {
            jump?.Kill();
            tutorialWheat.Destroy();
        });
    }

    protected override void Update()
    {
        if (Age < promptDelay) return;
        // Runs each frame, so the check keeps the prompt from being said anew while it is up.
        if (tutorialView.ActivePrompt == null) Say(prompt);
        tutorialView.Hand.SetHand(camera.Project(tutorialWheat.Position));
    }
}

/// <summary>Points at what a customer holds out, until it has been taken.</summary>
sealed class ClickCollectOrderReward(int deliveryPointId, string? prompt = null) : ClickButton(CollectOrderRewardButton.Id, prompt)
{
    [Inject] readonly TutorialProps props = null!;
    [Inject] readonly CameraController camera = null!;

    DeliveryPoint Point => props.Well.DeliveryPoints[deliveryPointId];

    /// <summary>
    /// Null counts as done too, since the order may already have left the delivery point.
    /// </summary>
    protected override bool IsDone => Point.Order is null or { IsOver: true };

    protected override void Start()
    {
        base.Start();
        camera.Focus(Point.Owner.Position, FocusStage.CloseUp);
        tutorialManager.AllowClickingDeliveryPointOnly(deliveryPointId);
        // This way does not call Complete; the task ends through IsDone once the order is over.
        Keep(tutorialView.Block.OnTap.Where(IsNearHand).Subscribe(_ => Point.ClaimOrderReward())); // as a tap on the customer does
    }

    /// <summary>
    /// False while the hand points nowhere. The limit itself is excluded: 239 is near, 240 is not.
    /// </summary>
    bool IsNearHand(Vector2 tap) => tutorialView.Hand.At is { } at && Vector2.Distance(tap, at) < WorldTap.NearEnough;
}
