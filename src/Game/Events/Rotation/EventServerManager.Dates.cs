using Qel.Data;

namespace Qel.Events;

/// <summary>What a clock that was ahead has left in the dates of events.</summary>
partial class EventServerManager
{
    [Inject] readonly CaravanPart caravan = null!;

    void ForgetFarDates()
    {
        var now = Game.Wall.Local;
        // A run that a clock which was ahead had him join too soon lasts as long as for everybody.
        if (userData.EventStartDate <= now && !userData.IsEventOfThisClock) userData.UserJoinEventDate = now;
        var lastRun = userData.EventPreviousEndDate - userData.EventPreviousStartDate;
        if (userData.EventPreviousEndDate.IsAstray(now, lastRun, out _)) userData.EventPreviousEndDate = now;
        if (caravan.CaravanDateProcessing.IsAstray(Game.Wall.Utc)) caravan.CaravanDateProcessing = Game.Wall.Utc;
    }
}
