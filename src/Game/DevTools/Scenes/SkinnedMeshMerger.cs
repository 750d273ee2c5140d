using Art.Looks;
using Engine.World;

namespace Qel.DevTools;

/// <summary>Makes one mesh, and so one draw call, of all still looks below an object. Each part goes on following its own object, as a bone.</summary>
sealed class SkinnedMeshMerger(SceneObject parent) : Look
{
    const float Gravity = 18, Bounce = 0.35f, Scatter = 2.5f;

    readonly List<Bone> bones = [];
    Placement[] placements = [];
    (Scenery Scenery, Batch Batch)? drawn;
    bool isFalling;

    /// <summary>In the space of the merger's own object.</summary>
    public Mesh? Merged { get; private set; }

    /// <summary>The looks that it has taken in go. Called again, it adds those that have come since, and keeps the others.</summary>
    public void BuildMesh()
    {
        var sources = new List<StillLook>();
        parent.FindBelow(sources);
        Matrix4x4.Invert(Owner.Place, out var toOwn);
        foreach (var source in sources.Where(source => source.IsEnabled && source.Mesh.Vertices.Length > 0))
        {
            var into = source.Owner.Place * toOwn;
            Matrix4x4.Invert(into, out var bindPose);
            var moved = Change(source.Mesh, corner => corner with
            {
                Position = Vector3.Transform(corner.Position, into),
                Normal = Vector3.Normalize(Vector3.TransformNormal(corner.Normal, into)),
            });
            bones.Add(new(source.Owner, moved, bindPose));
            source.IsEnabled = false;
        }
        placements = new Placement[bones.Count];
        if (bones.Count > 0) Take(Mesh.Join(bones.Select(bone => bone.Mesh)));
    }

    /// <summary>Lets the parts fall to the height of the merger's object.</summary>
    public void DropMesh()
    {
        isFalling = true;
        foreach (var bone in bones) bone.Speed = new(Game.LooksRandom.Number(-Scatter, Scatter), Scatter, Game.LooksRandom.Number(-Scatter, Scatter));
    }

    /// <summary>Stops the parts where they are.</summary>
    public void DisablePhysic() => isFalling = false;

    /// <summary>Works the normals out from the triangles.</summary>
    public void RebuildNormal()
    {
        if (Merged == null) return;
        var corners = Merged.Vertices.ToArray();
        var sums = new Vector3[corners.Length];
        foreach (int[] triangle in Merged.Indices.ToArray().Chunk(3))
        {
            Vector3 a = corners[triangle[0]].Position, b = corners[triangle[1]].Position, c = corners[triangle[2]].Position;
            foreach (int corner in triangle) sums[corner] += Vector3.Cross(b - a, c - a);
        }
        int next = 0;
        Take(Change(Merged, corner => sums[next++] is var sum && sum != default ? corner with { Normal = Vector3.Normalize(sum) } : corner));
    }

    static Mesh Change(Mesh mesh, Func<Vertex, Vertex> change) =>
        new([.. mesh.Vertices.ToArray().Select(change)], mesh.Indices.ToArray(), mesh.Indices.Length - mesh.BareCount) { RimWidth = mesh.RimWidth };

    void Take(Mesh mesh)
    {
        Merged = mesh;
        drawn = null;
    }

    protected override void Update(float seconds)
    {
        if (!isFalling) return;
        float ground = Owner.Position.Y;
        foreach (var bone in bones)
        {
            bone.Speed -= new Vector3(0, Gravity * seconds, 0);
            var next = bone.Item.Position + bone.Speed * seconds;
            if (next.Y < ground) bone.Speed *= new Vector3(Bounce, -Bounce, Bounce);
            bone.Item.Position = next with { Y = MathF.Max(next.Y, ground) };
        }
    }

    protected override void Draw(View view)
    {
        if (Merged == null) return;
        if (drawn?.Scenery != view.Scenery) drawn = (view.Scenery, view.Scenery.Add(Merged, Shadow.Casts, bones.Count, reach: 2 * Merged.Reach + Scatter));
        for (int i = 0; i < bones.Count; i++) placements[i] = bones[i].Item.IsShown ? new(bones[i].BindPose * bones[i].Item.Place, new(1, 1, 1, 0)) : default;
        drawn!.Value.Batch.Add(placements);
    }

    sealed record Bone(SceneObject Item, Mesh Mesh, Matrix4x4 BindPose)
    {
        public Vector3 Speed { get; set; }
    }
}
