using Qel.Data;

namespace Qel.Orders;

/// <summary>Decides what kind of order comes next. The kinds of a player level lie in a bag of the world; when it is empty, it is filled anew.</summary>
sealed class OrderBag(Game game, UserData userData, OrderRateConfig config)
{
    /// <summary>The bag has been filled anew.</summary>
    public Subject<Unit> OnRefreshMarbleBag { get; } = new();

    /// <summary>The last row serves all levels beyond it.</summary>
    public OrderRate Rate => Array.Find(config.OrderRates, row => row.Level == userData.Level) is { Base: > 0 } found ? found : config.OrderRates[^1];

    /// <summary>Draws the kind of one of the first orders, which are the same for everybody. The bag is not touched.</summary>
    public OrderGenerator First() => OrderGenerator.Draw(game.Random, Rate, OrderDifficultyType.Short, OrderCurrencyType.GoldType);

    public OrderGenerator Draw()
    {
        if (userData.MapData.OrderMarbleBag.IsEmpty()) Refill();
        var (difficulty, currency) = userData.MapData.OrderMarbleBag.GetElementFromBag(game.Random);
        userData.SaveMapData();
        return OrderGenerator.Draw(game.Random, Rate, difficulty, currency);
    }

    public void Return(Order order)
    {
        userData.MapData.OrderMarbleBag.ReturnElementToBag((order.OrderDifficultyType, order.Record.OrderCurrencyType));
        userData.SaveMapData();
    }

    /// <summary>Fills the bag with new kinds of orders, and throws away what is left of the old ones.</summary>
    public void Refill()
    {
        userData.MapData.OrderMarbleBag = OrderMarbleBag.Make(GeneratePoolOrders());
        userData.SaveMapData();
        OnRefreshMarbleBag.OnNext(default);
    }

    /// <summary>
    /// A level has a budget of each currency, from which each order takes as much as it is long. Long ones get their share first, short ones what is left.
    /// </summary>
    public IEnumerable<(OrderDifficultyType, OrderCurrencyType)> GeneratePoolOrders()
    {
        var rate = Rate;
        long elixir = rate.ElixirCoefficient, gold = rate.GoldCoefficient, all = elixir + gold;
        int longs = CountOf(rate.LongRate, config.LongOrderCoefficient), mediums = CountOf(rate.MediumRate, config.MediumOrderCoefficient);
        long rest = all - longs * config.LongOrderCoefficient - mediums * config.MediumOrderCoefficient;
        (OrderDifficultyType, long)[] counts =
        [
            (OrderDifficultyType.Long, longs),
            (OrderDifficultyType.Medium, mediums),
            (OrderDifficultyType.Short, rest / Math.Max(1, config.ShortOrderCoefficient)),
        ];
        foreach (var (difficulty, count) in counts)
            for (int i = 0; i < count; i++)
                if (Pay(config.GetCoefficient(difficulty)) is { } currency) yield return (difficulty, currency);

        int CountOf(float share, int coefficient) => coefficient > 0 ? (int)MathF.Ceiling(share * all) / coefficient : 0;

        OrderCurrencyType? Pay(int price)
        {
            bool hasElixir = elixir >= price, hasGold = gold >= price;
            if (!hasElixir && !hasGold) return null;
            bool isElixir = hasElixir && (!hasGold || game.Random.Whole(0, 2) == 0);
            if (isElixir) elixir -= price;
            else gold -= price;
            return isElixir ? OrderCurrencyType.ElixirType : OrderCurrencyType.GoldType;
        }
    }
}
