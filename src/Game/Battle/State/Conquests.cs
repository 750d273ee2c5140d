using Qel.Data;

namespace Qel.Battle;

/// <summary>How the player stands with an island that can be conquered.</summary>
/// <param name="Rating">His best number of stars.</param>
[CamelCase]
sealed record BattleProgressionData(int Level, int Rating, bool HasUnlocked, bool HasCompleted);

/// <summary>What is kept of the islands, in the order of the table.</summary>
sealed class Conquests(UserData player) : PlayerPart(player)
{
    [Inject] readonly BattleConfig config = null!;
    readonly PreferenceProperty<List<BattleProgressionData>> islands =
        player.Values.Json<List<BattleProgressionData>>(PreferenceKey.BATTLE_PROGRESSION_DATA);

    /// <summary>The last island where the player may land.</summary>
    public int HighestOpen => islands.Value.Where(island => island.HasUnlocked).Select(island => island.Level).DefaultIfEmpty().Max();

    public BattleProgressionData? Find(int level) => islands.Value.Find(island => island.Level == level);
    public bool HasWon(int level) => Find(level) is { HasCompleted: true };

    /// <summary>The worlds have come far enough. Then it opens when the island before it is won.</summary>
    public bool IsWithinReach(int level) => config.GetBattleConfig(level).Chapter <= Player.HighestUnlockedWorld + 1;

    /// <param name="rating">0 for a defeat.</param>
    public void NoteBattle(int level, int rating)
    {
        int place = islands.Value.FindIndex(island => island.Level == level);
        if (place >= 0 && islands.Value[place].Rating < rating) islands.Value[place] = islands.Value[place] with { Rating = rating, HasCompleted = true };
        OpenNext();
    }

    /// <summary>For developers.</summary>
    public void OpenAll() => islands.Value = [.. islands.Value.Select(island => island with { HasUnlocked = true, HasCompleted = true })];

    /// <summary>Takes up islands that are new in the table, and opens what the worlds have brought within reach.</summary>
    public override void BringUpToDate(int version)
    {
        foreach (var row in config.Collection.Skip(islands.Value.Count))
            islands.Value.Add(new(row.Level, Rating: 0, HasUnlocked: row.Level == 1, HasCompleted: false));
        OpenNext();
    }

    void OpenNext()
    {
        var all = islands.Value;
        for (int i = 1; i < all.Count; i++)
            if (all[i - 1].HasCompleted && IsWithinReach(all[i].Level)) all[i] = all[i] with { HasUnlocked = true };
        islands.Save();
    }
}
