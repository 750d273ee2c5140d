using Art.Figures;

namespace Qel.Workers;

/// <summary>Takes an orc from the ground to a place on a machine, where no path leads, and back to where it stood.</summary>
sealed class Foothold(Worker worker)
{
    /// <summary>Seconds of the way up, and of the way down.</summary>
    public const float WayTime = 0.35f;
    const float JumpHeight = 0.7f, Step = 0.3f;
    static readonly Craft climb = new(FeedingMovements.Climb, Seconds: WayTime), jump = new(FeedingMovements.Jump, Seconds: WayTime);
    Vector3 ground, perch;
    float share;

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
        if (share is > 0 and < 1) worker.Animation.PlayAnimWithState(byStairs ? climb : jump);
        float arc = byStairs ? 0 : 4 * JumpHeight * share * (1 - share);
        worker.Owner.Position = Vector3.Lerp(ground, perch, share) + arc * Vector3.UnitY;
        return share;
    }
}
