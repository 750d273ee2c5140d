using Art.Village;
using Engine.World;
using Qel.Analytics;
using Qel.App;
using Qel.Data;
using Qel.Locks;
using static Qel.Features.TradingBoatStatus;

namespace Qel.Features;

/// <summary>
/// A trader's boat, from the day it sets out until it is gone for good. Its routine follows its record, so that it can be taken up at any point.
/// </summary>
sealed class Boat : Component
{
    /// <summary>
    /// Seconds after its return for which it waits for room. Then it leaves the rest beside the pile: a forge that cannot use it yet, for want of
    /// an elder, would block the berth for good.
    /// </summary>
    public const int Patience = 3600;
    const float BeforeCastingOff = 1.2f;

    [Inject] readonly UserData userData = null!;
    [Inject] readonly Harbour harbour = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly LogManager log = null!;
    readonly TradingDockManager dock;
    readonly bool isNew;
    DateTime due;

    /// <param name="isNew">One that was on its way when the game was left comes at once.</param>
    public Boat(TradingBoatData data, TradingDockManager dock, bool isNew)
    {
        Data = data;
        this.dock = dock;
        this.isNew = isNew;
        Cabins = [.. data.Cabins.Select((_, number) => new Cabin(this, number, dock))];
        Helm = new(data.Index, (dock.Stage.Owner.Position + Berths.PlaceOf(data.Index, Barges.LengthOf(Cabins.Length))) with { Y = 0 });
    }

    public TradingBoatData Data { get; }
    public Cabin[] Cabins { get; }
    public Helm Helm { get; }
    public double SecondsLeft => Math.Max(0, (due - Game.Wall.Utc).TotalSeconds);
    [Unused] public Subject<Unit> OnClick { get; } = new();

    bool IsImpatient => (userData.HomeTime - Data.Start).Duration().TotalSeconds > Data.LeaveTime + Patience;
    string TradeItem => $"{Data.Cabins[0].Reward.ResourceType}";

    public SceneObject Build() => new($"Boat {Data.Index + 1}")
    {
        LocalPosition = Berths.LaneFrom(Helm.Mooring, Data.Index).At(1),
        Components =
        {
            Helm, this, new BoatLook(this), new BoatSounds(Helm), new BoatSigns(this, dock),
            new Pickable(new(Barges.LengthOf(Cabins.Length), 1.8f, 2.2f)) { Tapped = OnBoatClicked },
        },
    };

    /// <summary>Lets its countdown run from a moment of <see cref="UserData.HomeTime"/>.</summary>
    public void CountFrom(DateTime start)
    {
        Data.Start = start;
        harbour.SaveBoatData();
        ResumeCountdown();
    }

    public void OnBoatClicked()
    {
        if (tutorials.IsClickingBoatBlocked || !Helm.IsInSight && Data.TradingBoatStatus != Pending) return;
        dock.Stage.Open(TradingDockView.Tab.Trade, Data.Index);
        OnClick.OnNext(default);
    }

    protected override void Start()
    {
        if (isNew || Data.TradingBoatStatus == Pending) ResumeCountdown();
        if (Data.IsMoored) Helm.Moor();
        if (Data.IsLoading)
            foreach (var cabin in Cabins.Where(cabin => cabin.ToCarry > 0)) cabin.SetAside(dock.PilesOf(cabin.Data.Wanted.ResourceType));
        Listen<GameResumed>(_ => { if (SecondsLeft > 0) ResumeCountdown(); });
        Run(Voyage());
    }

    protected override void Destroyed() => Array.ForEach(Cabins, cabin => cabin.Release());

    void ResumeCountdown()
    {
        if (Data.Start.IsAstray(userData.HomeTime)) CountFrom(userData.HomeTime);
        else due = Game.Wall.Utc.AddSeconds(Data.SecondsLeftAt(userData.HomeTime));
    }

    IEnumerator<Wait> Voyage()
    {
        if (Data.TradingBoatStatus == Arriving) yield return Wait.For(Arrive());
        if (Data.TradingBoatStatus == Waiting) yield return Wait.For(TakeCargo());
        if (Data.TradingBoatStatus == Leaving) yield return Wait.For(Leave());
        if (Data.TradingBoatStatus == Pending)
        {
            yield return Wait.Until(() => SecondsLeft <= 0);
            UpdateBoatStatus(Returning);
        }
        if (Data is { TradingBoatStatus: Returning, IsReturned: false }) yield return Wait.For(Return());
        if (Data.TradingBoatStatus == Returning) yield return Wait.For(GiveRewards());
        yield return Wait.For(CastOff());
        dock.OnBoatDisappeared(this);
    }

    IEnumerator<Wait> Arrive()
    {
        yield return Wait.Until(() => SecondsLeft <= 0);
        yield return Wait.For(Helm.SailIn());
        Ring();
        UpdateBoatStatus(Waiting);
    }

    IEnumerator<Wait> TakeCargo()
    {
        yield return Wait.Until(() => Data.IsFull);
        Array.ForEach(Cabins, cabin => cabin.Release());
        log.LogFinishTradingDock(TradeItem);
        Data.IsClicked = false;
        UpdateBoatStatus(Leaving);
    }

    IEnumerator<Wait> Leave()
    {
        yield return Wait.For(CastOff());
        Data.IsLeaved = true;
        Data.TotalRewardCount = Data.Cabins.Sum(cabin => cabin.Reward.RewardCount);
        CountFrom(userData.HomeTime);
        UpdateBoatStatus(Pending);
    }

    IEnumerator<Wait> Return()
    {
        yield return Wait.For(Helm.SailIn());
        Ring();
        Data.IsReturned = true;
        UpdateBoatStatus(Returning);
    }

    IEnumerator<Wait> GiveRewards()
    {
        while (!Data.IsEmpty)
        {
            yield return Wait.Seconds(1);
            if (IsImpatient) Array.ForEach(Cabins, cabin => cabin.LeaveBesideFullPile());
        }
        log.LogClaimTradingDock(TradeItem, Data.TotalRewardCount);
        Publish(new PlayerDid(QuestKey.CompleteXTradingDock));
        UpdateBoatStatus(Disappearing);
    }

    IEnumerator<Wait> CastOff()
    {
        Helm.Moor();
        yield return Wait.Seconds(BeforeCastingOff);
        Ring();
        yield return Wait.For(Helm.SailOut());
    }

    void Ring() => audio.PlaySFX("Boat", 0.8f, Owner.Position);

    void UpdateBoatStatus(TradingBoatStatus status)
    {
        Data.TradingBoatStatus = status;
        dock.SaveBoatData(Data.Index);
    }
}
