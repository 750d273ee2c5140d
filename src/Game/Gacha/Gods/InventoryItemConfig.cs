using Qel.Data;

namespace Qel.Gacha;

enum InventoryItemId
{
    MidasRelic = 1, LokiRelic, BacchusRelic, HermesRelic, OroRelic, ElixiroRelic, CrystallisRelic,
    Blessed, Obsessed, Heretic, Greedy, Mutagen, Abatel,
}

/// <summary>Relics, and the cards of the gods.</summary>
sealed class InventoryItemConfig
{
    [Sheet("InventoryItemConfigSheet", IsPartial = true)] public Table<InventoryItemId, InventoryItemConfigData> Collection { get; init; } = new();

    [Unused] public string? GetRewardIcon(InventoryItemId id) => GetInventoryItemConfigDataFromId(id).Sprite;
    [Unused] public InventoryItemConfigData GetInventoryItemConfigDataFromId(InventoryItemId id) => Collection.GetValueOrDefault(id);
}

readonly record struct InventoryItemConfigData(
    InventoryItemId Id,
    [property: Unused] string Name,
    [Column("Desc")][property: Unused] string Description)
{
    /// <summary>The name of its picture. Only the cards of the gods have one.</summary>
    [Unused] public string? Sprite => Id >= InventoryItemId.Blessed ? Enum.GetName(Id) : null;
}
