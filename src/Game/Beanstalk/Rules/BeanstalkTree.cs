using Qel.Data;
using Qel.Online;

namespace Qel.Beanstalk;

/// <summary>The branches of a run and the work on them. It goes on whether anybody looks or not, and catches up on time without frames.</summary>
sealed partial class BeanstalkTree : Component
{
    /// <summary>Seconds. What is not stored yet is not lost: it is worked out from the time.</summary>
    const float KeepInterval = 3;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly BeanstalkTreeConfig config = null!;
    [Inject] readonly BeanstalkWorkerConfig workers = null!;
    [Inject] readonly BeanstalkEventManager events = null!;
    [Inject] readonly BeanstalkReports reports = null!;
    [Inject] readonly SaveLoadManager backups = null!;
    readonly List<Branch> working = [];
    bool isBehind = true;
    float sinceKept;

    /// <summary>From the ground up, in each floor the free one first. Empty between two runs.</summary>
    public Branch[] Branches { get; private set; } = [];
    public Subject<Branch> OnBranchCleared { get; } = new();

    public Branch? FindBranchWithFloor(int floorIndex, int branchIndex) =>
        floorIndex >= 0 && floorIndex < Branches.Length / 2 ? Branches[2 * floorIndex + branchIndex] : null;

    /// <summary>Seconds, at the present speed of its orc.</summary>
    public double RemainingTime(Branch branch) =>
        branch.IsWorking ? (branch.Workload - branch.WorkProgress) / (SpeedOn(branch) * DoubleSpeedValue) : 0;

    /// <summary>The branch that will be done first, if anybody works.</summary>
    public Branch? NextToFinish => working.Count > 0 ? working.MinBy(RemainingTime) : null;

    int DoubleSpeedValue => events.IsDoubleSpeed ? 2 : 1;
    public double SpeedOn(Branch branch) => workers.GetWorkerWorkingSpeed(branch.WorkerLevel);

    protected override void Wake()
    {
        Listen<GamePaused>(_ => KeepLatest());
        Listen<GameResumed>(_ => isBehind = true);
        events.OnEventActivated.Subscribe(_ => Init()).UntilDestroyed(this);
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
        ForwardTime();
        UnlockNextFloors();
        Keep();
    }

    void ForwardTime()
    {
        var speed = userData.BeanstalkDoubleSpeedData;
        double away = Math.Max(0, events.Since(userData.BeanstalkScheduleData.LastActiveTime).TotalSeconds);
        double sinceHaste = events.Since(speed.ActivationTime).TotalSeconds - config.DoubleSpeedDuration;
        double doubled = speed.Purchased ? away : speed.IsActivated ? Math.Clamp(away - sinceHaste, 0, away) : 0;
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
        if (working.Count == 0) return;
        for (int i = working.Count - 1; i >= 0; i--)
        {
            var branch = working[i];
            branch.WorkProgress += SpeedOn(branch) * DoubleSpeedValue * seconds;
            if (branch.WorkProgress > branch.Workload) Finish(branch);
        }
        sinceKept += Game.InterfaceClock.Passed;
        if (sinceKept >= KeepInterval) Keep();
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
