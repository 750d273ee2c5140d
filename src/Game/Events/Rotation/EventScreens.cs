using Qel.App;
using Qel.Data;
using Qel.Online;
using Qel.Progression;

namespace Qel.Events;

/// <summary>Opens the screens of events in a world, and sees the player through the end of one.</summary>
sealed class EventScreens : Component
{
    [Inject] readonly EventServerManager rotation = null!;
    [Inject] readonly EventLeaderboardManager leaderboard = null!;
    [Inject] readonly LeaderboardNetworkManager server = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly StartupPopups startup = null!;
    [Inject] readonly ITravel travel = null!;
    [Inject] readonly ResourcesBar purses = null!;
    [Inject] readonly AudioManager audio = null!;
    UIView? farewell;

    public void ShowLaunch(TimedEvent kind) => views.Show(new PopupEventRewardView(kind, () => Launch(kind), () => ShowDetail(kind)));

    public PopupEventDetailView ShowDetail(TimedEvent kind) => views.Show(DetailOf(kind));

    protected override void Wake()
    {
        startup.Add(StartupPopup.CaravanLeaderboardReward, TakeLeave);
        rotation.OnChanged.Subscribe(_ => MarkStale()).UntilDestroyed(this);
    }

    protected override void Refresh()
    {
        if (rotation.Running != null) CallOffFarewell();
        else if (startup.IsSetupComplete) TakeLeave();
    }

    void Launch(TimedEvent kind)
    {
        if (!kind.IsRunning) return;
        kind.Report(EventDeed.Launched);
        travel.LoadWorldScene(kind.MapId);
    }

    PopupEventDetailView DetailOf(TimedEvent kind)
    {
        Run(FetchBoard());
        return new(kind, () => leaderboard.Standings, (place, from) => Claim(kind, place, from))
        {
            BoardViewed = () => kind.Report(EventDeed.BoardViewed, leaderboard.ReportedRank),
            Cheat = () => userData.ChangeResource(kind.PointCurrency, 3, "Cheat"),
        };
    }

    async Task FetchBoard()
    {
        leaderboard.UpdateLeaderboard();
        if (await server.GetLeaderboardTopList()) leaderboard.UpdateLeaderboard();
    }

    void Claim(TimedEvent kind, TrackPlace place, Vector2 from)
    {
        var track = new EventTrack(kind);
        if (!track.CanClaim(place)) return;
        Celebrate([track.RewardOf(place)], from);
        rotation.Claim(kind, place);
    }

    void Celebrate(RewardData[] rewards, Vector2 from)
    {
        if (rewards.Length > 0) audio.PlaySFX("CompleteQuest", 0.7f);
        foreach (var reward in rewards) purses.PlayGainEffect(reward, from);
    }

    /// <summary>
    /// First the track for the last time, then the rank. Each step is taken when its popup closes. If there is none to show, the run is wiped as soon as
    /// the clock has held: a wrong one would take an event away that the player has yet to begin.
    /// </summary>
    void TakeLeave()
    {
        if (farewell != null || userData.CurrentMapType != MapType.Normal) return;
        if (rotation.WipeDue is { } ended)
        {
            if (IsWorthALook(ended)) Enqueue(DetailOf(ended), () => Pack(ended));
            else if (HasRank(ended)) EnqueueRank(ended);
            else if (userData.Clocks.HasHeld) rotation.ResetData();
            else After(1, TakeLeave, isInterface: true);
        }
        else if (rotation.ClaimDue is { } wiped)
        {
            if (HasRank(wiped)) EnqueueRank(wiped);
            else rotation.ClaimReward();
        }
    }

    static bool HasRank(TimedEvent over) => over.Final.Points > 0 || over.Board.RewardFor(over.Final.Rank) != null;

    void EnqueueRank(TimedEvent over) => Enqueue(new PopupClaimLeaderboardReward(over), () =>
    {
        Pack(over);
        ClaimRank(over);
    });

    /// <summary>
    /// Whether a run has left the player something to take, to buy or to see. One with a pass always has: it is not wiped unseen, as it may only be
    /// a wrong clock that has ended it.
    /// </summary>
    static bool IsWorthALook(TimedEvent over) => over.HasPass || new EventTrack(over).IsReached(0) || over.Points >= over.Board.JoinPoint;

    /// <summary>The run goes on, since only a wrong clock had ended it.</summary>
    void CallOffFarewell()
    {
        if (farewell is { IsOpen: true }) farewell.Close();
        else if (farewell != null)
        {
            views.RemoveFromViewQueue(farewell);
            farewell = null;
        }
    }

    void Pack(TimedEvent kind)
    {
        if (rotation.WipeDue != kind) return;
        var track = new EventTrack(kind);
        Celebrate([.. track.Unclaimed.Select(track.RewardOf)], Game.Screen.Size / 2);
        rotation.ResetData();
    }

    void ClaimRank(TimedEvent kind)
    {
        if (rotation.ClaimDue != kind) return;
        Celebrate(kind.Board.RewardFor(kind.Final.Rank)?.Rewards ?? [], Game.Screen.Size / 2);
        rotation.ClaimReward();
    }

    void Enqueue(UIView view, Action step)
    {
        farewell = view;
        view.OnCloseViewAnimationComplete = () =>
        {
            farewell = null;
            step();
        };
        views.Enqueue(view);
    }
}
