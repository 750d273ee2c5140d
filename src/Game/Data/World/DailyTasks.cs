namespace Qel.Data;

/// <summary>The daily tasks of the present world, and since when the player has been away from it.</summary>
partial class UserData
{
    /// <summary>Null before the first set is drawn.</summary>
    public DailyTaskData? DailyTasks
    {
        get => MapData.Tasks ??= ReadDailyTasks();
        set => Change(world => world.Tasks = value);
    }

    /// <summary>In <see cref="HomeTime"/>; now, if he has never left.</summary>
    public DateTime OfflineTime
    {
        get => GetLocalTime(PreferenceKey.OFFLINE_TIME) ?? HomeTime;
        set => SetLocalTime(PreferenceKey.OFFLINE_TIME, value);
    }

    DailyTaskData? ReadDailyTasks()
    {
        if (string.IsNullOrEmpty(MapData.TaskData)) return null;
        try
        {
            var kept = PackedText.Read<DailyTaskData>(MapData.TaskData)!;
            kept.QuestValueDic ??= [];
            kept.ClaimedTasks ??= [];
            kept.ClaimedAccumulationRewards ??= [];
            return kept;
        }
        catch (Exception problem)
        {
            game.Log.Error($"The daily tasks of this world cannot be read ({problem.GetType().Name}). They are put aside, and new ones are drawn.");
            values.Set(PreferenceKey.DAILYTASK_DATA, MapData.TaskData);
            MapData.TaskData = null;
            return null;
        }
    }
}
