using Qel.Data;
using Qel.Rewards;

namespace Qel.Events;

/// <summary>What the orcs of an event have earned while the player was elsewhere. It closes only by one of its two buttons.</summary>
/// <param name="claimed">Told once, and whether he wants it doubled.</param>
sealed class PopupEventOfflineReward(Func<OfflinePay> read, Action<bool> claimed) : PopupView("Meanwhile", "ribbon_green")
{
    public const string DoubleId = "ClaimDouble";
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly IRewardedAds ads = null!;
    readonly Columns items = new() { Gap = 24, AlignX = Align.Center };

    public bool CanBeDoubled { get; init; } = true;

    protected override void OnInit()
    {
        HasCloseButton = false;
        BlockExit = true;
        var once = (CanBeDoubled ? Buttons.Blue("Claim", ClaimOnce) : Buttons.Green("Claim", ClaimOnce)).WithId(CloseId);
        var twice = new AdsButtonComponent(ads, "Claim x2", () => Claim(isDoubled: true)).WithId(DoubleId);
        Hold(
            Ornaments.Poster(Crew(), rays: 300),
            Note("Nobody told them to stop, so they kept delivering.").Middle(),
            Overlay(items).On(Theme.Inset, 24, 36),
            Row(24, once.Growing(), twice.Growing().If(CanBeDoubled)));
    }

    static Columns Crew() => Row(0, [.. ((int[])[2, 7, 5]).Select(level => new Image(OrcPictures.Of(level)).Wide(200).High(200))]);

    protected override void OnRefresh()
    {
        var pay = read();
        items.Children.Clear();
        foreach (var (currency, amount) in pay.Money) items.Children.Add(new RewardCell(new(sprites.GetSprite(currency), amount), 190));
        if (pay.Xp > 0) items.Children.Add(new RewardCell(new("xp", pay.Xp), 190));
    }

    void ClaimOnce() => Claim(isDoubled: false);

    void Claim(bool isDoubled)
    {
        if (!BlockExit) return;
        BlockExit = false;
        Close();
        claimed(isDoubled);
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        var pay = new OfflinePay { Money = { [CurrencyType.Gold] = 1240 }, Xp = 1310 };
        yield return new("Event absence", "", stand => stand.Layers.Views.Show(new PopupEventOfflineReward(() => pay, _ => { })));
    }
}
