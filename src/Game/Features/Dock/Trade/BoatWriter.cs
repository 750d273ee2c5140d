using Engine.Tools;
using Qel.Data;

namespace Qel.Features;

/// <summary>Something that a world makes, and what one piece is worth.</summary>
readonly record struct TradeGood(ResourceType Type, int Value, int ElixirValue, bool IsMade = true);

/// <summary>Thinks up what a boat asks for, and what it pays.</summary>
sealed class BoatWriter(TradingDockConfig config, RandomSource random)
{
    const int MostDraws = 180, LeastCount = 2;

    /// <summary>Null while the world makes nothing that boats want.</summary>
    /// <param name="number">How many boats came before it.</param>
    public TradingBoatData? Write(int number, int dockLevel, int playerLevel, IReadOnlyList<TradeGood> goods)
    {
        var level = config.Levels.Nearest(dockLevel - 1);
        var rate = config.Rates.Nearest(playerLevel - 1);
        var script = config.Ftue.ElementAtOrDefault(number);
        float value = random.Number(rate.Min, rate.Max) * rate.Base;
        var totals = script == null
            ? GetRequirements(level, rate, value, goods)
            : [.. script.Requirements.Select(wanted => (goods.First(good => good.Type == wanted.ResourceType), (int)wanted.Count))];
        if (totals.Count == 0) return null;

        int count = script?.CabinCount ?? Math.Max(1, random.Whole(rate.MinSlotCount, rate.MaxSlotCount));
        List<TradingBoatCabin> cabins = [.. Enumerable.Range(0, count).Select(cabin => CabinFor(totals[cabin % totals.Count], value, count))];
        foreach (var alike in cabins.GroupBy(cabin => cabin.Wanted.ResourceType)) Share([.. alike.Select(cabin => cabin.Wanted)]);
        return new()
        {
            TradingBoatStatus = TradingBoatStatus.Arriving,
            Cabins = cabins,
            ArriveTime = random.Whole(level.ArrivedTimeMin, level.ArrivedTimeMax),
            LeaveTime = random.Whole(level.LeaveTimeMin, level.LeaveTimeMax),
            TotalRewardCount = cabins.Sum(cabin => cabin.Reward.RewardCount),
        };
    }

    /// <summary>Spends the boat's value on a few goods by turns, a chance share of the rest each time.</summary>
    List<(TradeGood Good, int Count)> GetRequirements(TradingDockLevelData level, TradingDockRateData rate, float value, IEnumerable<TradeGood> goods)
    {
        var filter = level.ProductTypeFilter;
        TradeGood[] chosen = [.. goods.Where(good => good is { IsMade: true, Value: > 0 } && (filter.Length == 0 || filter.Contains(good.Type)))];
        random.Shuffle<TradeGood>(chosen);
        chosen = [.. chosen.Take(random.Whole(rate.MinTypeCount, rate.MaxTypeCount))];
        if (chosen.Length == 0) return [];

        var counts = new OrderedDictionary<TradeGood, int>();
        int cheapest = chosen.Min(good => good.Value);
        for (int draw = 0; draw < MostDraws && value >= cheapest; draw++)
        {
            var good = chosen[draw % chosen.Length];
            int count = random.Whole(0, (int)(value / good.Value) + 1);
            if (count > 0) counts[good] = counts.GetValueOrDefault(good) + count;
            value -= count * good.Value;
        }
        return counts.Count > 0 ? [.. counts.Select(pair => (pair.Key, pair.Value))] : [(chosen[0], LeastCount)];
    }

    TradingBoatCabin CabinFor((TradeGood Good, int Count) total, float value, int cabins)
    {
        var wanted = new ResourceData
        {
            ResourceType = total.Good.Type,
            ProductValue = total.Good.Value,
            ElixirValue = total.Good.ElixirValue,
            CurrentValuePerMinute = total.Count,
            TotalProductValue = value,
        };
        var rewards = config.RewardValues.OrderBy(reward => reward.ResourceType != config.RewardDefault).Select(reward => new TradingRewardData
        {
            ResourceType = reward.ResourceType,
            RewardCount = Math.Max(1, (int)MathF.Round(value / reward.RewardValue) / cabins),
        });
        return new() { ResourceDatas = [wanted], RewardDatas = [.. rewards] };
    }

    /// <summary>Spreads the total of a product over its cabins. None asks for nothing.</summary>
    static void Share(List<ResourceData> cabins)
    {
        float total = cabins[0].CurrentValuePerMinute, rest = total;
        foreach (var (done, cabin) in cabins.Index())
        {
            cabin.Count = rest == 0 ? total : MathF.Max(1, RoundFromHigherPointFive(rest / (cabins.Count - done)));
            cabin.ElixirValue *= cabin.Count;
            rest -= cabin.Count;
        }
    }

    static int RoundFromHigherPointFive(float number) => (int)MathF.Floor(number + 0.5f);
}
