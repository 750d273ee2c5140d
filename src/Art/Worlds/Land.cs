using Art.Looks;

namespace Art.Worlds;

/// <summary>A landscape with room for what is built: hills flatten towards its clearings, and nothing wild grows there.</summary>
/// <param name="covered">Where nothing may grow either, but the ground stays as it is.</param>
public sealed class Land(Landscape landscape, IReadOnlyList<Clearing> free, IReadOnlyList<Clearing>? covered = null)
{
    const int Columns = 78, Lines = 56, Tile = 13;
    const float Cell = 1.13f;
    const float Slope = 6, Grass = 0.6f; // what reaches no farther throws no shadow
    readonly Clearings clearings = new(landscape.Island, free), bare = new(landscape.Island, [.. free, .. covered ?? []]);
    readonly List<(Mesh Mesh, Matrix4x4 Place, float Glow)> things = [];
    readonly List<(Aura Aura, Vector3 At)> auras = [];
    readonly List<Vector3> trees = [];
    readonly List<(Mesh Mesh, Matrix4x4 Place)> ground = [];
    Task? settling;

    public Landscape Landscape => landscape;
    public Island Island => landscape.Island;

    /// <summary>A rectangle of X and Z that holds all of it.</summary>
    public Rect Bounds => Rect.Around(default, 2 * Island.Radii.X, 2 * Island.Radii.Y);

    public float HeightAt(Vector2 at) => Island.HeightAt(at, wildness: Island.Smooth(clearings.DistanceFrom(at) / Slope));
    public Vector3 On(Vector2 at) => new(at.X, HeightAt(at), at.Y);

    /// <summary>Neither water nor a hill.</summary>
    public bool IsLevel(Vector2 at) => Island.Inland(at) > 1 && HeightAt(at) < Island.Meadow + 0.3f;

    /// <summary>Has it made on another thread, as somebody will look at it soon.</summary>
    public Task Prepare() => settling ??= Task.Run(Settle);

    /// <summary>Draws it with all that moves, shines and smokes.</summary>
    public void Draw(View view)
    {
        Prepare().Wait();
        view.Scenery.Mood = landscape.Mood;
        foreach (var (mesh, place) in ground) view.Scenery.Of(mesh).Add(place);
        foreach (var (mesh, place, glow) in things) view.Scenery.Of(mesh, mesh.Reach < Grass ? Shadow.None : Shadow.Casts).Add(place, new(1, 1, 1, glow));
        foreach (var (aura, at) in auras) aura.Draw(view, at);
    }

    /// <summary>The foot of the nearest tree under the pointer.</summary>
    public Vector3? TreeUnder(Ray pointer)
    {
        var nearest = (Vector3?)null;
        var shortest = float.PositiveInfinity;
        foreach (var tree in trees)
            if (pointer.HitBox(tree - new Vector3(0.9f, 0, 0.9f), tree + new Vector3(0.9f, 2.8f, 0.9f)) is { } distance && distance < shortest) (nearest, shortest) = (tree, distance);
        return nearest;
    }

    /// <summary>Whether something tall would stand between the player and a clearing.</summary>
    bool Hides(Vector2 at, Mesh mesh)
    {
        for (float behind = 1; behind < mesh.Reach; behind++)
            if (clearings.DistanceFrom(at - new Vector2(0, behind)) < 0) return true;
        return false;
    }

    void Settle()
    {
        BuildGround();
        foreach (var (aura, at) in landscape.Auras) auras.Add((aura, On(at)));
        var random = new Random(21);
        var taken = new List<(Vector2 At, float Apart)>();
        foreach (var (mesh, at, yaw, glow) in landscape.Landmarks)
        {
            things.Add((mesh, Matrix4x4.CreateRotationY(yaw) * Matrix4x4.CreateTranslation(at.X, MathF.Max(HeightAt(at), Island.Meadow), at.Y), glow));
            taken.Add((at, 3));
        }
        foreach (var growth in landscape.Wild)
            for (int i = 0, tries = 0; i < growth.Count && tries < 4000; tries++)
            {
                var at = new Vector2(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1) * Island.Radii * 1.15f;
                if (!MayGrow(growth, at) || taken.Exists(other => Vector2.Distance(other.At, at) < MathF.Max(other.Apart, growth.Apart))) continue;
                taken.Add((at, growth.Apart));
                things.Add((growth.Mesh, Matrix4x4.CreateScale(0.85f + 0.4f * random.NextSingle()) * Matrix4x4.CreateRotationY(random.NextSingle() * MathF.Tau) * Matrix4x4.CreateTranslation(On(at)), growth.Glow));
                if (growth.Sheds) trees.Add(On(at));
                if (growth.Aura is { } aura) auras.Add((aura, On(at)));
                i++;
            }
    }

    bool MayGrow(Growth growth, Vector2 at) =>
        bare.DistanceFrom(at) > growth.Mesh.Reach * 0.4f && Island.Inland(at) is var inland && inland >= growth.LeastInland && inland <= growth.MostInland
        && !Hides(at, growth.Mesh) && !landscape.IsKeptFree(at) && !IsSteep(at);

    bool IsSteep(Vector2 at) => MathF.Abs(HeightAt(at + Vector2.UnitX) - HeightAt(at - Vector2.UnitX)) + MathF.Abs(HeightAt(at + Vector2.UnitY) - HeightAt(at - Vector2.UnitY)) > 1.1f;

    /// <summary>In tiles, as the camera never sees all of it.</summary>
    void BuildGround()
    {
        var random = new Random(5);
        var points = new Vector3[Columns + 1, Lines + 1];
        for (int i = 0; i <= Columns; i++)
            for (int j = 0; j <= Lines; j++) points[i, j] = On(new Vector2(i - Columns / 2f + Shift(), j - Lines / 2f + Shift()) * Cell);
        for (int column = 0; column < Columns; column += Tile)
            for (int line = 0; line < Lines; line += Tile) Build(column, line);

        void Build(int column, int line)
        {
            var middle = new Vector3(column + Tile / 2f - Columns / 2f, 0, line + Tile / 2f - Lines / 2f) * Cell;
            var mesh = new MeshBuilder { ColorVariation = 0.035f, Place = Matrix4x4.CreateTranslation(-middle) };
            for (int i = column; i < Math.Min(column + Tile, Columns); i++)
                for (int j = line; j < Math.Min(line + Tile, Lines); j++) Lay(mesh, i, j);
            ground.Add((mesh.Build(isGround: true), Matrix4x4.CreateTranslation(middle)));
        }

        void Lay(MeshBuilder mesh, int i, int j)
        {
            Vector3 a = points[i, j], b = points[i, j + 1], c = points[i + 1, j + 1], d = points[i + 1, j];
            if (MathF.Max(MathF.Max(a.Y, b.Y), MathF.Max(c.Y, d.Y)) < -1.5f) return;
            if ((i + j) % 2 == 0) { Face(mesh, a, b, c); Face(mesh, a, c, d); }
            else { Face(mesh, a, b, d); Face(mesh, b, c, d); }
        }

        float Shift() => (random.NextSingle() - 0.5f) * 0.6f;

        void Face(MeshBuilder mesh, Vector3 a, Vector3 b, Vector3 c)
        {
            var middle = (a + b + c) / 3;
            var at = new Vector2(middle.X, middle.Z);
            float patch = (MathF.Sin(at.X * 0.5f + 1 + 1.3f * MathF.Sin(at.Y * 0.23f)) * MathF.Cos(at.Y * 0.42f + 1.1f * MathF.Sin(at.X * 0.19f)) + 0.35f * MathF.Sin(at.X * 1.2f + at.Y)) / 1.35f;
            mesh.Triangle(a, b, c, landscape.Ground(new(at, Island.Inland(at), middle.Y, Vector3.Normalize(Vector3.Cross(b - a, c - a)).Y, patch)));
        }
    }
}
