namespace Qel.Data;

/// <summary>Where things stand in a world.</summary>
sealed class StageSitesConfig
{
    [Sheet("StageSites", IsPartial = true)] public Table<StageType, StageSite> Sites { get; init; } = new();
    [Sheet("Landmarks", "Place")] public Table<Landmark, Vector3> Landmarks { get; init; } = new();

    /// <summary>A place as the sheets write it: so far east and north of the well.</summary>
    public static string Cell(Vector3 place) => FormattableString.Invariant($"{place.X:0.##};{0 - place.Z:0.##}");
}

/// <param name="Machine">The first machine.</param>
/// <param name="NextMachine">The way from one machine to the next.</param>
/// <param name="Nodes">What grows or lies there to be gathered.</param>
/// <param name="Supply">An input of its machines that no stage makes. It lies on a pile that never runs out.</param>
sealed record StageSite(
    Vector3 Pile,
    Vector3? Machine,
    [Column("NextMachine", MayBeEmpty = true)] Vector3 NextMachine,
    [Column("Node")] Vector3[] Nodes,
    ResourceType Supply = ResourceType.None,
    Vector3? SupplyPile = null)
{
    public const int MostMachines = 3;

    /// <summary>The place of a machine, counted from 0.</summary>
    public Vector3 PlaceOfMachine(int index) => (Machine ?? Pile) + index * NextMachine;

    /// <summary>The places of all machines that the stage can ever have.</summary>
    public Vector3[] PlacesOfMachines() => [.. Enumerable.Range(0, MostMachines).Select(PlaceOfMachine)];

    /// <summary>The places of piles, nodes and buildings. A stage with nodes has one building at most.</summary>
    public Vector3[] Places()
    {
        int buildings = Machine == null ? 0 : Nodes.Length > 0 ? 1 : MostMachines;
        Vector3[] places = [Pile, .. Nodes, .. PlacesOfMachines().Take(buildings)];
        return SupplyPile is { } supply ? [.. places, supply] : places;
    }
}
