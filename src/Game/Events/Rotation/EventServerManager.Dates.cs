using Qel.Data;

namespace Qel.Events;

/// <summary>What a clock that was ahead has left in the dates of events.</summary>
partial class EventServerManager
{
    [Inject] readonly CaravanPart caravan = null!;

    void ForgetFarDates()
    {
        var now = Game.Wall.Local;
        // The schedule goes by local time, so after a flight to the west a run may well begin later on the same day.
        if (Running != null && userData.EventStartDate.IsAstray(now, TimeSpan.FromDays(1), out _)) BeginAgain(now);
        var lastRun = userData.EventPreviousEndDate - userData.EventPreviousStartDate;
        if (userData.EventPreviousEndDate.IsAstray(now, lastRun, out _)) userData.EventPreviousEndDate = now;
        if (caravan.CaravanDateProcessing.IsAstray(Game.Wall.Utc)) caravan.CaravanDateProcessing = Game.Wall.Utc;
    }

    /// <summary>The player has joined a run that is yet to come. It becomes his own, like his first, and lasts as long as it would have.</summary>
    void BeginAgain(DateTime now)
    {
        userData.EventEndDate = now + (userData.EventEndDate - userData.EventStartDate);
        userData.EventStartDate = userData.UserJoinEventDate = now;
        userData.HasPassedBasicEvent = false;
        leaderboard.ForgetRivals();
        Keep();
    }
}
