/*
 * Holds the witch's figure, her broom and two movements for her. Elders.Dress gets Hat and Wand as
 * functions that build what she wears and carries, and the movements address the bones that orcs
 * share. Ride keeps her arms forward while hat and ears sway. Conjure runs over times from 0 to 1
 * and ends on a full turn, so that she faces as she did at the start.
 */
using Art.Figures;
using static Art.Building.Turns;
using static Art.Figures.OrcBones;

namespace Art.Village;

/// <summary>The witch, her broom, and what she does all day. She has the bones of all orcs.</summary>
public static class Witches
{
    public static readonly Model Figure = Elders.Dress(new(Plum, Purple, Hat, Wand));
    /// <summary>Her broom. It points along Z, and its stick lies at the height of her seat.</summary>
    public static readonly Mesh Broom = Make.Outlined(mesh =>
    {
        mesh.Bend(0.11f, Wood, new(0, 0.2f, -0.7f), new(0, 0.2f, 0.7f), new(0, 0.42f, 1.15f));
        // A quarter turn lays the brush along Z, from -1.45 to -0.65, so that it takes in the
        // stick's end at -0.7.
        mesh.Put(new(0, 0.2f, -1.45f), brush => brush.Prism(Vector3.Zero, 0.36f, 0.13f, 0.8f, 7, Straw), pitch: MathF.PI / 2);
        mesh.Wheel(new(0, 0.2f, -0.72f), 0.18f, 0.1f, 7, Red);
    });

    public static readonly Movement Ride = new()
    {
        { Whole, Keep(Pitch(0.2f)) }, { Headgear, Sway(Pitch(0.1f)) },
        { LeftArm, Keep(Pitch(-1.1f)) }, { RightArm, Keep(Pitch(-1.1f)) },
        { LeftEar, Sway(Roll(-0.3f)) }, { RightEar, Sway(Roll(0.3f)) },
    };

    /// <summary>Stirs the air twice, and hops once round herself.</summary>
    public static readonly Movement Conjure = new()
    {
        {
            Whole, new(0, default), new(0.6f, default), new(0.75f, Yaw(MathF.PI), Up(0.7f)) { IsEven = true },
            new(0.9f, Yaw(MathF.Tau)) { IsEven = true }, new(1, Yaw(MathF.Tau))
        },
        { Body, Shiver(Roll(0.14f), 3) }, { Headgear, Shiver(Roll(0.15f), 3) },
        { LeftArm, Swing(Roll(-1.6f), Roll(-2.4f)) },
        { RightArm, new(0, Roll(1)), new(0.15f, Roll(1.7f)), new(0.3f, Roll(1)), new(0.45f, Roll(1.7f)), new(0.6f, Roll(1)), new(1, Roll(1)) },
        { Tool, Keep(Roll(-1.4f)) },
    };

    static void Hat(MeshBuilder mesh)
    {
        foreach (int side in Sides.Both) mesh.Box(new(side * 0.42f, -0.55f, -0.12f), new(0.2f, 0.58f, 0.42f), Orange, 0.8f);
        mesh.Prism(new(0, 0.02f, -0.08f), 0.64f, 0.58f, 0.08f, 9, Plum);
        mesh.Prism(new(0, 0.1f, -0.08f), 0.42f, 0.2f, 0.62f, 7, Purple);
        // Set on the builder between two shapes, this counts for what is added afterwards, so the
        // order of these lines matters.
        mesh.Rim = 0;
        mesh.Prism(new(0, 0.1f, -0.08f), 0.46f, 0.4f, 0.16f, 7, Yellow);
        mesh.Put(new(0, 0.66f, -0.08f), tip => tip.Prism(Vector3.Zero, 0.22f, 0, 0.6f, 7, Purple.Shade(1.1f)), lean: 0.7f);
    }

    static void Wand(MeshBuilder mesh)
    {
        mesh.Beam(new(0, -0.15f, 0.1f), new(0, 0.75f, 0.1f), 0.08f, DarkWood);
        // The lamp reaches down to 0.68 and so encloses the stick's end at 0.75.
        mesh.Nugget(new(0, 0.85f, 0.1f), new(0.17f), Lamp);
    }
}
