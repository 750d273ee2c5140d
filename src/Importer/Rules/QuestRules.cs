using Importer.Reading;
using Qel.Gacha;
using Qel.Progression;

namespace Importer.Rules;

/// <summary>Goals that everybody can reach, and that pay what can be paid there.</summary>
sealed class QuestRules(SheetTables tables, StageMap map) : RuleSet(tables)
{
    /// <summary>Whether a goal can become impossible: it counts orcs of exactly one level, or felled trees.</summary>
    public static bool CanBeMissed(QuestKey key) =>
        key is QuestKey.MergeXOrcToLevelY or QuestKey.HaveXOrcLevelY or QuestKey.Miner_HaveXOrcLevelY or QuestKey.CutDownXTree;

    readonly HashSet<StageType> opened = [.. map.Graph.Nodes.Values.Where(node => node.UnlockImmediately).Select(node => node.Type)];

    /// <param name="quests">In the order in which they come. Daily tasks have no order: <paramref name="isDaily"/>.</param>
    public void Check(QuestConfigData[] quests, QuestRewardType[] pays, bool isDaily = false)
    {
        var texts = Read<QuestTextConfig>().Texts;
        foreach (var (row, at) in Each(quests))
        {
            at.Expect(row.QuestKey, row.QuestKey != QuestKey.None && !CanBeMissed(row.QuestKey), "a goal that can always be reached");
            at.Expect(row.QuestKey, texts.ContainsKey(row.QuestKey), "in QuestTexts, too");
            at.Expect(row.QuestValue, IsGoal(row.QuestValue), "numbers from 1 on, as 3 or 3;5");
            at.Expect(row.RewardType, pays.Contains(row.RewardType), $"what is paid here: {string.Join(", ", pays)}");
            at.Expect(row.RewardValue, row.RewardValue > 0, "more than 0");
            at.Expect(row.GachaSet, row.QuestKey != QuestKey.OpenXOfSetTypeY || row.GachaSet != GachaSet.Normal, "a chest that the player has not just opened");
            if (IsGoal(row.QuestValue)) CheckStage(row, at);
            CheckProduct(row, at, isDaily);
        }
    }

    public static bool IsGoal(string numbers) => numbers.Split(';').All(number => int.TryParse(number, out int value) && value > 0);

    void CheckStage(QuestConfigData row, Place at)
    {
        var stage = row.ProductionStageType;
        if (row.QuestKey == QuestKey.UnlockStageTypeX) opened.Add(stage);
        if (row.QuestKey is not (QuestKey.UnlockStageTypeX or QuestKey.DragXOrcToStageY or QuestKey.UpgradeStageTypeXToLevelY)) return;
        at.Expect(row.ProductionStageType, map.Graph.HasType(stage), "a stage of this map");
        at.Expect(row.ProductionStageType, row.QuestKey != QuestKey.DragXOrcToStageY || map.Makes(stage), "a stage where orcs work");
        if (row.QuestKey != QuestKey.UpgradeStageTypeXToLevelY || !map.Makes(stage)) return;
        var firstChests = Read<GachaFTUEConfig>().Collection.Values.SelectMany(chests => chests);
        int sureElder = firstChests.Any(chest => chest.GuaranteedCard.StartsWith($"{stage}:")) ? 1 : 0; // everybody gets these cards
        int free = map.Stages[stage].Stats.TakeWhile(level => level.ManagerLevel <= sureElder).Count();
        at.Expect(row.QuestValue, int.Parse(row.QuestValue.Split(';')[0]) <= free, $"{free} at most, since no goal may wait for cards of an elder");
    }

    void CheckProduct(QuestConfigData row, Place at, bool isDaily)
    {
        if (row.QuestKey is not (QuestKey.CollectXResource or QuestKey.ProductionXQuantityOfProductTypeY or QuestKey.CompleteXOrderOfProductTypeY)) return;
        bool isMade = map.MakerOf.TryGetValue(row.ResourceType, out var maker);
        at.Expect(row.ResourceType, isMade, "made on this map");

        bool isInTime = !isMade || isDaily || opened.Contains(maker) || map.Graph.GetMinLevel(maker) <= 3;
        at.Expect(row.ResourceType, isInTime, $"there already, but {maker} is opened later");

        bool isAlwaysOrdered = row.QuestKey != QuestKey.CompleteXOrderOfProductTypeY
            || Read<OrderProductLimitConfig>(map.Scene).GetLimitedLevel(row.ResourceType, OrderDifficultyType.Short) == OrderProductLimitConfig.UNLIMITED;
        at.Expect(row.ResourceType, isAlwaysOrdered, "ordered at every level, as some come late to their quests");
    }
}
