using static Art.Building.Turns;
using static Art.Figures.OrcBones;

namespace Art.Figures;

/// <summary>What orcs do at mills, stables, kettles and counters.</summary>
public static class KitchenCrafts
{
    /// <summary>Both hands go round with a handle, and the whole orc follows.</summary>
    public static readonly Craft RotateHand = new(new()
    {
        { Body, new(0, Pitch(-0.1f)), new(0.25f, Pitch(0.15f), Up(0.04f)), new(0.5f, Pitch(0.4f), Up(-0.04f)), new(1, Pitch(-0.1f)) },
        { Head, Swing(default, Pitch(-0.25f)) },
        { LeftArm, Swing(Pitch(-2), Pitch(-1)) },
        { RightArm, Swing(Pitch(-2), Pitch(-1)) },
    }, Seconds: 0.9f)
    { Sound = "OrcCranks" };

    /// <summary>Pounds with a pestle, and leaves the ground with it.</summary>
    public static readonly Craft GrindingFlour = new(new()
    {
        { Whole, new(0, default), new(0.4f, default, Up(0.25f)), new(0.55f, default, Up(-0.05f)), new(1, default) },
        { Body, new(0, default), new(0.4f, Pitch(-0.15f)), new(0.55f, Pitch(0.3f)), new(1, default) },
        { LeftArm, new(0, Pitch(-1.3f)), new(0.4f, Pitch(-2.3f)), new(0.55f, Pitch(-1.1f)), new(1, Pitch(-1.3f)) },
        { RightArm, new(0, Pitch(-1.3f)), new(0.4f, Pitch(-2.3f)), new(0.55f, Pitch(-1.1f)), new(1, Pitch(-1.3f)) },
        { Tool, new(0, Pitch(2.7f)), new(0.4f, Pitch(3.8f)), new(0.55f, Pitch(2.3f)), new(1, Pitch(2.7f)) },
    }, HandTool.Pestle, 0.9f)
    { Sound = "OrcPounds" };

    public static readonly Craft Screening = new(new()
    {
        { Body, Shiver(Yaw(0.22f), 3) },
        { Head, Shiver(Yaw(-0.2f), 3) },
        { LeftArm, Keep(Pitch(-1.3f)) },
        { RightArm, Keep(Pitch(-1.3f)) },
        { Tool, Keep(Pitch(1.3f)) },
    }, HandTool.Sieve)
    { Sound = "OrcScatters" };

    /// <summary>Long strokes with a brush. The orc relaxes more than the animal does.</summary>
    public static readonly Craft CowRelax = new(new()
    {
        { Body, Sway(Roll(0.14f) + Yaw(0.2f)) },
        { Head, Swing(Roll(0.25f), Roll(-0.1f) + Pitch(-0.15f)) },
        { RightArm, Swing(Pitch(-2.2f), Pitch(-1) + Roll(0.3f)) },
        { LeftArm, Keep(Pitch(-1.2f)) },
        { Tool, Keep(Pitch(1)) },
    }, HandTool.Brush, 1.8f)
    { Sound = "OrcBrushes" };

    public static readonly Craft Pedal = new(new()
    {
        { Whole, Sway(Roll(0.08f)) },
        { Body, Keep(Pitch(0.25f)) },
        { Head, Keep(Pitch(-0.25f)) },
        { LeftArm, Keep(Pitch(-1.5f)) },
        { RightArm, Keep(Pitch(-1.5f)) },
        { LeftLeg, Swing(Pitch(-1.3f), Pitch(0.1f)) },
        { RightLeg, Swing(Pitch(0.1f), Pitch(-1.3f)) },
    }, Seconds: 0.45f)
    { Sound = "OrcCranks" };

    /// <summary>Stirs with a paddle in both hands, and with the hips.</summary>
    public static readonly Craft StirLevel3 = new(new()
    {
        { Whole, Sway(Yaw(0.25f)) },
        { Body, new(0, Pitch(0.05f)), new(0.25f, Roll(-0.2f) + Pitch(0.2f)), new(0.5f, Pitch(0.35f)), new(0.75f, Roll(0.2f)), new(1, Pitch(0.05f)) },
        { Head, Keep(Pitch(-0.15f)) },
        { LeftArm, Swing(Pitch(-1.2f) + Roll(0.6f), Pitch(-1.7f) + Roll(0.6f)) },
        { RightArm, Swing(Pitch(-1.2f) + Roll(-0.4f), Pitch(-1.7f) + Roll(-0.4f)) },
        { Tool, Keep(Pitch(1.7f)) },
    }, HandTool.Paddle, 1.4f)
    { Sound = "OrcStirs" };

    public static readonly Craft RollDough = Crafts.Knead with { Tool = HandTool.RollingPin };

    /// <summary>Digs a scoop in, and pulls as hard as it can.</summary>
    public static readonly Craft IceCreamWorking = new(new()
    {
        { Body, new(0, default), new(0.25f, Pitch(0.45f)), new(0.6f, Pitch(0.1f)), new(0.72f, Pitch(-0.45f)), new(1, default) },
        { RightArm, new(0, Pitch(-2)), new(0.25f, Pitch(-1.5f)), new(0.6f, Pitch(-1.2f)), new(0.72f, Pitch(-2.7f)), new(1, Pitch(-2)) },
        { LeftArm, Swing(Roll(-0.4f), Roll(-1.4f)) },
        { LeftLeg, new(0, default), new(0.6f, default), new(0.72f, Pitch(-0.9f)), new(1, default) },
        { Tool, Keep(Pitch(1.2f)) },
    }, HandTool.Ladle, 1.5f)
    { Sound = "OrcStirs" };

    public static readonly Craft StompMilkShake = new(new()
    {
        { Whole, new(0, default, Up(-0.08f)), new(0.5f, default, Up(0.6f)), new(1, default, Up(-0.08f)) },
        { Body, Swing(Pitch(0.25f), Pitch(-0.1f)) },
        { LeftArm, Swing(Roll(-0.5f), Roll(-2.5f)) },
        { RightArm, Swing(Roll(0.5f), Roll(2.5f)) },
        { LeftLeg, Swing(default, Roll(-0.6f)) },
        { RightLeg, Swing(default, Roll(0.6f)) },
        { Headgear, new(0, default), new(0.45f, default), new(0.8f, default, Up(0.25f)), new(1, default) },
    }, Seconds: 0.6f);

    /// <summary>Hand over hand, as at a ship's wheel.</summary>
    public static readonly Craft RotateWheel = new(new()
    {
        { Body, Sway(Roll(0.2f)) },
        { Head, Sway(Roll(-0.15f)) },
        { LeftArm, Swing(Pitch(-2.2f), Pitch(-0.9f)) },
        { RightArm, Swing(Pitch(-0.9f), Pitch(-2.2f)) },
    }, Seconds: 0.7f)
    { Sound = "OrcCranks" };

    /// <summary>Pours from higher and higher, with the free hand behind the back.</summary>
    public static readonly Craft CappuccinoWorking = new(new()
    {
        { Whole, Swing(default, default, Up(0.08f)) },
        { Body, Swing(Pitch(0.1f), Roll(0.2f)) },
        { Head, Swing(Pitch(0.15f), Pitch(-0.25f)) },
        { RightArm, Swing(Pitch(-1.3f), Pitch(-2.4f)) },
        { LeftArm, Keep(Pitch(0.8f)) },
        { Tool, Swing(Pitch(1.4f), Pitch(3.2f)) },
    }, HandTool.Jug, 2)
    { Sound = "OrcStirs" };

    /// <summary>Pulls at something sticky until it lets go.</summary>
    public static readonly Craft HoneyWorking = new(new()
    {
        { Whole, new(0, default), new(0.7f, Pitch(-0.45f)), new(0.8f, Pitch(0.25f)), new(1, default) },
        { Head, new(0, default), new(0.7f, Pitch(0.3f)), new(0.8f, Pitch(-0.2f)), new(1, default) },
        { LeftArm, Keep(Pitch(-1.3f) + Roll(0.5f)) },
        { RightArm, Keep(Pitch(-1.3f) + Roll(-0.4f)) },
        { Tool, Keep(Pitch(1.3f)) },
    }, HandTool.Paddle, 1.8f)
    { Sound = "OrcStirs" };

    /// <summary>Tastes from the ladle, and shudders.</summary>
    public static readonly Craft SweetTeaEnd = new(new()
    {
        { Head, new(0, default), new(0.4f, Pitch(-0.45f)), new(0.6f, Yaw(0.3f)), new(0.8f, Yaw(-0.3f)), new(1, default) },
        { RightArm, new(0, Pitch(-1)), new(0.4f, Pitch(-2.4f)), new(1, Pitch(-0.4f)) },
    }, HandTool.Ladle, 0.7f);

    /// <summary>Dips the ladle, tastes, and nods.</summary>
    public static readonly Craft SweetTeaWorking = new(new()
    {
        { Body, new(0, default), new(0.2f, Pitch(0.4f)), new(0.5f, Pitch(-0.2f)), new(1, default) },
        { Head, new(0, default), new(0.55f, Pitch(-0.3f)), new(0.7f, Pitch(0.2f)), new(0.8f, default), new(0.9f, Pitch(0.2f)), new(1, default) },
        { RightArm, new(0, Pitch(-1)), new(0.2f, Pitch(-1.5f)), new(0.5f, Pitch(-2) + Roll(-0.7f)), new(0.7f, Pitch(-1.6f)), new(1, Pitch(-1)) },
        { Tool, Keep(Pitch(1.1f)) },
    }, HandTool.Ladle, 2.2f)
    { Sound = "OrcStirs" };

    /// <summary>Throws a lid open and bends over what is under it.</summary>
    public static readonly Craft OpenCake = new(new()
    {
        { Body, new(0, default), new(0.3f, Pitch(-0.25f)), new(0.5f, Pitch(0.45f)), new(0.8f, Pitch(0.45f)), new(1, default) },
        { Head, new(0, default), new(0.5f, Yaw(0.3f)), new(0.8f, Yaw(-0.3f)), new(1, default) },
        { LeftArm, new(0, Pitch(-1)), new(0.3f, Pitch(-2.8f)), new(0.8f, Pitch(-2.8f)), new(1, Pitch(-1)) },
        { RightArm, new(0, Pitch(-1)), new(0.3f, Pitch(-2.8f)), new(0.8f, Pitch(-2.8f)), new(1, Pitch(-1)) },
    }, Seconds: 1.3f);

    /// <summary>Walks the can from left to right over a bed.</summary>
    public static readonly Craft Water = new(new()
    {
        { Body, new(0, Yaw(0.3f)), new(0.4f, Pitch(0.3f)), new(0.8f, Pitch(0.3f) + Yaw(-0.5f)), new(1, default) },
        { RightArm, new(0, Pitch(-0.8f)), new(0.4f, Pitch(-1.7f)), new(0.8f, Pitch(-1.7f)), new(1, Pitch(-0.8f)) },
        { LeftArm, Swing(default, Roll(-1)) },
        { Tool, new(0, Pitch(0.8f)), new(0.4f, Pitch(2.2f)), new(0.8f, Pitch(2.3f)), new(1, Pitch(0.8f)) },
    }, HandTool.WaterBucket);
}
