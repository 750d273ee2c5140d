namespace Art.Looks;

/// <summary>How a piece of road or ground comes: it rises a little, falls into its place while it grows, and bulges once.</summary>
public static class DropIn
{
    /// <summary>Seconds until it lands.</summary>
    public const float DropDuration = 0.5f;
    const float DropHeight = 4, Rising = 0.3f, Bulge = 0.3f, BulgeTime = 0.25f, Small = 0.25f;

    /// <param name="time">Seconds since it began, from 0 on.</param>
    /// <param name="place">Where it lies in the end.</param>
    public static Matrix4x4 At(float time, in Matrix4x4 place)
    {
        if (time >= DropDuration + BulgeTime) return place;
        if (time >= DropDuration) return Sized(1 + Bulge * MathF.Sin(MathF.PI * (time - DropDuration) / BulgeTime), 0, place);
        float share = time / DropDuration;
        if (share < Rising) return Sized(Small * share / Rising, DropHeight * (0.85f + 0.15f * share / Rising), place);
        float fallen = MathF.Pow((share - Rising) / (1 - Rising), 3);
        return Sized(float.Lerp(Small, 1, fallen), DropHeight * (1 - fallen), place);
    }

    static Matrix4x4 Sized(float size, float height, in Matrix4x4 place) =>
        Matrix4x4.CreateScale(size, 1, size) * place * Matrix4x4.CreateTranslation(0, height, 0);
}
