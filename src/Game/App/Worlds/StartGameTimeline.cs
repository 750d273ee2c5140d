using Qel.Data;
using Qel.Locks;

namespace Qel.App;

/// <summary>Opens a world when it has been loaded: the camera glides in, and what is always there comes back. Then the world has begun.</summary>
sealed class StartGameTimeline : Component
{
    [Inject] readonly ITravel travel = null!;
    [Inject] readonly CameraController camera = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly TutorialManager tutorial = null!;

    public bool IsCompleted { get; private set; }

    protected override void Start()
    {
        camera.SetupStartSequence();
        layers.Hud.SetupStartSequence();
        layers.Hud.IsTopFrozen = () => tutorial.IsFrozenTopHUD;
        layers.Hud.IsBottomFrozen = () => tutorial.IsFrozenBottomHUD;
        Run(Open());
    }

    IEnumerator<Wait> Open()
    {
        yield return Wait.Until(() => travel.IsLoadingFinished);
        camera.PlayStartSequence(Complete);
    }

    void Complete()
    {
        IsCompleted = true;
        layers.Hud.ShowHUD();
        userData.SaveMapData();
        Publish(new WorldStarted());
    }
}
