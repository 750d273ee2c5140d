using System.Collections.Concurrent;
using static Art.Building.Turns;
using static Art.Figures.Guests;

namespace Art.Figures;

/// <summary>Thieves: raccoons in striped shirts, on the bones of a guest. What one wears tells what he has in his pockets.</summary>
public static class Burglars
{
    const float Width = 0.9f, Chest = 0.55f, Top = 1.15f, Depth = 0.66f;
    static readonly Color fur = 0xB3AEC2, night = 0x353050;
    static readonly ConcurrentDictionary<string, Model> models = [];

    public static readonly Movement Run = new()
    {
        { Whole, new(0, Pitch(0.25f)), new(0.25f, Pitch(0.2f), Up(0.2f)), new(0.5f, Pitch(0.25f)), new(0.75f, Pitch(0.2f), Up(0.2f)), new(1, Pitch(0.25f)) },
        { Body, Sway(Roll(0.12f)) }, { LeftLeg, Sway(Pitch(1.1f)) }, { RightLeg, Sway(Pitch(-1.1f)) },
        { LeftArm, Swing(Pitch(-1.7f), Pitch(-1.1f)) }, { RightArm, Swing(Pitch(-1.1f), Pitch(-1.7f)) },
    };

    /// <summary>Shovels things over his shoulder with both paws.</summary>
    public static readonly Movement Loot = new()
    {
        { Body, Swing(Pitch(0.45f), Pitch(-0.1f)) }, { LeftArm, Swing(Pitch(-0.8f), Pitch(-3)) }, { RightArm, Swing(Pitch(-3), Pitch(-0.8f)) },
    };

    public static readonly Movement Flinch = new()
    {
        { Body, Sway(Roll(0.3f)) }, { Hat, Swing(default, Roll(0.5f), Up(0.5f)) }, { LeftArm, Keep(Roll(-2.4f)) }, { RightArm, Keep(Roll(2.4f)) },
    };

    /// <summary>The colours of their caps.</summary>
    static readonly Dictionary<string, Color> caps = new() { ["sack"] = Gold, ["bottle"] = Purple, ["mask"] = Pink };

    public static IEnumerable<string> Skins => caps.Keys;

    /// <param name="skin">One of <see cref="Skins"/>.</param>
    public static Model Of(string skin) => models.GetOrAdd(skin, Dress);

    static Model Dress(string skin)
    {
        var color = caps[skin];
        return new(
        [
            new(Sew(_ => { }), Vector3.Zero),
            new(Sew(Trunk), Vector3.UnitY * 0.24f, Whole),
            new(Sew(mesh => Cap(mesh, color)), new(0, Top, 0), Body),
            new(Sew(Paw), new(-Width / 2 - 0.08f, Chest, 0.05f), Body),
            new(Sew(Paw), new(Width / 2 + 0.08f, Chest, 0.05f), Body),
            new(Sew(Leg), new(-Width / 4, 0.3f, 0), Whole),
            new(Sew(Leg), new(Width / 4, 0.3f, 0), Whole),
        ], Make.Mesh(mesh => mesh.Box(Vector3.Zero, new(Width + 0.25f, Top + 0.35f, 0.3f), White, 0.8f)))
        { Face = Body };
    }

    static void Trunk(MeshBuilder mesh)
    {
        mesh.Box(Vector3.Zero, new(Width * 0.9f, Chest, Depth), White);
        mesh.Box(new(0, Chest, 0), new(Width * 1.1f, Top - Chest, Depth), fur, 0.9f);
        for (int i = 0; i < 4; i++) mesh.Box(new(0, 0.1f + i * 0.09f, -0.45f - i * 0.2f), new(0.3f, 0.28f, 0.2f), i % 2 == 0 ? fur : night);
        mesh.Rim = 0;
        for (int i = 0; i < 3; i++) mesh.Box(new(0, 0.03f + i * 0.18f, 0), new(Width * 0.92f, 0.09f, Depth * 1.03f), night);
        mesh.Box(new(0, Chest + 0.2f, 0), new(Width * 1.1f, 0.27f, Depth * 1.02f), night, 0.97f);
        foreach (int side in Sides.Both)
        {
            mesh.Patch(new(side * 0.22f, Chest + 0.34f, Depth / 2 + 0.02f), 0.22f, 0.17f, White);
            mesh.Patch(new(side * 0.22f + 0.05f, Chest + 0.33f, Depth / 2 + 0.03f), 0.09f, 0.13f, Ink);
        }
        mesh.Box(new(0, Chest + 0.02f, Depth / 2 + 0.06f), new(0.34f, 0.2f, 0.24f), Cream, 0.8f);
        mesh.Nugget(new(0, Chest + 0.19f, Depth / 2 + 0.2f), new(0.08f), Ink);
    }

    static void Paw(MeshBuilder mesh) => mesh.Box(new(0, -0.42f, 0), new(0.19f, 0.46f, 0.2f), night, hasUnderside: true);

    static void Cap(MeshBuilder mesh, Color color)
    {
        mesh.Box(new(0, -0.04f, -0.04f), new(0.62f, 0.26f, 0.56f), color, 0.7f);
        foreach (int side in Sides.Both) mesh.Prism(new(side * 0.42f, -0.03f, 0), 0.17f, 0, 0.34f, 4, fur);
        mesh.Rim = 0;
        mesh.Nugget(new(0, 0.32f, -0.04f), new(0.12f), White);
    }
}
