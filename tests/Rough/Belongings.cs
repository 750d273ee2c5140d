using Engine.Core;
using Qel.Data;
using Qel.Events;
using Qel.Features;
using Qel.Orders;
using Qel.Production;

namespace Tests.Rough;

/// <summary>Counts by the things themselves what a player owns on a map, wherever each is just now, and what he has been paid.</summary>
static class Belongings
{
    public static SortedDictionary<string, float> Of(Game game)
    {
        var world = game.Scenes[^1];
        var player = game.Scope.Get<UserData>();
        var all = new SortedDictionary<string, float> { ["gold"] = (float)player.Gold, ["elixir"] = (float)player.Elixir, ["gems"] = player.Gem };
        foreach (var pile in world.FindAll<Storage>()) Add(pile.ProductType, pile.ProductCount + pile.Spare);
        foreach (var product in world.FindAll<Product>(onlyActive: true))
            if (!HasSwallowed(product.Holder)) Add(product.ProductType, 1);
        foreach (var machine in world.FindAll<Machine>())
        {
            Add(machine.Area.ProductType, machine.ProductCount);
            foreach (var input in machine.Inputs) Add(input.ResourceType, input.Held);
        }
        foreach (var stock in world.FindAll<ForgeStock>())
            foreach (var type in Enum.GetValues<ResourceType>()) Add(type, stock.CountOf(type));
        foreach (var tray in player.MapData.CustomerStorages.Values)
            foreach (var (type, count) in tray) Add(type, count);
        foreach (var line in player.MapData.CaravanDatas?.Requirements ?? []) Add(line.ResourceType, line.CurrentProduct);
        foreach (var cabin in player.Part<Harbour>().TradingBoats.SelectMany(boat => boat?.Cabins ?? []))
        {
            Add(cabin.Wanted.ResourceType, cabin.Wanted.CurrentValue);
            Add(cabin.Reward.ResourceType, cabin.Reward.RewardCount);
        }
        foreach (var supply in world.FindAll<ResourceAreaAutomatic>()) all.Remove($"{supply.ProductType}"); // it never runs out
        return all;

        void Add(ResourceType type, float count)
        {
            if (count != 0) all[$"{type}"] = all.GetValueOrDefault($"{type}") + count;
        }
    }

    /// <summary>It has counted the piece already, which still flies there.</summary>
    static bool HasSwallowed(IHolder? holder) => holder is Machine or MilitaryMachine or Tray or Cabin or Caravan;
}
