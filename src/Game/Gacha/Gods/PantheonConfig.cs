using Qel.Data;

namespace Qel.Gacha;

/// <summary>The gods of small things and their boons.</summary>
sealed class PantheonConfig
{
    [Sheet("PantheonConfigSheet")] public Table<string, PantheonConfigData> Collection { get; init; } = new();

    public PantheonConfigData GetConfig(string id) => Collection[id];
    [Unused] public string? GetIcon(string id) => Collection.GetValueOrDefault(id)?.Sprite;
    public PantheonConfigStat GetStatAtLevel(string id, int level) => Collection.GetValueOrDefault(id)?.StatAt(level) ?? default;
    [Unused]
    public (PantheonConfigData? Config, PantheonConfigStat Stat) GetConfigAndStatAtLevel(string id, int level) =>
        (Collection.GetValueOrDefault(id), GetStatAtLevel(id, level));

    public PantheonConfigData? GetConfigFromCardId(string cardId)
    {
        foreach (var god in Collection.Values)
            if (god.CardId == cardId) return god;
        return null;
    }
}

/// <param name="CardId">Among the relics, see <see cref="InventoryItemConfig"/>.</param>
/// <param name="MapUnlock">The world from which he is there.</param>
/// <param name="Stats">A row for each level, the first one for level 0.</param>
sealed record PantheonConfigData(
    string Id,
    string ShortName,
    string Name,
    string CardId,
    [Column("Desc")] string Description,
    [Column("ShortDesc")] string ShortDescription,
    int MapUnlock,
    PantheonConfigStat[] Stats)
{
    public string Sprite { get; } = $"god_{Id}";
    public PantheonType Type => Enum.Parse<PantheonType>(Id);
    public int MaxLevel => Stats.Length - 1;

    public PantheonConfigStat StatAt(int level) => Stats.Find(Math.Min(level, MaxLevel), (row, level) => row.Level == level);
}

/// <param name="GodXp">What the great god above them gains.</param>
/// <param name="Att1">How strong the boon is.</param>
readonly record struct PantheonConfigStat(int Level, int GemNeed, int CardNeed, [Column("GodExp")] int GodXp, float Att1);
