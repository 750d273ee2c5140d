using Art.Figures;

namespace Art.Stages;

public enum Ripeness { Ripe, WorkedOn, Empty, Growing }

/// <summary>A thing that orcs harvest again and again: a bed, a tree, a rock. It has three looks, each at every point of the work.</summary>
/// <param name="workPlace">Where the orc stands, seen from the node. It looks to the node.</param>
public sealed class Node(Craft craft, Vector3 workPlace, Action<MeshBuilder, int, Ripeness> build)
{
    readonly Mesh?[,] looks = new Mesh?[Workplace.Looks, Enum.GetValues<Ripeness>().Length];

    public Craft Craft => craft;
    public Vector3 WorkPlace => workPlace;
    /// <summary>The part of it that moves while it is worked on.</summary>
    public Workplace? Mover { get; init; }

    /// <param name="look">From 0 on.</param>
    public Mesh Look(int look, Ripeness ripeness) => looks[look, (int)ripeness] ??= Build(look, ripeness);

    // Apart from Look, which is called in each frame and would make the closure each time.
    Mesh Build(int look, Ripeness ripeness) => Make.Mesh(mesh => build(mesh, look, ripeness));
}
