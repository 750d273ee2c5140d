using Engine.World;

namespace Qel.Production;

/// <summary>Shows how much lies on a pile, and what comes and goes.</summary>
sealed class StorageInfoLabel(Storage storage) : Look
{
    const float BetweenChanges = 0.8f, Size = 2;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly Camera camera = null!;
    static readonly Vector3 foot = new(0, 0, 1.2f), rise = new(0, 5, 0); // before the pile, and what rises behind it, as "Full" stands over it
    Func<Vector2>? overPile;
    int? shown;
    double next;

    protected override void Draw(View view)
    {
        if (view.Camera.Sees(Owner.Position, Size)) view.Draw(new Plate(Owner.Position + foot, storage.ProductCount, Plates.Count, storage.Group.Icon));
    }

    protected override void Update(float seconds)
    {
        if (!camera.Sees(Owner.Position, Size)) shown = null;
        else if (shown != storage.ProductCount && Game.Clock.Now >= next) TellChange();
    }

    void TellChange()
    {
        if (storage.ProductCount - shown is { } delta && !layers.Views.BlockOverworldInteraction)
            layers.OverWorld.Float(StringPool.Write($"{delta:+0;-0}"), Theme.Sign, overPile ??= () => camera.Project(Owner.Position + foot + rise), storage.Group.Icon);
        shown = storage.ProductCount;
        next = Game.Clock.Now + BetweenChanges;
    }
}
