using Qel.Data;

namespace Qel.Analytics;

/// <summary>On the map of an event, some reports go out as those of the event.</summary>
partial class LogManager
{
    /// <summary>The player's rank in his event, whether he has points enough for its board, and the minutes since it began.</summary>
    public Func<(int Rank, bool IsOnBoard, int Minutes)> EventStanding { get; set; } = () => (-1, false, 0);
    int Rank => EventStanding() is { IsOnBoard: true } standing ? standing.Rank : -1;
    int Minutes => EventStanding().Minutes;
    int CaravanPoints => (int)userData.AmountOf(CurrencyType.CaravanPoint);
    int MinerPoints => (int)userData.AmountOf(CurrencyType.MinerPoint);

    public override void LogResourceChange(
        int mapId, int maxMap, ResourceChangeType resChangeType, CurrencyType currencyType, string source, int userLevel,
        int orcCount, int session, int totalTime, float resourceAmount, float resourceBefore, float resourceAfter)
    {
        float amount = MathF.Abs(resourceAmount);
        if (userData.IsInMapEvent)
            LogResourceChangeCaravan(
                resChangeType, maxMap, currencyType, source, userLevel, orcCount, session,
                CaravanPoints, Rank, Minutes, totalTime, amount, resourceBefore, resourceAfter);
        if (userData.IsInMinerEvent)
            LogEventZurMinerResourceChange(
                resChangeType, maxMap, currencyType, source, userLevel, MinerPoints, EventStanding().Rank, orcCount,
                session, Minutes, totalTime, amount, resourceBefore, resourceAfter, dataFlow.CurrentGameMode.LoopCount);
        if (!BelongsToEvent(currencyType))
            base.LogResourceChange(
                mapId, maxMap, resChangeType, currencyType, source, userLevel, orcCount, session,
                totalTime, amount, resourceBefore, resourceAfter);
    }

    /// <summary>
    /// Whether what the player has of a currency belongs to an event. Events have their own gold and elixir, but the one purse of gems.
    /// </summary>
    bool BelongsToEvent(CurrencyType currency) => currency switch
    {
        CurrencyType.MinerCurrency or CurrencyType.MinerPoint => true,
        CurrencyType.Gold or CurrencyType.Elixir => userData.IsInMapEvent || userData.IsInMinerEvent,
        _ => false,
    };

    public void LogOpenChest(
        int mapId, int maxMap, GachaSet gachaSet, GachaSource chestSource, int session,
        int caravanPoint, int userLevel, int totalPlayingTime, int totalRealPlayingTime)
    {
        if (userData.IsInMapEvent)
            LogOpenChestCaravan(gachaSet, chestSource, session, caravanPoint, Rank, Minutes, maxMap, userLevel, totalRealPlayingTime);
        else if (userData.IsInMinerEvent && chestSource != GachaSource.MinerPass)
            LogEventZurMinerOpenChest(
                gachaSet, chestSource, session, MinerPoints, Rank, Minutes, maxMap,
                userLevel, dataFlow.CurrentGameMode.LoopCount, totalPlayingTime);
        else
            LogOpenChest(mapId, maxMap, gachaSet, chestSource, session, userLevel, totalPlayingTime, totalRealPlayingTime);
    }

    public void LogLevelComplete(
        int mapId, int maxMap, int session, int caravanPoint, float gold, float gem, float elixir,
        int completedLevel, int completeLevelTime, int totalPlayingTime)
    {
        if (userData.IsInMapEvent)
            LogLevelCompleteCaravan(
                maxMap, gold, gem, elixir, completedLevel, session, caravanPoint, Rank, Minutes, completeLevelTime, totalPlayingTime);
        else if (userData.IsInMinerEvent)
            LogEventZurMinerLevelComplete(
                maxMap, gold, gem, elixir, completedLevel, session, MinerPoints, Rank, Minutes,
                dataFlow.CurrentGameMode.LoopCount, completeLevelTime, totalPlayingTime);
        else
            LogLevelComplete(mapId, maxMap, session, gold, gem, elixir, completedLevel, completeLevelTime, totalPlayingTime);
    }

    public void LogQuest(
        int userLevel, int mapId, int maxMap, int session, int caravanPoint,
        int totalPlayingTime, float gold, float gem, float elixir, int questId)
    {
        if (userData.IsInMapEvent)
            LogQuestCompleteCaravan(userLevel, mapId, maxMap, session, caravanPoint, Rank, Minutes, totalPlayingTime, gold, gem, elixir, questId);
        else if (userData.IsInMinerEvent)
            LogEventZurMinerQuestComplete(
                maxMap, gold, gem, elixir, questId, session, MinerPoints, Rank,
                Minutes, dataFlow.CurrentGameMode.LoopCount, totalPlayingTime);
        else
            LogQuest(userLevel, mapId, maxMap, session, totalPlayingTime, gold, gem, elixir, questId);
    }

    /// <summary>Reports the player's new level, but none on the map of an event: caravans have a level of their own.</summary>
    public override void LogLevelUp(int mapId, int maxMap, float gold, float gem, float elixir, int userLevel, int session, float totalPlayingTime)
    {
        if (!userData.IsInMapEvent) base.LogLevelUp(mapId, maxMap, gold, gem, elixir, userLevel, session, totalPlayingTime);
    }
}
