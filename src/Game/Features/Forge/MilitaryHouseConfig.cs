using Qel.Data;

namespace Qel.Features;

/// <summary>What the forge can make.</summary>
sealed class MilitaryHouseConfig
{
    [Sheet("MilitaryHouse", IsPartial = true)] public Table<ResourceType, WeaponData> Codex { get; init; } = new();

    /// <summary>A weapon. Its lists have an entry for each level, the first one for level 1.</summary>
    /// <param name="OrcManagerRequirements">The elders who must have come so far.</param>
    /// <param name="Formulas">What goes into one weapon.</param>
    public sealed record WeaponData([Column("Id")] ResourceType Weapon, OrcManagerRequirement[][] OrcManagerRequirements, [Column("Formula")] Data[][] Formulas)
    {
        /// <summary>The picture of a level, counted from 0.</summary>
        public string GetWeaponIcon(int level) => icons[Math.Min(level, icons.Length - 1)];

        readonly string[] icons = [.. Formulas.Select((_, level) => $"{Weapon}{level + 1}")];
    }

    /// <summary>The level that an elder must have, written as "Wheat:3".</summary>
    /// <param name="Level">The elder's.</param>
    public readonly record struct OrcManagerRequirement(StageType StageType, int Level);

    /// <summary>An ingredient, written as "Timber:20".</summary>
    public readonly record struct Data(ResourceType ResourceType, int Count);
}
