using Importer.Reading;
using Qel.Data;
using Qel.Gacha;
using Qel.Miner;
using Qel.Shop;

namespace Importer.Rules;

/// <summary>Whatever is sold for money or gems holds something, and a larger pack never gives less for the price.</summary>
sealed class PackRules(SheetTables tables) : RuleSet(tables)
{
    /// <summary>The worth of an ad ticket in gems, since the bean shop sells both.</summary>
    const float Ticket = 12.5f;

    public void Check()
    {
        double worth = 0;
        foreach (var (row, at) in Each(Read<IAPConfig>().Collection).Where(pack => $"{pack.Row.PackageType}".StartsWith("GemPack")))
        {
            at.Expect(row.Gem, row.Gem / row.Price > worth, $"more than {worth * row.Price:0}, or the smaller pack is the better one");
            worth = row.Gem / row.Price;
        }

        var elixir = Read<ElixirPackConfig>().Collection;
        foreach (var (pack, smaller) in elixir.Skip(1).Zip(elixir))
            foreach (var ((row, at), less) in Each(pack.RewardData).Zip(smaller.RewardData))
            {
                float same = (float)less.Amount * pack.Price / smaller.Price;
                at.Expect(row.Amount, row.Amount >= same, $"{same:0} or more, or the smaller pack is the better one");
            }

        float gemsForOne = Read<IAPConfig>().Collection.Where(pack => pack.PackageType == IAPPackageType.GemPack_01).Sum(pack => pack.Gem / pack.Price);
        foreach (var (offer, _) in Each(Read<DailyOffersConfig>().Collection))
            foreach (var (row, at) in Each(offer.Rewards))
            {
                float promised = offer.ValueAmount * offer.Price * gemsForOne;
                at.Expect(row.RewardData, HoldsSomething(row.RewardData) && row.RewardData.Sum(reward => WorthOf(reward, row.Map)) >= promised,
                    $"worth {promised:0} gems or more: {offer.ValueAmount} times what its price buys in the smallest pack");
            }
        var trail = Read<TreasureTrailConfig>();
        foreach (var (step, _) in Each(trail.Collection).Concat(Each(trail.CaravanTrailConfig!.Collection)))
            foreach (var (row, at) in Each(step.Rewards)) at.Expect(row.RewardData, HoldsSomething(row.RewardData), "rewards above 0");
        foreach (var (offer, _) in Each(Read<MinerConfig>().MinerDailyOffer.Offers))
            foreach (var (row, at) in Each(offer.RewardConfig)) at.Expect(row.Rewards, HoldsSomething(row.Rewards), "rewards above 0");
    }

    /// <summary>In gems. Gold counts as much as elixir.</summary>
    /// <param name="map">The world, counted from 1.</param>
    float WorthOf(RewardData reward, int map) => reward.Amount * reward switch
    {
        { ChestSet: { } set } => Read<GachaConfig>().GetGachaSetConfig(set)?.Price ?? 0,
        { RewardType: QuestRewardType.Gem } => 1,
        { RewardType: QuestRewardType.AdTicket } => Ticket,
        { RewardType: QuestRewardType.Gold or QuestRewardType.Elixir } =>
            (float)Read<ElixirPackConfig>().GetConfig(0).Price / Read<ElixirPackConfig>().GetElixirAmount(0, map),
        _ => 0,
    };

    static bool HoldsSomething(RewardData[] rewards) => rewards.Length > 0 && rewards.All(reward => reward.Amount > 0);
}
