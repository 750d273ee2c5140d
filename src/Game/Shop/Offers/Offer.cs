using Qel.Data;

namespace Qel.Shop;

/// <summary>
/// The rules of something that is on sale at times. It outlasts the worlds, so that its products are granted wherever the player is.
/// On the maps where it is sold, an <see cref="OfferStall"/> moves it on and shows it.
/// </summary>
abstract class Offer : Component
{
    [Inject] protected readonly UserData userData = null!;
    [Inject] protected readonly IAPManager iap = null!;
    [Inject] protected readonly IAPConfig catalogue = null!;
    [Inject] readonly DataFlow dataFlow = null!;

    /// <summary>What it holds or costs is different now.</summary>
    public Subject<Unit> Changed { get; } = new();

    /// <summary>The kind of map whose purse gets its goods, and where it is sold.</summary>
    protected virtual MapType Map => MapType.Normal;
    public virtual bool IsSoldHere => userData.CurrentMapType == Map;
    public abstract bool IsAvailable { get; }
    /// <summary>Null while nothing is counted down. What is sold on the map of an event ends with it at the latest, since its goods are lost then.</summary>
    public TimeSpan? RemainingTime => Map != MapType.Normal && dataFlow.EventTimeLeft() is { } left && left < UntilEnd ? left : UntilEnd;
    /// <summary>How long the offer's own time lasts. Null for one that does not run out.</summary>
    protected abstract TimeSpan? UntilEnd { get; }
    /// <summary>Something waits for the player there.</summary>
    public virtual bool HasNews => false;

    /// <summary>Whether its popup has had its chance to come by itself since the game was started.</summary>
    public bool HasGreeted { get; set; }
    public virtual bool WantsToGreet => IsAvailable;
    /// <summary>Seconds that its popup waits when the offer comes up in the middle of play.</summary>
    public virtual float TriggerToViewDelay => 0;

    /// <summary>The clock by which its dates are stored.</summary>
    protected virtual DateTime Now => userData.HomeTime;

    /// <summary>Whether its popup is to come now. It is asked for that only once.</summary>
    public virtual bool TakeGreeting()
    {
        bool greets = !HasGreeted && WantsToGreet;
        HasGreeted = true;
        return greets;
    }

    /// <summary>Called each second on its maps.</summary>
    public virtual void Tick() { }

    /// <summary>The player is at this level of this world, or has opened a later one.</summary>
    protected bool HasReached(int world, int level) =>
        userData.HighestUnlockedWorld > world || userData.CurrentWorld == world && userData.Level >= level;
}
