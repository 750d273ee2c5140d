/*
 * Gives each elder rarity its frame colour, read from a sheet, and sprite names built from the
 * rarity's name.
 */
using Engine.Geometry;

namespace Qel.Data;

/// <summary>What the cards of each rarity look like.</summary>
sealed class ElderRaritySpriteConfig
{
    [Sheet("ElderRarityColor")] public Table<ElderRarity, RaritySpriteData> Collection { get; init; } = new();
}

sealed record RaritySpriteData([Column("Id")] ElderRarity Rarity, Color FrameColor)
{
    /// <summary>
    /// Built once on construction; a copy made using "with" keeps the old names.
    /// </summary>
    public string MiniCardSprite { get; } = $"card_mini_{Rarity}";
    public string FrameSprite { get; } = $"card_frame_{Rarity}";
    public string TagSprite { get; } = $"card_tag_{Rarity}";
    public string StarSprite { get; } = $"card_star_{Rarity}";
}
