/*
 * Holds two habits that deal with the shop's side of the game. TakingSupplies opens the supply box
 * whenever one is there. TakingOffers goes through the offers in a fixed order, first what is free
 * and then, only if the bot pays, what costs money. Its Take and Buy both start from a HUD button
 * and end by clearing the screen, so that the next offer's button can be reached.
 */
using Qel.Data;
using Qel.Shop;

namespace Qel.DevTools;

/// <summary>Takes each box of supplies, as gold and as elixir in turn.</summary>
sealed class TakingSupplies : Habit
{
    [Inject] readonly EmergencySupplyManager supply = null!;
    [Inject] readonly UserData userData = null!;
    int taken;

    public override double Period => 30;

    public override void Act()
    {
        if (!supply.HasTrigger) return;
        // The counter moves only when there is a box, so with two choices the boxes go 0, 1, 0, 1.
        var currency = supply.Choices[taken++ % supply.Choices.Length];
        Hand.Open<PopupEmergencySupplyView>(EmergencySupplyBox.Id);
        Hand.Press(PopupEmergencySupplyView.IdOf(currency));
        Bot.ClearScreen();
        if (userData.MapData.HasClaimedEmergencySupplyReward) Bot.Note("first supply");
    }
}

/// <summary>Takes what offers give for nothing. If the bot pays, it also buys each pack, vault and step that is up.</summary>
sealed class TakingOffers : Habit
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly ShopButton shop = null!;
    [Inject] readonly StarterPackManager starterPack = null!;
    [Inject] readonly NoAdsOffer noAds = null!;
    [Inject] readonly DailyOffersManager daily = null!;
    [Inject] readonly GoldVaultManager vault = null!;
    [Inject] readonly TreasureTrailManager trail = null!;
    [Inject] readonly VipCardManager vipCard = null!;
    [Inject] readonly IAPConfig catalogue = null!;

    public override double Period => 300;

    public override void Act()
    {
        // HasNews decides how the trail's next step is taken: for nothing here, or by purchase
        // further down when it is false.
        if (IsUp(trail) && trail.HasNews) Take(HudRank.TreasureTrail, TreasureTrailRewardItem.NextId);
        if (vipCard.HasVipCardDailyRewards) Take(HudRank.VipCard, PopupVipCardView.ClaimId);
        if (!Bot.Pays) return;
        // HasPaid limits this to a player who has not paid yet, so the gem pack is not bought at
        // every turn.
        if (shop.Button.IsVisible && !userData.HasPaid) Buy(HudRank.Shop, catalogue.GetSKU(IAPPackageType.GemPack_01)!);
        if (IsUp(starterPack)) Buy(HudRank.StarterPack);
        if (IsUp(noAds)) Buy(HudRank.NoAds);
        // First throws if all packs are bought, so this relies on the offer being up only while
        // one is left.
        if (IsUp(daily)) Buy(HudRank.DailyOffers, daily.ConfigOf(daily.Packs.First(pack => !pack.HasPurchased)).Sku);
        if (IsUp(vault) && vault.IsFull) Buy(HudRank.GoldVault);
        if (IsUp(trail) && !trail.HasNews) Buy(HudRank.TreasureTrail, TreasureTrailRewardItem.NextId);
        if (IsUp(vipCard) && !vipCard.HasVipCard) Buy(HudRank.VipCard);
    }

    static bool IsUp(Offer offer) => offer.IsSoldHere && offer.IsAvailable;

    void Take(HudRank button, string id)
    {
        Hand.Open<UIView>(button.Id);
        Hand.Open<PopupIAPRewardView>(id);
        Bot.ClearScreen();
    }

    void Buy(HudRank button, string id = IAPPurchaseButton.BuyId)
    {
        // Counted before the press, so that earlier purchases cannot end the wait.
        int bought = userData.PurchasedProducts.Value.Count;
        Hand.Open<UIView>(button.Id);
        Hand.Buy(id, until: () => userData.PurchasedProducts.Value.Count > bought);
        Bot.Note("first purchase");
        Bot.ClearScreen();
    }
}
