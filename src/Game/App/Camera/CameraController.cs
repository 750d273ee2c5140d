using Engine.World;
using Qel.Locks;

namespace Qel.App;

/// <summary>
/// Takes the player to places and back. A new order takes over from wherever the camera is, without a jump;
/// whoever waits for the end of the last one is told first.
/// </summary>
sealed partial class CameraController : Component
{
    enum Errand { Opening, Visit, Tour, Return }

    public const float CloseUpOrthoSize = 15;
    [Inject] readonly WorldFrame frame = null!;
    [Inject] readonly Camera camera = null!;
    [Inject] readonly VirtualCameraManager others = null!;
    [Inject] readonly TutorialManager tutorial = null!;
    Tween? way;
    Errand errand;
    /// <summary>What an <see cref="Unfocus"/> comes back to, and where the last errand would have ended.</summary>
    (Vector3 Place, float Size) last, rest;
    bool isReturning, isFree;

    /// <summary>Whether it looks at something, until <see cref="Unfocus"/>.</summary>
    public bool IsFocus { get; private set; }
    /// <summary>Whether it is on its way somewhere, or on a tour.</summary>
    public bool IsPlaying => Runs(Errand.Visit) || Runs(Errand.Tour);
    public bool IsPlayingCinematic => Runs(Errand.Tour);
    public bool IsUnfocusing => Runs(Errand.Return);
    public bool IsBusy => IsPlaying || IsUnfocusing;
    public bool PlayingStartSequence => Runs(Errand.Opening);
    /// <summary>The player moves the map.</summary>
    public bool IsDragging => Game.Screen.Pointer.Dragged == frame.World && !frame.World.IsCarrying;
    /// <summary>The player carries an orc or a card.</summary>
    public bool IsDraggingObject => frame.World.IsCarrying || Game.Screen.Pointer.Dragged is DragCard;
    /// <summary>Whether it is on its way somewhere, or the player drags the map, an orc or a card.</summary>
    public bool IsInUse => IsBusy || PlayingStartSequence || IsDragging || IsDraggingObject;
    [Unused] public bool CanDrag => !IsDraggingObject && !IsLed;
    bool IsLed => isFree || subject != null || others.IsLive || tutorial.IsDraggingBlocked || IsPlaying || PlayingStartSequence || IsUnfocusing && isReturning;

    bool Runs(Errand kind) => errand == kind && way is { IsPlaying: true };

    protected override void Wake()
    {
        camera.IsLed = () => IsLed;
        last = (camera.Target, camera.Size);
    }

    /// <summary>A place for things that wander about.</summary>
    /// <param name="padding">How far from the edges of the map it is at least.</param>
    public Vector3 GetRandomPositionWithinBound(float padding)
    {
        var bounds = camera.Bounds.Shrink(new(padding, padding, padding, padding));
        return new(Game.Random.Number(bounds.X, bounds.Right), 0, Game.Random.Number(bounds.Y, bounds.Bottom));
    }

    public void Focus(Vector3 target, float orthoSize, Action? onFocusEnded = null)
    {
        // From one close look to the next, the way back stays the same.
        if (IsFocus && !IsPlayingCinematic) EndErrand();
        else Remember();
        IsFocus = true;
        approach = camera.MoveTo(target, 0.5f);
        zoom = camera.MoveTo(orthoSize, 0.5f);
        Send(Errand.Visit, new TweenSequence().Append(approach).Join(zoom), onFocusEnded);
    }

    /// <summary>Lets go of what the camera looks at. It draws back as far as it was before, or comes all the way back.</summary>
    /// <param name="returnTarget">Where to go instead.</param>
    public void Unfocus(Action? onFinishEvent = null, bool returnToOriginalPos = false, Vector3? returnTarget = null, float? orthoSize = null)
    {
        EndErrand();
        IsFocus = false;
        var back = new TweenSequence().Append(camera.MoveTo(orthoSize ?? last.Size, 0.5f));
        if (returnToOriginalPos) returnTarget = last.Place;
        if (returnTarget is { } place) back.Join(camera.MoveTo(place, 0.75f));
        isReturning = returnTarget != null;
        Send(Errand.Return, back, onFinishEvent);
    }

    /// <summary>Takes the player elsewhere. What stands open beside the place that he leaves closes.</summary>
    /// <param name="orthoSize">How much is seen there; as much as now without it.</param>
    public void MoveToPosition(Vector3 position, Action? onCompleted = null, float duration = 1, float? orthoSize = null)
    {
        frame.Layers.Views.CloseBesideWorld();
        Remember();
        var move = camera.MoveTo(position, duration, Ease.OutCubic);
        var zoom = camera.MoveTo(orthoSize ?? camera.Size, duration);
        Send(Errand.Visit, new TweenSequence().Append(move).Join(zoom), onCompleted);
    }

    public void MoveToStage(ICameraStop stage, Action? onCompleted = null) => MoveToPosition(stage.BuildPrompt?.Position ?? stage.ZoomPos, onCompleted);

    /// <summary>Puts the camera at a place at once.</summary>
    /// <param name="ignoreCameraBound">Stays even out at sea, until the next order.</param>
    public void SetCameraPosition(Vector3 position, bool ignoreCameraBound = false)
    {
        isFree |= ignoreCameraBound;
        camera.Show(position);
    }

    /// <summary>Says what <see cref="Unfocus"/> comes back to.</summary>
    [Unused] public void SetLastCameraValue(Vector3 position, float orthoSize) => last = (position, orthoSize);

    [Unused]
    public void MoveCameraToLastPosition()
    {
        isFree = false;
        camera.Show(last.Place);
    }

    void Send(Errand kind, Tween steps, Action? onArrived)
    {
        errand = kind;
        way = Play(new TweenSequence { IsInterface = true, Finished = onArrived }.Append(steps));
    }

    void Remember()
    {
        EndErrand();
        last = rest;
    }

    /// <summary>Tells all who wait that it is over, but leaves the camera where it is.</summary>
    void EndErrand()
    {
        isFree = false;
        subject = null;
        var place = camera.Target;
        var size = camera.Size;
        // A tour is followed by the way back, and its callback may send the camera elsewhere.
        for (int told = 0; told < 5 && way is { IsPlaying: true }; told++) way.Finish();
        way?.FinishSilently();
        rest = (camera.Target, camera.Size);
        camera.Show(place);
        camera.Show(size);
    }
}
