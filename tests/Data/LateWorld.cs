using Qel.Data;

namespace Tests.Data;

/// <summary>Fills a world as it is after many hours: 300 orcs, 60 stages, 6 orders.</summary>
static class LateWorld
{
    public static void Settle(UserData player)
    {
        var stages = Enum.GetValues<StageType>().Where(stage => stage >= 0).Take(60).ToArray();
        foreach (var stage in stages)
        {
            player.UnlockStage(stage);
            player.UpdateStorage((int)stage * 7919, ResourceType.Wheat, 98);
            for (int orc = 0; orc < 5; orc++) player.AddWorker($"{stage} Area", (int)stage * 100 + orc, 1 + orc);
        }
        for (int number = 1; number <= MapData.OrderPlaces; number++)
        {
            player.AddOrder(number, new()
            {
                OrderNumber = number,
                CustomerName = "Uncle Pell",
                GoldReward = 12_000,
                XpReward = 900,
                Requirements = [new() { ResourceType = ResourceType.Bread, Count = 12 }, new() { ResourceType = ResourceType.Egg, Count = 20 }],
            });
            player.MapData.OrderItemData[number - 1] = new() { OrderNumber = number };
        }
    }
}
