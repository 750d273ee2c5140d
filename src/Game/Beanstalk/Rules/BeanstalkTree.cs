using Qel.Data;
using Qel.Online;

namespace Qel.Beanstalk;

/// <summary>The branches of a run and the work on them. It goes on whether anybody looks or not, and catches up on time without frames.</summary>
sealed partial class BeanstalkTree : Component
{
    /// <summary>
    /// Seconds. Work that is not stored follows from the time, so steady work needs no saving.
    /// This is only for a game that is killed and then started with its clock set back.
    /// </summary>
    const double KeepInterval = 600;
    /// <summary>Seconds by which the wall clock may part from the frames before it counts as having jumped.</summary>
    const double MostDrift = 2;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly BeanstalkTreeConfig config = null!;
    [Inject] readonly BeanstalkWorkerConfig workers = null!;
    [Inject] readonly BeanstalkEventManager events = null!;
    [Inject] readonly BeanstalkReports reports = null!;
    [Inject] readonly SaveLoadManager backups = null!;
    readonly List<Branch> working = [];
    bool isBehind = true;
    double sinceKept;

    /// <summary>The branches from the ground up, in each floor the free one first. Empty between two runs.</summary>
    public Branch[] Branches { get; private set; } = [];
    public Subject<Branch> OnBranchCleared { get; } = new();

    [Unused]
    public Branch? FindBranchWithFloor(int floorIndex, int branchIndex) =>
        floorIndex >= 0 && floorIndex < Branches.Length / 2 ? Branches[2 * floorIndex + branchIndex] : null;

    /// <summary>Seconds, at the present speed of its orc.</summary>
    public double RemainingTime(Branch branch) =>
        branch.IsWorking ? (branch.Workload - branch.WorkProgress) / (SpeedOn(branch) * DoubleSpeedValue) : 0;

    /// <summary>The branch that will be done first, if anybody works.</summary>
    public Branch? NextToFinish
    {
        get
        {
            Branch? first = null;
            foreach (var branch in working)
                if (first == null || RemainingTime(branch) < RemainingTime(first)) first = branch;
            return first;
        }
    }

    double SinceLastActive => events.Since(userData.BeanstalkScheduleData.LastActiveTime).TotalSeconds;
    int DoubleSpeedValue => events.IsDoubleSpeed ? 2 : 1;
    public double SpeedOn(Branch branch) => workers.GetWorkerWorkingSpeed(branch.WorkerLevel);

    protected override void Wake()
    {
        Listen<GamePaused>(_ => KeepLatest());
        Listen<GameResumed>(_ => isBehind = true);
        events.OnEventActivated.Subscribe(_ => Init()).UntilDestroyed(this);
        events.OnTransitionDoubleSpeedState.Subscribe(_ => KeepLatest()).UntilDestroyed(this);
        userData.OnBeanstalkTotalFruitChanged.Subscribe(_ => OpenAreas()).UntilDestroyed(this);
    }

    /// <summary>Takes up what is stored, which a backup may have replaced, and adds the work done since.</summary>
    public void Init()
    {
        isBehind = false;
        working.Clear();
        if (!events.IsActivated)
        {
            Branches = [];
            return;
        }
        InitializeRecords();
        if (Branches.Length == 0)
            Branches = [.. config.Data.SelectMany(floor => (Branch[])[new(userData, floor, 0), new(userData, floor, 1)])];
        foreach (var branch in Branches) branch.RecallProgress();
        working.AddRange(Branches.Where(branch => branch.IsWorking));
        ForwardTime(SinceLastActive);
        UnlockNextFloors();
        Keep();
    }

    /// <summary>Does the work of the last seconds, which had no frames.</summary>
    void ForwardTime(double away)
    {
        if (away <= 0) return;
        var speed = userData.BeanstalkDoubleSpeedData;
        double sinceStart = events.DoubleSpeedElapsedTime.TotalSeconds, sinceEnd = Math.Max(0, sinceStart - config.DoubleSpeedDuration);
        double doubled = speed.Purchased ? away : speed.IsActivated ? Math.Max(0, Math.Min(away, sinceStart) - sinceEnd) : 0;
        foreach (var branch in working)
            branch.WorkProgress = Math.Min(branch.WorkProgress + SpeedOn(branch) * (away + doubled), branch.Workload);
    }

    protected override void Update(float seconds)
    {
        if (!events.IsAwake)
        {
            isBehind = true;
            return;
        }
        if (isBehind) Init();
        else sinceKept += Game.InterfaceClock.Passed;
        if (working.Count == 0) return;
        for (int i = working.Count - 1; i >= 0; i--)
        {
            var branch = working[i];
            branch.WorkProgress += SpeedOn(branch) * DoubleSpeedValue * seconds;
            if (branch.WorkProgress > branch.Workload) Finish(branch);
        }
        double missed = SinceLastActive - sinceKept; // the computer has slept, or its clock was set
        if (missed > MostDrift) ForwardTime(missed);
        if (Math.Abs(missed) > MostDrift || sinceKept >= KeepInterval) Keep();
    }

    protected override void Despawned() => KeepLatest();

    void KeepLatest()
    {
        if (!isBehind && working.Count > 0) Keep();
    }

    /// <summary>Stores the work of all branches together with the time up to which it counts.</summary>
    void Keep()
    {
        sinceKept = 0;
        foreach (var branch in working) branch.KeepProgress();
        userData.BeanstalkScheduleData.LastActiveTime = Game.Wall.Utc;
        userData.SaveBeanstalkMainData();
        userData.SaveBeanstalkScheduleData();
    }

    /// <param name="level">0 takes the orc off.</param>
    public void SetWorker(Branch branch, int level)
    {
        branch.KeepProgress();
        branch.WorkerLevel = level;
        working.Remove(branch);
        if (branch.IsWorking) working.Add(branch);
        Keep();
    }

    void Finish(Branch branch)
    {
        working.Remove(branch);
        branch.Complete();
        branch.KeepProgress();
        branch.Status = BeanstalkFloorStatus.Cleared;
        UnlockNextFloors();
        var (type, amount, token) = branch.Reward;
        userData.AddRewardUnclaim(branch.Floor, branch.BranchIndex, type, amount, token);
        OnBranchCleared.OnNext(branch);
        reports.LevelComplete(branch);
        backups.TriggerBackupData(LocationSave.BeanStalkClaimed);
    }
}
