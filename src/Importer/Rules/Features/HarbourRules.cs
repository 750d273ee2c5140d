using Importer.Reading;
using Qel.Features;

namespace Importer.Rules;

/// <summary>The pier and the forge of a main world.</summary>
sealed class HarbourRules(SheetTables tables, StageMap map) : RuleSet(tables)
{
    readonly TradingDockConfig dock = tables.Read<TradingDockConfig>(map.Scene);

    public void Check()
    {
        ExpectNumbered(dock.Rates);
        ExpectSomeAndNoFall(Each(dock.Rates), row => new { row.Base });
        foreach (var (row, at) in Each(map.Levels).Skip(dock.Rates.Length)) at.Expect(row, false, "in TradingDockRate, too");
        foreach (var (row, at) in Each(dock.Rates))
        {
            at.Expect(row.MinSlotCount, row.MinSlotCount is >= 3 and <= 5, "3 to 5, the cabins of a boat");
            bool canBeDrawn = row.MaxSlotCount > row.MinSlotCount && row.MaxSlotCount <= 6;
            at.Expect(row.MaxSlotCount, canBeDrawn, $"more than {row.MinSlotCount}, and 6 at most for 5 cabins: it is never drawn itself");
            at.Expect(row.MinTypeCount, row.MinTypeCount > 0, "1 or more, since no boat comes for nothing");
            at.Expect(row.MaxTypeCount, row.MaxTypeCount > row.MinTypeCount, $"more than {row.MinTypeCount}, since it is never drawn itself");
        }
        ExpectNumbered(dock.Levels);
        ExpectBetter(Each(dock.Levels), row => new { row.NumOrderSlots, row.MaxOrcWorker });
        int last = map.Stages.GetValueOrDefault(StageType.TradingDock)?.MaxLevel ?? 0;
        foreach (var (_, at) in Each(dock.Levels).TakeLast(1))
            at.Expect(dock, dock.Levels.Length == last, $"{last}, the last level of the pier in ProductionStageSheet");
        foreach (var (row, at) in Each(dock.Levels))
        {
            ExpectLook(at, row.ModelIndex);
            at.Expect(row.NumOrderSlots, row.NumOrderSlots is >= 1 and <= 4, "1 to 4 berths");
            at.Expect(row.ArrivedTimeMax, row.ArrivedTimeMin < row.ArrivedTimeMax, $"more than {row.ArrivedTimeMin}");
            at.Expect(row.LeaveTimeMax, row.LeaveTimeMin < row.LeaveTimeMax, $"more than {row.LeaveTimeMin}");
            at.Expect(row.ProductTypeFilter, row.ProductTypeFilter.All(map.MakerOf.ContainsKey), "products that are made on this map, or nothing for all of them");
        }
        foreach (var (row, at) in Each(dock.Ftue))
        {
            at.Expect(row.CabinCount, row.CabinCount is >= 3 and <= 5, "3 to 5");
            at.Expect(row.Requirements, row.Requirements.All(wanted => map.MakerOf.ContainsKey(wanted.ResourceType)), "products that are made on this map");
        }
        bool hasValue = dock.RewardValues.Any(row => row.ResourceType == dock.RewardDefault);
        SettingsOf(dock).Expect(dock.RewardDefault, hasValue, $"in TradingRewardValue of {map.Scene}, too");
        CheckForge();
    }

    void CheckForge()
    {
        var elders = Read<ElderConfig>();
        var early = map.MakerOf.Where(product => map.Graph.GetMinLevel(product.Value) <= 8).Select(product => product.Key);
        var goods = early.Concat(dock.RewardValues.Select(row => row.ResourceType)).ToHashSet();
        var codex = Read<MilitaryHouseConfig>(map.Scene).Codex;
        ExpectEach(Each(codex).Select(row => (row.Key, row.At)), WeaponCodex.Weapons, "every forge makes all weapons");
        foreach (var (_, weapon, at) in Each(codex))
        {
            bool canBeMade = weapon.Formulas.All(formula => formula.Length > 0 && formula.All(part => goods.Contains(part.ResourceType)));
            at.Expect(weapon.Formulas, canBeMade, "made of what this world has by level 8, or what boats bring");
            bool hasElders = weapon.OrcManagerRequirements.SelectMany(wanted => wanted)
                .All(wanted => elders.GetElderConfigDataFromStage(wanted.StageType)?.MaxLevel >= wanted.Level);
            at.Expect(weapon.OrcManagerRequirements, hasElders, "an elder and a level that there are");
        }
    }
}
