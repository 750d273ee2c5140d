using Qel.Beanstalk;
using Qel.Events;

namespace Qel.Tutorials;

/// <summary>Waits until the player is at the tree. He may have left it again.</summary>
sealed class WaitBeanstalkVisit() : RestUntil(new(scope => scope.Get<BeanstalkVisit>().InEventBeanstalkView.Value));

/// <summary>Waits until the clouds before the tree have sunk.</summary>
sealed class WaitOpenEventBeanstalk() : TutorialTask(Manner.Watching)
{
    [Inject] readonly BeanstalkVisit visit = null!;
    [Inject] readonly EventBeanstalkMainView view = null!;

    protected override bool IsDone => visit.InEventBeanstalkView.Value && !view.IsPlayingEventIntro;
    protected override string? Obstacle => visit.InEventBeanstalkView.Value ? null : "the tree is not open";
}

/// <summary>A card goes onto a leaf of the tree.</summary>
/// <param name="branchIndex">Null for either leaf of the floor.</param>
abstract class DragOntoTree(int floorIndex, int? branchIndex, string? prompt) : CardDrag(prompt)
{
    [Inject] readonly EventBeanstalkMainView view = null!;

    BranchPlace[] Leaves => field ??=
        [.. ((int[])[0, 1]).Where(side => side == (branchIndex ?? side)).Select(side => view.FindBranchWithFloor(floorIndex, side)).OfType<BranchPlace>()];

    protected override bool IsDone => Array.Exists(Leaves, leaf => leaf.Branch.HasWorker);
    protected override Vector2? Goal => Reach(Array.Find(Leaves, leaf => leaf.CanAddWorker));

    protected override void Lift()
    {
        base.Lift();
        foreach (var leaf in Leaves) tutorialView.Block.MoveUp(leaf);
        if (Leaves.Length > 0 && Goal == null) view.ScrollToFloor(floorIndex);
    }
}

sealed class DragWorkerToBranch(int floorIndex, int branchIndex, string? prompt = null) : DragOntoTree(floorIndex, branchIndex, prompt);

sealed class DragWorkerToFloor(int floorIndex, string? prompt = null) : DragOntoTree(floorIndex, null, prompt);

/// <summary>Points at the way into the first event of the list that runs. Without one there is nothing to show.</summary>
sealed class ClickEventCard() : TutorialTask(Manner.Passing)
{
    const string Prompt = "EventList.Go";
    [Inject] readonly ViewManager views = null!;

    public override string?[] Texts => [Prompt];
    public override TutorialTask[] NextTasks =>
        views.Children.OfType<EventListView>().FirstOrDefault()?.GetLaunchableEvents().FirstOrDefault() is { } card
            ? [new ClickButton(EventCard.GoIdOf(card.EventName), Prompt)]
            : [];
}
