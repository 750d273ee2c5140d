using Qel.Data;

namespace Tests.Orders;

/// <summary>
/// Rows for the first customers of the first world. One wants three wheat for 40 gold, the next one four. Carriers bring bread before flour, and flour
/// before wheat.
/// </summary>
static class FirstOrders
{
    /// <summary>Seconds for which a place stays empty after a rejection.</summary>
    public const int Penalty = 20;

    public static void Write(Tables tables)
    {
        var config = tables.Read<OrderConfig>(TestWorld.Name);
        ResourceType[] priority = [ResourceType.Bread, ResourceType.Flour, ResourceType.Wheat];
        priority.CopyTo(config.ProductPriority, 0);
        var first = config.FtueData;
        first[0] = new(1, 8, OrderCurrencyType.GoldType, GoldReward: 40, XpReward: 14, IsFixed: true, [new(ResourceType.Wheat, 3)]);
        first[1] = first[0] with { OrderNumber = 2, Requirements = [new(ResourceType.Wheat, 4)] };
        Array.Fill(tables.Read<OrderPenaltyConfig>(TestWorld.Name).DenyPenalties.Values, Penalty);
    }
}
