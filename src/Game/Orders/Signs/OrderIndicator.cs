using Engine.World;
using Qel.Analytics;
using Qel.App;
using Qel.Locks;

namespace Qel.Orders;

/// <summary>Points from the edge of the screen to customers out of sight for whom the player can do something.</summary>
sealed class OrderIndicator(OrderArea area, OrderCards cards) : Component
{
    [Inject] readonly HUDView hud = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly Camera camera = null!;
    [Inject] readonly CameraController cameraController = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly LogManager log = null!;

    protected override void Wake() => hud.Children.Insert(1,
        new EdgeArrow(camera, FindTarget, Icons.Get("arrow"), Icons.Get("bell"), OnIndicatorClicked) { Obstacles = hud.Sides });

    /// <summary>The first of them, unless one of them can be seen.</summary>
    Vector3? FindTarget()
    {
        if (!hud.IsShowing || cameraController.IsPlayingCinematic || tutorials.IsNotificationDisabled) return null;
        if (views.BlockOverworldInteraction || cards.Shown != null) return null;
        Vector3? target = null;
        foreach (var point in area.DeliveryPoints)
        {
            if (!point.IsActionable) continue;
            if (camera.Sees(point.Owner.Position, 0)) return null;
            target ??= point.Owner.Position;
        }
        return target;
    }

    /// <summary>Brings the player there, and opens the first order that he can accept unless somebody wants to pay.</summary>
    void OnIndicatorClicked()
    {
        if (cameraController.IsPlaying) return;
        cameraController.MoveToStage(area.Stage!);
        if (!area.DeliveryPoints.Any(point => point.Order is { IsFulfilled: true })
            && area.DeliveryPoints.FirstOrDefault(point => point.Notice == OrderNotice.Ready) is { } next)
            Publish(new MsgOpenOrderPopup(next));
        log.LogOrderIndicator();
    }
}
