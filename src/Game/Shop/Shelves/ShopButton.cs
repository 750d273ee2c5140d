/*
 * Puts the shop on the HUD and opens its view, on a click or when a ShopRequested message arrives.
 * Whether it is unlocked is kept in the user data.
 */
using Qel.Data;
using Qel.Gacha;

namespace Qel.Shop;

/// <summary>Opens the shop, and says when chests wait there.</summary>
sealed class ShopButton() : HudButton(HudRank.Shop, "shop", "Shop")
{
    public override bool IsUnlocked { get => userData.HasUnlockedShop; protected set => userData.HasUnlockedShop = value; }
    /// <summary>
    /// The miner event needs no level; elsewhere the level must reach SHOP_ACTIVATION_LEVEL, which
    /// itself suffices.
    /// </summary>
    protected override bool MeetsUnlockCondition => userData.IsInMinerEvent || userData.Level >= GameDefine.SHOP_ACTIVATION_LEVEL;
    protected override HudMode HiddenIn => HudMode.None;
    protected override float RevealSeconds => 0.4f;
    protected override bool HasNews => userData.FreeChests.DailyFreeSetCount > 0;
    protected override int BadgeCount => userData.FreeChests.HasStoreNews ? userData.FreeChests.CurrentAdvanceSetCount : 0;

    protected override void Begin()
    {
        RefreshOn(userData.OnUnlockShop);
        Listen<ShopRequested>(_ => Open());
    }

    protected override void Open() => views.Get<ShopView>().Show();
}
