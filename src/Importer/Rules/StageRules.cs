using Art.Building;
using Importer.Reading;
using Qel.Production;

namespace Importer.Rules;

/// <summary>The stages of a map: everyone who works there has a place, and what comes in is worth less than what goes out.</summary>
/// <param name="held">In how many main worlds so far each stage stands, this one included.</param>
sealed class StageRules(SheetTables tables, StageMap map, Dictionary<StageType, int> held, bool isMain) : RuleSet(tables)
{
    /// <summary>How many products can lie beside a machine or a node.</summary>
    const int MostProducts = 5;
    /// <summary>The largest step from one price of an upgrade to the next. Beyond it, a place seems finished, and a careless press costs a fortune.</summary>
    const int LargestStep = 10;

    public void Check()
    {
        var names = Read<UserDataConfig>().DisplayNameDict;
        var elders = Read<ElderConfig>();
        var sites = Read<StageSitesConfig>(map.Scene).Sites;
        foreach (var (stage, data, at) in Each(map.Stages))
        {
            bool makes = map.Makes(stage);
            at.Expect(stage, map.Graph.HasType(stage), "in ProductionChainGraphSheet, too");
            at.Expect(stage, sites.ContainsKey(stage), "in StageSites, too");
            bool hasWork = stage is not (StageType.TradingDock or StageType.ArmyBase);
            at.Expect(stage, !hasWork || map.Machines.ContainsKey(stage), "in MachineStatsSheet, too");
            at.Expect(data.ProductValue, makes || data.ProductValue == 0, "0, since nothing is sold from here");
            at.Expect(data.ProductElixirValue, makes || data.ProductElixirValue == 0, "0, since nothing is sold from here");
            CheckLevels(data.Stats);
            if (map.Machines.TryGetValue(stage, out var machine)) CheckWorkplaces(stage, data.Stats, machine.Stats);
            at.Expect(stage, data.MaxElderLevel == 0 || elders.GetElderConfigDataFromStage(stage) != null, "a stage with an elder");
            int best = 1 + held.GetValueOrDefault(stage);
            at.Expect(stage, !isMain || data.MaxElderLevel <= best, $"content with an elder of level {best}: nobody can have a better one yet");
            at.Expect(stage, isMain || best == 1, "a stage that no main world has");
        }
        foreach (var (stage, node, at) in Each(map.Graph.Nodes))
        {
            at.Expect(stage, names.ContainsKey(stage), "in StageNames, too");
            at.Expect(stage, node.IsNOTProductionStage || map.Stages.ContainsKey(stage), "in ProductionStageSheet, too");
        }
        foreach (var (stage, field, at) in Each(Read<ResourceNodeConfig>(map.Scene).Stages))
        {
            at.Expect(stage, KindOfNodes(stage) != null, "a stage whose nodes have a kind");
            int places = sites.GetValueOrDefault(stage)?.Nodes.Length ?? 0;
            at.Expect(field.Nodes, field.Nodes == places, $"{places}, the number of its places in StageSites");
        }
        foreach (var (_, variant, at) in Each(Read<StageVariantsConfig>(map.Scene).Stages))
        {
            at.Expect(variant.Model, Art.Stages.Sites.All.ContainsKey(variant.Model), "a stage that has been modelled");
            at.Expect(variant.Recipes, variant.Recipes.Length is 0 or StageSite.MostMachines, "one for each machine, or none");
        }
        foreach (var (stage, machine, at) in Each(map.Machines))
        {
            at.Expect(stage, map.Stages.ContainsKey(stage), "in ProductionStageSheet, too");
            ExpectNumbered(machine.Stats, row => row.MachineLevel);
            ExpectNoFall(Each(machine.Stats), row => new { row.OutputPerMachine, row.MaxOrcPerMachine });
            foreach (var ((row, level), above) in Each(machine.Stats).Skip(1).Zip(machine.Stats))
            {
                int most = above.Workload * row.OutputPerMachine.Sum() / Math.Max(1, above.OutputPerMachine.Sum());
                level.Expect(row.Workload, row.Workload <= most, $"{most} at most, or it would make less in the same time than at the level above");
            }
            foreach (var (row, level) in Each(machine.Stats)) CheckMachine(stage, row, level);
        }
    }

    NodeKind? KindOfNodes(StageType stage) => NodeKind.Find(Read<StageVariantsConfig>(map.Scene).ModelOf(stage));

    void CheckLevels(StageConfigStat[] levels)
    {
        ExpectBetter(Each(levels), row => new { row.StorageValue, row.NumberOfMachine, row.MachineInfo, row.ExpansionLevel });
        ExpectNoFall(Each(levels).SkipLast(1), row => new { row.UpgradePrice });
        int elder = 0, storage = 0, looks = 0;
        float price = float.PositiveInfinity;
        foreach (var (row, at) in Each(levels))
        {
            bool risesByOne = row.ManagerLevel == elder + 1 && storage > 0;
            string expected = elder == 0 && storage == 0 ? "0 for the first level" : $"{elder} or {elder + 1}, since it rises by one at most";
            at.Expect(row.ManagerLevel, row.ManagerLevel == elder || risesByOne, expected);
            at.Expect(row.RequireEvolution, row.RequireEvolution == row.ManagerLevel > elder, "true exactly where ManagerLevel rises");
            at.Expect(row.RequireTokenLevel, row.RequireTokenLevel == row.ManagerLevel, $"{row.ManagerLevel}, like ManagerLevel");
            ExpectLook(at, row.StorageLevel, first: 1);
            looks += row.IsModelChanged ? 1 : 0;
            at.Expect(row.IsModelChanged, looks < Workplace.Looks, $"false, since there are only {Workplace.Looks} looks");
            at.Expect(row.UpgradePrice, row.UpgradePrice < StageMap.MostGold, $"below {StageMap.MostGold:N0}");
            at.Expect(row.UpgradePrice, row.UpgradePrice <= LargestStep * price, $"{LargestStep * price} at most: {LargestStep} times the price above");
            price = row.UpgradePrice;
            elder = row.ManagerLevel;
            storage = row.StorageValue;
        }
    }

    void CheckWorkplaces(StageType stage, StageConfigStat[] levels, MachineStat[] machines)
    {
        var field = Read<ResourceNodeConfig>(map.Scene).Stages.GetValueOrDefault(stage);
        foreach (var (row, at) in Each(levels))
        {
            int nodes = field == null ? 0 : field.Nodes - field.ClosedAt(row.ExpansionLevel);
            bool known = row.MachineInfo.Length > 0 && row.MachineInfo.All(level => level >= 1 && level <= machines.Length);
            at.Expect(row.MachineInfo, known, $"a level from 1 to {machines.Length} for each machine");
            if (!known) continue;
            int atNodes = KindOfNodes(stage) is { Regrows: true } ? nodes / 2 : nodes;
            bool hasMachines = machines[0].InputType.Length > 0;
            int places = hasMachines ? row.MachineInfo.Sum(level => machines[level - 1].MaxOrcPerMachine) : atNodes;
            at.Expect(row.NumberOfMachine, row.NumberOfMachine <= places, $"{places} at most, since there is no more work at a time");
        }
    }

    void CheckMachine(StageType stage, MachineStat row, Place at)
    {
        at.Expect(row.InputPerMachine, row.InputPerMachine.Length == row.InputType.Length && row.InputPerMachine.All(count => count > 0),
            "a number above 0 for each InputType");
        at.Expect(row.OutputPerMachine, row.OutputPerMachine.Length == row.OutputType.Length, "a number for each OutputType");
        at.Expect(row.OutputType, row.OutputType.Length > 0, "a product");
        at.Expect(row.OutputPerMachine, row.OutputPerMachine.All(count => count is > 0 and <= MostProducts), $"1 to {MostProducts}: more cannot lie there");
        at.Expect(row.Workload, row.Workload > 0, "more than 0");
        if (!map.Makes(stage)) return;
        at.Expect(row.InputPerMachine, row.InputPerMachine.Distinct().Count() < 2, "the same number for each input");
        at.Expect(row.OutputType, row.OutputType.All(product => map.MakerOf.GetValueOrDefault(product, stage) == stage), "a product that no other stage makes");
    }
}
