namespace Qel.App;

/// <summary>Goes along with something while it is on.</summary>
/// <param name="orthoSize">How much it sees.</param>
sealed class VirtualCamera(VirtualCameraManager manager, float orthoSize)
{
    public float OrthoSize { get; set; } = orthoSize;
    public SceneObject? Follow { get; set; }

    public bool IsActive
    {
        get => manager.IsOn(this);
        set => manager.Switch(this, value);
    }

    public void Start(SceneObject? follow)
    {
        Follow = follow;
        IsActive = true;
    }

    public void Stop()
    {
        Follow = null;
        IsActive = false;
    }
}
