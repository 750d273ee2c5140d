using static Qel.Data.PreferenceKey;

namespace Qel.Data;

/// <summary>
/// Finds what can be read in a save but makes no sense. The player's own save is put right; a backup with such faults is refused.
/// Faults are told by name, never with their values.
/// </summary>
sealed class SaveCheck : Component
{
    static readonly PreferenceKey[] purses = [GOLD, GEM, ELIXIR, EVENT_GOLD, EVENT_ELIXIR, EVENT_POINT, EVENT_MINER_POINT];
    [Inject] readonly WorldConfig worlds = null!;
    [Inject] readonly Tables tables = null!;

    protected override void Wake()
    {
        var values = Game.Preferences.GetAll();
        var faults = Mend(values);
        Tell(faults);
        if (values.Count > 0) Game.Preferences.Replace(values);
    }

    public void Tell(List<string> faults)
    {
        foreach (string fault in faults) Game.Log.Warning($"{fault} It is put right.");
    }

    /// <returns>Its values, each in its present form.</returns>
    /// <exception cref="InvalidDataException">With the first fault.</exception>
    public Dictionary<string, object> Check(Backup backup)
    {
        var values = new Dictionary<string, object>(backup.Values);
        if (!values.ContainsKey($"{VERSION_CODE}") && !values.ContainsKey($"{CURRENT_WORLD}")) throw new InvalidDataException("It holds no player.");
        if (!values.Values.All(value => value is int or float or string)) throw new InvalidDataException("A value is neither number nor text.");
        var faults = Mend(values);
        if (!backup.Worlds.ContainsKey(UserData.FileOf(worlds.GetSceneName(LastWorldIn(values))))) faults.Add("The player's world is missing.");
        foreach (var (file, content) in backup.Worlds)
        {
            string? scene = worlds.Collection.FirstOrDefault(world => UserData.FileOf(world.SceneName) == file).SceneName;
            if (scene == null) faults.Add("A file belongs to no world.");
            else faults.AddRange(Mend(Decode(file, content), scene));
        }
        return faults.Count == 0 ? values : throw new InvalidDataException(faults[0]);
    }

    static MapData Decode(string file, byte[] content)
    {
        try { return MapData.Decode(content); }
        catch (Exception) { throw new InvalidDataException($"{file} holds no world."); }
    }

    /// <returns>What was wrong.</returns>
    public List<string> Mend(Dictionary<string, object> values)
    {
        var faults = new List<string>();
        int home = new[] { LAST_WORLD, CURRENT_WORLD, HIGHEST_UNLOCKED_WORLD }.Select(Find).FirstOrDefault(IsMainWorld) as int? ?? 0;
        if (Find(CURRENT_WORLD) is { } current && !IsWorld(current)) Put(CURRENT_WORLD, home, "is no world");
        foreach (var key in (PreferenceKey[])[LAST_WORLD, HIGHEST_UNLOCKED_WORLD])
            if (Find(key) is { } world && !IsMainWorld(world)) Put(key, home, "is no main world");
        foreach (var key in purses)
        {
            if (Find(key) is int whole) values[$"{key}"] = (float)whole; // as somebody writes it by hand
            if (Find(key) is not (null or >= 0f and <= float.MaxValue)) Put(key, 0f, "is negative or no number");
        }
        if (Find(GENERATED_TRADING_DOCK_ORDER_COUNT) is int boats) // of all worlds
            values[$"{GENERATED_TRADING_DOCK_ORDER_COUNT}"] = RecordText.Of(new Dictionary<int, int> { [home] = boats });
        return faults;

        object? Find(PreferenceKey key) => values.GetValueOrDefault($"{key}");

        void Put(PreferenceKey key, object value, string fault)
        {
            values[$"{key}"] = value;
            faults.Add($"{key} {fault}.");
        }
    }

    /// <returns>What was wrong.</returns>
    public List<string> Mend(MapData record, string scene)
    {
        var faults = new List<string>();
        foreach (var (stage, level) in record.StagesLevel.ToArray())
        {
            record.StagesLevel[stage] = Math.Clamp(level, 1, MaxLevelOf(stage, scene));
            if (record.StagesLevel[stage] != level) faults.Add($"The level of {stage} in {scene} is outside its sheet.");
        }
        return faults;
    }

    /// <summary>A stage that the world does not have is never asked for its level.</summary>
    int MaxLevelOf(StageType stage, string scene)
    {
        if (worlds.Collection.Any(world => world.SceneName == scene && world.MapType == MapType.Miner)) return int.MaxValue;
        if (stage == StageType.Order) return tables.Read<OrderConfig>(scene).Levels.Length;
        return tables.Read<ProductionStageConfig>(scene).Dict.TryGetValue(stage, out var sheet) ? sheet.MaxLevel : int.MaxValue;
    }

    bool IsWorld(object? value) => value is int id && worlds.GetSceneName(id) != null;
    bool IsMainWorld(object? value) => value is < WorldConfig.EVENT_MAP_ID && IsWorld(value);

    public static int LastWorldIn(Dictionary<string, object> values) =>
        (values.GetValueOrDefault($"{LAST_WORLD}") ?? values.GetValueOrDefault($"{CURRENT_WORLD}")) as int? ?? 0;
}
