/*
 * Maps the name of a stage to the Site that holds its building, ware, craft and, where something
 * is harvested, its node. The whole table is made when the class is initialised, and that reads
 * the static fields of the buildings, nodes and wares it names. Callers go through Of, which turns
 * an unknown name into an error. Each Site stays in the table, so the plot mesh that it makes on
 * first use is made once for each entry.
 */
using Art.Figures;
using Art.Gathering;
using Art.Products;
using Art.Workshops;

namespace Art.Stages;

/// <summary>What each stage looks like, under the name that the tables give it. This is the only place where the two meet.</summary>
public static class Sites
{
    /// <summary>
    /// Keys are compared exactly, case included. Entries are set through the indexer, so a name
    /// written twice raises no error: the later entry silently replaces the earlier one. Use Field
    /// or Works where the craft follows from the node or the machine, and the constructor where it
    /// has to be named.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Site> All = new Dictionary<string, Site>
    {
        ["Order"] = new(OrderWell.Machine, Workshop.Crate, Crafts.Sweep),
        ["Wheat"] = new(WheatField.Yard, Harvest.Wheat, WheatField.Bed.Craft, WheatField.Bed),
        ["Flour"] = new(Mill.Machine, Kitchen.Flour, Crafts.Crank),
        ["Egg"] = new(HenParliament.Machine, Harvest.Egg, Crafts.Scatter),
        ["Apple"] = new(Orchard.Yard, Harvest.Apple, Orchard.Tree.Craft, Orchard.Tree),
        ["Syrup"] = new(StickyKettle.Machine, Kitchen.Syrup, Crafts.Stir),
        ["Pancake"] = new(FlipDeck.Machine, Kitchen.Pancake, Crafts.Stir),
        ["TradingDock"] = new(Pier.Machine, Workshop.Crate, Crafts.Crank),
        ["MilitaryHouse"] = new(Forge.Machine, Workshop.Sword, Crafts.Forge),
        ["ArmyBase"] = new(Barracks.Machine, Workshop.Spear, Crafts.Sweep),
        ["TinOreMining"] = new(ClinkPit.Yard, Harvest.TinOre, ClinkPit.Rock.Craft, ClinkPit.Rock),
        ["Bread"] = new(CrustHouse.Machine, Kitchen.Bread, Crafts.Knead),
        ["Cocoa"] = new(CocoaGrove.Yard, Harvest.Cocoa, CocoaGrove.Tree.Craft, CocoaGrove.Tree),
        ["Milk"] = new(MooWorks.Machine, Kitchen.Milk, Crafts.Scatter),
        ["Sugar"] = new(SweetCane.Yard, Kitchen.Sugar, SweetCane.Canes.Craft, SweetCane.Canes),
        ["Chocolate"] = new(BrownBubbler.Machine, Kitchen.Chocolate, Crafts.Stir),
        ["Cookie"] = new(CookieBench.Machine, Kitchen.Cookie, Crafts.Knead),
        ["Custard"] = new(WobbleBowl.Machine, Kitchen.Custard, Crafts.Stir),
        ["Butter"] = Field(ChurnShed.Yard, Kitchen.Butter, ChurnShed.Churn),
        ["IceCream"] = Works(ColdScoop.Machine, Kitchen.IceCream),
        ["Chocolatine"] = Works(FoldedPastry.Machine, Kitchen.Chocolatine),
        ["Milkshake"] = Works(ShakyBar.Machine, Kitchen.Milkshake),
        ["CocoaPowder"] = Works(DustRoom.Machine, Kitchen.CocoaPowder),
        ["Cappuccino"] = Works(FoamCounter.Machine, Kitchen.Cappuccino),
        ["Kiln"] = Works(SlowOven.Machine, Workshop.DriedCant),
        ["Carbonization"] = Works(SootPit.Machine, Workshop.Charcoal),
        ["Resaw"] = Works(LongSaw.Machine, Workshop.Plank),
        ["TinOreSmelting"] = Works(DripFurnace.Machine, Workshop.TinNugget),
        ["TinNuggetSmelting"] = Works(PanFoundry.Machine, Workshop.TinBar),
        ["CopperNuggetSmelting"] = Works(BellFoundry.Machine, Workshop.CopperBar),
        ["Caravan"] = new(Fair.TownHalls.Carnival, Workshop.Crate, Crafts.Sweep),
        ["Flower"] = Field(PosyPatch.Yard, Harvest.Posy, PosyPatch.Bed),
        ["HoneyComb"] = Field(HummingWagon.Yard, Harvest.HoneyComb, HummingWagon.Tree),
        ["Peach"] = Field(FuzzyTrees.Yard, Harvest.Peach, FuzzyTrees.Tree),
        ["SweetTea"] = Works(SipWagon.Machine, Kitchen.SweetTea),
        ["Honey"] = Works(SlowDrip.Machine, Kitchen.Honey),
        ["Tea"] = Works(SteamWagon.Machine, Kitchen.Tea),
        ["Pork"] = Field(NappingPen.Yard, Harvest.Pork, NappingPen.Cushion),
        ["Pineapple"] = Field(SpikyRow.Yard, Harvest.Pineapple, SpikyRow.Bed),
        ["Tomato"] = Field(RedVines.Yard, Harvest.Tomato, RedVines.Vine),
        ["Sausage"] = Works(LongGrill.Machine, Kitchen.Sausage),
        ["Ketchup"] = Works(SquashPress.Machine, Kitchen.Ketchup),
        ["TropicalSkewer"] = Works(PointedBar.Machine, Kitchen.TropicalSkewer),

        // What stages are on a map that has its own kind of them.
        ["HarbourBar"] = new(Fair.TownHalls.Beach, Workshop.Crate, Crafts.Sweep),
        ["GiantWheat"] = Field(GiantWheat.Yard, Harvest.WheatLog, GiantWheat.Stalk),
        ["CloseShave"] = Works(Debarker.Machine, Kitchen.Flour) with { Second = CantingBench.Machine },
    };

    /// <summary>
    /// The craft comes from the node, so the Site and its node cannot disagree on how orcs work
    /// there.
    /// </summary>
    static Site Field(Workplace yard, Ware ware, Node node) => new(yard, ware, node.Craft, node);
    /// <summary>
    /// Takes the craft from the second station of the list that Stations(0) gives, so a machine
    /// used here needs at least two. With fewer, the lookup fails while All is being filled, and
    /// then the whole class is unusable, not just this one stage.
    /// </summary>
    static Site Works(Workplace machine, Ware ware) => new(machine, ware, machine.Stations(0)[1].Craft);

    /// <summary>
    /// Fails loudly with the missing name in the message, so a stage added to the tables without an
    /// entry in All shows up at its first lookup.
    /// </summary>
    public static Site Of(string stage) =>
        All.TryGetValue(stage, out var site) ? site : throw new ArgumentException($"Nobody has built a '{stage}' yet.", nameof(stage));
}
