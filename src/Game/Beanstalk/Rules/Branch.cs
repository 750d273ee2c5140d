using Qel.Data;

namespace Qel.Beanstalk;

/// <summary>A place of work on the beanstalk, for one orc. The <see cref="BeanstalkTree"/> changes it.</summary>
/// <param name="index">0 for the free branch of its floor, 1 for the premium one.</param>
sealed class Branch(UserData userData, BeanstalkTreeConfig.FloorConfig floor, int index)
{
    public int Floor => floor.Floor;
    public int BranchIndex => index;
    public float Workload => floor.Workload;
    /// <summary>What it bears, before anything doubles it.</summary>
    public RewardData Reward { get; } = RewardOf(index == 0 ? floor.Free : floor.Premium);

    /// <summary>The work that is done. The record follows every few seconds, and less exactly.</summary>
    public double WorkProgress { get; set; }
    public BeanstalkFloorStatus Status { get => Record.Status2[index]; set => Record.Status2[index] = value; }
    /// <summary>0 without an orc.</summary>
    public int WorkerLevel { get => Record.WorkerLevel2[index]; set => Record.WorkerLevel2[index] = value; }

    public bool IsLocked => Status == BeanstalkFloorStatus.Locked;
    public bool IsOpen => Status == BeanstalkFloorStatus.Opened;
    public bool IsCleared => Status == BeanstalkFloorStatus.Cleared;
    public bool HasWorker => WorkerLevel > 0;
    public bool IsWorking => IsOpen && HasWorker;
    public bool HasRoom => !IsLocked && !HasWorker;
    /// <summary>Whether its reward has dropped and waits to be picked up.</summary>
    public bool IsRipe => userData.HasBeanstalkUnclaimReward(Floor, index);
    public float WorkPercentage => IsCleared ? 0 : (float)(WorkProgress / Workload);

    BeanstalkFloorData Record => userData.BeanstalkMainData.FloorData[Floor];

    public void RecallProgress() => WorkProgress = Record.Progress2[index] * (double)Workload;
    public void KeepProgress() => Record.Progress2[index] = (float)(WorkProgress / Workload);

    /// <summary>Does all the work. If an orc stands here, the next frame finishes the branch.</summary>
    public void Complete() => WorkProgress = Workload;

    static RewardData RewardOf(BeanstalkTreeConfig.BranchConfig config) => new(config.Reward, config.Amount, config.TokenType);
}
