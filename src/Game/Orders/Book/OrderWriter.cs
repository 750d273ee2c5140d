using Qel.Data;

namespace Qel.Orders;

/// <summary>Writes down a new order: its number, what it asks for, who brings it and what he pays.</summary>
sealed class OrderWriter(Game game, UserData userData, OrderConfig config, OrderRewardTypeConfig rewards, OrderWishes wishes)
{
    public bool IsNextOneOfTheFirst(List<Order> others) => NextOfTheFirst(others) != null;

    /// <param name="known">The number of an order that is written anew.</param>
    public OrderData Write(OrderGenerator kind, List<Order> others, int place, OrderFest? fest = null, int? known = null)
    {
        int number = known ?? NextNumber(others);
        bool isFirst = config.TryGetFtueData(number, out var row);
        if (!isFirst && known == null) userData.OrderNumber = number + 1;
        bool isFixed = isFirst && row!.IsFixed;
        if (isFixed) kind = kind with { OrderType = OrderType.StockRate };
        var festive = fest == null || isFirst ? null : wishes.ForFest(kind, fest.Value.Product, others);
        var requirements = festive ?? (isFixed ? config.GetOrderFixedRequirements(number) : wishes.For(ref kind, others));
        // A new customer may ask for it by chance, too. Who is waiting already changes his mind only for what is there.
        bool isFestive = festive != null || known == null && !isFirst && requirements is [var only] && only.ResourceType == fest?.Product;
        float factor = isFestive ? fest!.Value.Multiplier : 1;
        float value = requirements.Sum(wanted => wanted.Count * wanted.ProductValue);
        return new()
        {
            OrderNumber = number,
            CustomerId = number,
            SiblingIndex = place,
            Requirements = requirements,
            CustomerName = PickName(others),
            GoldReward = (int)MathF.Round((isFirst ? row!.GoldReward : Pay(kind, reward => reward.GoldValue, value))
                * userData.GetCurrentPrestigeConfig(userData.CurrentWorld).GoldEarnMultiplier * factor),
            XpReward = (int)MathF.Round((isFirst ? row!.XpReward : Pay(kind, reward => reward.XpValue, value)) * factor),
            GemReward = (int)MathF.Round(factor),
            IsRewardMultiplied = isFestive,
            OrderRewardType = kind.RewardType,
            OrderType = kind.OrderType,
            OrderDifficultType = isFirst ? OrderDifficultyType.Short : kind.Difficulty,
            OrderCurrencyType = isFirst ? row!.CurrencyType : kind.Currency,
        };
    }

    /// <summary>The number of the next of the first orders, which come again until they have been served. Null when all have been.</summary>
    int? NextOfTheFirst(List<Order> others) =>
        Array.Find(config.FtueData, row => IsStillToCome(row.OrderNumber, others))?.OrderNumber;

    bool IsStillToCome(int number, IEnumerable<Order> others) =>
        !userData.MapData.CompletedFtueOrders.Contains(number) && !others.Any(order => order.OrderNumber == number);

    public int NextNumber(List<Order> others) => NextOfTheFirst(others) ?? Math.Max(userData.OrderNumber, config.FtueData.Length + 1);

    int Pay(OrderGenerator kind, Func<OrderRewardTypeData, float> factor, float value) =>
        (int)MathF.Floor(factor(rewards.Types[kind.RewardType]) * value
            * (1 + config.GetOrderValueBoost(userData.MapData.OrderLevel)));

    /// <summary>A name that no waiting customer has, as long as there are enough.</summary>
    string PickName(List<Order> others)
    {
        var free = config.NamePool.Where(name => !others.Any(order => order.CustomerName == name)).ToList();
        return game.Random.Pick<string>(free.Count > 0 ? free : config.NamePool);
    }
}
