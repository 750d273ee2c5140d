using Engine.Time;
using Qel.Data;
using Qel.Rewards;

namespace Qel.Progression;

/// <param name="Id">The place of its row in the table.</param>
sealed record DailyTask(int Id, Goal Goal);

/// <summary>Draws some tasks each day, counts for all of them at once, and pays for each and for doing many.</summary>
sealed class DailyTaskManager : Component
{
    static readonly RewardSource source = new("DailyTask");
    [Inject] readonly UserData userData = null!;
    [Inject] readonly TaskBook book = null!;
    [Inject] readonly DailyTaskConfig config = null!;
    [Inject] readonly RewardGranter granter = null!;
    [Inject] readonly Clan clan = null!;
    readonly List<DailyTask> tasks = [];
    DailyTaskData taskData = new();

    /// <summary>A task has moved on or is paid, or there are new ones.</summary>
    public Subject<Unit> OnChanged { get; } = new();
    /// <summary>Told what was paid at midnight, since the player had not taken it.</summary>
    public Subject<RewardData[]> OnRestPaid { get; } = new();
    public IReadOnlyList<DailyTask> Tasks => tasks;
    public Checkpoint[] Checkpoints => config.Checkpoints.Values;
    public bool IsInitialized { get; private set; }
    /// <summary>The player has not looked at this set yet.</summary>
    public bool IsNewTaskData { get; set; }
    public int ClaimedTaskCount => taskData.ClaimedTasks.Count;
    public TimeSpan RemainingTimeUntilReset => Game.Wall.Local.TomorrowMidnight() - Game.Wall.Local;
    public int ClaimableCount
    {
        get
        {
            int count = 0;
            foreach (var task in tasks)
                if (CanClaim(task)) count++;
            foreach (var checkpoint in Checkpoints)
                if (CanClaim(checkpoint)) count++;
            return count;
        }
    }

    public bool IsClaimed(DailyTask task) => taskData.ClaimedTasks.Contains(task.Id);
    public bool IsClaimed(Checkpoint checkpoint) => taskData.ClaimedAccumulationRewards.Contains(checkpoint.TaskCount);
    public bool CanClaim(DailyTask task) => task.Goal.IsReached && !IsClaimed(task) && tasks.Contains(task);
    public bool CanClaim(Checkpoint checkpoint) => checkpoint.TaskCount <= ClaimedTaskCount && !IsClaimed(checkpoint);

    public bool ClaimTask(DailyTask task) => CanClaim(task) && Pay(taskData.ClaimedTasks, task.Id, task.Goal.Reward);

    public bool ClaimAccumulationReward(Checkpoint checkpoint) =>
        CanClaim(checkpoint) && Pay(taskData.ClaimedAccumulationRewards, checkpoint.TaskCount, checkpoint.Reward);

    bool Pay(HashSet<int> claims, int claim, RewardData reward)
    {
        claims.Add(claim);
        granter.Grant(reward, source);
        SaveData();
        userData.SaveNow();
        return true;
    }

    protected override void Wake()
    {
        Listen<PlayerDid>(InvokeEventTrigger);
        Listen<WorldEnds>(_ => ClaimAll());
    }

    /// <summary>Pays for all that is done, first the tasks and then for their number.</summary>
    RewardData[] ClaimAll()
    {
        RewardData[] forTasks = [.. tasks.Where(ClaimTask).Select(task => task.Goal.Reward)];
        return [.. forTasks, .. Checkpoints.Where(ClaimAccumulationReward).Select(checkpoint => checkpoint.Reward)];
    }

    void InvokeEventTrigger(PlayerDid deed)
    {
        bool hasMoved = false;
        foreach (var task in tasks) hasMoved |= task.Goal.Hear(deed.Key, deed.Data);
        if (hasMoved) SaveData();
    }

    protected override void Start() => Run(FollowCalendar());

    IEnumerator<Wait> FollowCalendar()
    {
        yield return Wait.Until(IsUnlocked);
        yield return Wait.Frame; // goals look at stages and orcs, which start in the same frame
        book.HasUnlockedDailyTask = true;
        SetCurrentActiveTasks(book.Present);
        IsInitialized = true;
        while (true)
        {
            var now = userData.Clocks.For(Game.Wall.Local, taskData.LastResetTime, TimeSpan.FromDays(1));
            if (now.Date > taskData.LastResetTime) ResetDailyTask(Game.Wall.Local);
            yield return Wait.Seconds(1);
        }
    }

    bool IsUnlocked() => book.HasUnlockedDailyTask || userData.Level >= GameDefine.DAILY_TASK_ACTIVATION_LEVEL
        || (userData.CurrentWorld >= config.MapId && userData.Level > config.MapLevel);

    void ResetDailyTask(DateTime now)
    {
        if (ClaimAll() is { Length: > 0 } rest) OnRestPaid.OnNext(rest);
        userData.GoldSpent = 0;
        IsNewTaskData = true;
        book.Rows = SelectTaskKeys().ToDictionary(id => id, id => config.TaskConfigDatas[id]);
        book.Present = new() { LastResetTime = now, LastClaimedStep = -1, QuestValueDic = book.Rows.ToDictionary(task => task.Key, _ => new QuestGoal()) };
        SetCurrentActiveTasks(book.Present);
    }

    /// <summary>Picks the tasks of a day. What needs a place that is not open yet is only asked for when there are too few other tasks.</summary>
    IEnumerable<int> SelectTaskKeys() => Enumerable.Range(0, config.TaskConfigDatas.Length)
        .Where(id => IsKnown(config.TaskConfigDatas[id])).OrderBy(id => IsTooEarly(config.TaskConfigDatas[id]))
        .ThenBy(_ => Game.Random.Number(0, 1)).Take(config.DailyTaskCount);

    bool IsTooEarly(QuestConfigData row) =>
        clan.Lacks(row.ResourceType) || row.ProductionStageType != StageType.None && clan.LevelOf(row.ProductionStageType) == 0;

    bool IsKnown(QuestConfigData row) => clan.Kinds.Find(row.QuestKey) != null;

    void SetCurrentActiveTasks(DailyTaskData data)
    {
        taskData = data;
        tasks.Clear();
        foreach (var (id, progress) in data.QuestValueDic)
            if ((book.Rows.GetValueOrDefault(id) ?? config.TaskConfigDatas.ElementAtOrDefault(id)) is { } row && IsKnown(row))
                tasks.Add(new(id, new(row, progress, clan, isTask: true)));
        SaveData();
    }

    void SaveData()
    {
        userData.SaveMapData();
        OnChanged.OnNext(default);
    }
}
