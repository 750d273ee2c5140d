namespace Art.Battle;

/// <summary>One piece of something that can come down.</summary>
/// <param name="Mesh">About its own middle, and 1 across.</param>
/// <param name="Holds">It is knocked off when the whole has less than this share of its life left.</param>
public readonly record struct Brick(Mesh Mesh, Vector3 Middle, Vector3 Size, Color Paint, float Holds = 0, float Lean = 0);

/// <summary>A toy that is put together from loose pieces. It looks along Z. Blows knock off some of them, and at last all tumble down.</summary>
public sealed class Brickwork(IReadOnlyList<Brick> bricks)
{
    const float Gravity = 22, Shrinking = 0.4f, LooseLie = 1.4f;
    readonly double?[] fellAt = new double?[bricks.Count];

    /// <summary>How long it takes from the first to the last piece that gives way.</summary>
    public float Collapse { get; init; } = 0.15f;
    /// <summary>Seconds for which the pieces lie about after that.</summary>
    public float Lies { get; init; } = 1.6f;

    /// <summary>Draws it whole, as it was built.</summary>
    public void Draw(View view, in Matrix4x4 place) => Draw(view, place, life: 1, now: 0, goneAt: null, glow: 0);

    /// <param name="life">The share that is left.</param>
    /// <param name="goneAt">When it fell, by the clock that tells <paramref name="now"/>.</param>
    public void Draw(View view, in Matrix4x4 place, float life, double now, double? goneAt, float glow)
    {
        for (int i = 0; i < bricks.Count; i++)
        {
            var brick = bricks[i];
            if (life >= brick.Holds) fellAt[i] = null;
            else if (goneAt == null) fellAt[i] ??= now;
            float time = (float)(now - (fellAt[i] ?? goneAt + Collapse * Chance(i, 1) ?? now));
            float size = Math.Clamp(((fellAt[i] != null ? LooseLie : Lies) - time) / Shrinking, 0, 1);
            if (size == 0) continue;
            var at = time > 0 ? Tumble(brick, i, time) : Matrix4x4.CreateRotationZ(brick.Lean) * Matrix4x4.CreateTranslation(brick.Middle);
            var tint = new Vector4(brick.Paint.Red / 255f, brick.Paint.Green / 255f, brick.Paint.Blue / 255f, time > 0 ? 0 : glow);
            view.Scenery.Of(brick.Mesh).Add(Matrix4x4.CreateScale(brick.Size * size) * at * place, tint);
        }
    }

    /// <summary>Where a piece is at a time after its fall began: it is thrown up and outwards, lands, hops once and lies still.</summary>
    static Matrix4x4 Tumble(Brick brick, int number, float time)
    {
        float up = 2 + 6 * Chance(number, 2), rest = MathF.Min(brick.Size.Y, brick.Size.Z) / 2, drop = MathF.Max(0, brick.Middle.Y - rest);
        float flight = (up + MathF.Sqrt(up * up + 2 * Gravity * drop)) / Gravity, hop = Math.Clamp((time - flight) / 0.3f, 0, 1);
        float height = time < flight ? drop + up * time - Gravity * time * time / 2 : 1.6f * hop * (1 - hop);
        float way = MathF.Min(time, flight) + 0.12f * hop, turned = way / (flight + 0.12f);
        var speed = new Vector3(brick.Middle.X * 0.2f + 4 * (Chance(number, 3) - 0.5f), 0, 6 * (Chance(number, 4) - 0.55f));
        var turn = Matrix4x4.CreateFromYawPitchRoll(turned * 5 * (Chance(number, 5) - 0.5f), turned * MathF.PI * (number % 3 == 0 ? 1.8f : -0.55f), 0);
        return turn * Matrix4x4.CreateTranslation((brick.Middle + speed * way) with { Y = rest + height });
    }

    /// <summary>A number from 0 to 1 that looks like chance, but is the same in every frame.</summary>
    internal static float Chance(int number, int use) =>
        (uint)((number * 7 + use * 131 + 5) * (number * 13 + use * 17 + 3) * 2654435761L) / (float)uint.MaxValue;
}
