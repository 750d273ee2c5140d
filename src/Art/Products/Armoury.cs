/*
 * Makes the forge's weapons in two forms, a mesh and a picture, and keeps both by kind and level.
 * Of leads through Build to the builder listed in kinds, while PictureOf leads to Paint, which
 * recolours the drawing from Icons. Both take wood and metal from Weapons.ColorsOf, so that the
 * two forms match. In the builders, the tests on the level add up: a higher level keeps the extras
 * of the lower ones.
 */
using System.Collections.Concurrent;
using Art.Battle;
using Art.Pictures;
using Engine.Interface;

namespace Art.Products;

/// <summary>The forge's weapons at each of their levels, upright and in the colours that warriors carry. Each level adds something needless.</summary>
public static class Armoury
{
    public const int Levels = Weapons.Grades;
    /// <summary>
    /// The keys are names of wares and also the first part of picture names. A ware that is missing
    /// here makes Of throw.
    /// </summary>
    static readonly Dictionary<string, Action<MeshBuilder, int>> kinds = new()
    {
        ["Spear"] = Spear,
        ["Bow"] = Bow,
        ["Sword"] = Sword,
        ["SiegeMachine"] = Catapult,
    };

    /// <summary>
    /// The level is clamped before it becomes part of the key, so all levels above the last share
    /// one mesh.
    /// </summary>
    static readonly ConcurrentDictionary<(string Kind, int Level), Mesh> meshes = [];
    /// <summary>
    /// The key is the whole name with its digit. PictureOf reads one digit from 1 to 9, so it can't
    /// ask for a level of two digits.
    /// </summary>
    static readonly ConcurrentDictionary<string, Picture> pictures = [];
    /// <summary>
    /// The colours that stand for wood and steel in the drawings. Dye compares them exactly, so a
    /// drawing in Icons with a slightly different tone would keep it at all levels.
    /// </summary>
    static readonly Color drawnWood = 0xF0C084, drawnSteel = 0xEEF3FA;

    /// <param name="level">From 1 on.</param>
    public static Mesh Of(Ware weapon, int level) => meshes.GetOrAdd((weapon.Name, Math.Clamp(level, 1, Levels)), Build);

    static Mesh Build((string Kind, int Level) key) => Make.Outlined(mesh => kinds[key.Kind](mesh, key.Level));

    /// <summary>The picture of a weapon, by its kind and level, as "Spear3". It is drawn when it is first asked for.</summary>
    internal static Picture? PictureOf(string name) =>
        name is [.., >= '1' and <= '9'] && kinds.ContainsKey(name[..^1]) ? pictures.GetOrAdd(name, Paint) : null;

    /// <summary>The drawn weapon in the colours of its level.</summary>
    static Picture Paint(string name)
    {
        // The drawing is filed under the bare kind: "Spear3" starts from "Spear".
        var plain = Icons.Book[name[..^1]];
        // The last character minus '0' is the level, 3 for "Spear3". PictureOf has ruled out 0, so
        // only the upper end needs a limit.
        var (wood, metal) = Weapons.ColorsOf(Math.Min(name[^1] - '0', Levels));
        return plain with { Name = name, Shapes = [.. plain.Shapes.Select(Dye)] };

        // Shapes in other colours, such as strings or ribbons, pass through unchanged.
        PictureShape Dye(PictureShape shape) => shape.Top == drawnWood ? In(shape, wood) : shape.Top == drawnSteel ? In(shape, metal) : shape;
        PictureShape In(PictureShape shape, Color color) => shape with { Top = color.Shade(1.15f), Bottom = color.Shade(0.8f) };
    }

    /// <summary>
    /// Grows from Y 0 to the point at 1.52. Level 2 adds a ribbon, 3 two side points, 4 a knob at
    /// the foot and a golden collar, 5 a gem.
    /// </summary>
    static void Spear(MeshBuilder mesh, int level)
    {
        var (wood, metal) = Weapons.ColorsOf(level);
        mesh.Prism(Vector3.Zero, 0.06f, 0.06f, 1.05f, 5, wood);
        Blade(mesh, new(0, 1.02f, 0), 0.16f + 0.015f * level, 0.5f, metal);
        // The collar reaches from 0.92 to 1.04 and hides the joint where the blade begins at 1.02.
        mesh.Prism(new(0, 0.92f, 0), 0.1f, 0.1f, 0.12f, 6, level > 3 ? Gold : Red);
        if (level > 1) mesh.Beam(new(0.05f, 0.86f, 0), new(0.4f, 0.7f, 0), 0.2f, Red, 0.2f);
        if (level > 2) foreach (int side in Sides.Both) mesh.Beam(new(0, 1, 0), new(side * 0.32f, 1.24f, 0), 0.12f, metal, 0.2f);
        if (level > 3) mesh.Ball(new(0, 0.04f, 0), new(0.11f), metal, 6);
        if (level > 4) Gem(mesh, new(0, 1.1f, 0.1f));
    }

    static void Sword(MeshBuilder mesh, int level)
    {
        var (wood, metal) = Weapons.ColorsOf(level);
        // Half the width of the blade: 0.125 at level 1 makes it 0.25 wide, and each level adds
        // 0.03.
        float width = 0.11f + 0.015f * level;
        mesh.Prism(new(0, 0.05f, 0), 0.06f, 0.06f, 0.3f, 5, wood);
        // Guard, blade and tip stand on each other at 0.33, 0.43 and 1.13. Whoever changes one
        // height has to move the parts above it.
        mesh.Box(new(0, 0.33f, 0), new(0.42f + 0.05f * level, 0.1f, 0.14f), level > 1 ? Gold : DarkWood, hasUnderside: true);
        mesh.Box(new(0, 0.43f, 0), new(2 * width, 0.7f, 0.08f), metal);
        // Narrows to a twentieth at the top, which makes the point, at 1.39.
        mesh.Box(new(0, 1.13f, 0), new(2 * width, 0.26f, 0.08f), metal.Shade(1.08f), 0.05f);
        if (level > 1) mesh.Ball(new(0, 0.06f, 0), new(0.1f), Gold, 6);
        if (level > 2) foreach (int side in Sides.Both) mesh.Beam(new(side * 0.3f, 0.38f, 0), new(side * 0.38f, 0.62f, 0), 0.11f, Gold, 0.3f);
        if (level > 3) mesh.Beam(new(0, 0.06f, 0), new(0.3f, 0.02f, 0), 0.14f, Red, 0.4f);
        if (level > 4) Gem(mesh, new(0, 0.42f, 0.1f));
    }

    static void Bow(MeshBuilder mesh, int level)
    {
        var (wood, metal) = Weapons.ColorsOf(level);
        // The ends of the bow are both at X 0.22, where the string runs straight up between them.
        mesh.Bend(0.12f, wood, new(0.22f, 0, 0), new(-0.1f, 0.25f, 0), new(-0.22f, 0.65f, 0), new(-0.1f, 1.05f, 0), new(0.22f, 1.3f, 0));
        mesh.Beam(new(0.22f, 0.02f, 0), new(0.22f, 1.28f, 0), 0.035f, Cream);
        mesh.Beam(new(-0.21f, 0.52f, 0), new(-0.21f, 0.78f, 0), 0.18f, level == 1 ? Red : metal);
        // The arrow lies 0.1 in front of bow and string, crosses them at half height and points to
        // the left, the way the bow is curved.
        if (level > 1) mesh.Beam(new(0.3f, 0.65f, 0.1f), new(-0.5f, 0.65f, 0.1f), 0.05f, LightWood);
        if (level > 1) mesh.Beam(new(-0.45f, 0.65f, 0.1f), new(-0.68f, 0.65f, 0.1f), 0.15f, Steel, 0.1f);
        // Both ends are counted from the middle at 0.65, so the balls sit at 0 and 1.3, on the
        // tips of the bow.
        if (level > 2) foreach (int end in Sides.Both) mesh.Ball(new(0.22f, 0.65f + end * 0.65f, 0), new(0.1f), Gold, 6);
        if (level > 3) foreach (int end in Sides.Both) mesh.Beam(new(-0.1f, 0.65f + end * 0.4f, 0), new(-0.36f, 0.65f + end * 0.6f, 0), 0.13f, Red, 0.2f);
        if (level > 4) Gem(mesh, new(-0.21f, 0.65f, 0.16f));
    }

    static void Catapult(MeshBuilder mesh, int level)
    {
        var (wood, metal) = Weapons.ColorsOf(level);
        mesh.Box(new(0, 0.18f, 0), new(1.05f, 0.16f, 0.55f), wood, hasUnderside: true);
        foreach (int side in Sides.Both)
        {
            // Two loops of -1 and 1 give the four wheels.
            foreach (int end in Sides.Both) mesh.Wheel(new(end * 0.36f, 0.2f, side * 0.33f), 0.2f, 0.1f, 8, level > 1 ? metal : DarkWood);
            mesh.Beam(new(-0.1f, 0.3f, side * 0.2f), new(-0.1f, 0.75f, side * 0.2f), 0.11f, wood.Shade(0.85f));
        }
        // The arm passes between the two posts at X -0.1 and rises to the bowl at its right end.
        mesh.Beam(new(-0.42f, 0.36f, 0), new(0.42f, 0.92f, 0), 0.11f, LightWood);
        mesh.Prism(new(0.44f, 0.86f, 0), 0.13f, 0.23f, 0.16f, 7, metal);
        mesh.Ball(new(0.44f, 1.1f, 0), new(0.16f), level > 3 ? Ember : DarkStone, 6);
        // Stands on top of the rear post, which ends at exactly this point.
        if (level > 2) mesh.Put(new(-0.1f, 0.75f, -0.2f), flag => Pieces.Flag(flag, Red), size: 0.7f);
        if (level > 4) Gem(mesh, new(0, 0.3f, 0.33f));
    }

    static void Blade(MeshBuilder mesh, Vector3 foot, float width, float length, Color metal)
    {
        // Widens over the first 0.3 of the length and narrows to a point over the rest. For the
        // spear's 0.5 that is 0.15 and 0.35.
        mesh.Prism(foot, 0.05f, width, 0.3f * length, 4, metal.Shade(0.9f));
        mesh.Prism(foot + new Vector3(0, 0.3f * length, 0), width, 0, 0.7f * length, 4, metal);
    }

    /// <summary>
    /// Callers give a centre well in front of the weapon's middle, so that the gem isn't buried in
    /// it.
    /// </summary>
    static void Gem(MeshBuilder mesh, Vector3 center) => mesh.Nugget(center, new(0.11f), Pink);
}
