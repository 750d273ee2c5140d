using Qel.Data;

namespace Tests.Workers;

public sealed class MachinistTests
{
    static readonly StageType[] workshops = [StageType.Flour, StageType.Egg, StageType.Syrup, StageType.Pancake, StageType.Bread];
    static readonly StageType[] chain = [StageType.Wheat, StageType.Apple, .. workshops];

    [Theory]
    [InlineData(1, 1)]
    [InlineData(1, 7)]
    [InlineData(3, 7)]
    [InlineData(5, 10)]
    public void MachinesMakeAsMuchAsTheGameSays(int orcLevel, int stageLevel)
    {
        using var world = new TestWorld();
        foreach (var type in chain) world.RaiseTo(type, stageLevel);
        foreach (var type in workshops) world.Staff(type, orcLevel);
        var made = new Dictionary<ResourceType, float>();
        world.Game.Broker.Subscribe<PlayerDid>(did =>
        {
            if (did.Key == QuestKey.CollectXResource) made[did.Data.ResourceType] = made.GetValueOrDefault(did.Data.ResourceType) + did.Data.Count;
        });
        for (int round = -5; round < 60; round++)
        {
            if (round == 0) made.Clear();
            foreach (var type in chain)
            {
                world.Clear(type);
                world.PileOf(type).ChangeCount(world.PileOf(type).StorageValue / 2);
            }
            world.Game.Advance(10);
        }
        foreach (var type in workshops)
        {
            var area = world.Open(type).ResourceArea;
            float real = made[area.ProductType] / 10, shown = area.CalculateProductCount();
            Assert.True(real / shown is > 0.85f and < 1.2f, $"{type}: {real} products a minute instead of {shown}");
        }
    }
}
