using Protocol;
using Qel.Data;
using Qel.Events;
using Qel.Miner;
using Qel.Online;

namespace Qel.Composition;

/// <summary>What a server has to know of the game: which events come, and how many points can be earned in each.</summary>
static class ServerTerms
{
    /// <summary>More customers than the mine can serve in an hour. Nobody serves half as many.</summary>
    const int CustomersAnHour = 60;

    public static Terms In(Tables tables) => new(
        tables.Read<GNetworkInfo>().HASH_KEY_COMMAND,
        [.. tables.Read<EventServerConfig>().Schedule.Select(row => Planned(row, tables))]);

    static PlannedEvent Planned(ScheduledEvent row, Tables tables)
    {
        var planned = new PlannedEvent($"{row.Type}", TimeSpan.FromHours(row.Duration), TimeSpan.FromHours(row.Pause));
        if (row.Type == EventServerType.Miner) return planned with { PointsAnHour = CustomersAnHour * tables.Read<MinerConfig>().Orders.Max(order => order.Max) };
        int map = row.Type == EventServerType.Fiesta ? GameDefine.FIESTA_EVENT_MAP_ID : GameDefine.CARAVAN_EVENT_MAP_ID;
        int all = tables.Read<QuestConfig>(tables.Read<WorldConfig>().GetSceneName(map)).EventPoints;
        return planned with { PointsAnHour = all, MostPoints = all };
    }
}
