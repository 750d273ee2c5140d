using Qel.Data;
using Qel.Events;
using Qel.Online;

namespace Qel.DevTools;

/// <summary>The events of the rotation, and the market fest.</summary>
static class EventCommands
{
    public static readonly Command[] All =
    [
        new("event", "Begin a run of an event, in place of the present one", Begin),
        new("endevent", "Let the running event end now", (Game game, UserData player, EventServerManager rotation) =>
        {
            player.EventEndDate = rotation.Running != null ? game.Wall.Local : throw new CommandException("No event is running.");
        }),
        new("resetcaravan", "Reset Caravan Data", (UserData player, EventServerManager rotation, CaravanManager caravan) =>
            Wipe(player, rotation, caravan.Event)),
        new("eventskin", "Change Event Skin", (UserData player, int skin) => player.CurrentEventSkin = (EventSkinType)skin.Within(0, 1)),
        new("u", "AllUser", ListUsers),
        new("skipMf", "Skip Market Fest Time", (MarketFestManager fest, UserData player, TimeSpan duration) =>
        {
            fest.Data.CurrentProgress += (float)duration.TotalSeconds;
            player.SaveMapData();
        }),
    ];

    /// <summary>Like the player's first run, it is his own: the server hears nothing of it.</summary>
    public static void Begin(UserData player, EventServerManager rotation, EventServerConfig config, EventServerType type)
    {
        var kind = KindOf(rotation, type);
        if (rotation.Current is { } present) Wipe(player, rotation, present);
        player.HasShowCaravanRewardView = player.HasPassedBasicEvent = false;
        player.HasStartEventBase = player.HasUnlockedEventList = true;
        var now = Game.Current.Wall.Local;
        rotation.Begin(kind, now, now.AddHours(config.EventDuration));
    }

    public static TimedEvent KindOf(EventServerManager rotation, EventServerType type) =>
        rotation.Kinds.Find(kind => kind.Type == type) ?? throw new CommandException($"{type} is not in the rotation.");

    public static void Wipe(UserData player, EventServerManager rotation, TimedEvent kind)
    {
        if (player.CurrentWorld == kind.MapId) throw new CommandException($"Leave its map first. Try: m {player.LastWorld}");
        rotation.Wipe(kind);
    }

    static async Task<string> ListUsers(LeaderboardNetworkManager boards)
    {
        if (!await boards.GetAllUserInLeaderBoard()) throw new CommandException("The server has no board for the player now.");
        return string.Join('\n', boards.TopUser.Select(user => $"{user}").DefaultIfEmpty("Nobody is on the board."));
    }
}
