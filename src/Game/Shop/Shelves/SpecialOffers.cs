namespace Qel.Shop;

/// <summary>The cards at the top of this world's shop. A feature adds its own when it wakes.</summary>
sealed class SpecialOffers
{
    readonly List<(Func<bool> IsShown, Func<Element> Make)> cards = [];

    /// <param name="make">Called whenever the shop is laid out with this card. Mostly an <see cref="OfferCard"/>.</param>
    public void Add(Func<bool> isShown, Func<Element> make) => cards.Add((isShown, make));

    /// <summary>Which cards are shown, in one bit for each, so that a change can be noticed.</summary>
    public long Shown
    {
        get
        {
            long bits = 0;
            foreach (var (isShown, _) in cards) bits = bits << 1 | (isShown() ? 1L : 0);
            return bits;
        }
    }

    public Element[] MakeCards() => [.. cards.Where(card => card.IsShown()).Select(card => card.Make())];
}
