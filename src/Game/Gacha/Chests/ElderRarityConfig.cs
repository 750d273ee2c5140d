/*
 * Picks a card's rarity by weight: both public draws hand their rows and weight column to Draw,
 * which does the choosing.
 */
using Engine.Tools;
using Qel.Data;

namespace Qel.Gacha;

/// <summary>How often chests hold cards of each rarity.</summary>
sealed class ElderRarityConfig
{
    [Sheet("ElderRarityConfigSheet")] public ElderRarityConfigData[] Collection { get; init; } = [];

    public float TotalWeight => Collection.Sum(row => row.Weight);
    public List<ElderRarityConfigData> CommonRareCollection => [.. Collection.Where(row => row.Rarity is ElderRarity.Common or ElderRarity.Rare)];

    [Unused] public ElderRarity GetRandomRarity(RandomSource random) => Draw(random, Collection, row => row.Weight);

    /// <summary>Common or rare, with weights of their own.</summary>
    [Unused] public ElderRarity GetCommonRareRarity(RandomSource random) => Draw(random, CommonRareCollection, row => row.CommonRareWeight);

    /// <summary>
    /// Returns the first row whose running sum of weights reaches the drawn number: with weights
    /// 70, 20 and 10, a draw of 75 passes 70 and stops at 90, the second row.
    /// </summary>
    ElderRarity Draw(RandomSource random, IEnumerable<ElderRarityConfigData> rows, Func<ElderRarityConfigData, float> weight)
    {
        float drawn = random.Number(0, TotalWeight), passed = 0;
        foreach (var row in rows)
            if (drawn <= (passed += weight(row))) return row.Rarity;
        // Reached when the sums stay below the drawn number, or when there are no rows.
        return ElderRarity.Common;
    }
}

readonly record struct ElderRarityConfigData([Column("ElderRarity")] ElderRarity Rarity, float Weight, float CommonRareWeight);
