using Importer.Reading;

namespace Importer.Rules;

/// <summary>The chains of a map: each input is made before it is needed, and every stage can be opened.</summary>
sealed class ChainRules(SheetTables tables, StageMap map) : RuleSet(tables)
{
    const float LeastGain = 1.2f;

    public void Check()
    {
        foreach (var (stage, data, at) in Each(map.Stages))
        {
            if (!map.Makes(stage) || !map.Machines.TryGetValue(stage, out var machine)) continue;
            var inputs = machine.Stats[0].InputType;
            float worth = LeastGain * inputs.Where(map.MakerOf.ContainsKey).Sum(input => map.Stages[map.MakerOf[input]].ProductValue);
            at.Expect(data.ProductValue, data.ProductValue >= worth, $"{worth} or more, {LeastGain} times the worth of what goes in");
        }
        foreach (var (stage, machine, _) in Each(map.Machines))
            foreach (var (row, at) in Each(machine.Stats).Take(map.Makes(stage) ? 1 : 0))
                foreach (var input in row.InputType)
                {
                    if (Read<StageSitesConfig>(map.Scene).Sites.GetValueOrDefault(stage) is { SupplyPile: not null } site && site.Supply == input) continue;
                    bool isMade = map.MakerOf.TryGetValue(input, out var maker);
                    at.Expect(row.InputType, isMade, $"made on this map, which {input} is not");
                    bool isInTime = !isMade || map.Graph.GetMinLevel(maker) <= map.Graph.GetMinLevel(stage);
                    at.Expect(row.InputType, isInTime, $"there before {stage} opens, but {maker} opens later");
                }
        CheckGraph();
    }

    void CheckGraph()
    {
        HashSet<StageType> open = [];
        var openable = map.Graph.Nodes.Values.Where(node => !open.Contains(node.Type) && node.RequiredStages.All(open.Contains));
        while (openable.ToList() is [_, ..] next) open.UnionWith(next.Select(node => node.Type));
        int wheat = map.Stages.GetValueOrDefault(StageType.Wheat)?.Stats[0].StorageValue ?? 0;
        foreach (var (stage, node, at) in Each(map.Graph.Nodes))
        {
            bool isPaidInWheat = stage == StageType.ExpansionMap_10;
            at.Expect(node.UnlockPrice, !isPaidInWheat || node.UnlockPrice <= wheat, $"{wheat} at most, the wheat that its pile holds at first");
            bool isForSale = !stage.IsExpansion && stage is not (StageType.Order or StageType.Caravan);
            at.Expect(node.UnlockImmediately, node.UnlockImmediately || isForSale || isPaidInWheat, "true, since nobody can buy this");
            at.Expect(node.RequiredStages, open.Contains(stage), "stages that can stand before it; these wait for each other or are not there");
            int before = node.RequiredStages.Select(map.Graph.GetMinLevel).DefaultIfEmpty(0).Max();
            at.Expect(node.MinUserLevel, node.MinUserLevel >= before, $"{before} or more, when the last of RequiredStages opens");
            at.Expect(node.UnlockPrice, node.UnlockPrice < StageMap.MostGold, $"below {StageMap.MostGold:N0}");
            at.Expect(node.MinUserLevel, node.MinUserLevel <= map.Levels.Length, $"{map.Levels.Length} at most, the last level of players");
        }
    }
}
