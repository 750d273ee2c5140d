using Qel.App;

namespace Qel.Events;

/// <summary>Shows the player's points and the time left on an event's map, and leads to track and board.</summary>
sealed class EventButton(HudRank rank, TimedEvent kind) : HudButton(rank, kind.Skin.PointIcon, "Rewards")
{
    [Inject] readonly EventScreens screens = null!;
    [Inject] readonly ResourcesBar purses = null!;
    readonly EventTrack track = new(kind);

    protected override bool IsShown => kind.IsRunning;
    protected override TimeSpan? TimeLeft => kind.RemainingTime;
    protected override string EndedText => "Event Ended";
    protected override bool HasNews => track.HasClaimRewardItem();

    protected override void Begin()
    {
        RefreshOn(kind.OnPointsChanged);
        purses.SetGoal(kind.PointCurrency, Button.Face);
    }

    protected override void Dress(FeatureButton button) => button.Tally = $"{(int)kind.Points}/{track.GetPointRequired()}";

    protected override void Open() => screens.ShowDetail(kind);
}

/// <summary>Shows the player's rank on an event's map, and leads to the board.</summary>
sealed class LeaderBoardButton(TimedEvent kind) : HudButton(HudRank.LeaderBoard, "trophy", "Rank")
{
    [Inject] readonly EventScreens screens = null!;
    [Inject] readonly EventLeaderboardManager leaderboard = null!;

    protected override bool IsShown => kind.IsRunning;

    protected override void Begin() => RefreshOn(kind.OnPointsChanged);

    protected override void Dress(FeatureButton button) => button.Tally = leaderboard.ReportedRank is > 0 and var rank ? $"{rank}" : "-";

    protected override void Open() => screens.ShowDetail(kind).ShowBoard();
}

/// <summary>Leads from an event's map back to the last main world, after a question.</summary>
/// <param name="leaving">Told while the map still stands.</param>
sealed class ExitMapButton(TimedEvent kind, Action? leaving = null) : HudButton(HudRank.ExitMap, "house", "Home")
{
    [Inject] readonly ITravel travel = null!;
    double cameAt;

    protected override void Begin() => cameAt = Game.InterfaceClock.Now;

    protected override void Open() => views.Get<PopupExitBeanstalkEvent>().Show(Exit);

    void Exit()
    {
        leaving?.Invoke();
        kind.Report(EventDeed.Left, detail: (int)(Game.InterfaceClock.Now - cameAt));
        travel.LoadWorldScene(userData.LastWorld);
    }
}
