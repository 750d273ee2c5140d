/*
 * Offers one button for each currency in the manager's Choices, all with the same amount. A choice
 * closes the popup and then hands over to OnAccept, which shows the ad; closing without a choice
 * only rejects. Cooldown and payout stay with the SupplyManager.
 */
using Qel.Data;

namespace Qel.Shop;

/// <summary>What is in the box, and the choice. However it closes, the box goes.</summary>
sealed class PopupEmergencySupplyView(SupplyManager supply) : PopupView("Supplies", "ribbon_blue")
{
    [Inject] readonly AdsManager ads = null!;
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly NotificationPopup notification = null!;

    public static string IdOf(CurrencyType currency) => $"Claim{currency}";

    protected override void OnInit()
    {
        HoldsGift = true;
        // Only for show: AcceptProcess works the amount out again when it pays.
        float amount = supply.CalculateRewardAmount();
        string words = supply.Choices.Length > 1 ? "You have arms enough for one." : "Nobody has asked for it back.";
        Hold(
            Showcase.Stage("supply_balloon", 240, Theme.Well),
            Note($"It fell from the sky. {words}").Middle(),
            Fill(new Flow { Gap = 30 }, [.. supply.Choices.Select(currency => Choice(currency, amount))]),
            Note("<sprite name=up> Brumm of Lost Property has put in some more.").In(Theme.Good).Middle().If(supply.IsBlessed));
    }

    Rows Choice(CurrencyType currency, float amount) =>
        Column(18,
            new RewardCell(new Reward(sprites.GetSprite(currency), amount), 200),
            new AdsButtonComponent(ads, "Claim", () => Accept(currency)).WithId(IdOf(currency))).Wide(400).On(Theme.Inset, 24, 24);

    void Accept(CurrencyType currency)
    {
        // Returns before Close, so the box and its offer stay.
        if (ads.IsOutOfReach)
        {
            notification.ShowNotification(AdsManager.OfflineNotice);
            return;
        }
        // Close already starts a cooldown through OnReject. When the ad pays out, AcceptProcess
        // sets HasClaimed and starts it afresh, by default with 300 seconds. An ad without reward
        // still costs the box.
        Close();
        supply.OnAccept(currency);
    }

    public override void Close()
    {
        // The guard keeps a repeated call from turning away a box that has come since.
        if (IsOpen && !HasClosed) supply.OnReject();
        base.Close();
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Shop", "supplies", stand =>
        {
            stand.Bind(new OrderRateConfig());
            stand.ShowPurses(new() { Datas = [new(100, 2, 0, 0)] });
            stand.Bind(new FloatingTextEffectManager(stand.Layers, stand.Camera, stand.Sprites));
            stand.Layers.Views.Show(new PopupEmergencySupplyView(stand.Add(new EmergencySupplyManager())));
        });
    }
}
