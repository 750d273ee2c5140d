using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Progression;

/// <summary>Which levels the player has reached and not been paid for. Each world has its own.</summary>
sealed class UnclaimedLevels(UserData player) : PlayerPart(player)
{
    readonly PreferenceProperty<Dictionary<int, int>> firsts = player.Values.Json<Dictionary<int, int>>(UNCLAIMED_LEVELS);

    /// <summary>The first unpaid level of this world; 0 when there is none.</summary>
    public int First
    {
        get => firsts.Value.GetValueOrDefault(Player.CurrentWorld);
        set
        {
            firsts.Value[Player.CurrentWorld] = value;
            firsts.Save();
        }
    }

    /// <summary>Older saves only noted that some level was unpaid, not which one or in which world.</summary>
    public void TakeUpFlag()
    {
        if (!Player.Values.Get(HAS_UNCLAIMED_REWARD, false)) return;
        if (First == 0 && Player.MapData.Level > 1) First = Player.MapData.Level;
        Player.Values.Set(HAS_UNCLAIMED_REWARD, false);
    }
}
