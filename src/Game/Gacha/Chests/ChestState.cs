using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Gacha;

/// <summary>What the player's state tells of chests.</summary>
static class ChestState
{
    extension(UserData player)
    {
        /// <summary>Begins the chests of an event anew, for its next run, and takes back the elders and cards that they gave.</summary>
        public void ForgetChests(MapType map)
        {
            var (level, xp) = map == MapType.Miner ? (MINER_GACHA_LEVEL, MINER_GACHA_XP) : (EVENT_GACHA_LEVEL, EVENT_GACHA_XP);
            player.Values.Set(level, 1);
            player.Values.Set(xp, 0);
            player.RemoveElders(map);
            player.ClearGachaPoolData(map);
            if (map == MapType.Miner) player.InitializeMinerGachaPool();
        }
    }
}
