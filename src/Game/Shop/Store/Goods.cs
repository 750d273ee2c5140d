using Qel.Data;
using Qel.Rewards;

namespace Qel.Shop;

/// <summary>What a product pays besides the amounts of its row in the catalogue. A popup shows both.</summary>
/// <param name="Source">
/// What gives the goods. Its map says whose purse is meant, for the catalogue's amounts too; without one, that of the main worlds.
/// </param>
sealed record Goods(RewardSource Source, params RewardData[] Rewards)
{
    public MapType Map => Source.Map ?? MapType.Normal;
    public bool EndsAds { get; init; }
}

/// <summary>The player has got these, and may be shown them.</summary>
readonly record struct GoodsReceived(Goods Goods);
