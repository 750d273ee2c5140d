using Qel.App;
using Qel.Data;

namespace Qel.Production;

/// <summary>A small arrow beside a pile whose stage can be raised now. A press opens its screen.</summary>
/// <param name="isOnLeft">For a pile with a machine close to its right, where the arrow would lie over an orc.</param>
sealed class UpgradeSign(ResourceArea area, bool isOnLeft) : Component
{
    public const string Id = "UpgradeSign";
    readonly Vector3 beside = new(isOnLeft ? -1.8f : 1.8f, 0.9f, 0);
    [Inject] readonly SignLayer signs = null!;
    [Inject] readonly UserData userData = null!;
    WorldSign sign = null!;
    bool canUpgrade;

    /// <summary>Before that the first field has no screen.</summary>
    bool HasCustomers => userData.IsUnlockedOrder || userData.CurrentMapType != MapType.Normal;

    protected override void Wake()
    {
        var arrow = new Button { Name = Id, Clicked = () => area.Stage!.Tap() };
        sign = Fill(new WorldSign(() => area.Owner.Position + beside) { Kind = SignKind.News }, Fill(arrow, Icon("up", 48)));
        userData.OnGoldChanged.Subscribe(_ => MarkStale()).UntilDestroyed(this);
        Listen<StageUpgraded>(_ => MarkStale());
    }

    protected override void Enable()
    {
        signs.Children.Add(sign);
        Refresh();
    }

    protected override void Refresh() => canUpgrade = HasCustomers && area.Stage is { CanUpgrade: true };
    protected override void Update(float seconds) => sign.IsVisible = canUpgrade && !area.Stage!.HasCloudsAbove;
    protected override void Disable() => signs.Children.Remove(sign);
}
