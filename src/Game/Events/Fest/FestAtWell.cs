/*
 * Hangs a banner over the stage of type Order: Start builds it once, Update shows it only while a
 * fest is active and started, and Destroyed takes it off the shared sign layer.
 */
using Qel.Data;
using Qel.Production;

namespace Qel.Events;

/// <summary>Hangs the fest's banner over the well while it runs. All other signs come first.</summary>
sealed class FestAtWell : Component
{
    public const string BannerId = "FestBanner";
    static readonly Vector3 overWell = new(0, 3.4f, -5);
    [Inject] readonly MarketFestManager fest = null!;
    [Inject] readonly MarketFestConfig config = null!;
    [Inject] readonly MarketFestButton button = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly SignLayer signs = null!;
    WorldSign? sign;

    protected override void Start()
    {
        var well = stages.FindAnyStage(StageType.Order)!;
        // The button's handler is looked up at the press, so the banner does whatever the fest's
        // own button does then.
        var banner = new MarketFestEventBanner(() => fest.Data, config) { Clicked = () => button.Button.Clicked!() };
        sign = new(() => well.Owner.Position + overWell) { Kind = SignKind.Remark, MovesAside = true };
        signs.Children.Add(Fill(sign, banner.WithId(BannerId).Wide(340)).If(false));
    }

    protected override void Update(float seconds) => sign!.IsVisible = fest.IsActiveAndStarted;

    protected override void Destroyed()
    {
        // The layer outlives this component's sign unless it is removed here; sign is null if
        // Start has not run.
        if (sign != null) signs.Children.Remove(sign);
    }
}
