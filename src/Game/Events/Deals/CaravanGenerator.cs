using Engine.Tools;
using Qel.Data;

namespace Qel.Events;

/// <summary>Thinks up what a merchant offers.</summary>
sealed class CaravanGenerator(RandomSource random, CaravanRateConfig config, int level)
{
    const int MostProducts = 2, MostTries = 20;
    static readonly float[] firstShares = [0.7f, 0.4f, 0.5f, 0.3f, 0.6f];
    readonly CaravanRate rate = config.CaravanRates.LastOrDefault(row => row.Level <= level, config.CaravanRates[0]);

    /// <summary>A short, a medium and a long deal over the same one or two products. At least one pays gold, and one elixir.</summary>
    /// <param name="products">The products that are made here, with their values.</param>
    public List<CaravanProperties> GenerateCaravans(IEnumerable<(ResourceType Type, int Value)> products)
    {
        var asked = products.Where(product => product.Value > 0).ToArray();
        if (asked.Length == 0) return [];
        bool[] paysGold = [true, false, random.Whole(0, 2) == 0];
        random.Shuffle<bool>(paysGold);
        random.Shuffle<(ResourceType, int)>(asked);
        asked = asked[..random.Whole(1, Math.Min(asked.Length, MostProducts) + 1)];
        var shortest = GenerateCaravan(OrderDifficultyType.Short, rate.Short, paysGold[0], asked);
        var medium = GenerateLonger(shortest, OrderDifficultyType.Medium, rate.Medium, paysGold[1], asked);
        return [shortest, medium, GenerateLonger(medium, OrderDifficultyType.Long, rate.Long, paysGold[2], asked)];
    }

    /// <summary>A deal that pays well for a piece may want no more of them than a shorter one. Then it is thought up again.</summary>
    CaravanProperties GenerateLonger(
        CaravanProperties shorter, OrderDifficultyType type, Term term, bool paysGold, (ResourceType Type, int Value)[] asked)
    {
        for (int tries = 1; ; tries++)
        {
            var deal = GenerateCaravan(type, term, paysGold, asked);
            if (tries == MostTries || PiecesOf(deal) > PiecesOf(shorter)) return deal;
        }
    }

    static int PiecesOf(CaravanProperties deal) => deal.Requirements.Sum(line => line.Count);

    CaravanProperties GenerateCaravan(OrderDifficultyType type, Term term, bool paysGold, (ResourceType Type, int Value)[] asked)
    {
        var deal = new CaravanProperties { DealType = type, InventoryBase = MathF.Round(random.Number(term.Min, term.Max) * rate.Inventory) };
        float firstShare = asked.Length == 1 ? 1 : random.Pick(firstShares);
        foreach (var (number, (product, value)) in asked.Index())
        {
            int reward = RandomValueModifier(value);
            deal.Requirements.Add(new()
            {
                ResourceType = product,
                ProductValue = value,
                GoldReward = paysGold ? reward : 0,
                ElixirReward = paysGold ? 0 : reward,
                ExpReward = RandomValueModifier(value),
                Count = CalculateCount(deal.InventoryBase * (number == 0 ? firstShare : 1 - firstShare), reward),
            });
        }
        deal.UpdateInventoryValue();
        deal.GoldBaseInventory = deal.GoldInventory;
        deal.ElixirBaseInventory = deal.ElixirInventory;
        return deal;
    }

    int RandomValueModifier(int productValue) => Math.Max(1, productValue + (int)random.Number(rate.ValueModifierMin, rate.ValueModifierMax));

    static int CalculateCount(float value, int reward) => Math.Max(1, (int)MathF.Ceiling(MathF.Round(value, 2) / reward));
}
