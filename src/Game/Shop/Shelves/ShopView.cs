/*
 * Lays out the shop as one scrolling column and keeps it current while it is open. OnInit builds
 * the frame with the gem and chest shelves; OnRefresh refills the special offers, the daily offers
 * and the elixir. Changes of the daily offers or the VIP card mark the view stale through
 * subscriptions, while UpdateSelf watches the special offers by comparing a remembered value.
 * UpdateSelf also keeps the purchase path right while other views open above the shop.
 */
using Qel.Analytics;
using Qel.App;
using Qel.Data;
using Qel.Gacha;
using Qel.Rewards;

namespace Qel.Shop;

/// <summary>Special offers, chests, the packs of the day, gems and elixir.</summary>
sealed class ShopView() : PageView("Shop", new Columns { Gap = 24, Name = PursesName })
{
    const string PursesName = "Purses";
    const float SecondsAPage = 6;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly IAPManager iap = null!;
    [Inject] readonly IStore store = null!;
    [Inject] readonly IRewardedAds ads = null!;
    [Inject] readonly SpecialOffers specialOffers = null!;
    [Inject] readonly DailyOffersManager dailyOffers = null!;
    [Inject] readonly VipCardManager vipCard = null!;
    [Inject] readonly CurrencyPacks packs = null!;
    [Inject] readonly Showcase showcase = null!;
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly ResourcesBar purses = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly AudioManager audio = null!;
    readonly Pages pages = new() { TurnsAfter = SecondsAPage, Dot = Theme.PageDot, CurrentDot = Theme.CurrentDot };
    readonly Grid specials = new(1) { Gap = 18, LeastWidth = 800 };
    readonly Rows daily = new() { Gap = 18 }, elixirShelf = new() { Gap = 18 };
    CurrencyPill gems = null!, elixir = null!;
    // The value of specialOffers.Shown at the last layout, by which UpdateSelf notices that the
    // cards are out of date.
    long shownOffers;

    public ScrollView Scroll { get; private set; } = null!;

    protected override void OnInit()
    {
        elixir = new(sprites.GetSprite(CurrencyType.Elixir), () => userData.Elixir);
        gems = new("gem", () => userData.Gem);
        Fill(this.FindShown(PursesName)!, elixir, gems);
        // Gem cards are made once here, whereas elixir is refilled on refresh because its amounts
        // depend on the player's worlds and on events.
        var gemShelf = Column(18, Ornaments.Ribbon("Gems", "ribbon_purple"), Shelf(packs.Gems.Select(GemCard)));
        var chestShelf = Column(18, Ornaments.Ribbon("Chests", "ribbon_gold"), new ChestShelf(userData, ads, layers.Views));
        Scroll = new(Column(36, specials, chestShelf, daily, gemShelf, elixirShelf).WithMargin(36, 30));
        if (store.MakeSign() is { } sign) Hold(sign.WithMargin(0, 24, 0, 0), Scroll);
        else Hold(Scroll);
    }

    protected override void OnShow()
    {
        userData.FreeChests.UpdateCurrentAdvanceSetCount();
        Scroll.Glide.GoTo(0, atOnce: true);
        pages.TurnOver(); // each visit begins with another offer
        WhileOpen(purses.Cover(CurrencyType.Elixir, elixir));
        WhileOpen(purses.Cover(CurrencyType.Gem, gems));
        WhileOpen(dailyOffers.Changed.Subscribe(_ => MarkStale()));
        WhileOpen(vipCard.Changed.Subscribe(_ => MarkStale()));
    }

    protected override void OnClose()
    {
        // UpdateSelf has set the path to Shop, so it is put back here, or later purchases would
        // still count as the shop's.
        iap.CurrentPurchasePath = PurchasePath.Popup;
        userData.FreeChests.IsStoreSeen = true;
    }

    protected override void OnRefresh()
    {
        LaySpecialOffers();
        // Beanstalk is tested as a flag, so the shelf hides whenever that bit is among the HUD's
        // modes.
        daily.IsVisible = dailyOffers.IsSoldHere && dailyOffers.IsAvailable && (layers.Hud.Mode & HudMode.Beanstalk) == 0;
        var clock = Showcase.Clock(dailyOffers, "Restocked in");
        Refill(daily, Ornaments.Ribbon("Daily Offers", "ribbon_green"), DailyOfferPack.All(dailyOffers, showcase), clock);
        Refill(elixirShelf, Ornaments.Ribbon("Elixir"), Shelf(packs.Elixir.Select(ElixirCard)));
    }

    void LaySpecialOffers()
    {
        // Without this note the comparison in UpdateSelf would go on failing and mark the view
        // stale on every update.
        shownOffers = specialOffers.Shown;
        Refill(pages, specialOffers.MakeCards());
        specials.Children.Clear();
        // Empty pages are left out, so that the count below is zero when there is no VIP card
        // either, and the whole block hides.
        if (pages.Children.Count > 0) specials.Children.Add(pages);
        if (vipCard.IsAvailable) specials.Children.Add(PopupVipCardView.ShopCard(vipCard, showcase, OpenVipCard).At(Align.Fill, Align.Start));
        specials.IsVisible = specials.Children.Count > 0;
    }

    void OpenVipCard() => layers.Views.Get<PopupVipCardView>().Show();

    static void Refill(Element place, params ReadOnlySpan<Element> parts)
    {
        place.Children.Clear();
        Fill(place, parts);
    }

    static Grid Shelf(IEnumerable<Element> cards) => Fill(new Grid(3) { Gap = 18, LeastWidth = 260 }, [.. cards]);

    PackCard GemCard(IAPConfig.Data pack)
    {
        var card = new PackCard(pack.Name, $"{pack.PackageType}", "gem", pack.Gem, Theme.Epic);
        // The callback holds this very card, so the gems fly from the picture of the pack that was
        // paid for.
        return card.For(showcase.Price(pack.SKU, () => LetFly(card, CurrencyType.Gem)).WithId(pack.SKU));
    }

    PackCard ElixirCard(ElixirPack pack, int place)
    {
        string sprite = sprites.GetSprite(CurrencyType.Elixir);
        // The place counts from 0 and the icons from 1, in two digits: place 0 gives
        // ElixirPack_01.
        var card = new PackCard(pack.Name, $"ElixirPack_{place + 1:00}", sprite, pack.Amount, Theme.Rare);
        return card.For(new PriceButton("gem", pack.Price, () => userData.Gem, Buy).WithId(pack.Name));

        void Buy()
        {
            // TryBuy returns false when the gems fall short, and then nothing is spent and nothing
            // flies.
            if (packs.TryBuy(pack)) LetFly(card, CurrencyType.Elixir);
        }
    }

    void LetFly(PackCard from, CurrencyType currency)
    {
        audio.PlaySFX("Coin");
        purses.PlayGainResourceEffect(from.Picture.CenterOnScreen, 12, currency);
    }

    protected override void UpdateSelf(float seconds)
    {
        bool isInFront = Views.Children[^1] == this;
        pages.IsPaused = !isInFront;
        // Set again on each update, not just in OnShow, because an offer's popup opened above the
        // shop changes the path to Popup; it returns to Shop once this view is the last child
        // again.
        if (isInFront) iap.CurrentPurchasePath = PurchasePath.Shop;
        if (specialOffers.Shown != shownOffers) MarkStale();
        base.UpdateSelf(seconds);
    }
}
