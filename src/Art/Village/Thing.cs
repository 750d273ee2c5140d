using Art.Looks;

namespace Art.Village;

/// <summary>Something that is there to be seen and for nothing else. It may move, smoke, or wander about near its place.</summary>
public sealed record Thing
{
    const float Narrow = 0.5f, Headroom = 2;
    public Mesh? Mesh { get; init; }
    public Model? Figure { get; init; }
    public Movement? Movement { get; init; }
    /// <summary>How long a round of its movement takes.</summary>
    public float Seconds { get; init; } = 1;
    public Aura? Aura { get; init; }
    /// <summary>Where it is after a share of its way, seen from its place. Nowhere while it is out of sight.</summary>
    public Func<float, Matrix4x4?>? Way { get; init; }
    /// <summary>How long its way takes.</summary>
    public float WaySeconds { get; init; } = 10;
    /// <summary>How far from its place somebody would still stand in it.</summary>
    public float Breadth => Mesh == null ? Narrow : Mesh.IsFlat ? 0 : Mesh.Vertices.ToArray()
        .Where(corner => corner.Position.Y < Headroom)
        .Max(corner => new Vector2(corner.Position.X, corner.Position.Z).Length());

    public void Draw(View view, in Matrix4x4 place)
    {
        float start = 10 + place.M41 * 0.37f + place.M43 * 0.73f; // neighbours do not move in step
        if (Way == null) DrawAt(view, place, start);
        else if (Way((view.Time / WaySeconds + start) % 1) is { } at) DrawAt(view, at * place, start);
    }

    void DrawAt(View view, in Matrix4x4 place, float start)
    {
        if (Mesh != null) view.Draw(Mesh, place);
        if (Figure != null) view.Draw(Figure, place, Movement, (view.Time / Seconds + start) % 1);
        Aura?.Draw(view, place.Translation);
    }
}
