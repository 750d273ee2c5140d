using Qel.Data;
using Qel.Rewards;

namespace Qel.Gacha;

/// <summary>One set of chests in the shop. The one for an ad takes the place of the free one when that is gone.</summary>
sealed class GachaPack : Button
{
    readonly GachaSet set;
    readonly GachaConfigData chest;
    readonly UserData player;
    readonly IRewardedAds ads;
    readonly Label offer = Line("", Theme.ButtonText).Middle();
    readonly PriceTag? tag;
    readonly Element price, timer;
    (int Free, int Stacked, bool NeedsNoAd)? shown;

    public GachaPack(GachaSet set, UserData player, IRewardedAds ads, Action opened)
    {
        this.set = set;
        this.player = player;
        this.ads = ads;
        chest = player.Chests.GachaConfig.GetGachaSetConfig(set)!;
        var picture = Icon(chest.SetIcon, 200).Centered();
        if (chest.CurrencyType is CurrencyType.Gold or CurrencyType.Gem)
            tag = new(player.Chests.CoinOf(chest), chest.PriceAt(player.Level), () => player.AmountOf(chest.CurrencyType));
        else picture.Rock(0.07f);
        price = Overlay((tag ?? (Element)offer).CenteredVertically()).On(Theme.Green, 9, 0).High(84);
        price.Padding = new(9, 0, 9, 9);
        timer = Row(9, Icon("clock", 44), Countdown(() => player.FreeChests.SecondsToNext).CenteredVertically()).Centered().High(84);
        var name = Line(chest.Name, Theme.Sign).Sized(30).Middle().Wrapped().CenteredVertically();
        var box = RewardCell.BoxOf((ElderRarity)Math.Min((int)set + 1, (int)ElderRarity.Legendary));
        var face = Column(6, Overlay(name).High(80), Overlay(Ornaments.Rays(290), picture), Overlay(price, timer)).On(box, 18, 20);
        Fill(this, face, new Badge(() => IsNotiActive ? 1 : 0, hasNumber: false)).WithId(IdOf(set));
        Clicked = (Action)HideNoti + opened;
        UpdateUI();
    }

    public static string IdOf(GachaSet set) => $"Chest{set}";

    bool IsNotiActive => set == GachaSet.Normal || set == GachaSet.Advance && player.FreeChests.HasStoreNews;

    void HideNoti() => player.FreeChests.IsStoreSeen |= set == GachaSet.Advance;

    public void UpdateUI()
    {
        tag?.Price = chest.PriceAt(player.Level);
        bool needsNoAd = ads.Cost != AdCost.Ad;
        var now = (Free: player.FreeChests.DailyFreeSetCount, Stacked: player.FreeChests.CurrentAdvanceSetCount, NeedsNoAd: needsNoAd);
        if (now == shown) return;
        shown = now;
        IsVisible = set switch { GachaSet.Normal => now.Free > 0, GachaSet.Advance => now.Free == 0, _ => true };
        timer.IsVisible = set == GachaSet.Advance && now.Stacked == 0;
        price.IsVisible = !timer.IsVisible;
        string stack = $"{now.Stacked}/{player.Chests.GachaConfig.MaxStackChest}";
        offer.Text = set == GachaSet.Normal ? "FREE" : needsNoAd ? $"FREE {stack}" : $"<sprite name=film> {stack}";
    }
}
