using Qel.Data;

namespace Qel.Events;

/// <summary>What a clock that was ahead has left in the dates of events.</summary>
partial class EventServerManager
{
    [Inject] readonly CaravanPart caravan = null!;

    void ForgetFarDates()
    {
        var now = Game.Wall.Local;
        if (Running != null && userData.UserJoinEventDate.IsAstray(userData.Clocks.For(now, userData.UserJoinEventDate))) BeginAgain(now);
        var lastRun = userData.EventPreviousEndDate - userData.EventPreviousStartDate;
        if (userData.EventPreviousEndDate.IsAstray(now, lastRun, out _)) userData.EventPreviousEndDate = now;
        if (caravan.CaravanDateProcessing.IsAstray(Game.Wall.Utc)) caravan.CaravanDateProcessing = Game.Wall.Utc;
    }

    /// <summary>No known clock says when the player has joined. The run becomes his own, like his first, and lasts as long as it would have.</summary>
    void BeginAgain(DateTime now)
    {
        userData.EventEndDate = now + (userData.EventEndDate - userData.EventStartDate);
        userData.EventStartDate = userData.UserJoinEventDate = now;
        userData.HasPassedBasicEvent = false;
        leaderboard.ForgetRivals();
        Keep();
    }
}
