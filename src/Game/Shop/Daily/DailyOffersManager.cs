using Qel.Analytics;
using Qel.Rewards;
using static Qel.Data.PreferenceKey;

namespace Qel.Shop;

/// <summary>A few packs that can each be bought once in a period. Who has paid lately is offered larger ones.</summary>
sealed class DailyOffersManager : TimedOffer
{
    static readonly RewardSource source = new("DailyOffers", GachaSource.KelvraPass);
    [Inject] readonly DailyOffersConfig config = null!;
    [Inject] readonly DrawnPacks kept = null!;
    [Inject] readonly StarterPackManager starterPack = null!;
    [Inject] readonly MonkChestOffer monks = null!;

    public override OfferRecord Record => field ??= new(userData.Values, HAS_TRIGGERS_DAILY_OFFERS, NEXT_RESET_DAILY_OFFERS_TIME);

    protected override string[] Products => field ??= Array.ConvertAll(config.Collection, pack => pack.Sku);
    protected override bool MeetsTriggerCondition => starterPack.MakesWayAt(config.MinWorld, config.MinLevel);
    protected override TimeSpan Window => TimeSpan.FromHours(8);
    protected override bool IsDueForReset => Now >= Record.End || Drawn.Count == 0;

    bool ShowPaidOffers => userData.CurrentUserType == UserType.Paid && userData.DaysWithoutPurchase < config.MaxDaysWithoutPurchase;

    /// <summary>All that were drawn for this period.</summary>
    public List<DailyOffersData> Drawn => kept.All.Value;
    /// <summary>The packs to be shown: bought ones too, but no tickets for somebody who sees no ads.</summary>
    public List<DailyOffersData> Packs => Drawn.FindAll(IsOfUse);

    public override bool WantsToGreet => IsAvailable && (monks.HasGreeted || !monks.WantsToGreet);

    public override bool IsAvailable
    {
        get
        {
            if (!IsTriggered) return false;
            foreach (var pack in Drawn)
                if (!pack.HasPurchased && IsOfUse(pack)) return true;
            return false;
        }
    }

    public DailyOffersConfigData ConfigOf(DailyOffersData pack) => config.GetDailyOffersConfig(pack.PackId);
    /// <param name="bought">Only for show.</param>
    public DailyPack Describe(DailyOffersData pack, Action? bought)
    {
        var row = ConfigOf(pack);
        string title = catalogue.GetPackConfig(row.Sku).Name;
        return new(title, row.Sku, GoodsOf(pack), pack.HasPurchased, () => iap.BuyProductId(row.Sku, bought), $"{row.ValueAmount}x Value");
    }
    public Goods GoodsOf(DailyOffersData pack) => new(source, RewardsOf(pack).RewardData);

    DailyOfferRewardConfigData RewardsOf(DailyOffersData pack) => ConfigOf(pack).RewardIn(pack.HighestWorldId) ?? ConfigOf(pack).Rewards[^1];
    bool IsOfUse(DailyOffersData pack) => !(userData.HasPurchaseNoAdsPack && RewardsOf(pack).HasAdTicketReward());

    protected override void Begin()
    {
        userData.DaysWithoutPurchase = 0;
        Draw();
    }

    protected override void Reset()
    {
        userData.DaysWithoutPurchase += Math.Max(0, (Now - Record.End).Days) + 1;
        Draw();
    }

    void Draw()
    {
        RunFromNow();
        var buyer = ShowPaidOffers ? UserType.Paid : UserType.Free;
        var rows = config.Collection.Index().Where(row => row.Item.UserType == buyer);
        kept.All.Value = [.. rows.Select(row => new DailyOffersData(row.Index, userData.HighestUnlockedWorld))];
    }

    protected override Goods Deliver(string sku)
    {
        int packId = Array.IndexOf(Products, sku);
        int place = Drawn.FindIndex(pack => pack.PackId == packId);
        if (place < 0) return GoodsOf(new(packId, userData.HighestUnlockedWorld)); // paid long after it was asked for
        Drawn[place] = Drawn[place] with { HasPurchased = true };
        kept.All.Save();
        return GoodsOf(Drawn[place]);
    }
}
