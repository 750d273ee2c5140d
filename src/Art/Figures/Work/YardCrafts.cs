using static Art.Building.Turns;
using static Art.Figures.OrcBones;

namespace Art.Figures;

/// <summary>What orcs do at fires and with logs.</summary>
public static class YardCrafts
{
    /// <summary>Takes a deep breath, and gives all of it to the fire.</summary>
    public static readonly Craft BlowFire = new(new()
    {
        { Body, new(0, default), new(0.4f, Pitch(-0.4f), Up(0.05f)), new(0.55f, Pitch(0.6f)), new(0.85f, Pitch(0.7f)), new(1, default) },
        { Head, new(0, default), new(0.4f, Pitch(-0.2f)), new(0.55f, Pitch(-0.4f)), new(0.85f, Pitch(-0.4f)), new(1, default) },
        { LeftArm, new(0, default), new(0.4f, Roll(-1.2f)), new(0.55f, Pitch(1)), new(1, default) },
        { RightArm, new(0, default), new(0.4f, Roll(1.2f)), new(0.55f, Pitch(1)), new(1, default) },
        { LeftEar, Swing(default, Roll(-0.5f)) },
        { RightEar, Swing(default, Roll(0.5f)) },
    }, Seconds: 1.8f)
    { Sound = "OrcBlows" };

    public static readonly Craft HandFan = new(new()
    {
        { Body, Swing(Pitch(0.1f), Pitch(0.25f)) },
        { Head, Keep(Yaw(0.4f) + Pitch(-0.15f)) },
        { RightArm, Shiver(Pitch(0.45f), 3).Select(key => key with { Turn = key.Turn + Pitch(-1.5f) }).ToArray() },
        { LeftArm, Keep(Roll(-0.5f)) },
        { Tool, Keep(Pitch(0.8f)) },
    }, HandTool.Fan)
    { Sound = "OrcBlows" };

    /// <summary>Digs in behind and swings round to the fire.</summary>
    public static readonly Craft ShovelCoal = new(new()
    {
        { Whole, new(0, Yaw(0.3f)), new(0.3f, Yaw(0.9f)), new(0.7f, Yaw(-0.3f)), new(1, Yaw(0.3f)) },
        { Body, new(0, default), new(0.3f, Pitch(0.55f)), new(0.7f, Pitch(-0.15f)), new(1, default) },
        { LeftArm, new(0, Pitch(-0.9f)), new(0.3f, Pitch(-0.8f)), new(0.7f, Pitch(-1.8f)), new(1, Pitch(-0.9f)) },
        { RightArm, new(0, Pitch(-0.7f)), new(0.3f, Pitch(-0.6f)), new(0.7f, Pitch(-1.6f)), new(1, Pitch(-0.7f)) },
        { Tool, Keep(Pitch(0.9f)) },
    }, HandTool.Shovel, 1.4f)
    { Sound = "OrcShovels" };

    /// <summary>Pokes the embers from as far away as it can.</summary>
    public static readonly Craft Stoke = new(new()
    {
        { Whole, Shiver(default, 2, Ahead(0.15f)) },
        { Body, Keep(Yaw(-0.5f)) },
        { Head, Keep(Yaw(0.7f) + Pitch(-0.1f)) },
        { RightArm, Swing(Pitch(-1.1f), Pitch(-1.5f)) },
        { LeftArm, Keep(Roll(-2.3f)) },
        { Tool, Keep(Pitch(1.4f)) },
    }, HandTool.Poker)
    { Sound = "OrcShovels" };

    /// <summary>Leans on something heavy, with feet that slip.</summary>
    public static readonly Craft Push = new(new()
    {
        { Whole, Keep(Pitch(0.35f)) },
        { Head, Keep(Pitch(-0.4f)) },
        { LeftArm, Keep(Pitch(-1.8f)) },
        { RightArm, Keep(Pitch(-1.8f)) },
        { LeftLeg, Sway(Pitch(0.7f)) },
        { RightLeg, Sway(Pitch(-0.7f)) },
    }, Seconds: 0.6f)
    { Sound = "OrcCranks" };

    /// <summary>Short pulls with a drawknife.</summary>
    public static readonly Craft Stripping = new(new()
    {
        { Body, new(0, Pitch(0.5f)), new(0.35f, Pitch(-0.1f)), new(1, Pitch(0.5f)) },
        { Head, Swing(Pitch(-0.35f), default) },
        { LeftArm, new(0, Pitch(-1.7f)), new(0.35f, Pitch(-0.8f)), new(1, Pitch(-1.7f)) },
        { RightArm, new(0, Pitch(-1.7f)), new(0.35f, Pitch(-0.8f)), new(1, Pitch(-1.7f)) },
    }, HandTool.Drawknife, 0.6f)
    { Sound = "OrcBrushes" };

    /// <summary>Hangs on a long lever.</summary>
    public static readonly Craft Canting = new(new()
    {
        { Whole, Swing(Pitch(0.15f), Pitch(-0.35f)) },
        { Head, Swing(default, Pitch(0.25f)) },
        { LeftArm, Swing(Pitch(-1.8f), Pitch(-1)) },
        { RightArm, Swing(Pitch(-1.8f), Pitch(-1)) },
        { Tool, Keep(Pitch(1.2f)) },
    }, HandTool.Poker, 1.1f);

    /// <summary>Stands on something that moves, and keeps its balance.</summary>
    public static readonly Craft Ride = new(new()
    {
        { Body, Sway(Roll(0.16f)) },
        { Head, Sway(Roll(-0.2f)) },
        { LeftArm, Swing(Roll(-1.1f), Roll(-1.9f)) },
        { RightArm, Swing(Roll(1.9f), Roll(1.1f)) },
        { LeftLeg, Keep(Roll(-0.25f)) },
        { RightLeg, Keep(Roll(0.25f)) },
    });

    public static readonly Craft SawRight = new(Saw(Pitch(0.4f), Pitch(-0.3f)), Seconds: 0.8f);
    /// <summary>Pulls while the other one pushes.</summary>
    public static readonly Craft SawLeft = new(Saw(Pitch(-0.3f), Pitch(0.4f)), Seconds: 0.8f);

    static Movement Saw(Vector3 from, Vector3 to) => new()
    {
        { Body, Swing(from, to) },
        { Head, Swing(-from / 2, -to / 2) },
        { LeftArm, Swing(Pitch(-1.5f) - from, Pitch(-1.5f) - to) },
        { RightArm, Swing(Pitch(-1.5f) - from, Pitch(-1.5f) - to) },
        { LeftLeg, Keep(Pitch(0.35f)) },
        { RightLeg, Keep(Pitch(-0.35f)) },
    };
}
