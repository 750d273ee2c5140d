namespace Qel.Shop;

/// <summary>An offer that the player's progress triggers, and that is then open for a window of time, once or again and again.</summary>
abstract class TimedOffer : Offer
{
    public abstract OfferRecord Record { get; }
    /// <summary>How the ids of its products begin.</summary>
    protected abstract string[] Products { get; }
    protected abstract bool MeetsTriggerCondition { get; }
    /// <summary>How long it is open. Of no use for one that does not run out.</summary>
    protected virtual TimeSpan Window => default;
    /// <summary>Whether its time is up, and it is to begin anew.</summary>
    protected virtual bool IsDueForReset => false;

    protected override DateTime Now => Record.HasEnd ? userData.Clocks.For(base.Now, Record.End, Window) : base.Now;

    public bool IsTriggered => Record.IsTriggered;
    public override bool IsAvailable => IsTriggered && Now < Record.End;
    protected override TimeSpan? UntilEnd => Record.HasEnd ? Record.End - Now : null;

    /// <summary>Opens a window: the first, and each one after a reset.</summary>
    protected virtual void Begin() { }

    protected void RunFromNow() => Record.End = userData.Clocks.Latest(base.Now) + Window;

    /// <summary>Notes that a product is bought, and says what it pays.</summary>
    protected abstract Goods? Deliver(string sku);

    protected virtual void Reset() => Begin();

    public void Trigger()
    {
        if (IsTriggered) return;
        Record.IsTriggered = true;
        Begin();
        Changed.OnNext(default);
    }

    /// <summary>Takes it off sale until it is triggered anew.</summary>
    public virtual void Withdraw() => Record.IsTriggered = false;

    public override void Tick()
    {
        if (!IsTriggered && MeetsTriggerCondition) Trigger();
        if (!IsTriggered || !IsDueForReset || Array.Exists(Products, iap.IsUnderWay)) return; // who is paying gets what he has seen
        Reset();
        Changed.OnNext(default);
    }

    protected override void Wake()
    {
        foreach (string product in Products) iap.Register(product, Deliver, Map).UntilDestroyed(this);
        iap.OnPurchaseSuccessEvent.Subscribe(_ => Changed.OnNext(default)).UntilDestroyed(this);
    }
}
