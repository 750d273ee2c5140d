using Art.Figures;

namespace Art.Battle;

/// <summary>What a fighter is doing. The default stands at ease.</summary>
public readonly record struct Stance
{
    /// <summary>The length of his way so far, by which legs swing and wheels turn.</summary>
    public float Walked { get; init; }
    /// <summary>How fast he walks, from 0, standing, to 1, in full stride.</summary>
    public float Pace { get; init; }
    /// <summary>How far his attack has come, from 0 to 1; the blow falls at 0.4.</summary>
    public float? Attack { get; init; }
    public bool IsCheering { get; init; }
    /// <summary>Light that is added to him.</summary>
    public float Glow { get; init; }
    /// <summary>Seconds by which he is out of step with his neighbours.</summary>
    public float Offset { get; init; }
}

/// <summary>A figure with the bones of an orc, what it carries, and what it rides or pushes. It stands at the origin and looks along Z.</summary>
/// <param name="Gear">What it carries, on the same bones.</param>
/// <param name="Ready">How the gear is held, standing and walking.</param>
public sealed record Fighter(Model Figure, Model? Gear, Movement Ready, Movement Attack)
{
    const float StrideLength = 1.7f;

    public Vehicle? Vehicle { get; init; }

    public void Draw(View view, in Matrix4x4 place, Stance stance = default)
    {
        float stride = stance.Walked / StrideLength % 1, time = view.Time + stance.Offset;
        var figures = Lit(view, Figure, stance.Glow);
        OrcMovements.Idle.Apply(figures.Pose, time / 2 % 1);
        if (stance.Pace > 0) OrcMovements.Walk.Apply(figures.Pose, stride, stance.Pace);
        Ready.Apply(figures.Pose, stride);
        if (stance.IsCheering)
        {
            OrcMovements.Cheer.Apply(figures.Pose, time % 1);
            Drill.Brandish.Apply(figures.Pose, 0);
        }
        else if (stance.Attack is { } attack) Attack.Apply(figures.Pose, attack, WeightOf(attack));
        var seat = Vehicle == null ? place : Matrix4x4.CreateTranslation(Vehicle.Seat) * DrawVehicle(view, Vehicle, place, stance, stride);
        figures.Add(seat);
        if (Gear == null) return;
        var gear = view.Scenery.Of(Gear);
        figures.Pose.CopyTo(gear.Pose, 0);
        gear.Add(seat);
    }

    static Matrix4x4 DrawVehicle(View view, Vehicle vehicle, in Matrix4x4 place, Stance stance, float stride)
    {
        var figures = Lit(view, vehicle.Model, stance.Glow);
        vehicle.Go.Apply(figures.Pose, stride, vehicle.HasWheels ? 1 : stance.Pace);
        if (stance.Attack is { } attack) vehicle.Attack.Apply(figures.Pose, attack, WeightOf(attack));
        if (vehicle.Load is { } load) figures.Pose[load].IsHidden = stance.Attack > 0.4f;
        return figures.Add(place);
    }

    static Engine.World.Figures Lit(View view, Model model, float glow)
    {
        var figures = view.Scenery.Of(model);
        Array.Fill(figures.Pose, new PartPose(new(1, 1, 1, glow)));
        return figures;
    }

    /// <summary>How much of an attack shows, from 0 to 1. It grows out of whatever the fighter was doing, and back into it.</summary>
    static float WeightOf(float attack) => Math.Clamp(MathF.Min(attack * 8, (1 - attack) * 4), 0, 1);
}

/// <summary>A mount or a machine.</summary>
/// <param name="Seat">Where its fighter stands or sits.</param>
public sealed record Vehicle(Model Model, Vector3 Seat, Movement Go, Movement Attack)
{
    public bool HasWheels { get; init; }
    /// <summary>The part that it throws.</summary>
    public int? Load { get; init; }
}
