using Qel.Data;
using Qel.Gacha;

namespace Qel.Shop;

/// <summary>The shop and the popups of all offers, for a made-up player in the third world.</summary>
static class OfferExhibits
{
    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return Shop("at first", gems: 15, hasOffers: false);
        yield return Shop("all offers", gems: 640, hasOffers: true);
        yield return Shop("gems and elixir", gems: 120, hasOffers: false, scrolled: 5000);
        yield return Popup<StarterPackManager, PopupStarterPackView>("starter pack");
        yield return Popup<CaravanStarterPackManager, PopupCaravanStarterPackView>("starter pack of an event");
        yield return Popup<NoAdsOffer, PopupNoAdsView>("no ads");
        yield return Popup<DailyOffersManager, PopupDailyOffersView>("daily offers", offers => offers.Drawn[0] = offers.Drawn[0] with { HasPurchased = true });
        yield return Popup<GoldVaultManager, PopupGoldVaultView>("vault", vault => vault.Record.Value = 71_234);
        yield return Popup<GoldVaultManager, PopupGoldVaultView>("vault's last chance", FillLargestVault);
        yield return Popup<FiestaVaultManager, PopupFiestaVaultView>("fiesta vault", vault => vault.Record.Value = 9_000);
        yield return Popup<FiestaVaultManager, PopupFiestaVaultView>("fiesta vault, full", vault => vault.Record.Value = 16_000);
        yield return Popup<TreasureTrailManager, PopupTreasureTrailView>("trail");
        yield return Popup<TreasureTrailManager, PopupTreasureTrailView>("trail, on the way", trail => trail.Record.Step = 4);
        yield return Popup<VipCardManager, PopupVipCardView>("VIP card");
        yield return Popup<VipCardManager, PopupVipCardView>("VIP card, owned", card => card.Record.End = Game.Current.Wall.Local.AddDays(12));
        yield return Banner<NoAdsOffer>("no ads", GachaSet.Advance, (stall, _) => OfferBanner.NoAdsBanner(stall));
        yield return Banner<VipCardManager>("VIP card", GachaSet.Premium, OfferBanner.VipCardBanner);
        yield return Monks<PopupMonkChestOfferView>("monks");
        yield return Monks<PopupPurchaseMonkChestOfferView>("monks' question");
    }

    static void FillLargestVault(GoldVaultManager vault)
    {
        vault.Record.Level = 2;
        vault.Record.Value = float.MaxValue;
        vault.Record.End = default;
    }

    static Exhibit Popup<TOffer, TPopup>(string state, Action<TOffer>? change = null)
        where TOffer : TimedOffer, new() where TPopup : UIView, new() => new("Shop", state, stand =>
    {
        Furnish(stand);
        var offer = Put<TOffer>(stand);
        Later(stand, () =>
        {
            offer.Trigger();
            change?.Invoke(offer);
            stand.Layers.Views.Get<TPopup>().Show();
        });
    });

    static Exhibit Banner<TOffer>(string state, GachaSet chest, Func<OfferStall, TOffer, Element> make)
        where TOffer : TimedOffer, new() => new("Shop", $"banner, {state}", stand =>
    {
        var counter = Put<ChestCounter>(stand); // the first one that is bound counts
        stand.WithChests(met: 9);
        var offer = Put<TOffer>(stand);
        counter.Banners[chest] = () => make(new OfferStall<PopupNoAdsView>(offer, default), offer);
        Later(stand, () =>
        {
            offer.Trigger();
            stand.Player.FreeChests.TakeFromStore();
            stand.Layers.Views.Get<PopupPreviewGachaView>().Open(chest);
        });
    });

    static Exhibit Monks<TPopup>(string state) where TPopup : UIView, new() => new("Shop", state, stand =>
    {
        Furnish(stand);
        var offer = Put<MonkChestOffer>(stand);
        Later(stand, () =>
        {
            offer.Trigger(Game.Current.Wall.Local.AddDays(-1));
            stand.Layers.Views.Get<TPopup>().Show();
        });
    });

    static Exhibit Shop(string state, float gems, bool hasOffers, float scrolled = 0) => new("Shop", state, stand =>
    {
        var showcase = Furnish(stand);
        var cards = new SpecialOffers();
        stand.Bind(cards);
        stand.WithChests(met: 9);
        stand.Player.Gem = gems;
        Put<CurrencyPacks>(stand);
        PackOffer[] packs = [Put<StarterPackManager>(stand), Put<NoAdsOffer>(stand)];
        TimedOffer[] offers = [.. packs, Put<DailyOffersManager>(stand), Put<VipCardManager>(stand)];
        foreach (var pack in packs) cards.Add(() => pack.IsAvailable, () => OfferCard.Of(pack, showcase, () => { }, Theme.Epic));
        Later(stand, () =>
        {
            if (hasOffers) Array.ForEach(offers, offer => offer.Trigger());
            stand.Layers.Views.Get<ShopView>().Show();
        });
        Later(stand, () => stand.Layers.Views.Get<ShopView>().Scroll.Glide.GoTo(scrolled, atOnce: true), seconds: 0.1f);
    });

    public static Showcase Furnish(Stand stand)
    {
        stand.Player.HighestUnlockedWorld = 2;
        stand.ShowPurses(new() { Datas = [new(100, 2, 0, 0)] });
        return Put<Showcase>(stand);
    }

    public static T Put<T>(Stand stand) where T : Component, new()
    {
        var service = stand.Add(new T());
        stand.Bind(service);
        return service;
    }

    /// <summary>Offers know the time only once they stand in a scene.</summary>
    public static void Later(Stand stand, Action show, float seconds = 0) => stand.Add(new Opening(show, seconds));

    sealed class Opening(Action show, float seconds) : Component
    {
        protected override void Start() => After(seconds, show);
    }
}
