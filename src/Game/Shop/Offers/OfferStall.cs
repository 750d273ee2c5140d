using Qel.Data;
using Qel.Gacha;

namespace Qel.Shop;

/// <summary>An offer in one world: moves it on, lets its popup greet the player, and gives it its card in the shop.</summary>
/// <param name="rank">The place of its popup among those that come at the start.</param>
abstract class OfferStall(Offer offer, StartupPopup rank) : Component
{
    [Inject] readonly Layers layers = null!;
    [Inject] readonly StartupPopups startup = null!;
    [Inject] readonly SpecialOffers specialOffers = null!;
    [Inject] readonly Showcase showcase = null!;
    [Inject] readonly ChestCounter chests = null!;
    double nextTick;

    public Offer Offer => offer;
    public ViewManager Views => layers.Views;
    public Showcase Showcase => showcase;
    public abstract UIView Popup { get; }
    /// <summary>Makes its card among the shop's special offers.</summary>
    public Func<OfferStall, Element>? Card { get; init; }
    public HudMode CardAvoids { get; init; }
    /// <summary>The chest under whose preview the offer is advertised, and what makes the banner.</summary>
    public (GachaSet Chest, Func<OfferStall, Element> Make)? Banner { get; set; }

    bool ShowsCard => offer.IsAvailable && (layers.Hud.Mode & CardAvoids) == 0;

    public void Open() => Popup.Show();

    protected override void Wake()
    {
        startup.Add(rank, () =>
        {
            offer.Tick();
            if (offer.TakeGreeting()) Greet();
        });
        if (Card is { } make) specialOffers.Add(() => ShowsCard, () => make(this));
        if (Banner is not { } banner) return;
        chests.Banners[banner.Chest] = () => banner.Make(this);
        offer.Changed.Subscribe(chests.BannersChanged.OnNext).UntilDestroyed(this);
    }

    protected override void Update(float seconds)
    {
        if (!startup.IsSetupComplete || Game.InterfaceClock.Now < nextTick) return;
        nextTick = Game.InterfaceClock.Now + 1;
        offer.Tick();
        if (offer.TakeGreeting()) After(offer.TriggerToViewDelay, Greet);
    }

    void Greet()
    {
        if (!startup.IsSilent) Views.Enqueue(Popup, QueuePlace.Last);
    }
}

sealed class OfferStall<TPopup>(Offer offer, StartupPopup rank) : OfferStall(offer, rank) where TPopup : UIView, new()
{
    public override UIView Popup => Views.Get<TPopup>();
}
