using Qel.Analytics;
using Qel.App;
using Qel.Data;

namespace Qel.Workers;

/// <summary>Two orcs have become one.</summary>
/// <param name="Level">The level of the one orc.</param>
readonly record struct MsgOnMergeWorker(int Level);

/// <summary>What follows when two orcs become one, on the map or on the bar: experience, goals, a report, and a show.</summary>
sealed class Merging : Component
{
    static readonly QuestKey[] goalsOfClan =
        [QuestKey.HaveXOrcLevelY, QuestKey.Miner_HaveXOrcLevelY, QuestKey.HaveXOrc, QuestKey.HaveXWorkerLevelYAtMapZ];

    [Inject] readonly UserData userData = null!;
    [Inject] readonly WorkerLevelConfig levels = null!;
    [Inject] readonly LogManager logManager = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly MergeShow show = null!;

    /// <summary>Lets an orc of the map rise by the one that was dropped on it and is gone by now.</summary>
    /// <param name="from">Where that one hung.</param>
    public void Merge(Worker into, Vector3 from, MergeType type)
    {
        into.SetLevel(into.Level + 1);
        show.Play(into, from);
        Count(into.Level, type);
    }

    /// <summary>To be called when there is one orc more of a level, and two fewer of the one below.</summary>
    /// <param name="isOfClan">Whether they work on the map, and not on the beanstalk or in the mine, which have orcs of their own.</param>
    public void Count(int level, MergeType type, bool isOfClan = true)
    {
        audio.PlaySFX("MergeOrc", 0.7f);
        if (isOfClan) Publish(new MsgOnMergeWorker(level));
        userData.Xp += (long)(userData.XpModifier * levels.MergeXpReward);
        var data = new QuestDataTransfer { OrcLevel = level, MapLevel = userData.CurrentWorld + 1 };
        Publish(new PlayerDid(QuestKey.MergeXOrcToLevelY, data));
        foreach (var goal in isOfClan ? goalsOfClan : []) Publish(new PlayerDid(goal, data));
        logManager.LogMergeOrc(type, level);
    }
}
