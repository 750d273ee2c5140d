using Qel.Data;

namespace Qel.Events;

/// <summary>What a clock that was ahead has left in the dates of events.</summary>
partial class EventServerManager
{
    [Inject] readonly CaravanPart caravan = null!;

    void ForgetFarDates()
    {
        var now = Game.Wall.Local;
        var lastRun = userData.EventPreviousEndDate - userData.EventPreviousStartDate;
        if (userData.EventPreviousEndDate.IsAstray(now, lastRun, out _)) userData.EventPreviousEndDate = now;
        if (caravan.CaravanDateProcessing.IsAstray(Game.Wall.Utc)) caravan.CaravanDateProcessing = Game.Wall.Utc;
    }
}
