/*
 * Turns the lasting offer managers into scene objects of one world. SetUp names each offer with
 * its popup, greeting and button rank; the helpers fetch the manager from the project's scope,
 * wrap it in an OfferStall and pass it to Add. Add is the one gate: an offer that is not sold here
 * gets no scene object, hence neither stall nor button.
 */
using Qel.Data;

namespace Qel.Shop;

/// <summary>How each offer shows in a world: its popup and when that greets, its button, its card in the shop.</summary>
sealed class Stalls(SceneBuilder world, Scope project)
{
    public void SetUp()
    {
        Pack<StarterPackManager, PopupStarterPackView>(StartupPopup.StarterPack, HudRank.StarterPack, "Starter", Theme.Epic);
        Pack<CaravanStarterPackManager, PopupCaravanStarterPackView>(StartupPopup.CaravanStarterPack, HudRank.CaravanStarterPack, "Starter", Theme.Epic);
        var noAds = Pack<NoAdsOffer, PopupNoAdsView>(StartupPopup.StarterPack, HudRank.NoAds, "No ads", Theme.Rare);
        // Pack returns the stall even when Add has left it out, so no check for null is needed;
        // the banner then belongs to a stall that is not in the world.
        noAds.Banner = (GachaSet.Advance, OfferBanner.NoAdsBanner);
        Vault<GoldVaultManager, PopupGoldVaultView>(StartupPopup.GoldVault, HudRank.GoldVault);
        Vault<FiestaVaultManager, PopupFiestaVaultView>(StartupPopup.FiestaVault, HudRank.FiestaVault);
        Trail<TreasureTrailManager, PopupTreasureTrailView>();
        Trail<CaravanTrailManager, PopupCaravanTrailView>();

        var daily = new OfferStall<PopupDailyOffersView>(project.Get<DailyOffersManager>(), StartupPopup.DailyOffers);
        Add(daily, new(daily, HudRank.DailyOffers, "daily_offers", "Offers"));
        AddMonks();
        AddVipCard();
    }

    void AddVipCard()
    {
        var card = project.Get<VipCardManager>();
        var vip = new OfferStall<PopupVipCardView>(card, StartupPopup.VipCard) { Banner = (GachaSet.Premium, stall => OfferBanner.VipCardBanner(stall, card)) };
        Add(vip, new(vip, HudRank.VipCard, "vip_card", "VIP") { Avoids = HudMode.None });
    }

    /// <summary>Adds the monks' chest. Its greeting takes the place of the daily offers'.</summary>
    void AddMonks()
    {
        var monks = project.Get<MonkChestOffer>();
        // No button is passed, so the scene object holds the stall alone.
        Add(new OfferStall<PopupMonkChestOfferView>(monks, StartupPopup.DailyOffers)
        {
            Card = stall => PopupMonkChestOfferView.ShopCard(monks, project.Get<UserData>(), stall.Views),
            CardAvoids = HudMode.Beanstalk,
        });
    }

    OfferStall Pack<TOffer, TPopup>(StartupPopup greeting, HudRank rank, string name, BoxStyle box)
        where TOffer : PackOffer where TPopup : UIView, new()
    {
        var pack = project.Get<TOffer>();
        // The card's function gets the stall as its argument, because the local of that name is
        // not assigned yet while the initializer runs.
        var stall = new OfferStall<TPopup>(pack, greeting) { Card = stall => OfferCard.Of(pack, stall.Showcase, stall.Open, box) };
        Add(stall, new(stall, rank, pack.Icon, name) { Avoids = HudMode.None });
        return stall;
    }

    void Vault<TOffer, TPopup>(StartupPopup greeting, HudRank rank) where TOffer : Vault where TPopup : UIView, new()
    {
        var vault = project.Get<TOffer>();
        var stall = new OfferStall<TPopup>(vault, greeting);
        Add(stall, new VaultButton(stall, vault, rank));
    }

    void Trail<TOffer, TPopup>() where TOffer : Trail where TPopup : UIView, new()
    {
        // Both trails share this greeting and the button's rank, icon and name; only manager and
        // popup differ.
        var stall = new OfferStall<TPopup>(project.Get<TOffer>(), StartupPopup.TreasureTrail);
        Add(stall, new(stall, HudRank.TreasureTrail, "trail", "Trail"));
    }

    void Add(OfferStall stall, OfferButton? button = null)
    {
        // Asked once, while the world is being installed. If IsSoldHere changes later, this method
        // adds or removes nothing.
        if (!stall.Offer.IsSoldHere) return;
        var place = new SceneObject(stall.Offer.GetType().Name) { Components = { stall } };
        if (button != null) place.Components.Add(button);
        world.Add(place);
    }
}
