namespace Qel.Events;

/// <summary>How a deal stands, as far as it shows.</summary>
enum DealFace { None, Offers, Progress, Details, Claim, Penalty }

/// <summary>Follows the deal, over the merchant and in the town hall: whenever it stands otherwise, something else pops up here.</summary>
sealed class DealDisplay(Func<DealFace> read, Func<DealFace, Element> make) : Element
{
    DealFace? shown;

    public DealFace Wanted => read();

    protected override void UpdateSelf(float seconds)
    {
        if (Wanted != shown)
        {
            shown = Wanted;
            Children.Clear();
            Children.Add(make(Wanted));
            new TransitionPlayer(this).Enter(Transition.Pop);
        }
        base.UpdateSelf(seconds);
    }
}
