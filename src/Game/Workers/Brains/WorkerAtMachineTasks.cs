using Art.Building;
using Art.Figures;

namespace Qel.Workers;

/// <summary>
/// Feeds the machine as it wants to be fed: from the ground or from above, poured or thrown. While a mate has the place above, it throws from below.
/// </summary>
sealed class WorkerPutResourceToMachine(MachineWorker worker) : TreeTask
{
    const float FeedTime = 0.5f;
    static readonly Craft pour = new(FeedingMovements.LeanToPour, Seconds: FeedTime), toss = new(FeedingMovements.Throwing, Seconds: FeedTime);
    Production.Machine? machine;
    bool hasGiven;
    float fed;

    protected override void Start()
    {
        machine = worker.MachineTarget;
        hasGiven = false;
        fed = 0;
    }

    protected override Outcome Update(float seconds)
    {
        var intake = machine?.Model.Intake;
        bool byStairs = intake?.Way == Feeding.ClimbUpStairs;
        if (hasGiven)
        {
            fed += seconds * worker.DoubleSpeedValue;
            return (intake == null || fed >= FeedTime) && worker.Foothold.Dismount(seconds, byStairs) ? Success : Running;
        }
        worker.Gaze = machine?.Owner.Position + intake?.Mouth;
        bool isThrown = intake?.Way is Feeding.Throwing or Feeding.JumpUpAndThrow;
        if (machine != null && intake?.Perch is { } perch)
        {
            var above = machine.Owner.Position + perch;
            if (worker.Foothold.IsOnGround && worker.Foothold.IsTaken(above, machine.Workers)) isThrown = true;
            else if (!worker.Foothold.Mount(above, seconds, byStairs)) return Running;
        }
        worker.ProvideProductToMachine(machine);
        worker.WorkerStatus = WorkerStatus.Already; // the machine need not wait for the last drops
        hasGiven = true;
        if (intake != null) worker.Animation.PlayAnimWithState(isThrown ? toss : pour);
        return Running;
    }

    protected override void End() => worker.LeaveStation();
}

/// <summary>Stands by. While the machine works, it is at its station and does what is done there, until it is sent to another place.</summary>
sealed class WorkerWorkingState(MachineWorker worker) : TreeTask
{
    const float ShortestTime = 0.5f;
    Vector3? post;
    float passed;

    Vector3? Post => worker.MachineTarget?.GetWorkerWorkingPosition(worker);

    protected override void Start()
    {
        post = Post;
        passed = 0;
        worker.WorkerStatus = WorkerStatus.Already;
    }

    protected override Outcome Update(float seconds)
    {
        passed += seconds;
        if (worker.MachineTarget is not { IsWorking: true } machine || Post != post)
        {
            if (PlaysEnding() || !worker.Foothold.Dismount(seconds)) return Running;
            worker.LeaveStation();
            return passed < ShortestTime ? Running : Success;
        }
        worker.Animation.WorkerSleep(false);
        var station = machine.StationOf(worker);
        var place = machine.Owner.Position + station.PlaceAt(machine.Pass?.Along ?? 0);
        worker.Gaze = place + new Vector3(MathF.Sin(station.Yaw), 0, MathF.Cos(station.Yaw));
        if (worker.Foothold.IsOnGround && worker.Foothold.IsTaken(place, machine.Workers)) return Running;
        if (worker.Foothold.Mount(place, seconds)) worker.Animation.PlayAnimWithState(machine.CraftOf(worker));
        return Running;
    }

    bool PlaysEnding()
    {
        if (!worker.IsAtWork || worker.MachineTarget is not { } machine) return false;
        if (machine.StationOf(worker).Ending is not { } ending || machine.SinceDone >= ending.Seconds / worker.DoubleSpeedValue) return false;
        worker.Animation.PlayAnimWithState(ending);
        return true;
    }

    protected override void End() => worker.LeaveStation();
}
