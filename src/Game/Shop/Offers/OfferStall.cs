namespace Qel.Shop;

/// <summary>An offer in one world: moves it on, lets its popup greet the player, and gives it its card in the shop.</summary>
/// <param name="rank">Its place among the start-up popups.</param>
abstract class OfferStall(Offer offer, StartupPopup rank) : Component
{
    [Inject] protected readonly ViewManager views = null!;
    [Inject] readonly StartupPopups startup = null!;
    [Inject] readonly SpecialOffers specialOffers = null!;
    [Inject] readonly Showcase showcase = null!;
    double nextTick;

    public Offer Offer => offer;
    public abstract UIView Popup { get; }
    /// <summary>Makes its card among the shop's special offers. It is given what opens the popup.</summary>
    public Func<Showcase, Action, Element>? Card { get; init; }

    protected override void Wake()
    {
        startup.Add(rank, () =>
        {
            offer.Tick();
            if (offer.TakeGreeting()) Greet();
        });
        if (Card is { } make) specialOffers.Add(() => offer.IsAvailable, () => make(showcase, () => Popup.Show()));
    }

    protected override void Update(float seconds)
    {
        if (!startup.IsSetupComplete || Game.InterfaceClock.Now < nextTick) return;
        nextTick = Game.InterfaceClock.Now + 1;
        offer.Tick();
        if (offer.TakeGreeting()) After(offer.TriggerToViewDelay, Greet);
    }

    void Greet() => views.Enqueue(Popup);
}

sealed class OfferStall<TPopup>(Offer offer, StartupPopup rank) : OfferStall(offer, rank) where TPopup : UIView, new()
{
    public override UIView Popup => views.Get<TPopup>();
}
