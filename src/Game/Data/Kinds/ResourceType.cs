/*
 * Numbers the goods; Appearance finds their looks by name, so renaming a member breaks that
 * lookup.
 */
namespace Qel.Data;

/// <summary>Raw resources, products and weapons. The numbers stand in saved files.</summary>
enum ResourceType
{
    None, Tree, Wheat, Timber, Flour, DriedCant,
    Plank, Charcoal, RawCopper, Apple, Egg, CopperBar,
    RawTin, TinOre, TinNugget, TinBar, Bread, Pig,
    String, Gear, Cocoa, Sugar, Chocolate, Cookie,
    Milk, Custard, Chocolatine, Butter, IceCream, Milkshake,
    /// <summary>
    /// Syrup is 33 and CocoaPowder 35; without the explicit number, it and the goods up to
    /// TropicalSkewer would shift.
    /// </summary>
    Tomato, Pancake, TomatoTart, Syrup, CocoaPowder = 35, Cappuccino,
    Flower, HoneyComb, FlowerCaravan, SweetTea, Honey, Peach,
    Tea, Pork, Sausage, Pineapple, Ketchup, TropicalSkewer,
    Sword = 1000, Bow, SiegeMachine, Spear, WarPiggy,
}
