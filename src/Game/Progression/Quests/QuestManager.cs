using Qel.App;
using Qel.Data;
using Qel.Production;

namespace Qel.Progression;

/// <summary>The player has done something that goals may count.</summary>
readonly record struct PlayerDid(QuestKey Key, QuestDataTransfer Data);

/// <summary>There is another quest, or none any more, or the present one has moved on.</summary>
readonly record struct QuestChanged(Goal? Goal);

/// <summary>
/// Hears of everything that a player does, and leads him from one quest to the next. Whatever else counts what he does listens to
/// <see cref="PlayerDid"/> and is told first.
/// </summary>
sealed class QuestManager : Component
{
    static readonly QuestDataTransfer nothing = new();
    [Inject] readonly UserData userData = null!;
    [Inject] readonly QuestConfig config = null!;
    [Inject] readonly UserDataConfig names = null!;
    [Inject] readonly StageManager stages = null!;
    Clan clan = null!;

    QuestData Progress => userData.Quests;

    /// <summary>Null before quests are unlocked, and when all are done.</summary>
    public Goal? CurrentQuest { get; private set; }

    /// <summary>To be called after the action has taken effect, since some goals look at how things stand.</summary>
    public void InvokeEventTrigger(QuestKey key, QuestDataTransfer? data = null)
    {
        Publish(new PlayerDid(key, data ?? nothing));
        if (CurrentQuest?.Hear(key, data ?? nothing) == true) Save();
    }

    /// <summary>Pays for a quest that is done, and sets the next one.</summary>
    public bool ClaimReward()
    {
        if (CurrentQuest is not { IsReached: true, Row: var row }) return false;
        Progress.CurrentStep++;
        Progress.QuestValueDic.Clear();
        userData.ChangeResource(row.Currency, row.RewardValue, "Quest");
        Begin();
        return true;
    }

    protected override void Wake()
    {
        clan = new(userData, stages, names);
        userData.OnLevelChanged.Subscribe(_ => UnlockAtLevel()).UntilDestroyed(this);
    }

    protected override void Start()
    {
        UnlockAtLevel();
        if (userData.HasUnlockedQuest && CurrentQuest == null) Begin();
    }

    void UnlockAtLevel()
    {
        if (userData.HasUnlockedQuest || userData.Level < GameDefine.QUEST_ACTIVATION_LEVEL) return;
        userData.HasUnlockedQuest = true;
        Begin();
    }

    /// <summary>Passes over quests that cannot be done yet, so that the road never ends in front of a wall.</summary>
    void Begin()
    {
        while (Progress.CurrentStep < config.QuestConfigDatas.Length && !CanBeDone(config.QuestConfigDatas[Progress.CurrentStep])) Progress.CurrentStep++;
        int step = Progress.CurrentStep;
        if (!Progress.QuestValueDic.TryGetValue(step, out var stored)) Progress.QuestValueDic[step] = stored = new() { IsNew = true };
        CurrentQuest = step < config.QuestConfigDatas.Length ? new(config.QuestConfigDatas[step], stored, clan) : null;
        Save();
    }

    bool CanBeDone(QuestConfigData row) => GoalKinds.All.ContainsKey(row.QuestKey) && (row.ProductionStageType == StageType.None || clan.Find(row.ProductionStageType) != null);

    void Save()
    {
        userData.SaveMapData();
        Publish(new QuestChanged(CurrentQuest));
    }
}
