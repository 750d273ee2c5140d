using Art.Figures;
using Art.Products;

namespace Art.Stages;

/// <summary>All that shows of a stage: the plot while it is for sale, what is built there, what grows there, and what it makes.</summary>
/// <param name="Building">The machine, or what stands beside the nodes.</param>
/// <param name="Ware">What hangs on its signs.</param>
/// <param name="Craft">How orcs work there.</param>
public sealed record Site(Workplace Building, Ware Ware, Craft Craft, Node? Node = null)
{
    /// <summary>Stands in the middle of the row of machines, where that one is of another kind.</summary>
    public Workplace? Second { get; init; }

    /// <param name="number">Its place in the row, from 0 on.</param>
    public Workplace BuildingAt(int number) => number == 1 && Second != null ? Second : Building;

    /// <summary>Foundations, planks, and a sign that says what it could be.</summary>
    public Mesh Plot => field ??= Plots.ForSale(Ware);
}
