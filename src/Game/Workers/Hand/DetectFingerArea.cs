using Art.Building;
using Art.Looks;
using Engine.World;
using Qel.Production;

namespace Qel.Workers;

/// <summary>
/// The ground of an area, where orcs are dropped. While the player holds one that could work there, it shows itself: red without
/// room, and green where it is meant.
/// </summary>
sealed class DetectFingerArea(ResourceArea area) : Look
{
    [Inject] readonly WorkerDrag hand = null!;
    [Inject] readonly SignLayer signs = null!;

    bool IsOffered => hand.IsOverWorld && hand.Suits(area);

    /// <summary>The place of its sign, at the near edge: the middle is taken by the orc in the hand.</summary>
    Vector3 NearEdge => Owner.Position + new Vector3(0, 0, area.YardSize.Y / 2 + 0.6f);

    /// <summary>Adds a sign that says how many orcs work there, for areas without machines or fields.</summary>
    protected override void Wake()
    {
        if (area.ProductionStage is not { ProductValue: > 0 })
            signs.Children.Add(new RoomSign(() => NearEdge, () => IsOffered, () => (area.WorkerCount, area.MaxWorker)));
    }

    protected override void Draw(View view)
    {
        if (!IsOffered) return;
        bool isMeant = hand.Area == area;
        DropZone.Draw(view, Owner.Position, area.YardSize, area.IsFullWorker ? Palette.Red : isMeant ? Palette.Leaf : Palette.Cream, isMeant);
    }
}
