using Qel.Analytics;
using Qel.Data;
using Qel.Rewards;

namespace Qel.Progression;

/// <summary>There is another quest, or none any more, or the present one has moved on.</summary>
readonly record struct QuestChanged(Goal? Goal);

/// <summary>The sheet has asked for something too early, or for something that this world does not have.</summary>
readonly record struct QuestWasPassedOver(QuestConfigData Row);

/// <summary>
/// Hears of everything that a player does, and leads him from one quest to the next. Whatever else counts what he does listens to
/// <see cref="PlayerDid"/> too, and is told first if it is bound first.
/// </summary>
sealed class QuestManager : Component
{
    [Inject] readonly RewardGranter granter = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly QuestBook book = null!;
    [Inject] readonly QuestConfig config = null!;
    [Inject] readonly LogManager logManager = null!;
    [Inject] readonly Clan clan = null!;

    QuestData Progress => book.Present;
    QuestConfigData[] Rows => config.QuestConfigDatas;

    /// <summary>Null before quests are unlocked, and when all are done.</summary>
    public Goal? CurrentQuest { get; private set; }

    /// <summary>Whether a quest before the present one was of that kind.</summary>
    public bool HasAskedFor(QuestKey deed) => Rows.Take(Progress.CurrentStep).Any(row => row.QuestKey == deed);

    /// <summary>To be called after the action has taken effect, since some goals look at how things stand.</summary>
    [Unused] public void InvokeEventTrigger(QuestKey key, QuestDataTransfer? data = null) => Publish(data == null ? new PlayerDid(key) : new(key, data));

    /// <summary>Pays for a quest that is done, and sets the next one. Both are on the disk together, or neither is.</summary>
    public bool ClaimReward()
    {
        if (CurrentQuest is not { IsReached: true } claimed) return false;
        int id = Progress.CurrentStep++;
        Progress.QuestValueDic.Clear();
        Pay(claimed);
        logManager.LogQuest(id);
        Begin();
        userData.SaveNow();
        return true;
    }

    /// <summary>For developers: the present quest counts as done.</summary>
    public void CompleteQuest()
    {
        if (CurrentQuest == null) return;
        var goal = Progress.QuestValueDic[Progress.CurrentStep];
        goal.Value = CurrentQuest.Target;
        goal.HasComplete = true;
        Save();
    }

    /// <summary>The elder of a stage of this world has joined, or has a card here, or costs nothing.</summary>
    [Unused]
    public bool CheckCanHasElder(StageType type) =>
        clan.Find(type)?.Elder is { Elder: var elder } facts
        && (facts.Level > 0 || userData.GetElderCardCount(elder.Id) > 0 || type is StageType.Wheat or StageType.Order || elder.GemPrice == 0);

    /// <summary>True when the next level of a stage is held up by an elder whom the player can neither get nor raise now.</summary>
    [Unused]
    public bool CheckConditionOfUpgradeQuest(StageType type)
    {
        if (userData.Level < config.UserLevelToCheckConditionUpgradeQuest) return false;
        if (clan.Find(type) is not { Elder.Elder: var elder } stage) return false;
        if (!CheckCanHasElder(type)) return true;
        int level = Math.Max(1, stage.ElderLevel);
        if (level >= stage.RequireTokenLevel) return false;
        return userData.Gold < elder.GetRequiredGoldToUpgrade(level + 1) || stage.ElderCards < elder.GetRequiredCardToUpgrade(level + 1);
    }

    void Pay(Goal claimed)
    {
        if (claimed.Row.Currency == CurrencyType.Free) return;
        granter.Grant(claimed.Reward, new(userData.IsInMinerEvent ? "QuestMiner" : "Quest"));
    }

    protected override void Wake()
    {
        Listen<PlayerDid>(Hear);
        Listen<WorldEnds>(_ => { while (ClaimReward()) { } });
    }

    void Hear(PlayerDid deed)
    {
        if (CurrentQuest?.Hear(deed.Key, deed.Data) == true) Save();
    }

    protected override void Start() => MarkStale();

    /// <summary>Comes when all have started. Before, stages and orcs are missing, and quests would be passed over that can well be done.</summary>
    protected override void Refresh()
    {
        userData.OnLevelChanged.Subscribe(_ => UnlockAtLevel()).UntilDestroyed(this);
        UnlockAtLevel();
        if (book.HasUnlockedQuest && CurrentQuest == null) Begin();
    }

    void UnlockAtLevel()
    {
        if (book.HasUnlockedQuest || userData.Level < GameDefine.QUEST_ACTIVATION_LEVEL) return;
        book.HasUnlockedQuest = true;
        Begin();
    }

    /// <summary>Passes over quests that cannot be done yet, so that the road never ends in front of a wall.</summary>
    void Begin()
    {
        if (Progress.CurrentStep < 0) Progress.CurrentStep = GuessStep();
        FollowMovedRow();
        while (Progress.CurrentStep < Rows.Length && !CanBeDone(Rows[Progress.CurrentStep]))
            Publish(new QuestWasPassedOver(Rows[Progress.CurrentStep++]));
        int step = Progress.CurrentStep;
        CurrentQuest = step < Rows.Length ? new(Rows[step], CountOf(step), clan) : null;
        Save();
    }

    /// <summary>Keeps the player in his quest when the sheet has got rows before it, or lost some.</summary>
    void FollowMovedRow()
    {
        int step = Progress.CurrentStep;
        if (NotedAt(step) is not { } begun || IsInPlace(step) || IsInPlace(step + 1)) return; // if only the next is in place, his own was changed
        // Late quests come again, word for word. The nearest is his.
        int moved = Enumerable.Range(0, Rows.Length).Where(place => Rows[place].Says(begun)).DefaultIfEmpty(step).MinBy(place => Math.Abs(place - step));
        if (!Progress.QuestValueDic.Remove(step, out var count)) return;
        Progress.QuestValueDic[Progress.CurrentStep = moved] = count;
        userData.MapData.QuestPoolDatas = [.. new QuestConfigData?[moved], begun];
    }

    /// <summary>What a row said when the present quest began. Only its own and the next are noted.</summary>
    QuestConfigData? NotedAt(int step) => userData.MapData.QuestPoolDatas.ElementAtOrDefault(step);
    bool IsInPlace(int step) => NotedAt(step) is { } noted && Rows.ElementAtOrDefault(step)?.AsksLike(noted) == true;

    /// <summary>How far a quest is. A count that was begun for something else begins anew, but what is done stays done.</summary>
    QuestGoal CountOf(int step)
    {
        var count = Progress.QuestValueDic.GetValueOrDefault(step) ?? new() { IsNew = true };
        if (!count.HasComplete && IsOfAnotherGoal(count, step)) (count.Value, count.IsNew) = (0, true);
        userData.MapData.QuestPoolDatas = [.. new QuestConfigData?[step], .. Rows.Skip(step).Take(2)];
        return Progress.QuestValueDic[step] = count;
    }

    /// <summary>
    /// Whether the sheet asked for something else when a count began. Older versions have not noted what it was; there, a count shows it that has
    /// come as far as the goal, which is not reached.
    /// </summary>
    bool IsOfAnotherGoal(QuestGoal count, int step) =>
        NotedAt(step) is { } begun ? !begun.CountsLike(Rows[step]) : count.Value >= Rows[step].First;

    /// <summary>
    /// Guesses which quest the player had reached. He cannot have come past one that the world shows to be undone; all before it may have been paid.
    /// </summary>
    int GuessStep()
    {
        int step = Array.FindIndex(Rows, row =>
            CanBeDone(row) && new Goal(row, new(), clan) is { Kind: { Measures: not null, ComesAndGoes: false }, IsReached: false });
        return step < 0 ? Rows.Length : step;
    }

    bool CanBeDone(QuestConfigData row) =>
        clan.Kinds.Find(row.QuestKey) is { } kind && kind.IsOpen(clan)
        && (kind.HasOwnStages || row.ProductionStageType == StageType.None || clan.Find(row.ProductionStageType) != null);

    void Save()
    {
        userData.SaveMapData();
        Publish(new QuestChanged(CurrentQuest));
    }
}
