using Importer.Reading;
using Qel.Gacha;
using Qel.Miner;
using Qel.Shop;
using System.Runtime.CompilerServices;

namespace Importer.Rules;

/// <summary>Whatever is sold for money or gems holds something, and a larger pack never gives less for the price.</summary>
sealed class PackRules(SheetTables tables) : RuleSet(tables)
{
    /// <summary>The worth of an ad ticket in gems, since the bean shop sells both.</summary>
    const float Ticket = 12.5f;
    /// <summary>The offers of the mine boast of nothing, but are no worse than the others.</summary>
    const int MineValue = 2;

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
                ExpectWorth(at, row.RewardData, elixir[0].Price / (float)Read<ElixirPackConfig>().GetElixirAmount(0, row.Map), offer.ValueAmount, offer.Price);
        var trail = Read<TreasureTrailConfig>();
        foreach (var (step, _) in Each(trail.Collection).Concat(Each(trail.CaravanTrailConfig!.Collection)))
            foreach (var (row, at) in Each(step.Rewards)) at.Expect(row.RewardData, HoldsSomething(row.RewardData), "rewards above 0");
        var supplies = Read<EmergencySupplyConfig>().MinerEmergencySupplyConfig!;
        foreach (var (offer, _) in Each(Read<MinerConfig>().MinerDailyOffer.Offers))
            foreach (var (row, at) in Each(offer.RewardConfig))
                ExpectWorth(at, row.Rewards, Ticket / supplies.GetMinerValueByUserLevel(row.Level), MineValue, Read<IAPConfig>().FindPack(offer.Sku)?.Price ?? 0);

        void ExpectWorth(Place at, RewardData[] rewards, float coin, int times, float price, [CallerArgumentExpression(nameof(rewards))] string property = "")
        {
            float promised = times * price * gemsForOne;
            at.Expect(rewards, HoldsSomething(rewards) && rewards.Sum(reward => WorthOf(reward, coin)) >= promised,
                $"worth {promised:0} gems or more: {times} times what its price buys in the smallest pack", property);
        }
    }

    /// <summary>What a reward is worth, in gems.</summary>
    /// <param name="coin">The worth of one gold, of one elixir, or of what the mine pays in.</param>
    float WorthOf(RewardData reward, float coin) => reward.Amount * reward switch
    {
        { ChestSet: { } set } => Read<GachaConfig>().GetGachaSetConfig(set)?.Price ?? 0,
        { RewardType: QuestRewardType.Gem } => 1,
        { RewardType: QuestRewardType.AdTicket } => Ticket,
        { RewardType: QuestRewardType.Gold or QuestRewardType.Elixir or QuestRewardType.MinerCurrency } => coin,
        _ => 0,
    };

    static bool HoldsSomething(RewardData[] rewards) => rewards.Length > 0 && rewards.All(reward => reward.Amount > 0);
}
