using Qel.App;
using Qel.Data;
using Qel.Gacha;
using Qel.Production;
using Qel.Progression;
using Qel.Workers;

namespace Qel.Tutorials;

sealed class Wait(float time, bool block = false) : TutorialTask(block ? Manner.Watching : Manner.StandingBy)
{
    protected override bool IsDone => Age >= time;
}

/// <summary>Waits until the player has seen all popups that wait, and has put away whatever he was busy with.</summary>
sealed class WaitBootViewEmpty() : TutorialTask(Manner.StandingBy)
{
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly WorkerDrag hand = null!;

    public override bool IsUndone => !IsDone || base.IsUndone;
    protected override bool IsDone => views.IsViewQueueEmpty && !views.BlockOverworldInteraction && hand.Held == null;
}

/// <summary>Waits until the player has closed what he has opened, wherever he is, and holds nothing.</summary>
sealed class WaitForFreeHands() : TutorialTask(Manner.StandingBy)
{
    [Inject] readonly ViewManager views = null!;

    public override bool IsUndone => !IsDone || base.IsUndone;
    protected override bool IsDone => views.AllViewsClosed() && Game.Screen.Pointer.Dragged == null;
}

/// <summary>Waits until the camera is free. It also sits out a tour that is about to begin.</summary>
sealed class WaitCameraBecomeFree() : TutorialTask(Manner.Watching)
{
    [Inject] readonly CameraController camera = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly Layers layers = null!;

    protected override bool WaitsForTours => true;
    protected override bool IsDone => !camera.IsBusy && !stages.IsUnlocking && !layers.CinematicBar.IsVisible;
}

/// <summary>Waits until the tour that runs or is about to begin is over. It does not wait for one that nobody starts.</summary>
sealed class WaitCinematicCameraCompleted() : TutorialTask(Manner.Watching)
{
    [Inject] readonly CameraController camera = null!;
    [Inject] readonly StageManager stages = null!;

    protected override bool WaitsForTours => true;
    protected override bool IsDone => !camera.IsPlayingCinematic && !camera.IsUnfocusing && !stages.IsUnlocking;
}

/// <summary>Waits until a part of the map that has been opened is out of its clouds. The player may close what keeps the camera from going there.</summary>
sealed class WaitExpansionStageSequenceCompleted(StageType stage) : TutorialTask(Manner.StandingBy)
{
    [Inject] readonly StageManager stages = null!;

    protected override bool IsDone => !stages.Covered.Contains(stage);
}

/// <summary>Waits until the well is open and its show is over.</summary>
sealed class WaitOrderStageBecomeUnlockable() : TutorialTask(Manner.Watching)
{
    [Inject] readonly StageManager stages = null!;

    protected override bool WaitsForTours => true;
    protected override bool IsDone => stages.FindAnyStage(StageType.Order) is null or { HasUnlocked: true, IsPlayingUnlockSequence: false };
}

/// <summary>Waits until the chest that has been opened shows its summary. Without one it is done.</summary>
sealed class WaitOpenChestDone() : TutorialTask(Manner.StandingBy)
{
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly ChestRewards chests = null!;

    protected override bool IsDone => views.IsOpen<PopupOpenChest>() ? views.Get<PopupOpenChest>().IsAtSummaryStage : chests.Unseen.Count == 0;
}

/// <summary>Leaves the player to himself until something holds, such as that he has come to the screen that a lesson is about.</summary>
class RestUntil(TutorialConditional end) : TutorialTask(Manner.Resting)
{
    public TutorialConditional End => end;
    protected override bool IsDone => end.Evaluate(Scope);
}

/// <param name="questId">Counted from 1, as in the sheet.</param>
sealed class WaitQuestCompleted(int questId) : RestUntil(TutorialConditional.Player(player => player.Quests.CurrentStep >= questId));

sealed class WaitUnlockWorld(int worldId) : RestUntil(TutorialConditional.Player(player => player.GetWorldData(worldId) is { HasUnlocked: true }));

/// <summary>Waits until a view is open, or until it is gone.</summary>
sealed class WaitView<T>(bool checkViewOpened) : TutorialTask(Manner.StandingBy) where T : UIView
{
    [Inject] readonly ViewManager views = null!;

    public bool BlockDrag { get; init; }

    protected override bool IsDone => views.Children.Any(view => view is T { IsOpen: true }) == checkViewOpened;

    protected override void Start()
    {
        if (!BlockDrag) return;
        tutorialManager.IsDraggingBlocked = true;
        Undo(() => tutorialManager.IsDraggingBlocked = false);
    }
}

/// <summary>Waits until the world has opened, and has said which popups it has for the player.</summary>
sealed class WaitForLoadingScreen(bool block = true) : TutorialTask(block ? Manner.Watching : Manner.StandingBy)
{
    [Inject] readonly ITravel travel = null!;
    [Inject] readonly StartupPopups popups = null!;

    protected override bool IsDone => travel.IsLoadingFinished && popups.IsSetupComplete;
}
