using Qel.Analytics;
using Qel.App;
using Qel.Data;
using Qel.Rewards;

namespace Qel.Features;

/// <summary>Sends the witch to the area that the player chooses, for an ad.</summary>
sealed class PopupDoubleSpeedView() : PopupView("Double speed", "ribbon_purple")
{
    [Inject] readonly IRewardedAds ads = null!;
    [Inject] readonly BoostDataConfig config = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly LogManager log = null!;
    [Inject] readonly CameraController camera = null!;
    readonly Element page = new();
    BoosterArea booster = null!;

    string AdPlacement => userData.CurrentMapType == MapType.Event ? $"X2Speed-{userData.CurrentEventSkin}" : "X2Speed";

    public void Open(BoosterArea booster)
    {
        this.booster = booster;
        Show();
    }

    protected override void OnInit() => Hold(page);

    protected override void OnShow()
    {
        BoostChoice[] choices = [.. booster.Candidates.Select(area => new BoostChoice(area.ProductType, area.WorkerCount > 0))];
        ResourceType[] products = [.. booster.Candidates.Select(area => area.ProductType)];
        page.Children.Clear();
        page.Children.Add(new BoostChooser(choices, config.DoubleSpeedDuration, ads, chosen => OnButtonBoostClicked(products[chosen]))
        {
            Selected = chosen => OnSelectResource(products[chosen]),
        });
        log.LogDoubleSpeedView();
    }

    void OnSelectResource(ResourceType product) => log.LogSelectDoubleSpeedItem(product);

    void OnButtonBoostClicked(ResourceType product)
    {
        bool showsAd = ads.Cost == AdCost.Ad;
        ads.Watch("X2Speed", () => BoostProcess(product, showsAd), AdPlacement);
    }

    void BoostProcess(ResourceType product, bool wasForAd)
    {
        Close();
        if (!booster.LetWitchGotoAreaToBoost(product) || booster.CurrentAreaHasBuff is not { } area) return;
        if (wasForAd) log.LogBoosterHouseBuff(area.Stage!.StageType);
        camera.MoveToPosition(area.Owner.Position);
    }
}
