using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>Experience and the player level, which belong to one world each.</summary>
partial class UserData
{
    public Subject<Unit> OnXpChanged { get; } = new();
    public Subject<Unit> OnLevelChanged { get; } = new();

    /// <summary>The levels of the world that is open. Without one, the player has none.</summary>
    public UserLevelConfig? Levels { get; set; }

    public long Xp
    {
        get => MapData.Xp;
        set
        {
            int before = MapData.Level;
            MapData.Xp = value;
            if (Levels != null)
            {
                MapData.Level = Levels.GetLevelByXp(value);
                MapData.XpProgress = ProgressOf(value);
            }
            SaveMapData();
            OnXpChanged.OnNext(default);
            if (MapData.Level != before) TellOfLevel();
        }
    }

    public int Level
    {
        get
        {
            if (Levels == null) return 0;
            if (MapData.Level < 0) MapData.Level = Levels.GetLevelByXp(MapData.Xp);
            return MapData.Level;
        }
        set
        {
            if (Levels != null) Xp = Levels.GetXpRange(value).X;
        }
    }

    /// <summary>What an orc costs in this world at a level of the player: whole elixir, the nearest even one from the middle between two.</summary>
    public float GetOrcPrice(int level) =>
        Levels == null ? 0 : MathF.Round(Levels.GetSpawnPrice(level) * GetCurrentPrestigeConfig(CurrentWorld).ElixirSpendMultiplier);

    void TellOfLevel()
    {
        OnLevelChanged.OnNext(default);
        Count(QuestKey.UpToLevelX, new() { OrcLevel = Level });
        Ledger.LevelChanged.OnNext(default);
    }

    /// <summary>How much of its level some experience is: from 0 to 1, and beyond at the top level.</summary>
    float ProgressOf(long xp)
    {
        var (begin, end) = Levels!.GetProgress(xp);
        return end > begin ? (float)(xp - begin) / (end - begin) : 1;
    }

    /// <summary>
    /// Keeps the player's level, and his share of the next one, when the table of levels has changed since he was here.
    /// </summary>
    public void ConvertXpProgress()
    {
        if (Levels == null || MapData.XpProgress is not (>= 0 and < float.PositiveInfinity)) return; // older versions wrote that at the top
        if (MapData.Level == Levels.GetLevelByXp(Xp) && MapData.XpProgress == ProgressOf(Xp)) return;
        var (begin, end) = Levels.GetXpRange(Level);
        Xp = begin + (long)MathF.Round(MapData.XpProgress * (end - begin));
    }

    /// <summary>A factor on what is earned.</summary>
    public float XpModifier => HasExpModifier ? 1 + expBoosterConfig.ExpMultiplier : 1;

    [Unused] public Subject<bool> OnToggleExpModifier { get; } = new();

    public bool HasExpModifier
    {
        get => values.Get(HAS_EXP_MODIFIER, false);
        set
        {
            values.Set(HAS_EXP_MODIFIER, value);
            OnToggleExpModifier.OnNext(value);
        }
    }
}
