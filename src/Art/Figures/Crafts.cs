using static Art.Building.Turns;
using static Art.Figures.OrcBones;

namespace Art.Figures;

/// <summary>What an orc does at work, and with what in the hand.</summary>
/// <param name="Seconds">How long a round takes.</param>
public sealed record Craft(Movement Movement, HandTool? Tool = null, float Seconds = 1.2f)
{
    /// <summary>Heard once in each round at a machine.</summary>
    public string? Sound { get; init; }
}

/// <summary>The trades of the orcs. Several places of work may share one.</summary>
public static class Crafts
{
    public static readonly Craft
        Reap = new(OrcMovements.Chop, HandTool.Sickle),
        Fell = new(OrcMovements.Chop, HandTool.Axe),
        PickFruit = new(OrcMovements.PickFruit, HandTool.Hoe),
        Snip = new(OrcMovements.Snip, HandTool.Scissors),
        Mine = new(OrcMovements.Hammer, HandTool.Pickaxe),
        Forge = new(OrcMovements.Hammer, HandTool.Hammer) { Sound = "OrcHammers" },
        Sweep = new(new()
        {
            { Body, new(0, Yaw(-0.35f)), new(0.5f, Yaw(0.35f) + Pitch(0.15f)), new(1, Yaw(-0.35f)) }, { Head, Sway(Yaw(0.2f)) },
            { RightArm, new(0, Pitch(-0.9f)), new(0.5f, Pitch(-0.5f)), new(1, Pitch(-0.9f)) },
            { LeftArm, new(0, Pitch(-0.7f) + Roll(0.5f)), new(0.5f, Pitch(-0.9f) + Roll(0.5f)), new(1, Pitch(-0.7f) + Roll(0.5f)) },
            { Tool, new PoseKey(0, Pitch(0.9f)) },
        }, HandTool.Broom, 1)
        { Sound = "OrcBrushes" },
        /// <summary>Round and round in whatever is hot.</summary>
        Stir = new(new()
        {
            {
                Body, new(0, Pitch(0.1f)), new(0.25f, Roll(-0.12f) + Pitch(0.16f)),
                new(0.5f, Pitch(0.1f)), new(0.75f, Roll(0.12f) + Pitch(0.04f)), new(1, Pitch(0.1f))
            },
            {
                RightArm, new(0, Pitch(-1.2f) + Roll(-0.35f)), new(0.25f, Pitch(-1.5f)),
                new(0.5f, Pitch(-1.2f) + Roll(0.35f)), new(0.75f, Pitch(-0.9f)), new(1, Pitch(-1.2f) + Roll(-0.35f))
            },
            { LeftArm, new PoseKey(0, Pitch(0.3f) + Roll(-0.5f)) }, { Head, Sway(Roll(0.08f)) }, { Tool, new PoseKey(0, Pitch(1.2f)) },
        }, HandTool.Ladle)
        { Sound = "OrcStirs" },
        /// <summary>Grain for hens, sugar for dough: out of one arm with the other hand.</summary>
        Scatter = new(new()
        {
            { Body, new(0, Yaw(0.3f)), new(0.4f, Yaw(0.45f)), new(0.65f, Yaw(-0.35f)), new(1, Yaw(0.3f)) },
            {
                RightArm, new(0, Pitch(-0.8f) + Roll(-0.5f)), new(0.4f, Pitch(-0.7f) + Roll(-0.7f)),
                new(0.65f, Pitch(-1.5f) + Roll(0.7f)), new(1, Pitch(-0.8f) + Roll(-0.5f))
            },
            { LeftArm, new PoseKey(0, Pitch(-1.0f) + Roll(0.4f)) }, { Head, new(0, Pitch(0.1f)), new(0.65f, Yaw(0.2f)), new(1, Pitch(0.1f)) },
        })
        { Sound = "OrcScatters" },
        /// <summary>Up and down on a handle that both hands hold.</summary>
        Crank = new(new()
        {
            { Body, new(0, Pitch(-0.1f)), new(0.5f, Pitch(0.35f), Up(-0.04f)), new(1, Pitch(-0.1f)) },
            { Head, new(0, default), new(0.5f, Pitch(-0.25f)), new(1, default) },
            { LeftArm, new(0, Pitch(-2.0f)), new(0.5f, Pitch(-0.9f)), new(1, Pitch(-2.0f)) },
            { RightArm, new(0, Pitch(-2.0f)), new(0.5f, Pitch(-0.9f)), new(1, Pitch(-2.0f)) },
        }, Seconds: 0.9f)
        { Sound = "OrcCranks" },
        /// <summary>Ahead with both arms, as dough and ovens want it.</summary>
        Knead = new(new()
        {
            { Body, new(0, Pitch(0.05f)), new(0.5f, Pitch(0.4f)), new(1, Pitch(0.05f)) }, { Head, new(0, default), new(0.5f, Pitch(-0.2f)), new(1, default) },
            { LeftArm, new(0, Pitch(-0.7f)), new(0.5f, Pitch(-1.35f)), new(1, Pitch(-0.7f)) },
            { RightArm, new(0, Pitch(-0.9f)), new(0.5f, Pitch(-1.5f)), new(1, Pitch(-0.9f)) },
            { LeftLeg, new PoseKey(0, Pitch(0.25f)) }, { RightLeg, new PoseKey(0, Pitch(-0.25f)) },
        }, Seconds: 1)
        { Sound = "OrcPounds" };
}
