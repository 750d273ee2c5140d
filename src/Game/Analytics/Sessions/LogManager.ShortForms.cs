namespace Qel.Analytics;

/// <summary>
/// Every public report has a short form without the arguments listed here: <c>log.LogOrderReject(difficulty, items)</c>.
/// The long one is for the rare report that tells of another world, level or purse than the present one.
/// </summary>
[FillsIn("""
    userData.CurrentWorld + 1: mapId currentMap currentMapId
    userData.HighestUnlockedWorld + 1: maxMap
    Level: userLevel
    userData.Gold: gold
    userData.Gem: gem currentGem
    userData.Elixir: elixir
    CaravanPoints: caravanPoint
    userData.OrcCount: orcCount
    dataFlow.CurrentGameMode: gameModeInfo
    HighestIsland(): pveMaxLevel
    Session: session sessionId
    TotalRealPlayingTime: totalPlayingTime totalTime totalRealPlayingTime realTotalPlayingTime
    """)]
partial class LogManager
{
    /// <summary>In a battle, where nobody has levels, that of the world from which the player has come.</summary>
    int Level => Math.Max(userData.Level, userData.MapData.Level);

    /// <summary>The last island where the player may land.</summary>
    public Func<int> HighestIsland { get; set; } = () => 0;
}
