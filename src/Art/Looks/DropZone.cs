namespace Art.Looks;

/// <summary>A line of dashes that marches round a piece of ground and says: here.</summary>
public static class DropZone
{
    const float DashLength = 0.55f, Step = 0.95f, March = 1.4f, Height = 0.09f, LitLight = 0.35f, DimLight = 0.25f, LampReach = 0.6f, LampStrength = 0.3f;

    static readonly Mesh dash = Make.Mesh(mesh => mesh.Box(default, new(0.2f, 0.1f, DashLength), White, taper: 0.8f));

    /// <param name="size">Its width and its depth.</param>
    /// <param name="isLit">Whether it is the one that is meant.</param>
    public static void Draw(View view, Vector3 middle, Vector2 size, Color color, bool isLit)
    {
        if (!view.Camera.Sees(middle, size.Length() / 2)) return;
        var dashes = view.Scenery.Of(dash, Shadow.None);
        var tint = new Vector4(color.Red / 255f, color.Green / 255f, color.Blue / 255f, isLit ? LitLight : DimLight);
        float around = 2 * (size.X + size.Y), thickness = isLit ? 1.4f : 1;
        int count = (int)(around / Step);
        for (int i = 0; i < count; i++)
        {
            var (at, way) = PointAt((i * around / count + view.Time * March) % around, size);
            var place = Matrix4x4.CreateScale(thickness, 1, 1) * Matrix4x4.CreateRotationY(MathF.Atan2(way.X, way.Y));
            place.Translation = middle + new Vector3(at.X, Height, at.Y);
            dashes.Add(place, tint);
        }
        if (isLit) view.Light(middle + Vector3.UnitY, size.Length() * LampReach, color, LampStrength);
    }

    /// <summary>A point of the border and where it leads there. The corners are cut a little by the dashes, which makes them round.</summary>
    static (Vector2 At, Vector2 Way) PointAt(float along, Vector2 size)
    {
        var half = size / 2;
        if (along < size.X) return (new(along - half.X, -half.Y), Vector2.UnitX);
        along -= size.X;
        if (along < size.Y) return (new(half.X, along - half.Y), Vector2.UnitY);
        along -= size.Y;
        return along < size.X ? (new(half.X - along, half.Y), -Vector2.UnitX) : (new(-half.X, half.Y - (along - size.X)), -Vector2.UnitY);
    }
}
