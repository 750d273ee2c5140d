using Art.Figures;

namespace Art.Building;

/// <summary>Where an orc is while its machine works, where it looks, and what it does there.</summary>
public sealed record Station(Craft Craft, Vector3 At, float Yaw)
{
    /// <summary>How far it goes along with the machine's slide, from one end to the other.</summary>
    public Vector3 Travel { get; init; }
    /// <summary>What the orc does once when the batch is done.</summary>
    public Craft? Ending { get; init; }

    /// <param name="along">Where the slide is, from 0 to 1.</param>
    public Vector3 PlaceAt(float along) => At + Travel * along;

    public static Station Left(Craft craft) => new(craft, Workplace.PlaceToWork(0).At, 1.75f);
    public static Station Right(Craft craft) => new(craft, Workplace.PlaceToWork(1).At, -1.75f);
    public static Station Upstairs(Craft craft) => new(craft, Fittings.Landing, 1);
    public static Station OnStool(Craft craft) => new(craft, Fittings.StoolTop, -1.3f);
}

/// <summary>The ways in which an orc puts something into a machine.</summary>
public enum Feeding { LeanToPour, Throwing, JumpUpAndLean, JumpUpAndThrow, ClimbUpStairs }

/// <summary>The opening into which a machine's inputs go. Without one they are laid down before it.</summary>
public sealed record Intake(Feeding Way, Vector3 Mouth)
{
    /// <summary>Where the orc stands meanwhile, if not on the ground.</summary>
    public Vector3? Perch => Way switch
    {
        Feeding.ClimbUpStairs => Fittings.Landing,
        Feeding.JumpUpAndLean or Feeding.JumpUpAndThrow => Fittings.StoolTop,
        _ => null,
    };

    /// <summary>The name of the burst with which it swallows.</summary>
    public string? Burst { get; init; }
}

/// <summary>How far a machine is that works in passes: sides of a log, strokes of a saw, looks into an oven.</summary>
/// <param name="Step">How many passes are done.</param>
/// <param name="Along">Where its slide is, from 0 to 1.</param>
/// <param name="Cut">How much of the present pass is done, from 0 to 1.</param>
/// <param name="Angle">How far the log has been rolled, in degrees.</param>
public readonly record struct Pass(int Step, float Along, float Cut = 0, float Angle = 0);

/// <summary>Draws what a machine is working on.</summary>
public delegate void Workpiece(View view, in Matrix4x4 machine, Pass pass);
