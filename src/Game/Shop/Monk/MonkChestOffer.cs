using Qel.Analytics;
using Qel.Data;
using Qel.Gacha;
using Qel.Rewards;

namespace Qel.Shop;

/// <summary>A few of the gods' chests for gems, for a window that opens some hours after an event has begun.</summary>
sealed class MonkChestOffer : Offer
{
    static readonly RewardSource source = new("MonkChestOffer") { Map = MapType.Normal };
    [Inject] readonly MonkChestOfferConfig config = null!;
    [Inject] readonly GachaConfig gacha = null!;
    [Inject] readonly ChestRewards chests = null!;
    [Inject] readonly LogManager log = null!;

    MonkChestRecord Stored => userData.MonkChestOffer;

    public GachaConfigData Chest => gacha.GetGachaSetConfig(GachaSet.Monk)!;
    public int AvailableChests => Stored.AvailableChests;
    public int TotalChests => config.TotalChest;
    public override bool IsAvailable => Stored.Start <= Now && Now < Stored.End && AvailableChests > 0;
    public override TimeSpan? RemainingTime => Stored.End - Now;
    public override bool WantsToGreet => IsAvailable && !Stored.HasShownPopup;

    /// <param name="startTime">When the event began. The same time again refills the chests, but is no new offer.</param>
    public void Trigger(DateTime startTime)
    {
        var opening = startTime.AddHours(config.ActivationDelay);
        if (opening != Stored.Start) Stored.TriggerCount++;
        Stored.Start = opening;
        Stored.End = opening.AddHours(config.Duration);
        Stored.AvailableChests = config.TotalChest;
        Stored.HasShownPopup = false;
        log.LogMonkChestOfferTrigger(Stored.TriggerCount);
        Changed.OnNext(default);
    }

    public override void Tick()
    {
        if (!Stored.Start.IsAstray(Now, TimeSpan.FromHours(config.ActivationDelay), out var latest)) return;
        Stored.Start = latest;
        Stored.End = latest.AddHours(config.Duration);
    }

    public bool TryBuy()
    {
        if (!IsAvailable || userData.Gem < Chest.Price) return false;
        userData.ChangeResource(CurrencyType.Gem, -Chest.Price, source.Name);
        Stored.AvailableChests--;
        chests.Open(GachaSet.Monk, source);
        userData.SaveNow();
        log.LogMonkChestOfferPurchase(Stored.TriggerCount, AvailableChests);
        Changed.OnNext(default);
        return true;
    }

    public void NotePopupShown()
    {
        Stored.HasShownPopup = true;
        log.LogMonkChestOfferViewPopup(Stored.TriggerCount, AvailableChests);
    }

    public void NoteInfoShown() => log.LogMonkChestOfferViewInfo(Stored.TriggerCount, AvailableChests);
    public void NoteQuestionShown() => log.LogMonkChestOfferConfirmView(Stored.TriggerCount, AvailableChests);

    protected override void Wake()
    {
        foreach (var kind in config.EventType) ActivationOf(kind).Subscribe(Trigger).UntilDestroyed(this);
    }

    Observable<DateTime> ActivationOf(SpecialEventType kind) => kind switch
    {
        SpecialEventType.Beanstalk => userData.OnActivateBeanstalkEvent,
        SpecialEventType.Miner => userData.OnActivateMinerEvent,
        _ => userData.OnActivateCaravanEvent,
    };
}
