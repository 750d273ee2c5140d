namespace Qel.Analytics;

/// <summary>Where a chest comes from.</summary>
enum GachaSource
{
    Undefined, Shop, KelvraPass, Caravan, WorldMap, UnlockMap,
    Beanstalk, CaravanLeaderboard, VipCard, MinerLeaderboard, MinerPass,
}
