namespace Art.Looks;

/// <summary>What can be seen of the witch's magic.</summary>
public static class Spells
{
    /// <summary>Rises round whoever works at double speed.</summary>
    public static readonly Plume Haste = Glitter(0x35C8FF) with { Count = 9, Way = new(0, 2.2f, 0), Spread = 1.1f, Seconds = 0.7f };
    public static readonly Plume Trail = Glitter(0xD666FF) with { Count = 10, Way = new(0, -0.7f, 0), Spread = 0.6f, Seconds = 0.6f };
    static readonly Plume stream = Glitter(0xD666FF) with { Count = 22, Way = new(0, 3, 0), Spread = 1, Seconds = 1.1f };
    static readonly Mesh star = Make.Outlined(mesh => mesh.Nugget(Vector3.Zero, new(0.24f, 0.38f, 0.24f), Gold));

    static Plume Glitter(Color color) => new(color) { Radius = 0.17f, Growth = 0.4f, Opacity = 1.4f, Glow = 0.12f, Hardness = 0.6f };

    /// <summary>Stars circle round the caster, and glitter wells up from her.</summary>
    public static void DrawCasting(View view, Vector3 at)
    {
        const int stars = 6;
        for (int i = 0; i < stars; i++)
        {
            float angle = 2.5f * view.Time + i * MathF.Tau / stars;
            var place = new Vector3(1.4f * MathF.Sin(angle), 1.1f + 0.4f * MathF.Sin(3 * view.Time + 2 * i), 1.4f * MathF.Cos(angle));
            view.Draw(star, Matrix4x4.CreateRotationY(2 * angle) * Matrix4x4.CreateTranslation(at + place));
        }
        stream.Draw(view, at + 3.4f * Vector3.UnitY);
    }
}
