namespace Qel.Data;

/// <summary>The folder with all sheets. A map's own sheet comes before one that all maps share.</summary>
sealed class Content(string root)
{
    public const string WholeGame = "game";

    readonly Dictionary<string, Sheet?> sheets = [];

    public IEnumerable<string> Maps => Directory.GetDirectories(Path.Combine(root, "worlds")).Select(path => Path.GetFileName(path)).Order();

    public Sheet? Find(string folder, string name) => Places(folder).Select(place => Open($"{place}/{name}.csv")).FirstOrDefault(sheet => sheet != null);

    /// <summary>The single values of a configuration, by name. A map's own line comes before one for all maps.</summary>
    public Dictionary<string, Cell> Settings(string folder, string config)
    {
        var values = new Dictionary<string, Cell>(StringComparer.OrdinalIgnoreCase);
        foreach (string place in Places(folder).Reverse())
            foreach (var line in Open($"{place}/Settings.csv")?.Lines ?? [])
                if (line.Cells[0] == config) values[line.Cells[1]] = new(line, 2);
        return values;
    }

    static string[] Places(string folder) => folder == WholeGame ? [folder] : [$"worlds/{folder}", "worlds", WholeGame];

    Sheet? Open(string file)
    {
        if (sheets.TryGetValue(file, out var known)) return known;
        string path = Path.Combine(root, file);
        return sheets[file] = File.Exists(path) ? new(file, File.ReadAllText(path)) : null;
    }
}
