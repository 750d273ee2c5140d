/*
 * Describes the mine's island as a landscape for the distant view: its outline, its colours, a
 * single landmark in the middle and some scattered plants and rocks. The landmark, a crag with a
 * timbered entrance, is built here and shows the ore of each mine area on its front.
 */
using Art.Worlds;

namespace Art.Mine;

/// <summary>The mine's island. It is only seen from afar, on the way there: a crag with a hole in it, and pines.</summary>
public static class LongWayDown
{
    /// <summary>
    /// Must stay above Landscape, whose initializer reads it: static fields are set in order, and
    /// it would still be null there.
    /// </summary>
    static readonly Mesh crag = Make.Mesh(mesh =>
    {
        mesh.Blob(new(0, 1.2f, -0.8f), new(2.6f, 3.2f, 2), DarkStone, 0.14f);
        mesh.Blob(new(1.9f, 0.5f, -0.4f), new(1.5f, 1.7f, 1.4f), Stone, 0.14f);
        mesh.Box(new(0, 0, 0.7f), new(1.5f, 1.8f, 1.2f), Ink);
        foreach (int side in Sides.Both) mesh.Post(side * 0.85f, 1.35f, 1.9f, Wood, 0.28f);
        mesh.Beam(new(-1.2f, 1.9f, 1.35f), new(1.2f, 1.95f, 1.35f), 0.32f, LightWood);
        // Clusters stand 1.1 apart from x = -2.2 on, which centres five of them. Area 2 would land
        // at x = 0, in front of the dark entrance, so it is raised to 2.3, above the lintel.
        foreach (var (area, seam) in Ores.All.Index())
            mesh.Put(new(area * 1.1f - 2.2f, area == 2 ? 2.3f : 0, area == 2 ? 1 : 1.6f), cluster => seam.Cluster(cluster, seam.Ore), size: 1.3f);
    });

    /// <summary>
    /// The ground is flat, at height 0 throughout. Its colour is chosen in order: the stony rim,
    /// less than 1.4 inland, comes before the patches of leaf and green.
    /// </summary>
    public static readonly Landscape Landscape = new()
    {
        Name = "The Long Way Down",
        Island = new(new(20, 20), at => Island.Oval(at, 0, 0, 17, 17), _ => 0),
        Mood = new() { Water = 0x3E4C9C, Fog = 0xA8D8E4 },
        Paving = new(road: 0xE0BC80, rim: 0xA9713F, stones: 0xFFF0CC, yard: 0xE0BC80),
        Ground = spot => spot.Inland < 1.4f ? Stone : spot.Patch > 0 ? Leaf : Green,
        Landmarks = [(crag, default, 0, 0)],
        Wild = [new(Plants.Pine(DarkGreen), 14, 2), new(Plants.Rock(Stone), 10, 2)],
    };
}
