using Qel.App;
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Tutorials;

/// <summary>Sends the camera somewhere, and is done when it is there.</summary>
abstract class CameraMove() : TutorialTask(Manner.Watching)
{
    [Inject] protected readonly CameraController camera = null!;

    protected override void Update() => IsCompleted = !camera.IsBusy;

    protected void LookAt(SceneObject place) => camera.Focus(FocusStage.MiddleOf(place), FocusStage.CloseUp);
}

sealed class FocusStage(StageType stage) : CameraMove
{
    public const float CloseUp = 14.5f;
    [Inject] readonly StageManager stages = null!;

    /// <summary>The middle of the ground on which its orcs are dropped.</summary>
    public static Vector3 MiddleOf(SceneObject site)
    {
        List<DetectFingerArea> yards = [];
        site.FindBelow(yards, onlyActive: true);
        return (yards.FirstOrDefault()?.Owner ?? site).Position;
    }

    protected override void Start()
    {
        if (stages.FindAnyStage(stage) is { } found) LookAt(found.Owner);
        else Game.Log.Say($"Stage {stage} not found");
    }
}

sealed class FocusHotel : CameraMove
{
    protected override void Start() => LookAt(Scope.Get<ResourceAreaManager>().Hotel!.Owner);
}

/// <param name="returnToOriginalPosition">Otherwise it only draws back.</param>
sealed class UnfocusCamera(bool returnToOriginalPosition = true) : CameraMove
{
    protected override void Start()
    {
        if (camera.IsFocus) camera.Unfocus(returnToOriginalPos: returnToOriginalPosition);
    }
}

/// <summary>Lets the harvest that the first orc of a stage works on end on cue. The next one takes its usual time.</summary>
sealed class SpeedUpWorker(StageType stageType, float timeToFinish, float waitTimeAfterWorkerDone, string? prompt = null)
    : TutorialTask(Manner.Watching)
{
    [Inject] readonly ResourceAreaManager areas = null!;
    ResourceNode? resource;
    float? endsAt;

    ResourceWorker? Worker => areas.GetResourceAreaByType(stageType)?.Workers is [ResourceWorker first, ..] ? first : null;

    public override string?[] Texts => [prompt];
    protected override bool WaitsForTours => true; // what he brings may open something
    protected override bool IsDone => Age > endsAt;
    protected override string? Obstacle => Worker == null ? "Only ResourceWorker is supported" : null;

    protected override void Start() => Say(prompt);

    protected override void Update()
    {
        if (tutorialView.IsInFilm) tutorialView.ResetPrompt(); // what it says has come true
        if (resource is { IsFalling: true }) endsAt ??= Age + waitTimeAfterWorkerDone;
        if (resource != null || Worker is not { ResourceTarget: { IsFalling: false, IsBare: false } node } worker) return;
        resource = node;
        node.Hurry(worker, timeToFinish);
    }
}
