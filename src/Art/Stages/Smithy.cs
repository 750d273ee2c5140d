using Art.Looks;
using Art.Products;

namespace Art.Stages;

/// <summary>The yard of the forge: its anvil, what happens there, and the stands for what comes of it.</summary>
public static class Smithy
{
    /// <summary>Seconds from the last blow until a weapon is on its stand.</summary>
    public const float ShowTime = 2.2f;
    /// <summary>Seconds of it in which the weapon is only admired.</summary>
    public const float AdmiringTime = Admiring * ShowTime;
    /// <summary>How a weapon lies in the arms of an orc.</summary>
    public static readonly Matrix4x4 InArms = Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(0.7f, 0.62f, 0.6f);
    const int OnStand = 5;
    const float Top = 1.05f, Admiring = 0.7f;
    static readonly Plume sparks = Aura.Sparks with { Count = 14, Radius = 0.11f, Way = new(0, 1.5f, 0.3f), Spread = 1.1f, Seconds = 0.6f };
    static readonly Plume glitter = Aura.Sparks with { Count = 12, Radius = 0.11f, Way = new(0, 1.4f, 0), Spread = 1.2f, Seconds = 0.9f };
    static readonly Mesh ingot = Make.Mesh(mesh => mesh.Box(Vector3.Zero, new(0.95f, 0.2f, 0.42f), Ember, 0.8f));

    public static readonly Mesh Anvil = Make.Outlined(mesh =>
    {
        mesh.Prism(Vector3.Zero, 0.62f, 0.55f, 0.42f, 7, DarkWood);
        mesh.Box(new(0, 0.42f, 0), new(0.8f, 0.32f, 0.55f), Iron.Shade(0.85f), 0.6f);
        mesh.Box(new(0, 0.74f, 0), new(1.05f, Top - 0.74f, 0.6f), Iron, 1.12f);
        mesh.Beam(new(0.5f, 0.9f, 0), new(1, 0.98f, 0), 0.28f, Iron, 0.2f);
    });

    static readonly Mesh stand = Make.Mesh(mesh =>
    {
        mesh.Box(new(0, -0.05f, 0), new(1.7f, 0.17f, 0.75f), Wood, 0.95f);
        foreach (int side in Sides.Both) mesh.Post(side * 0.76f, -0.28f, 1.05f, DarkWood);
        mesh.Beam(new(-0.88f, 0.9f, -0.26f), new(0.88f, 0.94f, -0.26f), 0.13f, LightWood);
    });

    /// <summary>Where an ingredient lies before the anvil, seen from the anvil.</summary>
    public static Vector3 PlaceOfIngredient(int number) => new((number % 4 - 1.5f) * 0.4f, number / 8 * 0.32f, 1 + number / 4 % 2 * 0.4f);

    /// <summary>Draws the work on the anvil: a glowing lump that shrinks, and the weapon that grows out of it.</summary>
    public static void DrawWork(View view, Vector3 anvil, Mesh weapon, float progress, bool isHammered)
    {
        var top = anvil + new Vector3(0, Top, 0);
        float jolt = isHammered ? 0.06f * MathF.Max(0, MathF.Sin(view.Time * 10.5f)) : 0;
        view.Draw(ingot, Matrix4x4.CreateScale(1 - 0.5f * progress) * Matrix4x4.CreateTranslation(top));
        var lying = Matrix4x4.CreateTranslation(0, -0.7f, 0) * Matrix4x4.CreateRotationZ(-MathF.PI / 2) * Matrix4x4.CreateRotationX(-1);
        view.Draw(weapon, lying * Matrix4x4.CreateScale(progress) * Matrix4x4.CreateTranslation(top + new Vector3(0, 0.15f + jolt, 0)));
        if (isHammered) sparks.Draw(view, top);
    }

    /// <summary>Draws a finished weapon, which rises, turns to be admired, and hops to its stand.</summary>
    /// <param name="share">How much of <see cref="ShowTime"/> has passed, from 0 to 1.</param>
    public static void DrawFinished(View view, Vector3 anvil, Vector3 goal, Mesh weapon, float share)
    {
        float rise = 1 - MathF.Pow(1 - MathF.Min(1, share / Admiring), 3), hop = MathF.Max(0, share - Admiring) / (1 - Admiring);
        var at = Vector3.Lerp(anvil + new Vector3(0, Top + 1.2f * rise, 0), goal, hop) + 4 * hop * (1 - hop) * Vector3.UnitY;
        var turn = Matrix4x4.CreateRotationY(rise * 2 * MathF.Tau) * Matrix4x4.CreateRotationX(-0.4f);
        view.Draw(weapon, Matrix4x4.CreateScale(1 + 0.8f * rise * (1 - hop)) * turn * Matrix4x4.CreateTranslation(at));
        if (hop == 0) glitter.Draw(view, at + Vector3.UnitY);
    }

    /// <summary>A stand shows five weapons at most, and one siege machine.</summary>
    public static void DrawStand(View view, Vector3 at, Ware kind, int level, int count)
    {
        if (!view.Camera.Sees(at, 3)) return;
        view.Draw(stand, Matrix4x4.CreateTranslation(at));
        bool isLarge = kind == Workshop.SiegeMachine;
        var leaning = isLarge ? Matrix4x4.Identity : Matrix4x4.CreateRotationY(0.5f) * Matrix4x4.CreateRotationX(-0.3f);
        for (int i = Math.Min(count, isLarge ? 1 : OnStand) - 1; i >= 0; i--)
            view.Draw(Armoury.Of(kind, level), leaning * Matrix4x4.CreateTranslation(at + new Vector3(isLarge ? 0 : 0.3f * i - 0.6f, 0.12f, 0.15f)));
    }
}
