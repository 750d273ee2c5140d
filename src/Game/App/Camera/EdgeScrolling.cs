using Engine.World;

namespace Qel.App;

/// <summary>Moves the map when an orc or a card is carried to the edge of the screen.</summary>
sealed class EdgeScrolling : Component
{
    const float Speed = 12, Edge = 0.05f;
    [Inject] readonly CameraController controller = null!;
    [Inject] readonly Camera camera = null!;
    [Inject] readonly ViewManager views = null!;

    protected override void Update(float seconds)
    {
        if (!controller.IsDraggingObject || controller.IsFocus || camera.IsLed() || views.BlockOverworldInteraction) return;
        var at = Game.Screen.Pointer.At / Game.Screen.Size;
        var way = new Vector3(Side(at.X), 0, Side(at.Y));
        // The game's time stands while an orc is carried.
        if (way != default) camera.Push(Vector3.Normalize(way) * Speed * Game.InterfaceClock.Passed);
    }

    static int Side(float share) => share < Edge ? -1 : share > 1 - Edge ? 1 : 0;
}
