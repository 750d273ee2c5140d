using Qel.App;

namespace Qel.Production;

/// <summary>
/// Says over a pile that it is full, and goes on while some is taken and brought again. While the player moves the map or carries something, it
/// keeps out of the way.
/// </summary>
sealed class StorageLabel(Storage storage) : Component
{
    const float Height = 2.1f, FadeTime = 0.3f, Delay = 0.3f, Linger = 3;
    [Inject] readonly SignLayer signs = null!;
    [Inject] readonly CameraController camera = null!;
    WorldSign sign = null!;
    float waited, sinceFull;

    protected override void Wake()
    {
        sign = new(() => Owner.Position + new Vector3(0, Height, 0)) { Opacity = 0, Kind = SignKind.News };
        Fill(sign, Small("Full").On(Theme.Chip, 12, 3));
    }

    protected override void Enable() => signs.Children.Add(sign);

    protected override void Update(float seconds)
    {
        seconds = Game.InterfaceClock.Passed; // game time stands while an orc is held
        sinceFull = storage.IsFull2 ? 0 : sinceFull + seconds;
        bool isSaid = storage.IsFull2 || sign.Opacity > 0 && sinceFull < Linger;
        bool isWanted = isSaid && storage.Group.Area is not ResourceAreaAutomatic && !camera.IsDragging && !camera.IsDraggingObject;
        waited = isWanted ? waited + seconds : 0;
        if (!isWanted || waited > Delay) sign.Opacity = Math.Clamp(sign.Opacity + (isWanted ? seconds : -seconds) / FadeTime, 0, 1);
    }

    protected override void Disable() => signs.Children.Remove(sign);
}
