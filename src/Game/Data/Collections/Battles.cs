using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>How the player stands with an island that can be conquered.</summary>
/// <param name="Rating">His best number of stars.</param>
[CamelCase]
sealed record BattleProgressionData(int Level, int Rating, bool HasUnlocked, bool HasCompleted);

/// <summary>Somebody wants to see the chart of islands.</summary>
readonly record struct BattleChartRequested;

/// <summary>The islands, in the order of the table.</summary>
partial class UserData
{
    readonly PreferenceProperty<List<BattleProgressionData>> battles = values.Json<List<BattleProgressionData>>(BATTLE_PROGRESSION_DATA);

    public Subject<Unit> OnUpdateBattleProgressionEvent { get; } = new();

    public IReadOnlyList<BattleProgressionData> BattleData => battles.Value;

    public BattleProgressionData? GetBattleProgressionData(int level) => battles.Value.Find(battle => battle.Level == level);
    public bool HasCompleteBattle(int levelIndex) => GetBattleProgressionData(levelIndex) is { HasCompleted: true };
    public int GetHighestUnlockedPvELevel() => battles.Value.Where(battle => battle.HasUnlocked).Select(battle => battle.Level).DefaultIfEmpty().Max();

    /// <summary>An island can be played when the one before it is won, and the worlds have come far enough.</summary>
    public bool HasUnlockedChapter(int level) => battleConfig.GetBattleConfig(level).Chapter <= HighestUnlockedWorld + 1;

    /// <param name="rating">0 for a defeat.</param>
    public void UpdateBattleProgressionData(int levelIndex, int rating)
    {
        int place = battles.Value.FindIndex(battle => battle.Level == levelIndex);
        if (place >= 0 && battles.Value[place].Rating < rating) battles.Value[place] = battles.Value[place] with { Rating = rating, HasCompleted = true };
        UnlockBattles();
        battles.Save();
        OnUpdateBattleProgressionEvent.OnNext(default);
    }

    /// <summary>For developers.</summary>
    public void UnlockAllBattle()
    {
        battles.Value = [.. battles.Value.Select(battle => battle with { HasUnlocked = true, HasCompleted = true })];
    }

    /// <summary>Takes up islands that are new in the table, and opens what may be open by now.</summary>
    public void LoadBattleProgressionData()
    {
        foreach (var row in battleConfig.Collection.Skip(battles.Value.Count))
            battles.Value.Add(new(row.Level, Rating: 0, HasUnlocked: row.Level == 1, HasCompleted: false));
        UnlockBattles();
        battles.Save();
    }

    void UnlockBattles()
    {
        var all = battles.Value;
        for (int i = 1; i < all.Count; i++)
            if (all[i - 1].HasCompleted && HasUnlockedChapter(all[i].Level)) all[i] = all[i] with { HasUnlocked = true };
    }
}
