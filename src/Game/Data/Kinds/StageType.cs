namespace Qel.Data;

/// <summary>The sites that can stand in a world. The numbers stand in saved files; a product of the same name has another one.</summary>
enum StageType
{
    None = -1, Wheat, Flour, Kiln = 3, Resaw, Carbonization,
    Apple, Egg, CopperNuggetSmelting, TinOreMining, TinOreSmelting, TinNuggetSmelting,
    Bread, MilitaryHouse, TradingDock, ArmyBase, StorageBase, Cocoa,
    Sugar, Chocolate, Cookie, Milk, Custard, Chocolatine,
    Butter, IceCream, Milkshake, Syrup, Pancake, TomatoTart,
    CocoaPowder = 35, Cappuccino, HoneyComb, Flower, SweetTea, Honey,
    Peach, Tea, Pork, Pineapple, Tomato, Sausage,
    Ketchup, TropicalSkewer, Order = 1000, Caravan, Dock, ExpansionMap_1 = 2000,
    ExpansionMap_2, ExpansionMap_3, ExpansionMap_4, ExpansionMap_5, ExpansionMap_6, ExpansionMap_7,
    ExpansionMap_8, ExpansionMap_9, ExpansionMap_10, ExpansionMap_11, ExpansionMap_12, ExpansionMap_13,
    ExpansionMap_14, ExpansionMap_15, ExpansionMap_16, ExpansionMap_17, EventMinerGold = 3000, EventMinerAmber,
    EventMinerSapphire, EventMinerEmerald, EventMinerDiamond, EventMinerElevator, EventMinerWarehouse,
}

static class StageTypes
{
    extension(StageType type)
    {
        /// <summary>A part of the map that lies under clouds until it is opened.</summary>
        public bool IsExpansion => type is >= StageType.ExpansionMap_1 and <= StageType.ExpansionMap_17;
    }
}
