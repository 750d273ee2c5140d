using Art.Building;
using Art.Looks;
using Engine.World;
using Qel.Production;

namespace Qel.Workers;

/// <summary>The ground of an area, where orcs are dropped. While the player holds one that could work there, it shows itself: red without room, and green where it is meant.</summary>
/// <param name="size">Its width and its depth.</param>
sealed class DetectFingerArea(ResourceArea area, Vector2 size) : Look
{
    [Inject] readonly WorkerDrag hand = null!;

    protected override void Draw(View view)
    {
        if (!hand.IsOverWorld || !hand.Suits(area)) return;
        bool isMeant = hand.Area == area;
        DropZone.Draw(view, Owner.Position, size, area.IsFullWorker ? Palette.Red : isMeant ? Palette.Leaf : Palette.Cream, isMeant);
    }
}
