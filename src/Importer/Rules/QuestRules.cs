using Importer.Reading;
using Qel.Gacha;
using Qel.Progression;

namespace Importer.Rules;

/// <summary>Goals that everybody can reach, and that pay what can be paid there.</summary>
sealed class QuestRules(SheetTables tables, StageMap map) : RuleSet(tables)
{
    /// <summary>Whether a goal can become impossible: it counts orcs of exactly one level.</summary>
    public static bool CanBeMissed(QuestKey key) => key is QuestKey.MergeXOrcToLevelY or QuestKey.HaveXOrcLevelY or QuestKey.Miner_HaveXOrcLevelY;

    public static bool NeedsProduct(QuestKey key) =>
        key is QuestKey.CollectXResource or QuestKey.ProductionXQuantityOfProductTypeY or QuestKey.CompleteXOrderOfProductTypeY;

    readonly HashSet<StageType> opened = [.. map.Graph.Nodes.Values.Where(node => node.UnlockImmediately).Select(node => node.Type)];

    /// <param name="quests">In the order in which they come. Daily tasks have no order: <paramref name="isDaily"/>.</param>
    public void Check(QuestConfigData[] quests, QuestRewardType[] pays, bool isDaily = false)
    {
        var texts = Read<QuestTextConfig>().Texts;
        foreach (var (row, at) in Each(quests))
        {
            at.Expect(row.QuestKey, HasGoal(row.QuestKey), "a goal that can always be reached");
            at.Expect(row.QuestKey, texts.ContainsKey(row.QuestKey), "in QuestTexts, too");
            at.Expect(row.QuestValue, IsGoal(row.QuestValue), "numbers from 1 on, as 3 or 3;5");
            at.Expect(row.RewardType, pays.Contains(row.RewardType), $"what is paid here: {string.Join(", ", pays)}");
            at.Expect(row.RewardValue, row.RewardValue > 0, "more than 0");
            at.Expect(row.GachaSet, row.QuestKey != QuestKey.OpenXOfSetTypeY || row.GachaSet != GachaSet.Normal, "a chest that the player has not just opened");
            if (IsGoal(row.QuestValue)) CheckStage(row, at);
            CheckProduct(row, at, isDaily);
        }
    }

    public void CheckDaily(DailyTaskConfig daily, QuestRewardType[] pays)
    {
        Check(daily.TaskConfigDatas, pays, isDaily: true);
        foreach (var (_, row, at) in Each(daily.Checkpoints))
        {
            at.Expect(row.TaskCount, row.TaskCount <= daily.DailyTaskCount, $"{daily.DailyTaskCount} at most, the number of tasks each day");
            at.Expect(row.RewardValue, row.RewardValue > 0, "more than 0");
        }
    }

    public static bool IsGoal(string numbers) => numbers.Split(';').All(number => int.TryParse(number, out int value) && value > 0);

    void CheckStage(QuestConfigData row, Place at)
    {
        var stage = row.ProductionStageType;
        if (row.QuestKey == QuestKey.UnlockStageTypeX) opened.Add(stage);
        at.Expect(row.ProductionStageType, HasStageFor(row), "a stage of this map");
        at.Expect(row.ProductionStageType, row.QuestKey != QuestKey.DragXOrcToStageY || map.Makes(stage), "a stage where orcs work");
        int most = MostOf(row);
        at.Expect(row.QuestValue, row.First <= most, $"{most} at most, since nobody can reach more");
        if (row.QuestKey != QuestKey.UpgradeStageTypeXToLevelY || !map.Makes(stage)) return;
        var firstChests = Read<GachaFTUEConfig>().Collection.Values.SelectMany(chests => chests);
        int sureElder = firstChests.Any(chest => chest.GuaranteedCard.StartsWith($"{stage}:")) ? 1 : 0; // everybody gets these cards
        int free = map.Stages[stage].Stats.TakeWhile(level => level.ManagerLevel <= sureElder).Count();
        at.Expect(row.QuestValue, int.Parse(row.QuestValue.Split(';')[0]) <= free, $"{free} at most, since no goal may wait for cards of an elder");
    }

    /// <summary>Whether such a goal can always be reached here. The last ones are the mine's, and events have neither customers nor ships.</summary>
    public bool HasGoal(QuestKey key) => key < QuestKey.None && !CanBeMissed(key) && (map.Graph.HasType(StageType.Order)
        || key is not (QuestKey.CompleteXOrder or QuestKey.CompleteXOrderOfProductTypeY or QuestKey.CompleteXTradingDock or QuestKey.UnlockMapX));

    public bool HasStageFor(QuestConfigData goal) => map.Graph.HasType(goal.ProductionStageType) || goal.ProductionStageType == StageType.None
        && goal.QuestKey is not (QuestKey.UnlockStageTypeX or QuestKey.DragXOrcToStageY or QuestKey.UpgradeStageTypeXToLevelY);

    public bool HasProductFor(QuestConfigData goal) => !NeedsProduct(goal.QuestKey) || map.MakerOf.ContainsKey(goal.ResourceType);

    /// <summary>How much of a goal can be reached at all. What can be done again and again has no end.</summary>
    public int MostOf(QuestConfigData goal) => goal.QuestKey switch
    {
        QuestKey.UpToLevelX => map.Levels.Length,
        QuestKey.UnlockStageTypeX => 1,
        QuestKey.UnlockMapX => Read<WorldConfig>().TotalWorld,
        QuestKey.UpgradeStageTypeXToLevelY => map.LevelsOf(goal.ProductionStageType),
        QuestKey.UpgradeXStageToLevelY => map.Graph.Nodes.Keys.Count(stage => map.LevelsOf(stage) >= goal.Second),
        QuestKey.UpgradeStageXToLevelYAtMapZ => IsHere(goal.Second) ? map.LevelsOf(goal.ProductionStageType) : 0,
        QuestKey.HaveXOrc => map.Places,
        QuestKey.HaveXWorkerLevelYAtMapZ => IsHere(goal.Third) && goal.Second <= Read<WorkerLevelConfig>(map.Scene).MaxLevel ? map.Places : 0,
        QuestKey.HaveXOrcManager => Read<ElderConfig>().Collection.Count(elder => elder.CanRise), // those of all maps count, but in the mine nobody joins
        _ => int.MaxValue,
    };

    /// <summary>Whether a goal means this map. It counts nothing on others.</summary>
    bool IsHere(int world) => Read<WorldConfig>().GetSceneName(world - 1) == map.Scene;

    void CheckProduct(QuestConfigData row, Place at, bool isDaily)
    {
        if (!NeedsProduct(row.QuestKey)) return;
        bool isMade = map.MakerOf.TryGetValue(row.ResourceType, out var maker);
        at.Expect(row.ResourceType, isMade, "made on this map");

        bool isInTime = !isMade || isDaily || opened.Contains(maker) || map.Graph.GetMinLevel(maker) <= 3;
        at.Expect(row.ResourceType, isInTime, $"there already, but {maker} is opened later");

        bool isAlwaysOrdered = row.QuestKey != QuestKey.CompleteXOrderOfProductTypeY
            || Read<OrderProductLimitConfig>(map.Scene).GetLimitedLevel(row.ResourceType, OrderDifficultyType.Short) == OrderProductLimitConfig.UNLIMITED;
        at.Expect(row.ResourceType, isAlwaysOrdered, "ordered at every level, as some come late to their quests");
    }
}
