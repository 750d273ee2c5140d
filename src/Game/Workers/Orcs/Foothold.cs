using Art.Figures;
using Qel.Production;

namespace Qel.Workers;

/// <summary>Takes an orc from the ground to a place on a machine, where no path leads, and back to where it stood.</summary>
sealed class Foothold(Worker worker)
{
    /// <summary>Seconds of the way up, and of the way down.</summary>
    public const float WayTime = 0.35f;
    const float JumpHeight = 0.7f, Step = 0.3f, Near = 0.5f;
    /// <summary>How far beside it a place lies that is on the other side of the machine, and how far a jump there leads around the front.</summary>
    const float Across = 1, Detour = 1.1f;
    static readonly Craft climb = new(FeedingMovements.Climb, Seconds: WayTime), jump = new(FeedingMovements.Jump, Seconds: WayTime);
    Vector3 ground, perch;
    float share;

    public bool IsOnGround => share == 0;

    /// <summary>Whether a mate is on a place above the ground, or on his way there or back.</summary>
    public bool IsTaken(Vector3 place, WorkerList crew)
    {
        for (int i = 0; i < crew.Count; i++)
            if (crew[i] != worker && crew[i].Foothold is { IsOnGround: false } mate && Vector3.Distance(mate.perch, place) < Near) return true;
        return false;
    }

    /// <summary>Goes on with the way up, or keeps the orc on a place that moves. True once it is there.</summary>
    public bool Mount(Vector3 place, float seconds, bool byStairs = false)
    {
        if (share == 0)
        {
            ground = worker.Owner.Position;
            worker.Agent.Warp(ground);
        }
        perch = place;
        return Move(seconds, byStairs) == 1;
    }

    /// <summary>Goes on with the way down. True once the orc is on the ground.</summary>
    public bool Dismount(float seconds, bool byStairs = false) => share == 0 || Move(-seconds, byStairs) == 0;

    /// <summary>Puts the orc on the ground at once.</summary>
    public void Leave()
    {
        if (share > 0) worker.Owner.Position = ground;
        share = 0;
    }

    float Move(float seconds, bool byStairs)
    {
        bool isNear = Vector3.Distance(ground, perch) < Step;
        share = isNear ? (seconds >= 0 ? 1 : 0) : Math.Clamp(share + seconds / WayTime, 0, 1);
        bool isAcross = MathF.Abs(perch.X - ground.X) > Across, climbs = byStairs && !isAcross;
        if (share is > 0 and < 1) worker.Animation.PlayAnimWithState(climbs ? climb : jump);
        float arc = 4 * share * (1 - share);
        worker.Owner.Position = Vector3.Lerp(ground, perch, share) + arc * new Vector3(0, climbs ? 0 : JumpHeight, isAcross ? Detour : 0);
        return share;
    }
}
