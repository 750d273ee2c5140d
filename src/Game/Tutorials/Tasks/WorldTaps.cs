/*
 * Leads the player to tap a stage, a customer or a boat in the world. WorldTap holds the common
 * course: Update sends the camera off once, waits until it is no longer busy, then unlocks the
 * thing, speaks, and keeps the hand on it, while Hear judges the taps and completes the task.
 * Subclasses supply Thing, Allow and Tap; a null Thing suspends both Update and Hear.
 */
using Engine.World;
using Qel.App;
using Qel.Data;
using Qel.Features;
using Qel.Orders;
using Qel.Production;

namespace Qel.Tutorials;

/// <summary>
/// Brings the camera to a thing of the world and points at it until it is tapped. A tap near the hand will do, and so will one
/// on the thing while somebody stands before it.
/// </summary>
abstract class WorldTap(string? prompt) : TutorialTask(Manner.Leading)
{
    /// <summary>
    /// Measured on the screen, between the tap and the projected Place; ClickCollectOrderReward
    /// uses it as well.
    /// </summary>
    public const float NearEnough = 240;
    [Inject] readonly CameraController cameraController = null!;
    [Inject] readonly Camera camera = null!;
    bool isOnItsWay, isThere;

    public override string?[] Texts => [prompt];
    /// <summary>Null while it is not there to be tapped.</summary>
    protected abstract SceneObject? Thing { get; }
    /// <summary>
    /// One unit above the thing's origin, so (3, 0, 5) gives (3, 1, 5). Check Thing for null before
    /// reading it.
    /// </summary>
    protected virtual Vector3 Place => Thing!.Position + Vector3.UnitY;
    protected override string? Obstacle => Thing == null ? $"{GetType().Name} finds nothing to tap" : null;

    /// <summary>Takes the lock off it.</summary>
    protected abstract void Allow();
    protected abstract void Tap();

    protected override void Start() => Keep(tutorialView.Block.OnTap.Subscribe(Hear));

    protected override void Update()
    {
        if (Thing == null) return;
        if (!isOnItsWay) cameraController.Focus(Place, FocusStage.CloseUp);
        isOnItsWay = true;
        // The camera is waited for only until the first arrival. Later movement does not hide the
        // hand, which is projected anew each frame.
        if (!isThere && cameraController.IsBusy) return;
        tutorialView.Hand.SetHand(camera.Project(Place));
        if (isThere) return;
        isThere = true;
        Allow();
        Say(prompt);
    }

    void Hear(Vector2 at)
    {
        // Taps are heard from Start on, but count only after Allow has run, and not once the task
        // is complete or the thing has gone.
        if (!isThere || IsCompleted || Thing is not { } thing) return;
        bool hits = Game.Pickables.Under<Pickable>(camera.RayAt(at), touch => touch.Owner == thing) != null;
        // Either test suffices: a tap 300 away passes if its ray meets the thing, and one 200 away
        // passes without meeting it.
        if (!hits && Vector2.Distance(at, camera.Project(Place)) > NearEnough) return;
        audio.PlaySFX("Click", 0.5f);
        Tap();
        Complete();
    }
}

sealed class ClickStage(StageType stageType, string? prompt = null) : WorldTap(prompt)
{
    [Inject] readonly StageManager stages = null!;

    Stage? Stage => stages.FindAnyStage(stageType);

    /// <summary>The stage's building or its plot, rather than the ground round it.</summary>
    protected override SceneObject? Thing => field ??= FindTouch();

    SceneObject? FindTouch()
    {
        List<Pickable> touches = [];
        Stage?.Owner.FindBelow(touches, onlyActive: true);
        // False sorts before true, so a touch without a DetectFingerArea wins, and one with it
        // serves only if there is no other. With no touches the result is null, and as Thing
        // stores only a found object, the search is repeated at the next read.
        return touches.Where(touch => touch.Tapped != null).MinBy(touch => touch.Owner.Find<Workers.DetectFingerArea>() != null)?.Owner;
    }

    protected override void Allow() => tutorialManager.AllowClickingStageOnly(stageType);
    protected override void Tap() => Stage!.Tap();
}

sealed class ClickCustomer(int deliveryPointId, string? prompt = null) : WorldTap(prompt)
{
    [Inject] readonly TutorialProps props = null!;

    DeliveryPoint Point => props.Well.DeliveryPoints[deliveryPointId];

    protected override bool IsDone => Point.Order is { IsConfirmed: true };
    /// <summary>
    /// Needs both an order and a customer, which is why Tap may rely on Customer being there.
    /// </summary>
    protected override SceneObject? Thing => Point.Order == null ? null : Point.Customer?.Owner;
    protected override void Allow() => tutorialManager.AllowClickingDeliveryPointOnly(deliveryPointId);
    protected override void Tap() => Point.Customer!.Tapped?.Invoke();
}

sealed class ClickBoat(int index, string? prompt = null) : WorldTap(prompt)
{
    [Inject] readonly TradingDockManager dock = null!;

    /// <summary>
    /// A boat that is missing or not yet moored gives null, so the camera does not set out before
    /// it has landed.
    /// </summary>
    protected override SceneObject? Thing => dock.Boats[index] is { Data.IsMoored: true } boat ? boat.Owner : null;
    protected override void Allow() => tutorialManager.AllowClickingBoatOnly();
    protected override void Tap() => dock.Boats[index]!.OnBoatClicked();
}
