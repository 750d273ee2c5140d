/*
 * Builds the rock of the mine once, when the class is initialised, and hands out the finished
 * meshes by area. Wall makes the uneven faces, and Build puts them together around the shaft and
 * the three hollows, leaving the inside of each hollow to BuildStope. An area is built from Y 0 at
 * its top down to -AreaHeight, while a stope, its plug and its soil are built upwards from the
 * stope's floor. Light and gloom are worked into the colours of the facets, so they don't change
 * while the game runs.
 */
using static Art.Mine.Shaft;

namespace Art.Mine;

/// <summary>The rock of the mine, cut open: a mesh for each area, which hangs from that area's top.</summary>
public static class Strata
{
    /// <summary>How far the rock reaches to both sides: over the edges of the widest screens that are sold, 32 to 9.</summary>
    internal const float Reach = 36;

    /// <summary>
    /// Must stay above areas: static fields are set in the order they are written, and building the
    /// areas already reads this one.
    /// </summary>
    static readonly Action<MeshBuilder>[] leftBehind = [Pieces.Crate, mesh => Pieces.Barrel(mesh, Iron), mesh => Pieces.Sack(mesh, Straw)];
    static readonly Mesh[] areas = [.. Enumerable.Range(0, Areas).Select(area => Make.Mesh(mesh => Build(mesh, area)))];

    static readonly Mesh[] plugs = [.. Ores.All.Select(seam => Make.Mesh(mesh => BuildPlug(mesh, seam)))];

    static readonly Mesh[] soils = [.. Ores.All.Select(seam => Make.Mesh(mesh =>
    {
        // The heaps rise to the right, towards the block: the first has a vertical radius of 0.3,
        // the last, 1.65 further on, one of 0.9 and a darker shade.
        for (int heap = 0; heap < 4; heap++)
            mesh.Blob(new(heap * 0.55f, 0.1f, 0.55f), new(0.6f, 0.3f + heap * 0.2f, 0.3f), seam.Rock.Shade(1.15f - heap * 0.07f), 0.15f);
    }))];

    /// <summary>Closes the shaft below the last area.</summary>
    public static readonly Mesh Bedrock = Make.Mesh(mesh =>
    {
        // Glows redder with depth: nothing down to 0.9, then more and more, and the full mix from
        // 6.9 on. The last ore's rock at the top continues the area above.
        Wall(mesh, new(-Reach, -9), new(Reach, 0), Front, at =>
            Ores.All[^1].Rock.Towards(0xC8401E, Math.Clamp(-at.Y / 6 - 0.15f, 0, 1)).Shade(1 - Gloom(at.X)));
        // The floor of the shaft. It is 2 wide for a shaft of 1.7, so its sides disappear in the
        // rock.
        mesh.Tile(new(Lift, 0, 0), 2, 2, Ores.All[^1].Rock);
    });

    public static Mesh Of(int area) => areas[area];

    /// <summary>The rock that fills a stope until it is opened.</summary>
    public static Mesh PlugOf(int area) => plugs[area];

    /// <summary>The rubble that lies before a block until the first orc comes.</summary>
    public static Mesh SoilOf(int area) => soils[area];

    /// <summary>A face of rock in uneven facets. Its edges are straight, so that walls fit together.</summary>
    internal static void Wall(MeshBuilder mesh, Vector2 low, Vector2 high, float z, Func<Vector2, Color> colorAt, float cell = 0.95f)
    {
        // The cell is only a wish: the count is rounded and the cells are stretched to fill the
        // wall exactly. A band 6.85 wide with cells of 0.7 gets 10 columns. At least one is kept
        // for walls thinner than half a cell.
        int columns = Math.Max(1, (int)MathF.Round((high.X - low.X) / cell)), rows = Math.Max(1, (int)MathF.Round((high.Y - low.Y) / cell));
        for (int column = 0; column < columns; column++)
            for (int row = 0; row < rows; row++)
            {
                Vector3 a = At(column, row), b = At(column + 1, row), c = At(column + 1, row + 1), d = At(column, row + 1);
                // Moves the corners on by one, so the cell is split along its other diagonal. The
                // turning direction stays the same, and with it the side the facets face.
                if (Make.Scatter(column, row) < 0.5f) (a, b, c, d) = (b, c, d, a);
                Facet(a, b, c);
                Facet(a, c, d);
            }

        // One colour for the whole facet, taken at its centre, which gives the hard-edged look.
        void Facet(Vector3 a, Vector3 b, Vector3 c) => mesh.Triangle(a, b, c, colorAt(((a + b + c) / 3).AsVector2()));

        Vector3 At(int column, int row)
        {
            var at = low + (high - low) * new Vector2(column / (float)columns, row / (float)rows);
            // Corners on the rim stay put. A wall with a single row or column has no inner corners
            // and is flat, as are the slabs with their height of 0.5 and cell of 0.6.
            bool isInside = column > 0 && column < columns && row > 0 && row < rows;
            // Depends only on the corner's own place, so the cells around a corner agree on where
            // it went and no cracks open.
            var off = new Vector3(Make.Scatter(at.X, at.Y) - 0.5f, Make.Scatter(at.Y, at.X) - 0.5f, (Make.Scatter(at.X + 3, at.Y) - 0.5f) * 0.45f);
            return new Vector3(at, z) + (isInside ? off * cell * 0.6f : default);
        }
    }

    static void Build(MeshBuilder mesh, int area)
    {
        var seam = Ores.All[area];
        // The last area has no successor and blends into its own rock, which changes nothing. For
        // the others RockAt starts the blend about 2 above the bottom and completes it within 1.5,
        // along a wavy line.
        var below = Ores.All[Math.Min(area + 1, Areas - 1)].Rock;
        Wall(mesh, new(-Reach, -AreaHeight), new(LiftLeft, 0), Front, RockAt);
        Wall(mesh, new(StopeEnd, -AreaHeight), new(Reach, 0), Front, RockAt);
        Wall(mesh, new(LiftRight, -Band), new(StopeEnd, 0), Front, RockAt, 0.7f);
        // Reaches 0.5 above the top of the area, behind the end of the one above. In the first
        // area that is just the topsoil, up to the meadow.
        Wall(mesh, new(LiftLeft, -AreaHeight), new(LiftRight, 0.5f), Back - 0.1f, at => RockAt(at).Shade(0.36f), 0.8f);
        Timberwork.Lining(mesh);
        for (int stope = 0; stope < Stopes; stope++)
        {
            float floor = FloorOf(stope);
            // The slab under the hollow. The last floor is at -9.95, so its slab ends at -10.45,
            // which is -AreaHeight.
            Wall(mesh, new(LiftRight, floor - Slab), new(StopeEnd, floor), Front, RockAt, 0.6f);
            // Stopes are numbered through the whole mine: the second of the third area is 2 * 3 +
            // 1 = 7.
            mesh.Put(new(0, floor, 0), hollow => BuildStope(hollow, seam, area * Stopes + stope));
        }
        Finds.Strew(mesh, area);

        // Darker away from the shaft, in slanting layers, and slowly turning into the rock of the next area.
        Color RockAt(Vector2 at) => seam.Rock
            .Towards(below, Math.Clamp((-at.Y - AreaHeight + 2 + MathF.Sin(at.X * 0.9f) * 0.6f) / 1.5f, 0, 1))
            .Shade(1 + 0.07f * MathF.Sin(at.Y * 1.9f + MathF.Sin(at.X * 0.35f) * 2) - Gloom(at.X));
    }

    /// <summary>
    /// The share of light lost, counted from X 0: 0.18 at a distance of 10, and no more than 0.3,
    /// reached near 16.7.
    /// </summary>
    static float Gloom(float x) => MathF.Min(0.3f, MathF.Abs(x) * 0.018f);

    /// <summary>Fallen rock with a promise of ore in it, boarded up towards the shaft.</summary>
    static void BuildPlug(MeshBuilder mesh, Seam seam)
    {
        // Set back 0.2 behind the front, so that the boulders bulge out without standing far into
        // the view.
        const float face = Front - 0.2f, width = StopeEnd - LiftRight;
        Wall(mesh, new(LiftRight, 0), new(StopeEnd, Hollow), face, _ => seam.Rock.Shade(0.45f));
        for (int rock = 0; rock < 27; rock++)
        {
            // Nine boulders to a row and three rows, by remainder and whole division: rock 13 is
            // in column 4 of row 1, at a height of 1.1 and a little more.
            float x = (rock % 9 + 0.3f + 0.5f * Make.Scatter(rock, 1)) / 9 * width, y = 0.3f + rock / 9 * 0.8f + 0.25f * Make.Scatter(rock, 2);
            var at = new Vector3(LiftRight + x, y, face);
            mesh.Blob(at, new Vector3(0.5f, 0.45f, 0.2f) * (0.8f + 0.4f * Make.Scatter(rock, 3)), seam.Rock.Shade(0.56f + 0.16f * Make.Scatter(rock, 4)), 0.2f);
            // Three pieces of ore in the lowest row and one at the right end of the top row, moved
            // forward so that the boulders don't swallow them.
            if (rock is 3 or 6 or 8 or 26) mesh.Put(at + new Vector3(0, -0.25f, 0.25f), seam.Piece, lean: Make.Scatter(rock, 5) - 0.5f, size: 0.7f);
        }
        Timberwork.Barricade(mesh);
    }

    static void BuildStope(MeshBuilder mesh, Seam seam, int number)
    {
        // Goes 0.1 past the floor, the ceiling and the right end, so that no gap shows at the
        // corners.
        Wall(mesh, new(LiftRight, -0.1f), new(StopeEnd + 0.1f, Hollow + 0.1f), Back, Lit, 0.55f);
        mesh.Tile(new((LiftRight + StopeEnd) / 2, 0, (Front + Back) / 2), StopeEnd - LiftRight, Front - Back, seam.Rock.Towards(0xE8C088, 0.2f).Shade(0.9f));
        Timberwork.Props(mesh);
        // With three stopes to an area and three things in the list, each area has a crate, a
        // barrel and a sack from top to bottom. Odd numbers have theirs 1.3 further right.
        mesh.Put(new(-0.1f + number % 2 * 1.3f, 0, Back + 0.4f), leftBehind[number % leftBehind.Length], yaw: 0.3f, size: 0.75f);
        // A stack of boulders closes the right end of the hollow, every second one 0.25 further
        // in.
        for (int rock = 0; rock < 4; rock++)
            mesh.Blob(new(StopeEnd - 0.1f - rock % 2 * 0.25f, 0.3f + rock * 0.68f, 0.05f), new(0.55f, 0.55f, 0.55f), seam.Rock.Shade(0.8f), 0.2f);
        for (int tooth = 0; tooth < 7; tooth++)
        {
            float x = -1.6f + tooth * 0.9f + Make.Scatter(tooth, number) * 0.5f, length = 0.25f + 0.35f * Make.Scatter(number, tooth);
            // Leaning by half a turn makes the spike hang. Its foot is 0.05 above the ceiling and
            // so hidden in the rock.
            mesh.Put(new(x, Hollow + 0.05f, Front - 0.45f), spike => spike.Prism(default, 0.2f, 0, length, 4, seam.Rock), lean: MathF.PI);
        }
        mesh.Put(new(3.85f, 0, 0.3f), cluster => seam.Cluster(cluster, number % 2 == 0 ? seam.Accent : seam.Ore), lean: 0.3f, size: 0.9f);
        for (int glint = 0; glint < 6; glint++)
            mesh.Nugget(new(-1.8f + 5.6f * Make.Scatter(glint, number + 9), 0.9f + 1.2f * Make.Scatter(number + 4, glint), Back + 0.15f), new(0.08f), seam.Ore);

        // Paints two lights on dark rock: a warm one around the lantern, which fades out at a
        // distance of 3, and a faint one in the colour of the ore around the block, which ends at
        // 1.7. Halfway from the lantern the warm share is 0.8 * 0.5^1.3, about 0.32. Max keeps the
        // base of the power from going below 0, where the result would not be a number.
        Color Lit(Vector2 at) => seam.Rock.Shade(0.42f)
            .Towards(seam.Rock.Towards(0xFFC870, 0.35f), 0.8f * MathF.Pow(MathF.Max(0, 1 - Vector2.Distance(at, new(Shaft.Lantern, 1.7f)) / 3), 1.3f))
            .Towards(seam.Ore, 0.25f * MathF.Max(0, 1 - Vector2.Distance(at, new(Block, 0.9f)) / 1.7f));
    }
}
