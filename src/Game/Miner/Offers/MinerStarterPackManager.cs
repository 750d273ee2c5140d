/*
 * Offers the mine's starter pack for a limited time, then one last time. Tick opens the window at
 * the unlock level, and when it runs out marks the pack as done with a last chance pending. That
 * chance stays until the player declines it or buys, both of which end in ClearLastChance. The
 * state lies in the saved record, while the purchase itself is looked up in userData.
 */
using Qel.Data;
using Qel.Rewards;
using Qel.Shop;

namespace Qel.Miner;

/// <summary>The pack for newcomers to the mine, once in each run. When its time is up it is offered one last time.</summary>
sealed class MinerStarterPackManager : Offer
{
    public const string Icon = "mine_helmet", Blurb = "A helmet, and what was found in it.";

    [Inject] readonly MinerConfig config = null!;

    public string Sku => Config.Sku;
    public string Title => catalogue.GetPackConfig(Sku).Name;
    public Goods Content => new(new RewardSource("RookieMinerPack") { Map = MapType.Miner }, Config.Rewards);
    public bool IsPurchased => userData.HasPurchased(Sku);
    public bool HasPendingLastChance => Record.HasPendingLastChance;

    protected override MapType Map => MapType.Miner;
    public override bool IsAvailable => Record.IsTriggered && !IsPurchased && Now.Ticks < Record.ExpiryTime;
    public override bool WantsToGreet => IsAvailable || HasPendingLastChance;
    protected override TimeSpan? UntilEnd => new TimeSpan(Record.ExpiryTime - Now.Ticks);
    public override float TriggerToViewDelay => Config.TriggerToViewDelay;

    protected override DateTime Now => userData.Clocks.For(userData.HomeTime, Record.ExpiryTime, Window);
    TimeSpan Window => TimeSpan.FromMinutes(Config.Duration);
    MinerStarterPackConfig Config => config.MinerStarterPack;
    MinerStarterPackData Record => userData.MinerData.StarterPackData;

    /// <summary>
    /// With a duration of 60 minutes, a window opened at 12:00 is closed by the first tick from
    /// 13:00 on. IsDone keeps that from happening twice, and a tick that changes nothing returns
    /// before the save.
    /// </summary>
    public override void Tick()
    {
        if (!Record.IsTriggered && userData.Level >= Config.UnlockLevel)
        {
            Record.IsTriggered = true;
            Record.ExpiryTime = (userData.Clocks.Latest(userData.HomeTime) + Window).Ticks;
        }
        else if (Record is { IsTriggered: true, IsDone: false } && Now.Ticks >= Record.ExpiryTime) Record.IsDone = Record.HasPendingLastChance = true;
        else return;
        // Cleared at the opening and again at the end, so that the last chance can greet the
        // player as well.
        HasGreeted = false;
        Keep();
    }

    public void ClearLastChance()
    {
        Record.HasPendingLastChance = false;
        Keep();
    }

    protected override void Wake() => iap.Register(Sku, _ => PurchaseDone(), Map).UntilDestroyed(this);

    /// <summary>
    /// IsDone keeps Tick from bringing a last chance after the purchase. The purchase time is
    /// shared with the daily offers, where the buyer now counts as paying. Both are set before
    /// ClearLastChance, because that call saves the record.
    /// </summary>
    Goods PurchaseDone()
    {
        Record.IsDone = true;
        userData.MinerData.LastPurchaseTime = userData.HomeTime.Ticks;
        ClearLastChance();
        return Content;
    }

    void Keep()
    {
        userData.SaveMinerMainData();
        Changed.OnNext(default);
    }
}
