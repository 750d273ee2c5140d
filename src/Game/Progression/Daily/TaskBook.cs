using MemoryPack;
using Qel.Data;
using static Qel.Data.PreferenceKey;

namespace Qel.Progression;

/// <summary>How far the tasks of a day are, and what is paid of them.</summary>
[MemoryPackable]
sealed partial class DailyTaskData : QuestData
{
    public DateTime LastResetTime { get; set; }
    public int LastClaimedStep { get; set; }
    public HashSet<int> ClaimedTasks { get; set; } = [];
    public HashSet<int> ClaimedAccumulationRewards { get; set; } = [];
}

/// <summary>What is kept of daily tasks.</summary>
sealed class TaskBook(UserData player) : PlayerPart(player)
{
    readonly WorldText<DailyTaskData> tasks = new(player, world => Read(world, player.Values), Write);

    /// <summary>The tasks of this world. Before the first are drawn, there are none, and they are of no day.</summary>
    public DailyTaskData Present { get => tasks.Value; set => tasks.Value = value; }

    public bool HasUnlockedDailyTask { get => Player.Values.Get(HAS_UNLOCKED_DAILY_TASK, false); set => Player.Values.Set(HAS_UNLOCKED_DAILY_TASK, value); }

    static DailyTaskData? Read(MapData world, KeptValues values)
    {
        if (string.IsNullOrEmpty(world.TaskData)) return null;
        try
        {
            var kept = PackedText.Read<DailyTaskData>(world.TaskData)!;
            kept.QuestValueDic ??= [];
            kept.ClaimedTasks ??= [];
            kept.ClaimedAccumulationRewards ??= [];
            return kept;
        }
        catch (Exception problem)
        {
            values.PutAside(DAILYTASK_DATA, world.TaskData, problem);
            return null;
        }
    }

    static void Write(MapData world, DailyTaskData tasks) => world.TaskData = PackedText.Of(tasks, before: world.TaskData);
}
