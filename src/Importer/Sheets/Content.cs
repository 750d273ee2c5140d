using System.Text;

namespace Importer.Sheets;

/// <summary>The folder with all sheets. A map's own sheet comes before one that all maps share, and that before one of the whole game.</summary>
sealed class Content(string root, Problems problems)
{
    const string SettingsName = "Settings";
    static readonly UTF8Encoding strict = new(false, throwOnInvalidBytes: true);

    readonly Dictionary<string, Sheet?> sheets = [];
    readonly HashSet<string> knownSettings = new(StringComparer.OrdinalIgnoreCase);

    public IEnumerable<string> Maps => Directory.GetDirectories(Path.Combine(root, "worlds")).Select(path => Path.GetFileName(path)).Order();

    public Sheet? Find(string folder, string name) => Places(folder).Select(place => Open($"{place}/{name}.csv")).FirstOrDefault(sheet => sheet != null);

    /// <summary>Where a sheet should lie.</summary>
    public string PathOf(string folder, string name) => $"{root}/{Places(folder)[0]}/{name}.csv";

    /// <summary>A single value of a configuration, if it stands anywhere.</summary>
    public Cell? Setting(string folder, string config, string field)
    {
        knownSettings.Add($"{config}.{field}");
        foreach (string place in Places(folder))
            if (Open($"{place}/{SettingsName}.csv")?.Lines.Find(line => line.Cells[0] == config && line.Cells[1].Equals(field, StringComparison.OrdinalIgnoreCase)) is { } line) return new(line, 2);
        return null;
    }

    static string[] Places(string folder) => folder == Tables.WholeGame ? [folder] : [$"worlds/{folder}", "worlds", Tables.WholeGame];

    Sheet? Open(string file)
    {
        if (sheets.TryGetValue(file, out var known)) return known;
        string path = $"{root}/{file}";
        if (!File.Exists(path)) return sheets[file] = null;
        try
        {
            var sheet = sheets[file] = new(path, strict.GetString(File.ReadAllBytes(path)).TrimStart('\uFEFF'));
            CheckForm(sheet);
            return sheet;
        }
        catch (DecoderFallbackException)
        {
            problems.Add(path, "This is not UTF-8. Save it as 'CSV UTF-8'.");
            return sheets[file] = null;
        }
    }

    void CheckForm(Sheet sheet)
    {
        var keys = new HashSet<string>();
        if (sheet.Lines.Count == 0) problems.Add(sheet.File, "It needs at least one row.");
        else if (sheet.Lines[0].Cells[0] == "") problems.Add(new Cell(sheet.Lines[0], 0), "The first row needs a key.");
        bool isSettings = Path.GetFileNameWithoutExtension(sheet.File) == SettingsName;
        foreach (var line in sheet.Lines)
        {
            if (Array.FindIndex(line.Cells, sheet.Width, cell => cell != "") is >= 0 and var extra) problems.Add(new Cell(line, extra), $"'{line.Cells[extra]}' stands in no column.");
            string key = isSettings ? $"{line.Cells[0]}.{line.Cells[1]}" : line.Cells[0];
            if (key != "" && !keys.Add(key)) problems.Add(new Cell(line, 0), $"{key} stands here for the second time.");
        }
    }

    /// <summary>To be called when all has been read: complains about what nobody wanted, most likely since its name is wrong.</summary>
    public void CheckThatAllIsRead()
    {
        foreach (string path in Directory.GetFiles(root, "*.csv", SearchOption.AllDirectories))
        {
            string file = Path.GetRelativePath(root, path).Replace('\\', '/');
            bool isSettings = Path.GetFileNameWithoutExtension(path) == SettingsName;
            if (!isSettings && sheets.GetValueOrDefault(file) == null) problems.Add($"{root}/{file}", "The game knows no such sheet.");
        }
        foreach (var sheet in sheets.Values.OfType<Sheet>())
            if (Path.GetFileNameWithoutExtension(sheet.File) == SettingsName)
                foreach (var line in sheet.Lines.Where(line => !knownSettings.Contains($"{line.Cells[0]}.{line.Cells[1]}"))) problems.Add(new Cell(line, 1), $"The game knows no {line.Cells[0]}.{line.Cells[1]}.");
            else
                foreach (var column in sheet.Unread) problems.Add(column, $"The game knows no column '{column.Text}' here.");
    }
}
