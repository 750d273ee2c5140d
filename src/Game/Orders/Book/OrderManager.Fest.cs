using Qel.Data;

namespace Qel.Orders;

/// <summary>What all customers want during a market fest, and by how much they pay more.</summary>
readonly record struct OrderFest(ResourceType Product, float Multiplier);

/// <summary>How orders follow a market fest.</summary>
partial class OrderManager
{
    /// <summary>Null while none runs.</summary>
    public OrderFest? Fest { get; set; }

    /// <summary>
    /// A fest starts, or ends with null. Customers who wait for an answer change their minds. Accepted orders keep their products;
    /// those that suit the fest pay more, also when it is over before they are served.
    /// </summary>
    public void OnMarketFestStarted(OrderFest? fest)
    {
        Fest = fest;
        foreach (var order in orders)
        {
            if (!order.IsConfirmed) Remake(order);
            else if (fest is { } now && !order.IsRewardMultiplied && order.Requirements is [var only] && only.ResourceType == now.Product)
                order.MultiplyRewards(now.Multiplier);
        }
        userData.SaveMapData();
    }

    void Remake(Order order)
    {
        var kind = OrderGenerator.Draw(Game.Random, Bag.Rate, order.OrderDifficultyType, order.Record.OrderCurrencyType);
        var record = writer.Write(kind, orders.FindAll(other => other != order), order.Id, Fest, order.OrderNumber);
        order.CopyFrom(record);
        userData.UpdateOrder(order.OrderNumber, record);
        Publish(new OrderRemade(order));
    }
}

/// <summary>A customer who had no answer yet wants something else now.</summary>
readonly record struct OrderRemade(Order Order);
