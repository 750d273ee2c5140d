/*
 * Unpacks the world's daily tasks from their text when they are first asked for, then keeps the
 * object in MapData.Tasks. Text that cannot be read leads to null, as if no set had been drawn.
 */
namespace Qel.Data;

/// <summary>The daily tasks of the present world.</summary>
partial class UserData
{
    /// <summary>Null before the first set is drawn.</summary>
    public DailyTaskData? DailyTasks
    {
        get => MapData.Tasks ??= ReadDailyTasks();
        set => Change(world => world.Tasks = value);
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
            // The text is copied to the preferences before it is cleared, or it would be lost.
            // Once cleared, the next get returns null without failing again.
            values.Set(PreferenceKey.DAILYTASK_DATA, MapData.TaskData);
            MapData.TaskData = null;
            return null;
        }
    }
}
