using Importer.Reading;
using Qel.Miner;
using Qel.Shop;

namespace Importer.Rules;

/// <summary>Whatever is sold for money or gems holds something, and a larger pack never gives less for the price.</summary>
sealed class PackRules(SheetTables tables) : RuleSet(tables)
{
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

        foreach (var (offer, _) in Each(Read<DailyOffersConfig>().Collection))
            foreach (var (row, at) in Each(offer.Rewards)) at.Expect(row.RewardData, HoldsSomething(row.RewardData), "rewards above 0");
        var trail = Read<TreasureTrailConfig>();
        foreach (var (step, _) in Each(trail.Collection).Concat(Each(trail.CaravanTrailConfig!.Collection)))
            foreach (var (row, at) in Each(step.Rewards)) at.Expect(row.RewardData, HoldsSomething(row.RewardData), "rewards above 0");
        foreach (var (offer, _) in Each(Read<MinerConfig>().MinerDailyOffer.Offers))
            foreach (var (row, at) in Each(offer.RewardConfig)) at.Expect(row.Rewards, HoldsSomething(row.Rewards), "rewards above 0");
    }

    static bool HoldsSomething(RewardData[] rewards) => rewards.Length > 0 && rewards.All(reward => reward.Amount > 0);
}
