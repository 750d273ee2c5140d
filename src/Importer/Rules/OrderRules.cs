using Importer.Reading;

namespace Importer.Rules;

/// <summary>The order well of a map, and what orders are drawn from.</summary>
sealed class OrderRules(SheetTables tables, StageMap map) : RuleSet(tables)
{
    readonly OrderConfig orders = tables.Read<OrderConfig>(map.Scene);
    readonly OrderRateConfig rates = tables.Read<OrderRateConfig>(map.Scene);

    public void Check()
    {
        CheckLevels(orders.Levels);
        int places = 0;
        foreach (var (row, at) in Each(orders.Levels))
        {
            at.Expect(row.NumOrderSlots, row.NumOrderSlots <= MapData.OrderPlaces && (places == 0 || row.NumOrderSlots - places is 0 or 1),
                $"one more than the level before at most, and never above {MapData.OrderPlaces}");
            at.Expect(row.RequiredManagerLevel, row.RequiredManagerLevel == 0, "0, since the well needs no elder");
            at.Expect(row.RequiredTokenLevel, row.RequiredTokenLevel == 0, "0, since the well needs no elder");
            at.Expect(row.RequiredEvolution, !row.RequiredEvolution, "false, since the well needs no elder");
            places = row.NumOrderSlots;
        }
        CheckRates();
    }

    /// <param name="levels">Of the well, or of the town hall of an event.</param>
    public void CheckLevels(OrderLevelData[] levels)
    {
        ExpectNumbered(levels);
        ExpectBetter(Each(levels), row => new { row.NumOrderSlots, row.MaxOrcWorker, row.MaxOrderProductType }, row => new { row.OrderValueBoost });
        ExpectNoFall(Each(levels).SkipLast(1), row => new { row.UpgradePrice });
        foreach (var (row, at) in Each(levels)) ExpectLook(at, row.ModelIndex);
    }

    void CheckRates()
    {
        ExpectNumbered(rates.OrderRates);
        ExpectRising(rates.OrderRates, row => row.Base);
        foreach (var (row, at) in Each(map.Levels).Skip(rates.OrderRates.Length)) at.Expect(row, false, "in OrderRateConfigSheet, too");
        ExpectSome(Each(rates.OrderRates), row => new { row.Base, row.StockRate });
        foreach (var (row, at) in Each(rates.OrderRates))
        {
            at.Expect(row.GoldFocusRate, row.GoldFocusRate + row.BalanceRate + row.XPFocusRate > 0, "more than 0, like one of its neighbours at least");
            at.Expect(row.ShortRate, row.ShortRate + row.MediumRate + row.LongRate > 0, "more than 0, like one of its neighbours at least");
            at.Expect(row.GoldCoefficient, PaysForABag(row), "so large, together with ElixirCoefficient, that they pay for a whole bag of orders");
        }
    }

    /// <summary>Orders are drawn out of a bag. Long and medium ones take more out of its gold and elixir, and all of them must find enough.</summary>
    bool PaysForABag(OrderRate row)
    {
        long total = row.GoldCoefficient + row.ElixirCoefficient;
        int longest = Math.Max(rates.LongOrderCoefficient, rates.MediumOrderCoefficient);
        return total > 0 && Taken(row.LongRate, rates.LongOrderCoefficient) + Taken(row.MediumRate, rates.MediumOrderCoefficient) <= total
            && Math.Min(row.GoldCoefficient, row.ElixirCoefficient) >= longest;

        double Taken(float rate, int each) => each == 0 ? 0 : Math.Floor(Math.Ceiling(Math.Round(rate * total, 4)) / each) * each;
    }

    /// <summary>What only holds for main worlds.</summary>
    public void CheckMainWorld()
    {
        int store = map.Stages.TryGetValue(StageType.Wheat, out var wheat) ? wheat.Stats[0].StorageValue : 0;
        ExpectNumbered(orders.FtueData);
        foreach (var (row, at) in Each(orders.FtueData))
        {
            at.Expect(row.IsFixed, row.IsFixed, "true");
            at.Expect(row.Requirements, row.Requirements is [{ ResourceType: ResourceType.Wheat } wanted] && wanted.Count <= store,
                $"wheat only, {store} at most, since nothing else may be there yet");
        }
        var limits = Read<OrderProductLimitConfig>(map.Scene);
        foreach (var (product, _, at) in Each(limits.Limits)) at.Expect(product, map.MakerOf.ContainsKey(product), "made on this map");
        CheckPriority();
        foreach (var (row, at) in Each(rates.OrderRates).Skip(1).Take(14))
            at.Expect(row.Base, HasOrderForSlowPlayers(at.Key, row.Base, limits),
                "such that players who are three levels behind in building get short orders that they can fill");
    }

    void CheckPriority()
    {
        var settings = SettingsOf(orders);
        foreach (var product in orders.ProductPriority.GroupBy(product => product))
        {
            settings.Expect(orders.ProductPriority, map.MakerOf.ContainsKey(product.Key), $"without {product.Key}, which is not made on this map");
            settings.Expect(orders.ProductPriority, product.Count() == 1, $"with {product.Key} only once");
        }
    }

    bool HasOrderForSlowPlayers(string key, long worth, OrderProductLimitConfig limits)
    {
        int level = int.Parse(key);
        return map.MakerOf.Any(product =>
        {
            var stage = map.Stages[product.Value];
            int last = limits.GetLimitedLevel(product.Key, OrderDifficultyType.Short);
            return map.Graph.GetMinLevel(product.Value) <= Math.Max(2, level - 3) && (last == OrderProductLimitConfig.UNLIMITED || level <= last)
                && stage.ProductValue <= 0.8f * worth && 0.8f * worth <= stage.Stats[0].StorageValue * stage.ProductValue;
        });
    }
}
