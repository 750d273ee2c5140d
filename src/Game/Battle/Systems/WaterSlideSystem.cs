using Art.Battle;
using Engine.Geometry;

namespace Qel.Battle;

/// <summary>Orcs who march past a trampoline cannot resist it. It throws them onto a slide; meanwhile they neither think nor steer.</summary>
sealed class WaterSlideSystem(EntityStore entities)
{
    public const float Radius = 3, Speed = 8, JUMP_ON_TRAMPOLINE_TIME = 0.4f;
    const float JumpHeight = 3, Lookahead = 0.05f;

    /// <summary>Where the trampoline of the present wave stands, if it has one.</summary>
    public Vector3? Trampoline { get; set; }

    public event Action? OnBounceEvent;

    public void Update(float seconds)
    {
        if (Trampoline is not { } trampoline) return;
        foreach (var unit in entities.All(With.Locomotion))
        {
            if (entities.Has(unit, With.MoveAlongSpline)) Ride(unit, trampoline, seconds);
            else if (IsTempted(unit, trampoline)) Board(unit);
        }
    }

    /// <summary>Whether an orc near a trampoline gets on it. Never on the way back, or he would not reach a defender on the beach.</summary>
    bool IsTempted(Entity unit, Vector3 trampoline) => entities.Unit[unit].Owner == FactionId.Orc
        && entities.Body[unit].Velocity.Z > 0 && Vector3.Distance(entities.Transform[unit].Position, trampoline) < Radius;

    void Board(Entity unit)
    {
        entities.Add(unit, With.MoveAlongSpline);
        entities.Ride.Add(unit, new(entities.Transform[unit].Position));
        entities.Brain[unit].State = UnitBrainState.Idle;
        entities.Body[unit].Stop();
    }

    void Ride(Entity unit, Vector3 trampoline, float seconds)
    {
        ref var ride = ref entities.Ride[unit];
        ref var transform = ref entities.Transform[unit];
        if (!ride.CanMove)
        {
            ride.ElapsedTime += seconds;
            var middle = trampoline + Lane.Ride.At(0);
            var top = (ride.From + middle) / 2 + new Vector3(0, JumpHeight, 0);
            transform.Position = Spline.Bow(ride.From, middle, top, ride.ElapsedTime / JUMP_ON_TRAMPOLINE_TIME);
            ride.CanMove = ride.ElapsedTime >= JUMP_ON_TRAMPOLINE_TIME;
            if (ride.CanMove) OnBounceEvent?.Invoke();
            return;
        }
        ride.DistancePercentage += Speed * seconds / Lane.Ride.Length;
        transform.Position = trampoline + Lane.Ride.At(ride.DistancePercentage);
        if (ride.DistancePercentage >= 1) entities.Remove(unit, With.MoveAlongSpline);
        else transform.TurnTowards(trampoline + Lane.Ride.At(ride.DistancePercentage + Lookahead) - transform.Position, 1);
    }
}
