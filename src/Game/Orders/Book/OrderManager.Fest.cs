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
    /// A fest starts. Customers who wait for an answer change their minds if they pay no less then. All others keep their products, and pay more
    /// if those suit the fest. What has been said holds when the fest is over, too.
    /// </summary>
    public void OnMarketFestStarted(OrderFest fest)
    {
        Fest = fest;
        foreach (var order in orders)
        {
            if (!order.IsConfirmed && Remake(order)) continue;
            if (order.IsRewardMultiplied || order.Requirements is not [var only] || only.ResourceType != fest.Product) continue;
            order.MultiplyRewards(fest.Multiplier);
            Publish(new OrderRemade(order));
        }
        userData.SaveMapData();
    }

    bool Remake(Order order)
    {
        var kind = OrderGenerator.Draw(Game.Random, Bag.Rate, order.OrderDifficultyType, order.Record.OrderCurrencyType);
        var record = writer.Write(kind, orders.FindAll(other => other != order), order.Id, Fest, order.OrderNumber);
        if (!record.IsRewardMultiplied || record.GoldReward < order.GoldReward || record.XpReward < order.XpReward) return false;
        order.CopyFrom(record);
        userData.UpdateOrder(order.OrderNumber, record);
        Publish(new OrderRemade(order));
        return true;
    }
}

/// <summary>A customer wants something else now, or pays more for it.</summary>
readonly record struct OrderRemade(Order Order);
