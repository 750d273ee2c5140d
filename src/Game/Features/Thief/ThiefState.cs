using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Features;

/// <summary>What the player's state tells of thieves. How far the present one is with his plans stands in his world.</summary>
static class ThiefState
{
    extension(UserData player)
    {
        public int ThiefKillCount { get => player.Values.Get(THIEF_KILL_COUNT, 0); set => player.Values.Set(THIEF_KILL_COUNT, value); }
        public bool IsUnlockedThief { get => player.Values.Get(IS_UNLOCKED_THIEF, false); set => player.Values.Set(IS_UNLOCKED_THIEF, value); }
        /// <summary>The first thief waits until the player has dropped an orc somewhere.</summary>
        public bool IsThiefRequireDroppingWorker
        {
            get => player.Values.Get(IS_THIEF_REQUIRE_DROPPING_WORKER, false);
            set => player.Values.Set(IS_THIEF_REQUIRE_DROPPING_WORKER, value);
        }
    }
}
