using Engine.Tools;
using MemoryPack;
using Qel.Data;

namespace Qel.Gacha;

/// <summary>The gods' cards that can still be drawn, and all that were ever put in.</summary>
[MemoryPackable]
sealed partial class PantheonGachaPool
{
    public List<string> ItemPool { get; set; } = [];
    public List<string> OriginalPool { get; set; } = [];
}

/// <summary>The bag out of which chests take the cards of gods.</summary>
sealed class GodCards(UserData player) : PlayerPart(player)
{
    [Inject] readonly PantheonConfig config = null!;
    readonly PreferenceProperty<PantheonGachaPool> bag = player.Values.Packed<PantheonGachaPool>(PreferenceKey.PANTHEON_GACHA_POOL);

    /// <summary>
    /// Draws a god's card. Every god within reach comes once before any comes again, but as long as somebody needs cards, the others stay out. Null
    /// while there is none.
    /// </summary>
    public string? GetRandomPantheonGachaItem(RandomSource random)
    {
        var (left, ever) = (bag.Value.ItemPool, bag.Value.OriginalPool);
        string[] gods = [.. config.Collection.Keys.Where(Player.Gods.IsWithinReach)];
        if (Array.Exists(gods, Player.Gods.NeedsCards)) gods = Array.FindAll(gods, Player.Gods.NeedsCards);
        left.RemoveAll(god => !gods.Contains(god));
        if (left.Count == 0) ever.Clear();
        string[] newcomers = [.. gods.Except(ever)];
        left.AddRange(newcomers);
        ever.AddRange(newcomers);
        if (left.Count == 0) return null;
        string drawn = random.Pick(left);
        left.Remove(drawn);
        bag.Save();
        return drawn;
    }
}
