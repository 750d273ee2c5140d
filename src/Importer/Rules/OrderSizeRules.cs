using Importer.Reading;

namespace Importer.Rules;

/// <summary>
/// Nobody orders more than a pile holds. He would wait until it has grown, and late upgrades are dear. So cheap goods leave the orders in time.
/// </summary>
sealed class OrderSizeRules(SheetTables tables, StageMap map) : RuleSet(tables)
{
    /// <summary>The last player level that is checked. Hardly anybody gets further on an island.</summary>
    const int LastLevel = 14;

    static readonly OrderDifficultyType[] lengths = Enum.GetValues<OrderDifficultyType>();
    readonly OrderRateConfig rates = tables.Read<OrderRateConfig>(map.Scene);
    readonly OrderProductLimitConfig limits = tables.Read<OrderProductLimitConfig>(map.Scene);

    public void Check()
    {
        foreach (var (product, _, at) in Each(limits.Limits).Where(row => map.MakerOf.ContainsKey(row.Key)))
            foreach (var length in lengths)
                at.Expect(product, EndsInTime(product, length),
                    $"{LastThatFits(product, length)} at most: later orders ask for more than a pile holds", $"{length}");
        foreach (var (product, maker) in map.MakerOf.Where(made => !limits.Limits.ContainsKey(made.Key)))
            foreach (var (stage, _, at) in Each(map.Stages).Where(row => row.Key == maker))
                at.Expect(stage, lengths.All(length => EndsInTime(product, length)),
                    $"a stage with {product} in OrderProductLimitSheet: late orders ask for more than its pile holds");
    }

    bool EndsInTime(ResourceType product, OrderDifficultyType length)
    {
        int last = limits.GetLimitedLevel(product, length);
        return (last == OrderProductLimitConfig.UNLIMITED ? LastLevel : last) <= LastThatFits(product, length);
    }

    /// <summary>The last level of players at which the largest order fits into a pile.</summary>
    int LastThatFits(ResourceType product, OrderDifficultyType length)
    {
        var stage = map.Stages[map.MakerOf[product]];
        return rates.OrderRates.Take(LastLevel).TakeWhile(row => MostOf(row) <= PileAt(row.Level)).Count();

        float MostOf(OrderRate row) => MathF.Floor(MathF.Round(row.TermOf(length).Max * row.Base) * rates.GetCoefficient(length) / stage.ProductValue);
        // Players build each place up to half their own level at least.
        int PileAt(int level) => stage.Stats[Math.Clamp(level / 2, 1, stage.Stats.Length) - 1].StorageValue;
    }
}
