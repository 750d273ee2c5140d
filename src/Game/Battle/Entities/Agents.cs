namespace Qel.Battle;

/// <summary>Where a fighter wants to go, and how he is getting on.</summary>
struct AgentBody
{
    public Vector3 Velocity { get; set; }
    public Vector3 Destination { get; private set; }
    public float RemainingDistance { get; set; }
    public bool IsStopped { get; private set; }
    /// <summary>Whether it stops behind a friend who stands at the destination, instead of pushing him away.</summary>
    public bool GroupStop { get; set; }
    /// <summary>The wall that he ran into in the last step.</summary>
    public Entity Blocker { get; set; }

    public void SetDestination(Vector3 place)
    {
        Destination = place;
        IsStopped = false;
    }

    public void Stop()
    {
        Velocity = default;
        IsStopped = true;
    }
}

/// <param name="HalfWidth">Walls are drawn out so far to both sides, across the lane.</param>
readonly record struct AgentShape(float Radius, float HalfWidth = 0);

readonly record struct AgentLocomotion(float Speed)
{
    public const float Acceleration = 14, AngularSpeed = 10, StoppingDistance = 0.15f;
}
