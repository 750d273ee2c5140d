using Qel.Data;
using Qel.Miner;

namespace Qel.Tutorials;

/// <param name="minerProduct">Null for the top of the shaft, where the customers stand.</param>
sealed class FocusMinerArea(MinerProduct? minerProduct) : TutorialTask(Manner.Watching)
{
    [Inject] readonly EventMinerManagerMainView view = null!;

    protected override void Start()
    {
        if (minerProduct is { } product) view.ScrollToArea(product, Complete);
        else view.ScrollToTop(Complete);
    }
}

/// <summary>A card goes into the first stope of an area.</summary>
sealed class DragWorkerToMinerArea(MinerProduct minerProduct, string? prompt = null) : CardDrag(prompt)
{
    [Inject] readonly EventMinerManager mine = null!;
    [Inject] readonly EventMinerManagerMainView view = null!;
    [Inject] readonly ViewManager views = null!;

    StopePlace Place => field ??= view.FindStope(mine.Config.GetFloorConfig(minerProduct)!.Area, 0);

    protected override bool IsDone => Place.Stope.WorkerLevel > 0;
    protected override Vector2? Goal => Place.Stope.CanAddWorker ? Reach(Place) : null;

    /// <summary>A tap on the stope opens its screen, which he can close only when the task has let go.</summary>
    protected override string? Obstacle => views.IsOpen<MinerStageInfoView>() ? "the stope's screen is open" : base.Obstacle;

    protected override void Lift()
    {
        base.Lift();
        tutorialView.Block.MoveUp(Place);
    }
}

/// <summary>Waits until the customer at the counter has all his ore.</summary>
sealed class WaitDeliverMinerOrder() : TutorialTask(Manner.Resting)
{
    [Inject] readonly EventMinerManager mine = null!;

    protected override bool IsDone => mine.Order.CurOrder.IsDelivered;
}
