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

    public MonkChestRecord Record => field ??= new(userData.Values);

    /// <summary>The local time, by which events go, too.</summary>
    protected override DateTime Now => userData.Clocks.For(Game.Wall.Local, Record.Start, Delay);
    TimeSpan Delay => TimeSpan.FromHours(config.ActivationDelay);

    public GachaConfigData Chest => gacha.GetGachaSetConfig(GachaSet.Monk)!;
    public int AvailableChests => Record.AvailableChests;
    public int TotalChests => config.TotalChest;
    public override bool IsAvailable => Record.Start <= Now && Now < Record.End && AvailableChests > 0;
    protected override TimeSpan? UntilEnd => Record.End - Now;
    public override bool WantsToGreet => IsAvailable && !Record.HasShownPopup;

    /// <summary>Follows an event that has begun for the player at this local time, if it is of a kind to which the monks come.</summary>
    public void Follow(SpecialEventType kind, DateTime start)
    {
        if (config.EventType.Contains(kind)) Trigger(start);
    }

    /// <param name="startTime">When the event began. The same time again refills the chests, but is no new offer.</param>
    public void Trigger(DateTime startTime)
    {
        var opening = startTime.AddHours(config.ActivationDelay);
        if (opening != Record.Start) Record.TriggerCount++;
        Record.Start = opening;
        Record.End = opening.AddHours(config.Duration);
        Record.AvailableChests = config.TotalChest;
        Record.HasShownPopup = false;
        log.LogMonkChestOfferTrigger(Record.TriggerCount);
        Changed.OnNext(default);
    }

    public override void Tick()
    {
        if (!Record.Start.IsAstray(Now, Delay, out var latest)) return;
        Record.Start = latest;
        Record.End = latest.AddHours(config.Duration);
    }

    public bool TryBuy()
    {
        if (!IsAvailable || userData.Gem < Chest.Price) return false;
        userData.ChangeResource(CurrencyType.Gem, -Chest.Price, source.Name);
        Record.AvailableChests--;
        chests.Open(GachaSet.Monk, source);
        userData.SaveNow();
        log.LogMonkChestOfferPurchase(Record.TriggerCount, AvailableChests);
        Changed.OnNext(default);
        return true;
    }

    public void NotePopupShown()
    {
        Record.HasShownPopup = true;
        log.LogMonkChestOfferViewPopup(Record.TriggerCount, AvailableChests);
    }

    public void NoteInfoShown() => log.LogMonkChestOfferViewInfo(Record.TriggerCount, AvailableChests);
    public void NoteQuestionShown() => log.LogMonkChestOfferConfirmView(Record.TriggerCount, AvailableChests);
}
