/*
 * Runs the mine's daily packs as a cycle of open window and rest. Tick moves the saved record
 * along: untriggered until the player's level is high enough, then open, then cooling down, then
 * open again. What is on sale follows from the user type and level noted when the window opened.
 * Buy notes the pending pack and calls the store; Deliver later turns the sku into goods and marks
 * it as bought.
 */
using Qel.Data;
using Qel.Rewards;
using Qel.Shop;

namespace Qel.Miner;

/// <summary>A few packs that can each be bought once while a window is open. The next window opens after a rest.</summary>
sealed class MinerDailyOffersManager : Offer
{
    const string Products = "qel.event.miner.dailyoffer";

    static readonly RewardSource source = new("MinerOffers") { Map = MapType.Miner };

    [Inject] readonly MinerConfig config = null!;

    protected override MapType Map => MapType.Miner;
    public override bool WantsToGreet => false;
    protected override TimeSpan? UntilEnd => Record.IsCooldown ? TimeSpan.Zero : new(Record.ExpiryTime - Now.Ticks);

    /// <summary>
    /// False as soon as each pack on sale has been bought, even if time is left.
    /// </summary>
    public override bool IsAvailable
    {
        get
        {
            if (Record is not { IsTriggered: true, IsCooldown: false } || Now.Ticks >= Record.ExpiryTime) return false;
            foreach (var pack in Config.GetOffersByUserType(Record.CurrentMode))
                if (IsSold(pack) && !HasPurchased(pack)) return true;
            return false;
        }
    }

    /// <summary>The packs to be shown: bought ones too, but none that would be empty, and no tickets for somebody who sees no ads.</summary>
    public IEnumerable<OfferConfig> Packs => Config.GetOffersByUserType(Record.CurrentMode).Where(IsSold);

    /// <summary>An open window runs out, the next one is waited for.</summary>
    protected override DateTime Now =>
        Record.IsCooldown ? userData.HomeTime : userData.Clocks.For(userData.HomeTime, Record.ExpiryTime, Window);
    TimeSpan Window => TimeSpan.FromHours(Config.OfferTimeLimit);
    MinerDailyOfferConfig Config => config.MinerDailyOffer;
    MinerDailyOfferData Record => userData.MinerData.OffersData;

    /// <summary>
    /// A pack without a row for the noted level counts as empty, because GetRewardsByLevel then
    /// gives an empty array.
    /// </summary>
    bool IsSold(OfferConfig pack) =>
        pack.GetRewardsByLevel(Record.CurrentLevel).Length > 0 && !(userData.HasPurchaseNoAdsPack && pack.HasAdTicketInReward);
    public bool HasPurchased(OfferConfig pack) => Record.PurchasedSkus.Contains(pack.Sku);
    public string TitleOf(OfferConfig pack) => catalogue.GetPackConfig(pack.Sku).Name;
    public Goods GoodsOf(OfferConfig pack) => new(source, pack.GetRewardsByLevel(Record.CurrentLevel));

    /// <summary>Notes the level first: the store may answer when another window is open.</summary>
    public void Buy(OfferConfig pack)
    {
        MarkPending(pack.Sku, Record.CurrentLevel);
        iap.BuyProductId(pack.Sku, onFailure: () => MarkPending("", 0));
    }

    public override void Tick()
    {
        ForgetFarDates();
        // The unlock level matters only for the very first window, as IsTriggered stays set from
        // then on. Later windows wait for the end of the rest.
        bool isDue = Record.IsTriggered ? Record.IsCooldown && Now.Ticks >= Record.CooldownExpiryTime : userData.Level >= Config.OfferUnlockLevel;
        if (isDue) ResetMinerDailyOffer();
        else if (Record is { IsTriggered: true, IsCooldown: false } && Now.Ticks >= Record.ExpiryTime)
        {
            // Must precede the next line, because it switches Now to the home time, from which the
            // rest is counted. With a cooldown of 4 hours, an end noticed at 18:00 lets the next
            // window open at 22:00.
            Record.IsCooldown = true;
            Record.CooldownExpiryTime = Now.AddHours(Config.OfferCooldown).Ticks;
            Keep();
        }
    }

    /// <summary>
    /// Runs with every tick, so it saves only when IsAstray has reported a date, which is then
    /// replaced by the one it hands back.
    /// </summary>
    void ForgetFarDates()
    {
        var mine = userData.MinerData;
        bool isRestFar = Record.CooldownExpiryTime.IsAstray(Now, TimeSpan.FromHours(Config.OfferCooldown), out long latestRest);
        bool isPurchaseFar = mine.LastPurchaseTime.IsAstray(Now, default, out long latestPurchase);
        if (isRestFar) Record.CooldownExpiryTime = latestRest;
        if (isPurchaseFar) mine.LastPurchaseTime = latestPurchase;
        if (isRestFar || isPurchaseFar) Keep();
    }

    protected override void Wake() => iap.Register(Products, Deliver, Map).UntilDestroyed(this);

    void ResetMinerDailyOffer()
    {
        // With a timeout of 48 hours, a purchase 47 hours ago still counts, but one exactly 48
        // hours ago does not. Without a recent purchase the player gets the free packs, whatever
        // his user type.
        bool hasPaidLately = Now.Ticks - userData.MinerData.LastPurchaseTime < TimeSpan.FromHours(Config.PaidUserTimeout).Ticks;
        Record.IsTriggered = true;
        Record.IsCooldown = false;
        Record.CurrentMode = hasPaidLately ? userData.CurrentUserType : UserType.Free;
        Record.ExpiryTime = (userData.Clocks.Latest(userData.HomeTime) + Window).Ticks;
        // Held for the whole window, so the packs keep their contents if the player gains a level
        // meanwhile.
        Record.CurrentLevel = userData.Level;
        Record.PurchasedSkus.Clear();
        Keep();
    }

    Goods Deliver(string sku)
    {
        // Read before the note is cleared, which sets the pending level to 0. A pack noted at
        // level 7 is delivered with the rewards of level 7, even if a window for level 8 has
        // opened since.
        int level = sku == Record.PendingSku ? Record.PendingSkuLevel : Record.CurrentLevel;
        if (sku == Record.PendingSku) MarkPending("", 0);
        Record.PurchasedSkus.Add(sku);
        userData.MinerData.LastPurchaseTime = Now.Ticks;
        Keep();
        return new(source, Config.GetOfferBySku(sku)!.GetRewardsByLevel(level));
    }

    /// <summary>
    /// Saves without raising Changed, unlike Keep, as neither the packs nor their availability
    /// depend on the note.
    /// </summary>
    void MarkPending(string sku, int level)
    {
        Record.PendingSku = sku;
        Record.PendingSkuLevel = level;
        userData.SaveMinerMainData();
    }

    void Keep()
    {
        userData.SaveMinerMainData();
        Changed.OnNext(default);
    }
}
