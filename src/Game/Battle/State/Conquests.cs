using Qel.Data;

namespace Qel.Battle;

/// <summary>How the player stands with an island that can be conquered.</summary>
/// <param name="Rating">His best number of stars.</param>
[CamelCase]
sealed record BattleProgressionData(int Level, int Rating, bool HasUnlocked, bool HasCompleted);

/// <summary>What is kept of the islands, in the order of the table.</summary>
sealed class Conquests(UserData player) : PlayerPart(player)
{
    static readonly Loot all = new(int.MaxValue, int.MaxValue);
    [Inject] readonly BattleConfig config = null!;
    readonly PreferenceProperty<List<BattleProgressionData>> islands =
        player.Values.Json<List<BattleProgressionData>>(PreferenceKey.BATTLE_PROGRESSION_DATA);
    readonly PreferenceProperty<Dictionary<int, Loot>> loot = player.Values.Json<Dictionary<int, Loot>>("BATTLE_LOOT");

    /// <summary>The last island where the player may land.</summary>
    public int GetHighestUnlockedPvELevel() => islands.Value.Where(island => island.HasUnlocked).Select(island => island.Level).DefaultIfEmpty().Max();

    public BattleProgressionData? GetBattleProgressionData(int level) => islands.Value.Find(island => island.Level == level);
    public bool HasCompleteBattle(int levelIndex) => GetBattleProgressionData(levelIndex) is { HasCompleted: true };

    /// <summary>Whether the player has come to the world that an island belongs to. It then opens when the island before it is won.</summary>
    public bool HasUnlockedChapter(int level) => config.GetBattleConfig(level).Chapter <= Player.HighestUnlockedWorld + 1;

    /// <summary>What an island's enemies and towers have paid so far. Older versions did not note it: there, what was won has paid all.</summary>
    public Loot LootOf(int level) => loot.Value.TryGetValue(level, out var paid) ? paid : HasCompleteBattle(level) ? all : default;

    public void NoteLoot(int level, Loot more)
    {
        if (more == default) return;
        loot.Value[level] = LootOf(level) + more;
        loot.Save();
    }

    /// <param name="rating">0 for a defeat.</param>
    public void UpdateBattleProgressionData(int levelIndex, int rating)
    {
        int place = islands.Value.FindIndex(island => island.Level == levelIndex);
        if (place >= 0 && islands.Value[place].Rating < rating) islands.Value[place] = islands.Value[place] with { Rating = rating, HasCompleted = true };
        OpenNext();
        OnUpdateBattleProgressionEvent.OnNext(default);
    }

    /// <summary>Opens all islands, as if they were won. For developers.</summary>
    public void UnlockAllBattle() => islands.Value = [.. islands.Value.Select(island => island with { HasUnlocked = true, HasCompleted = true })];

    public override void BringUpToDate() => LoadBattleProgressionData();

    /// <summary>Takes up islands that are new in the table, and opens what the worlds have brought within reach.</summary>
    public void LoadBattleProgressionData()
    {
        foreach (var row in config.Collection.Skip(islands.Value.Count))
            islands.Value.Add(new(row.Level, Rating: 0, HasUnlocked: row.Level == 1, HasCompleted: false));
        OpenNext();
    }

    void OpenNext()
    {
        var all = islands.Value;
        for (int i = 1; i < all.Count; i++)
            if (all[i - 1].HasCompleted && HasUnlockedChapter(all[i].Level)) all[i] = all[i] with { HasUnlocked = true };
        islands.Save();
    }

    [Unused] public Subject<Unit> OnUpdateBattleProgressionEvent { get; } = new();

    /// <summary>Notes that an island was conquered from the present world.</summary>
    [Unused]
    public void AddWonBattle(string battleMapName)
    {
        Player.MapData.BattleMapWins.Add(battleMapName);
        Player.SaveMapData();
    }
}
