using Art.Looks;

namespace Art.Worlds;

/// <summary>A landscape with room for what is built: hills flatten towards its clearings, and nothing wild grows there.</summary>
/// <param name="covered">Where nothing may grow either, but the ground stays as it is.</param>
public sealed class Land(Landscape landscape, IReadOnlyList<Clearing> free, IReadOnlyList<Clearing>? covered = null)
{
    const int MostTries = 4000;
    const float Slope = 6;
    /// <summary>How far grass and the like reach at most. What reaches no farther throws no shadow.</summary>
    const float Grass = 0.6f;
    /// <summary>
    /// The reach from which on a plant is tall, and the distance that it then keeps from clearings. Nearer, it could be taken for a part of what is
    /// built there.
    /// </summary>
    const float Tall = 1.3f, TallDistance = 1.8f;
    readonly Clearings clearings = new(landscape.Island, free), bare = new(landscape.Island, [.. free, .. covered ?? []]);
    readonly List<(Mesh Mesh, Matrix4x4 Place, float Glow)> things = [];
    readonly List<(Aura Aura, Vector3 At)> auras = [];
    readonly List<Vector3> trees = [];
    readonly List<(Mesh Mesh, Matrix4x4 Place)> ground = [];
    readonly Lock gate = new();
    Task? settling;

    public Landscape Landscape => landscape;
    public Island Island => landscape.Island;

    /// <summary>A rectangle of X and Z that holds all of it.</summary>
    public Rect Bounds => Rect.Around(default, 2 * Island.Radii.X, 2 * Island.Radii.Y);

    public float HeightAt(Vector2 at) => Island.HeightAt(at, wildness: Island.Smooth(clearings.DistanceFrom(at) / Slope));
    public Vector3 On(Vector2 at) => new(at.X, HeightAt(at), at.Y);

    /// <summary>Whether a place is neither in the water, nor on a hill, nor under a landmark.</summary>
    public bool IsLevel(Vector2 at) => Island.Inland(at) > 1 && HeightAt(at) < Island.Meadow + 0.3f && !landscape.IsTaken(at);

    /// <summary>Has the land made on another thread, as somebody will look at it soon.</summary>
    public Task Prepare()
    {
        lock (gate) return settling ??= Task.Run(Settle);
    }

    /// <summary>Draws it with all that moves, shines and smokes.</summary>
    public void Draw(View view)
    {
        Prepare().Wait();
        view.Scenery.Mood = landscape.Mood;
        foreach (var (mesh, place) in ground) view.Scenery.Of(mesh).Add(place);
        foreach (var (mesh, place, glow) in things) view.Scenery.Of(mesh, mesh.Reach < Grass ? Shadow.None : Shadow.Casts).Add(place, new(1, 1, 1, glow));
        foreach (var (aura, at) in auras) aura.Draw(view, at);
    }

    /// <summary>The foot of the nearest tree under the pointer. There is none until the land is made, and so could be seen.</summary>
    public Vector3? TreeUnder(Ray pointer)
    {
        if (settling is not { IsCompletedSuccessfully: true }) return null;
        var nearest = (Vector3?)null;
        var shortest = float.PositiveInfinity;
        foreach (var tree in trees)
        {
            float? distance = pointer.HitBox(tree - new Vector3(0.9f, 0, 0.9f), tree + new Vector3(0.9f, 2.8f, 0.9f));
            if (distance == null || distance >= shortest) continue;
            nearest = tree;
            shortest = distance.Value;
        }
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
        ground.AddRange(new GroundTiles(this).Build());
        foreach (var (aura, at) in landscape.Auras) auras.Add((aura, On(at)));
        var random = new Random(21);
        var taken = new List<(Vector2 At, float Apart)>();
        foreach (var (mesh, at, yaw, glow) in landscape.Landmarks)
        {
            var foot = On(at) with { Y = MathF.Max(HeightAt(at), Island.Meadow) };
            things.Add((mesh, Matrix4x4.CreateRotationY(yaw) * Matrix4x4.CreateTranslation(foot), glow));
            taken.Add((at, 3));
        }
        foreach (var growth in landscape.Wild)
            for (int i = 0, tries = 0; i < growth.Count && tries < MostTries; tries++)
            {
                var at = new Vector2(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1) * Island.Radii * 1.15f;
                if (!MayGrow(growth, at) || taken.Exists(other => Vector2.Distance(other.At, at) < MathF.Max(other.Apart, growth.Apart))) continue;
                taken.Add((at, growth.Apart));
                Plant(growth, On(at), random);
                i++;
            }
    }

    void Plant(Growth growth, Vector3 foot, Random random)
    {
        var form = Matrix4x4.CreateScale(0.85f + 0.4f * random.NextSingle()) * Matrix4x4.CreateRotationY(random.NextSingle() * MathF.Tau);
        things.Add((growth.Mesh, form * Matrix4x4.CreateTranslation(foot), growth.Glow));
        if (growth.Sheds) trees.Add(foot);
        if (growth.Aura is { } aura) auras.Add((aura, foot));
    }

    bool MayGrow(Growth growth, Vector2 at)
    {
        float reach = growth.Mesh.Reach, inland = Island.Inland(at);
        if (inland < growth.LeastInland || inland > growth.MostInland || landscape.IsTaken(at)) return false;
        if (bare.DistanceFrom(at) <= MathF.Min(reach * 0.4f, 1.5f) || reach > Tall && clearings.DistanceFrom(at) < TallDistance) return false;
        return !Hides(at, growth.Mesh) && !IsSteep(at);
    }

    bool IsSteep(Vector2 at) => Rise(at, Vector2.UnitX) + Rise(at, Vector2.UnitY) > 1.1f;

    float Rise(Vector2 at, Vector2 way) => MathF.Abs(HeightAt(at + way) - HeightAt(at - way));
}
