using static Art.Building.Turns;
using static Art.Figures.OrcBones;

namespace Art.Figures;

/// <summary>How orcs get onto a machine and off it, and how they put things in.</summary>
public static class FeedingMovements
{
    public static readonly Movement Climb = new()
    {
        { Whole, Shiver(Roll(0.12f), 2, Up(0.12f)) },
        { Body, Keep(Pitch(0.2f)) },
        { LeftArm, Keep(Pitch(-1.4f)) },
        { RightArm, Keep(Pitch(-1.4f)) },
        { LeftLeg, Shiver(Pitch(0.9f), 2) },
        { RightLeg, Shiver(Pitch(-0.9f), 2) },
    };

    public static readonly Movement Jump = new()
    {
        { Body, new(0, Pitch(0.4f)), new(0.4f, Pitch(-0.15f)), new(0.85f, default), new(1, Pitch(0.3f)) },
        { LeftArm, Swing(Pitch(-1.2f), Pitch(-2.4f)) },
        { RightArm, Swing(Pitch(-1.2f), Pitch(-2.4f)) },
        { LeftLeg, Swing(default, Pitch(-1)) },
        { RightLeg, Swing(default, Pitch(0.7f)) },
        { Headgear, new(0, default), new(0.5f, default), new(0.85f, default, Up(0.2f)), new(1, default) },
    };

    /// <summary>Tips over the rim, with one leg in the air.</summary>
    public static readonly Movement LeanToPour = new()
    {
        { Whole, new(0, default), new(0.4f, Pitch(0.55f)), new(0.7f, Pitch(0.6f)), new(1, default) },
        { Head, Swing(default, Pitch(-0.35f)) },
        { LeftArm, Swing(Pitch(-1.25f), Pitch(-2.2f)) },
        { RightArm, Swing(Pitch(-1.25f), Pitch(-2.2f)) },
        { LeftLeg, Swing(default, Pitch(1.1f)) },
    };

    /// <summary>A throw from behind the head, with both hands.</summary>
    public static readonly Movement Throwing = new()
    {
        { Whole, new(0, default), new(0.3f, Pitch(-0.25f)), new(0.5f, Pitch(0.2f), Up(0.2f)), new(1, default) },
        { Body, new(0, default), new(0.3f, Pitch(-0.3f)), new(0.55f, Pitch(0.35f)), new(1, default) },
        { LeftArm, new(0, Pitch(-1.25f)), new(0.3f, Pitch(-3.2f)), new(0.55f, Pitch(-1.4f)), new(1, default) },
        { RightArm, new(0, Pitch(-1.25f)), new(0.3f, Pitch(-3.2f)), new(0.55f, Pitch(-1.4f)), new(1, default) },
    };
}
