using Importer.Reading;
using Qel.Account;
using Qel.Gacha;
using Qel.Workers;

namespace Importer.Rules;

/// <summary>Elders, gods and faces.</summary>
sealed class ElderRules(SheetTables tables) : RuleSet(tables)
{
    public void Check()
    {
        var elders = Read<ElderConfig>();
        var names = Read<UserDataConfig>().DisplayNameDict;
        ExpectNumbered(elders.Collection, row => row.Id, first: 0);
        var demand = new ElderDemand(Tables);
        foreach (var (row, at) in Each(elders.Collection))
        {
            at.Expect(row.StageType, elders.GetElderConfigDataFromStage(row.StageType) == row, "a stage without another elder");
            at.Expect(row.StageType, names.ContainsKey(row.StageType), "in StageNames, too");
            at.Expect(row, row.Stats.Length > 0, "followed by levels");
            ExpectNumbered(row.Stats, level => level.Level);
            ExpectNoFall(Each(row.Stats), level => level);
            demand.Check(row, at);
        }
        SettingsOf(elders).Expect(elders.ElixirReward, elders.ElixirReward is >= 30 and <= 150, "30 to 150: worth something, but less than work");

        var rarities = Read<ElderRarityConfig>();
        float alone = rarities.CommonRareCollection.Sum(row => row.CommonRareWeight);
        foreach (var (row, at) in Each(rarities.Collection).Take(1))
            at.Expect(row.CommonRareWeight, alone == rarities.TotalWeight, $"such that common and rare add up to {rarities.TotalWeight}, like all of Weight");

        foreach (var (_, chests, _) in Each(Read<GachaFTUEConfig>().Collection))
        {
            ExpectNumbered(chests, row => row.Number);
            foreach (var (row, at) in Each(chests)) at.Expect(row.GuaranteedCard, IsCards(row.GuaranteedCard), "cards of stages, as Wheat:2|Flour:1");
        }
        CheckGods();
        CheckAvatars();
    }

    static bool IsCards(string text) => text.Split('|').All(card =>
        card.Split(':') is [var stage, var count]
            && Enum.TryParse<StageType>(stage, out _)
            && int.TryParse(count, out int cards) && cards > 0);

    void CheckGods()
    {
        var levels = Read<GodConfig>().Collection;
        ExpectNumbered(levels, first: 0);
        foreach (var (_, row, at) in Each(levels)) at.Expect(row.Att, row.Att.Length == 2, "two numbers, for gold and for elixir, as 0.01;0.01");
        ExpectBetter(Each(levels).Select(level => (level.Row, level.At)).Skip(1), row => new { row.Att });
        var cards = Read<InventoryItemConfig>().Collection;
        foreach (var (_, god, at) in Each(Read<PantheonConfig>().Collection))
        {
            at.Expect(god, Enum.TryParse<PantheonType>(god.Id, out _), $"one of the gods: {string.Join(", ", Enum.GetNames<PantheonType>())}");
            at.Expect(god.MapUnlock, god.MapUnlock <= Read<WorldConfig>().TotalWorld, $"{Read<WorldConfig>().TotalWorld} at most, the number of worlds");
            at.Expect(god.CardId, Enum.TryParse(god.CardId, out InventoryItemId card) && cards.ContainsKey(card), "in InventoryItemConfigSheet");
            ExpectNumbered(god.Stats, row => row.Level, first: 0);
            ExpectNoFall(Each(god.Stats).SkipLast(1), row => row);
            float most = god.Id switch { "AddCapacityWorker" => float.PositiveInfinity, "MultiplyOrderRewardValue" => 9, _ => 1 };
            foreach (var (row, level) in Each(god.Stats).Skip(1))
                level.Expect(row.Att1, row.Att1 <= most && (row.Att1 > 0 || most > 9), $"above 0 and up to {most}, since it is a share");
            foreach (var ((row, level), before) in Each(god.Stats).Skip(1).Zip(god.Stats))
                level.Expect(row.Att1, WorthOf(god.Type, row.Att1) > WorthOf(god.Type, before.Att1),
                    "so much that it makes a difference to whoever has the level above and all other gods");
        }
    }

    /// <summary>What is felt of a boon by somebody who has all other gods. Luck comes in whole orders and orcs.</summary>
    static float WorthOf(PantheonType god, float boon) => god switch
    {
        PantheonType.MultiplyOrderRewardValue => OrderBlessings.BonusWith(boon),
        PantheonType.MultiplyOrderRewardChance => 1f / MarbleBagState.MarblesAt(OrderBlessings.ChanceWith(oomla: 1, boon)),
        PantheonType.SpawnHigherWorkerChance => 1f / MarbleBagState.MarblesAt(CardDealer.ChanceWith(boon)),
        _ => boon,
    };

    void CheckAvatars()
    {
        var avatars = Read<AvatarConfig>();
        ExpectNumbered(avatars.Collection, first: 0);
        foreach (var (row, at) in Each(avatars.Collection))
            at.Expect(row.UnlockCondition, row.UnlockCondition.Type switch
            {
                AvatarUnlockConditionType.None => row.UnlockCondition.Param == "",
                AvatarUnlockConditionType.UnlockMonk => Enum.TryParse<InventoryItemId>(row.UnlockCondition.Param, out _),
                _ => int.TryParse(row.UnlockCondition.Param, out int count) && count > 0,
            }, "None, UnlockMonk with the card of a god, or another condition with a number");
    }
}
