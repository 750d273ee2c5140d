/*
 * Samples the heights of a land once on a grid of points, then turns the grid into meshes of up to
 * 13 by 13 cells. The constructor fills the points. Build walks them lazily, and for each cell Lay
 * makes two triangles, which Face has coloured by place, height and slope. Neighbouring tiles read
 * the same points, so their edges meet without gaps.
 */
namespace Art.Worlds;

/// <summary>Builds the ground of a land in tiles, as the camera never sees all of it.</summary>
sealed class GroundTiles
{
    public const float Cell = 1.13f;
    const int Tile = 13;
    const float Margin = 6, Deepest = -0.4f;
    readonly Landscape landscape;
    readonly int columns, lines;
    readonly Vector3[,] points;

    public GroundTiles(Land land)
    {
        landscape = land.Landscape;
        columns = 2 * (int)((land.Island.Radii.X + Margin) / Cell);
        lines = 2 * (int)((land.Island.Radii.Y + Margin) / Cell);
        points = new Vector3[columns + 1, lines + 1];
        var random = new Random(5);
        for (int i = 0; i <= columns; i++)
            for (int j = 0; j <= lines; j++) points[i, j] = land.On(new Vector2(i - columns / 2 + Shift(), j - lines / 2 + Shift()) * Cell);

        // Each point moves by at most 0.3 cells either way, so neighbours stay at least 0.4 cells
        // apart and rows never cross.
        float Shift() => landscape.IsTiled ? 0 : (random.NextSingle() - 0.5f) * 0.6f;
    }

    public IEnumerable<(Mesh Mesh, Matrix4x4 Place)> Build()
    {
        for (int column = 0; column < columns; column += Tile)
            for (int line = 0; line < lines; line += Tile)
            {
                // Corners are stored around the middle of a full tile, and the returned matrix
                // moves them back. With 26 columns, the tile from column 13 has its middle at 13 +
                // (13 - 26) / 2 = 6.5 cells.
                var middle = new Vector3(column + (Tile - columns) / 2f, 0, line + (Tile - lines) / 2f) * Cell;
                var builder = new MeshBuilder { ColorVariation = landscape.IsTiled ? 0.012f : 0.03f, Place = Matrix4x4.CreateTranslation(-middle) };
                for (int i = column; i < Math.Min(column + Tile, columns); i++)
                    for (int j = line; j < Math.Min(line + Tile, lines); j++) Lay(builder, i, j);
                if (builder.Build(isGround: true) is { Indices.Length: > 0 } mesh) yield return (mesh, Matrix4x4.CreateTranslation(middle));
            }
    }

    void Lay(MeshBuilder mesh, int i, int j)
    {
        Vector3 a = points[i, j], b = points[i, j + 1], c = points[i + 1, j + 1], d = points[i + 1, j];
        // One corner above the limit keeps the whole cell.
        if (MathF.Max(MathF.Max(a.Y, b.Y), MathF.Max(c.Y, d.Y)) < Deepest) return;
        // Even cells are cut from a to c, odd ones from b to d, so the diagonals do not all run
        // one way.
        bool isEven = (i + j) % 2 == 0;
        Face(mesh, a, b, isEven ? c : d);
        Face(mesh, isEven ? a : b, c, d);
    }

    void Face(MeshBuilder mesh, Vector3 a, Vector3 b, Vector3 c)
    {
        var middle = (a + b + c) / 3;
        var at = new Vector2(middle.X, middle.Z);
        float level = Vector3.Normalize(Vector3.Cross(b - a, c - a)).Y;
        mesh.Triangle(a, b, c, landscape.Ground(new(at, landscape.Island.Inland(at), middle.Y, level, PatchAt(at))));
    }

    static float PatchAt(Vector2 at)
    {
        float across = MathF.Sin(at.X * 0.5f + 1 + 1.3f * MathF.Sin(at.Y * 0.23f));
        float along = MathF.Cos(at.Y * 0.42f + 1.1f * MathF.Sin(at.X * 0.19f));
        // Dividing by 1 + 0.35 keeps the result between -1 and 1.
        return (across * along + 0.35f * MathF.Sin(at.X * 1.2f + at.Y)) / 1.35f;
    }
}
