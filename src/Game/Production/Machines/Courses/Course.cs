using Art.Building;

namespace Qel.Production;

/// <summary>How a batch gets from its start to its end. The plain course goes on evenly for as long as all its orcs stand by.</summary>
class Course
{
    /// <summary>How much of the work is done, from 0 to 1.</summary>
    public float Progress { get; protected set => field = MathF.Min(1, value); }
    public virtual bool IsOver => Progress >= 1;
    /// <summary>Seconds of each batch that no orc can shorten.</summary>
    public virtual float Pauses => 0;
    /// <summary>The orcs hold still for a moment.</summary>
    public virtual bool IsFreeTime => false;
    /// <summary>How far a machine is with its passes. Null for those that show none.</summary>
    public virtual Pass? Pass => null;

    public virtual void Begin() => Progress = 0;
    public virtual bool CanGoOn(WorkerList crew) => crew.AreReady;

    public virtual void Advance(Machine machine, float seconds) => Progress += ShareOf(machine, seconds, machine.Workers.WorkerLoad());

    /// <summary>How much of a batch gets done in that time.</summary>
    protected static float ShareOf(Machine machine, float seconds, float load) =>
        seconds * machine.Area.DoubleSpeedValue * load / machine.Workload;
}
