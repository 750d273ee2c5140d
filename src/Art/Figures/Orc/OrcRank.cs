using static Art.Figures.OrcHelmets;

namespace Art.Figures;

/// <summary>
/// The dress of orcs from level 16 on. Five levels make a rank, with one metal and one cloth from head to foot; within a rank the
/// helmet grows from a spike to a sun. So the colour tells the better orc from afar, and the outline from nearby.
/// </summary>
/// <param name="Points">The colour of whatever sticks out of the helmet.</param>
sealed record OrcRank(int Level, Color Metal, Color Band, Color Cloth, Color Cape, Color Points)
{
    const int Steps = 5;

    public static readonly OrcRank[] All =
    [
        new(16, Copper, DarkWood, 0xF4E3C4, 0x8A5A3C, Cream),
        new(21, Steel, Blue, Blue, Navy, White),
        new(26, Gold, Red, Red, 0xB8323A, 0xFFE27A),
        new(31, 0xA65AE8, Gold, 0x7A3FC0, 0x5A2C96, 0xFF9AD0),
        new(36, White, Gold, White, 0xFFC02E, Ember),
    ];

    /// <summary>A helmet for each level, with that level.</summary>
    public static IEnumerable<(int Level, Action<MeshBuilder> Build)> Helmets =>
        from rank in All from step in Enumerable.Range(0, Steps) select (rank.Level + step, (Action<MeshBuilder>)(mesh => rank.Helmet(mesh, step)));

    /// <summary>The rank of an orc of this level. Null for those who still wear what they find.</summary>
    public static OrcRank? Of(int level) => All.LastOrDefault(rank => rank.Level <= level);

    void Helmet(MeshBuilder mesh, int step)
    {
        Dome(mesh, Metal, Band);
        switch (step)
        {
            case 0: Spike(mesh, Points); break;
            case 1: foreach (int side in Sides.Both) Horn(mesh, side, 0.85f, Points); break;
            case 2: Feathers(mesh, 3, Points); break;
            case 3: Antlers(mesh, Points); break;
            default: Sun(mesh, Points, Band); break;
        }
    }
}
