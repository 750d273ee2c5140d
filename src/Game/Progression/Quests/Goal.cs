using Qel.Data;

namespace Qel.Progression;

/// <summary>Something to be done, and how far it is. Its progress lies in a record of whoever has set it.</summary>
sealed class Goal
{
    readonly GoalKind kind;
    readonly Clan clan;
    readonly QuestGoal progress;

    /// <param name="isTask">
    /// Belongs to a day or a season. What the player has spent, upgraded and traded before does not count, and while there is no room for new orcs, it
    /// waits.
    /// </param>
    public Goal(QuestConfigData row, QuestGoal progress, Clan clan, bool isTask = false)
    {
        Row = row;
        this.progress = progress;
        this.clan = clan;
        kind = clan.Kinds.Find(row.QuestKey) ?? throw new ArgumentException($"This map has no goals of the kind {row.QuestKey}.");
        if (isTask) kind = row.QuestKey switch
        {
            QuestKey.SpendXCurrency or QuestKey.UpgradeXStage or QuestKey.CompleteXTradingDock => kind with { Measures = null, StartsWith = null },
            QuestKey.BuyXOrc => kind with { Limit = null },
            _ => kind,
        };
        if (progress.IsNew)
        {
            progress.Value = kind.StartsWith?.Invoke(clan, row) ?? 0;
            progress.IsNew = false;
        }
        Target = Math.Max(1, row.First);
        if (!IsReached && Left is > 0 and var left) Target = Math.Min(Target, (int)progress.Value + left);
        Look();
    }

    public QuestConfigData Row { get; }
    public GoalKind Kind => kind;
    /// <summary>The amount to reach. Lower than the sheet's when less than that could be done at the start.</summary>
    public int Target { get; }
    public float Value => MathF.Min(progress.Value, Target);
    public bool IsReached => progress.HasComplete;
    /// <summary>How much more can be done now; null if nothing limits that.</summary>
    int? Left => kind.Limit?.Invoke(clan, Row);
    public RewardData Reward => new(Row.RewardType, Row.RewardValue + (int)progress.GoldBonusFromSkip);

    /// <summary>The icon: that of the product or stage in question, else one for this kind of goal.</summary>
    public string Picture => Row switch
    {
        { Icon: not "" } => Row.Icon,
        _ when kind.Pictures != null => kind.Pictures(clan, Row),
        { ResourceType: ResourceType.Flower } => "flowers",
        { ResourceType: not ResourceType.None } => $"{Row.ResourceType}",
        _ => kind.Picture,
    };

    /// <summary>The player has done something. True when that changed it.</summary>
    public bool Hear(QuestKey key, QuestDataTransfer did)
    {
        if (key != Row.QuestKey || IsReached) return false;
        float before = progress.Value;
        if (kind.Measures == null) progress.Value += kind.Counts(Row, did);
        Look();
        return progress.Value != before || IsReached;
    }

    public string Title(QuestText text)
    {
        string number = Utility.WriteInFull(Target), names = kind.Names?.Invoke(clan, Row) ?? "";
        string title = kind.NamesComeFirst ? string.Format(text.Title, names, number) : string.Format(text.Title, number, names);
        return kind.HasPlural && Target > 1 ? $"{title}s" : title;
    }

    /// <summary>The title as the season pass words it, which speaks of all worlds.</summary>
    public string PassTitle(QuestText text, WorldConfig worlds)
    {
        string plural = Target > 1 ? "s" : "", name = kind.Names?.Invoke(clan, Row) ?? "", stage = clan.NameOf(Row.ProductionStageType);
        return Row.QuestKey switch
        {
            QuestKey.CollectXResource => Title(text),
            QuestKey.CompleteXOrderOfProductTypeY => string.Format(text.TitlePass, Target, plural, name),
            QuestKey.HaveXWorkerLevelYAtMapZ => string.Format(text.TitlePass, Target, Row.Second, worlds.GetDisplayName(Row.Third - 1)),
            QuestKey.UpgradeStageXToLevelYAtMapZ => string.Format(text.TitlePass, stage, Target, worlds.GetDisplayName(Row.Second - 1)),
            QuestKey.UnlockMapX => string.Format(text.TitlePass, worlds.GetDisplayName(Row.First - 1)),
            _ => string.Format(text.TitlePass, Target, name) + (kind.HasPlural ? plural : ""),
        };
    }

    void Look()
    {
        if (IsReached) return;
        if (kind.Measures?.Invoke(clan, Row) is { } now) progress.Value = kind.ComesAndGoes ? now : MathF.Max(progress.Value, now);
        if (Left <= 0) progress.Value = Target;
        progress.HasComplete = progress.Value >= Target;
    }
}
