using Qel.Data;

namespace Qel.Gacha;

/// <summary>What a chest has given. All of it is the player's already; this only remembers how things stood, so that it can be shown later.</summary>
/// <param name="Elixir">The elixir, with the picture of the map that it went to.</param>
/// <param name="Cards">The elders' cards, by the ids of the elders if they were drawn.</param>
sealed record OpenedChest(GachaConfigData Set, Reward Elixir, IReadOnlyList<FoundCards> Cards, IReadOnlyList<FoundRelics> Relics)
{
    /// <summary>The frame in which it was opened. Chests of one reward share it.</summary>
    public long Frame { get; init; }
    public ChestLevel LevelBefore { get; init; }
    public ChestLevel LevelAfter { get; init; }
    public int TotalCard => Cards.Sum(cards => cards.Amount);
}

/// <param name="Before">How many of them the player had.</param>
/// <param name="Level">The elder's; 0 before he has joined.</param>
readonly record struct FoundCards(ElderConfigData Elder, int Amount, int Before, int Level)
{
    public bool IsNew => Before == 0 && Level == 0;
}

/// <param name="HasGems">Whether the player has the gems for the god's next level.</param>
readonly record struct FoundRelics(PantheonConfigData God, int Amount, int Before, int Level, bool IsNew, bool HasGems);

/// <summary>The level of the player's chests, and the cards that he has found towards the next.</summary>
readonly record struct ChestLevel(int Level, int Xp, int Needed, bool IsTop)
{
    public static ChestLevel Of(UserData player)
    {
        var levels = player.Chests.GachaLevelConfig;
        int level = player.Chests.GachaLevel;
        return new(level, player.Chests.GachaXP, levels.GetGachaLevelData(level).RequiredCardToUpgrade, IsTop: level >= levels.MaxLevel);
    }
}
