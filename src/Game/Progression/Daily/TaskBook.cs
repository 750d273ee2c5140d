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
    /// <summary>What older versions asked for in rows that have changed since. They kept only the places of the rows.</summary>
    static readonly Dictionary<int, QuestConfigData> olderRows = new()
    {
        [1] = Serving("50", QuestRewardType.GachaNormal, 1),
        [5] = Serving("10", QuestRewardType.Gem, 3),
        [6] = Serving("70", QuestRewardType.GachaAdvance, 1),
        [15] = Serving("35", QuestRewardType.GachaNormal, 1),
    };

    readonly WorldText<DailyTaskData> tasks = new(player, world => Read(world, player.Values), Write);
    readonly PreferenceProperty<Dictionary<int, Dictionary<int, QuestConfigData>>> rows =
        player.Values.PackedByWorld<Dictionary<int, QuestConfigData>>("DAILY_TASK_ROWS");

    /// <summary>The tasks of this world. Before the first are drawn, there are none, and they are of no day.</summary>
    public DailyTaskData Present { get => tasks.Value; set => tasks.Value = value; }

    /// <summary>The rows of the present tasks, by their places, as they were when these were drawn. Another sheet changes only the next ones.</summary>
    public Dictionary<int, QuestConfigData> Rows
    {
        get => rows.Value.GetValueOrDefault(Player.CurrentWorld, olderRows);
        set
        {
            rows.Value[Player.CurrentWorld] = value;
            rows.Save();
        }
    }

    public bool HasUnlockedDailyTask { get => Player.Values.Get(HAS_UNLOCKED_DAILY_TASK, false); set => Player.Values.Set(HAS_UNLOCKED_DAILY_TASK, value); }

    static QuestConfigData Serving(string customers, QuestRewardType reward, int amount) =>
        new() { QuestKey = QuestKey.CompleteXOrder, QuestValue = customers, RewardType = reward, RewardValue = amount };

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
