using Engine.Geometry;
using Qel.Data;

namespace Qel.Gacha;

/// <summary>The light in which a card of each rarity comes out of its chest.</summary>
sealed class ElderRaritySpriteConfig
{
    [Sheet("ElderRarityColor")] public Table<ElderRarity, RaritySpriteData> Collection { get; init; } = new();
}

sealed record RaritySpriteData([Column("Id")] ElderRarity Rarity, Color FrameColor);
