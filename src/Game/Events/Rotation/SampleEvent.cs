/*
 * Writes a run of 48 hours straight into the stand's player, without the rotation, and returns the
 * kind built over that player.
 */
using Qel.Data;

namespace Qel.Events;

/// <summary>An event in which the made-up player has come some way, for exhibits.</summary>
static class SampleEvent
{
    public static TimedEvent On(Stand stand, EventSkinType skin, float points, double hoursLeft = 30)
    {
        var player = stand.Player;
        var now = Game.Current.Wall.Local;
        var kind = new CaravanEvent(skin, player, Game.Current.Lasting.Scope, Game.Current.Wall);
        player.CurrentEventServerName = kind.Name;
        player.CurrentEventSkin = skin;
        player.HasFinishedEvent = hoursLeft <= 0;
        // With 30 hours left, the run began 18 hours ago, and the player joined at its start.
        player.EventStartDate = player.UserJoinEventDate = now.AddHours(hoursLeft - 48);
        player.EventEndDate = now.AddHours(hoursLeft);
        player.CaravanPoint = points;
        return kind;
    }
}
