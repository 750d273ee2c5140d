using Art.Products;

namespace Art.Figures;

/// <summary>The elders who are known by their cards only. Each sat for his picture with his work on his head.</summary>
static class ElderCousins
{
    public static readonly Dictionary<string, ElderLook> All = new()
    {
        ["Milk"] = Wearing("Milk", Blue, White, hasGlasses: true),
        ["Sugar"] = Wearing("Sugar", Green, Pink, hasBeard: true),
        ["Cocoa"] = Wearing("Cocoa", DarkGreen, Orange, hasBeard: true),
        ["Syrup"] = Wearing("Syrup", Amber, Brown, hasGlasses: true),
        ["Butter"] = Wearing("Butter", Navy, Yellow),
        ["Resaw"] = Wearing("Plank", Red, LightWood, hasBeard: true),
        ["Chocolate"] = Wearing("Chocolate", Brown, Pink, hasGlasses: true),
        ["CocoaPowder"] = Wearing("CocoaPowder", GreyWood, Brown, hasBeard: true, hasGlasses: true),
        ["Pancake"] = Wearing("Pancake", Teal, Cream, hasGlasses: true),
        ["Cookie"] = Wearing("Cookie", Plum, Dough, hasBeard: true),
        ["Custard"] = Wearing("Custard", Slate, Yellow, hasBeard: true),
        ["IceCream"] = Wearing("IceCream", Tin, Blue),
        ["Chocolatine"] = Wearing("Chocolatine", Navy, Red),
        ["Milkshake"] = Wearing("Milkshake", Pink, Teal, hasBeard: true),
        ["Cappuccino"] = Wearing("Cappuccino", Copper, Cream, hasGlasses: true),

        ["Flower"] = Wearing("FlowerCaravan", Green, Yellow, hasBeard: true),
        ["HoneyComb"] = Wearing("HoneyComb", Ink, Yellow),
        ["Honey"] = Wearing("Honey", Gold, Brown, hasGlasses: true),
        ["Peach"] = Wearing("Peach", Leaf, Orange, hasBeard: true),
        ["SweetTea"] = Wearing("SweetTea", Teal, Amber, hasBeard: true),
        ["Tea"] = Wearing("Tea", Plum, Pearl, hasGlasses: true),
        ["Pork"] = Wearing("Pork", DarkWood, Pink, hasBeard: true),
        ["Tomato"] = Wearing("Tomato", DarkGreen, Red),
        ["Pineapple"] = Wearing("Pineapple", Blue, Yellow, hasGlasses: true),
        ["Sausage"] = Wearing("Sausage", White, Red, hasBeard: true),
        ["Ketchup"] = Wearing("Ketchup", Red, White),
        ["TropicalSkewer"] = Wearing("TropicalSkewer", Orange, Teal, hasBeard: true),
        ["Caravan"] = new(Amber, Teal, ElderHeadgear.Turban, ElderTools.Stick),

        ["EventMinerGold"] = Miner(Brown, Gold, hasBeard: true),
        ["EventMinerAmber"] = Miner(Slate, Amber, hasBeard: true),
        ["EventMinerSapphire"] = Miner(Navy, Blue, hasBeard: false),
        ["EventMinerEmerald"] = Miner(DarkGreen, Leaf, hasBeard: true),
        ["EventMinerDiamond"] = Miner(Plum, Tin, hasBeard: false),
        ["EventMinerElevator"] = new(Red, Gold, ElderHeadgear.SailorsCap, ElderTools.Stick, HasBeard: true, HasGlasses: true),
        ["EventMinerWarehouse"] = new(GreyWood, Paper, ElderHeadgear.Carrying(Pieces.Crate), ElderTools.Stick, HasGlasses: true),
    };

    static ElderLook Wearing(string ware, Color coat, Color trim, bool hasBeard = false, bool hasGlasses = false) =>
        new(coat, trim, ElderHeadgear.Carrying(Wares.Of(ware).Build), ElderTools.Stick, hasBeard, hasGlasses);

    static ElderLook Miner(Color coat, Color stone, bool hasBeard) => new(coat, stone, mesh =>
    {
        ElderHeadgear.MinersHelmet(mesh);
        mesh.Nugget(new(0, 0.44f, 0), new(0.28f, 0.26f, 0.24f), stone);
    }, ElderTools.Pick, hasBeard);
}
