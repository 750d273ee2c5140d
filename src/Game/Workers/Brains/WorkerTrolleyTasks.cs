using Art.Figures;
using Qel.Production;

namespace Qel.Workers;

/// <summary>Goes with the orc who fetches a load by trolley, and rides back behind it. Fails when there is no such trip to join.</summary>
sealed class WorkerWaitingWhenAutoMove(MachineWorker worker) : TreeTask
{
    public const float Coupling = 1.3f, Boarding = 2.5f;
    const float CatchingUp = 2;
    Trolley? trolley;

    protected override void Start()
    {
        trolley = worker.MachineTarget?.Trolley is { Driver: not null, Mate: null, IsRolling: false } waiting ? waiting : null;
        if (trolley == null) return;
        trolley.Mate = worker;
        worker.WorkerStatus = WorkerStatus.Moving;
    }

    protected override Outcome Update(float seconds)
    {
        if (trolley?.Mate != worker) return Failure;
        if (trolley.Driver is not { } driver) return Success;
        var way = driver.Owner.Position - worker.Owner.Position;
        if (trolley.IsRolling) Ride(way, seconds * CatchingUp * driver.MoveSpeed * driver.DoubleSpeedValue);
        else if (worker.Animation.IsFreeToWalk()) WalkBeside(driver.TargetPosition ?? driver.Owner.Position);
        return Running;
    }

    void WalkBeside(Vector3 place)
    {
        worker.Agent.Speed = worker.MoveSpeed * worker.DoubleSpeedValue;
        worker.Agent.GoTo(place + Coupling * Vector3.UnitX);
        worker.Animation.WorkerMoving(worker.Agent.RemainingDistance);
    }

    /// <param name="reach">How far it can get in this frame. The trolley may have set off without it.</param>
    void Ride(Vector3 toDriver, float reach)
    {
        worker.Animation.PlayAnimWithState(YardCrafts.Ride);
        worker.Gaze = worker.Owner.Position + toDriver;
        float slack = toDriver.Length() - Coupling;
        if (slack > 0) worker.Agent.Warp(worker.Owner.Position + Vector3.Normalize(toDriver) * MathF.Min(slack, reach));
    }

    protected override void End()
    {
        if (trolley == null) return;
        trolley.Leave(worker);
        worker.Animation.StopMoving();
        worker.LeaveStation();
    }
}

/// <summary>Sets the trolley rolling once the mate is on board, or has kept it waiting too long. Does nothing at other machines.</summary>
sealed class WorkerStartTrolley(MachineWorker worker) : TreeTask
{
    const float Patience = 3;
    float waited;

    protected override void Start() => waited = 0;

    protected override Outcome Update(float seconds)
    {
        if (worker.MachineTarget?.Trolley is not { } trolley || trolley.Driver != worker) return Success;
        if (trolley.Mate is { } mate && Vector3.Distance(mate.Owner.Position, worker.Owner.Position) > WorkerWaitingWhenAutoMove.Boarding)
        {
            if ((waited += seconds) < Patience) return Running;
            trolley.Mate = null;
        }
        trolley.IsRolling = true;
        worker.Animation.PlayAnimWithState(YardCrafts.Ride);
        return Success;
    }
}
