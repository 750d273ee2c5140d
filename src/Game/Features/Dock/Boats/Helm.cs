using Engine.Geometry;

namespace Qel.Features;

/// <summary>Sails a boat between its berth and the open sea.</summary>
/// <param name="mooring">Where it lies at the pier.</param>
sealed class Helm(int berth, Vector3 mooring) : Component
{
    const float WayIn = 11, Backing = 3.5f, Turning = 3, WayOut = 8; // seconds
    const float ToLand = -MathF.PI / 2, Horizon = 0.85f, Glance = 0.01f;

    public Vector3 Mooring => mooring;
    public bool IsInSight { get; private set; }
    public float WayDone { get; private set; }

    /// <summary>How far the sail is set, and how fast it goes: from 0 to 1.</summary>
    public float Canvas { get; private set; }

    /// <summary>Far out, it dwindles to nothing.</summary>
    public float Size { get; private set; } = 1;

    public void Moor()
    {
        Owner.Position = mooring;
        Owner.Yaw = ToLand;
        IsInSight = true;
        Canvas = WayDone = 0;
        Size = 1;
    }

    public IEnumerator<Wait> SailIn()
    {
        var lane = Berths.LaneFrom(mooring, berth);
        yield return Steer(WayIn, share =>
        {
            Follow(lane, (1 - share) * (1 - share), heading: -1);
            Canvas = Math.Clamp((0.9f - share) * 4, 0, 1);
            WayDone = share;
            IsInSight = true;
        });
        Moor();
    }

    public IEnumerator<Wait> SailOut()
    {
        Moor();
        var clear = mooring + Vector3.UnitX * Berths.Sternway;
        yield return Steer(Backing, share => Owner.Position = Vector3.Lerp(mooring, clear, Ease.InOutSine(share)));
        yield return Steer(Turning, share =>
        {
            Owner.Yaw = ToLand + Berths.SideOf(berth) * MathF.PI * Ease.InOutSine(share);
            Canvas = share * share;
        });
        var lane = Berths.LaneFrom(clear, berth);
        yield return Steer(WayOut, share =>
        {
            Follow(lane, share * share, heading: 1);
            WayDone = share;
        });
        IsInSight = false;
        WayDone = 0;
    }

    Wait Steer(float seconds, Action<float> move) => Wait.For(Play(new FreeTween(move, seconds)));

    /// <param name="heading">1 out to sea, -1 towards the pier.</param>
    void Follow(Spline lane, float along, int heading)
    {
        var way = heading * (lane.At(along + Glance) - lane.At(along - Glance));
        Owner.Position = lane.At(along);
        Owner.Yaw = MathF.Atan2(way.X, way.Z);
        Size = Math.Clamp((1 - along) / (1 - Horizon), 0, 1);
    }
}
