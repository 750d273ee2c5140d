using Engine.World;

namespace Qel.App;

/// <summary>Cameras that take over from the player's. The one switched on last wins; when none is on, the player has the map again.</summary>
sealed class VirtualCameraManager : Component
{
    const float Speed = 4;
    [Inject] readonly Camera camera = null!;
    readonly List<VirtualCamera> on = [];

    public VirtualCameraManager()
    {
        FollowCustomer = new(this, 20);
        FollowOrderWorker = new(this, 16);
        FollowOrcToGarrison = new(this, 16);
    }

    public VirtualCamera FollowCustomer { get; }
    public VirtualCamera FollowOrderWorker { get; }
    public VirtualCamera FollowOrcToGarrison { get; }
    /// <summary>Seconds for which the film of the first boat stays on the empty pier.</summary>
    public float BoatCutsceneFirstCutHold { get; set; } = 7.5f;
    public bool IsLive => on.Count > 0;

    public bool IsOn(VirtualCamera other) => on.Contains(other);

    public void Switch(VirtualCamera other, bool isOn)
    {
        on.Remove(other);
        if (isOn) on.Add(other);
    }

    protected override void LateUpdate(float seconds)
    {
        if (on.Count == 0 || on[^1].Follow is not { IsAlive: true } target) return;
        float share = 1 - MathF.Exp(-Speed * Game.InterfaceClock.Passed);
        camera.Show(Vector3.Lerp(camera.Target, target.Position, share));
        camera.Show(camera.Size + (on[^1].OrthoSize - camera.Size) * share);
    }
}
