using Engine.World;

namespace Qel.Production;

/// <summary>Shows from nearby how much lies on a pile, and what comes and goes.</summary>
sealed class StorageInfoLabel(Storage storage) : Component
{
    const float Farthest = 16, BetweenChanges = 0.8f;
    [Inject] readonly SignLayer signs = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly Camera camera = null!;
    static readonly Vector3 foot = new(0, 0, 1.9f), rise = new(0, 5, 0); // before the pile, and what rises behind it, as "Full" stands over it
    readonly Label count = Number("");
    WorldSign sign = null!;
    int? shown;
    double next;

    Vector3 Place => Owner.Position + foot;

    protected override void Wake()
    {
        sign = new(() => Place) { Farthest = Farthest, Kind = SignKind.Remark };
        Fill(sign, Row(6, Icon($"{storage.ProductType}", 36), count.CenteredVertically()).On(Theme.Pill, 12, 3));
    }

    protected override void Enable() => signs.Children.Add(sign);

    protected override void Update(float seconds)
    {
        if (camera.Size > Farthest) shown = null;
        else if (shown != storage.ProductCount && Game.Clock.Now >= next) UpdateInfo();
    }

    void UpdateInfo()
    {
        if (storage.ProductCount - shown is { } delta && !layers.Views.BlockOverworldInteraction)
            layers.OverWorld.Float($"{delta:+0;-0}", Theme.Sign, () => camera.Project(Place + rise), Icons.Get($"{storage.ProductType}"));
        count.Text = Utility.MoneyToString(storage.ProductCount);
        shown = storage.ProductCount;
        next = Game.Clock.Now + BetweenChanges;
    }

    protected override void Disable() => signs.Children.Remove(sign);
}
