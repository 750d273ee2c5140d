using Qel.Data;

namespace Qel.Progression;

/// <summary>The season pass: one goal after the other, as long as the season lasts. Level 0 is reached by turning up.</summary>
sealed partial class KelvraPassManager : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly PassBook book = null!;
    [Inject] readonly KelvraPassConfig config = null!;
    [Inject] readonly Clan clan = null!;
    bool hasLevel, hasBegun;

    /// <summary>The goal has moved on, a level is reached, or a reward is taken.</summary>
    public Subject<Unit> OnChanged { get; } = new();
    /// <summary>The player has a pass for the first time.</summary>
    public Subject<Unit> OnUnlocked { get; } = new();
    public Season Season => field ??= new(book, config, userData);
    /// <summary>Whether the pass is open, and its book is not closed.</summary>
    public bool IsReady => hasBegun && !book.HasKelvraPassCompleted;
    /// <summary>Whether the season has ended, as of the last second.</summary>
    public bool HasEnded { get; private set; }
    /// <summary>Null when all levels are reached, and before it opens.</summary>
    public Goal? CurrentQuest { get; private set; }
    /// <summary>The level that is being played. Those below it are reached.</summary>
    public int CurrentStep => Record.CurrentStep;
    public int PassCount => Rows.Length;
    public bool IsActivated => Record.IsActivated;
    public bool LacksFlowers => CurrentQuest?.Value < Rows.ElementAtOrDefault(CurrentStep)?.FlowersRequired;

    KelvraPassData Record => book.Record;
    KelvraPassConfigData[] Rows => config.KelvraPassConfigDatas;

    protected override void Wake() => Listen<PlayerDid>(Hear);

    void Hear(PlayerDid deed)
    {
        if (HasEnded || CurrentQuest?.Hear(deed.Key, deed.Data) != true) return;
        if (CurrentQuest.IsReached) TakeUpLevel();
        SaveData();
    }

    protected override void Start()
    {
        hasLevel = userData.Level >= config.MapLevel;
        userData.OnLevelChanged.Subscribe(_ => hasLevel = userData.Level >= config.MapLevel).UntilDestroyed(this);
        Run(FollowSeason());
    }

    IEnumerator<Wait> FollowSeason()
    {
        yield return Wait.Until(() => hasLevel || book.HasUnlockedKelvraPass);
        do yield return Wait.Seconds(0.1f); // goals look at stages and orcs, which start in the same frame
        while (!Season.HasBegun);
        Begin();
        while (true)
        {
            if (HasEnded != Season.HasEnded) OnChanged.OnNext(default);
            HasEnded = Season.HasEnded;
            if (HasEnded && IsReady && !HasUnclaimReward) Retire();
            else if (!HasEnded && !IsReady) Reopen();
            yield return Wait.Seconds(1);
        }
    }

    void Begin()
    {
        bool isNew = !book.HasUnlockedKelvraPass;
        book.HasUnlockedKelvraPass = hasBegun = true;
        Record.CurrentStep = Math.Max(1, Record.CurrentStep);
        Record.QuestValueDic ??= [];
        Record.RewardData ??= [];
        Season.SetDefaultDate();
        TakeUpLevel();
        SaveData();
        if (isNew) OnUnlocked.OnNext(default);
    }

    /// <summary>Goes on to the first level that has something left to do.</summary>
    void TakeUpLevel()
    {
        while ((CurrentQuest = GoalOf(CurrentStep)) is not { IsReached: false } && CurrentStep < PassCount)
        {
            Record.CurrentStep++;
            log.LogPassLevelUp(CurrentStep + 1, Season.ElapsedSeconds);
        }
    }

    Goal? GoalOf(int level)
    {
        if (level >= PassCount || clan.Kinds.Find(Rows[level].QuestKey) == null) return null;
        if (Record.QuestValueDic.GetValueOrDefault(level) is not { } progress) Record.QuestValueDic[level] = progress = new() { IsNew = true };
        return new(Rows[level], progress, clan, isTask: true);
    }

    void SaveData()
    {
        book.SaveKelvraPassData();
        OnChanged.OnNext(default);
    }
}
