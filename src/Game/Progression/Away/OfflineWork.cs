using Qel.Data;

namespace Qel.Progression;

/// <summary>A stage with orcs, as far as it matters while nobody looks.</summary>
/// <param name="Rate">Products a minute.</param>
/// <param name="Stock">What others may take from its piles.</param>
/// <param name="Room">What more fits on them.</param>
/// <param name="Output">Products of one batch.</param>
/// <param name="Inputs">What one batch takes, but for what never runs out.</param>
sealed record IdleStage(ResourceType Product, float Rate, int Stock, int Room, int Output, params (ResourceType Type, int Count)[] Inputs);

/// <summary>Works out what a chain of stages makes in some time. Nobody makes what is neither used nor has a place.</summary>
static class OfflineWork
{
    /// <returns>By how much the piles of each product change. Those that were used up shrink.</returns>
    public static Dictionary<ResourceType, int> Calculate(IReadOnlyList<IdleStage> stages, double minutes)
    {
        var chain = stages.DistinctBy(stage => stage.Product).OrderBy(DepthOf).ToList();
        var (batches, demand) = Plan(chain, minutes);
        var made = new Dictionary<ResourceType, int>();
        var change = new Dictionary<ResourceType, int>();
        // What is nobody's share: the stock, and what those before have left of theirs.
        var spare = chain.ToDictionary(stage => stage.Product, stage => stage.Stock);
        foreach (var stage in chain)
        {
            int wanted = batches[stage.Product];
            int done = stage.Inputs.Aggregate(wanted, (most, input) =>
                Math.Min(most, (ShareOf(input, wanted) + spare.GetValueOrDefault(input.Type)) / input.Count));
            foreach (var input in stage.Inputs.Where(input => made.ContainsKey(input.Type)))
            {
                spare[input.Type] += ShareOf(input, wanted) - done * input.Count;
                change[input.Type] -= done * input.Count;
            }
            change[stage.Product] = made[stage.Product] = done * stage.Output;
        }
        return chain.ToDictionary(stage => stage.Product, stage => Math.Min(change[stage.Product], stage.Room));

        int DepthOf(IdleStage stage) =>
            stages.Where(other => stage.Inputs.Any(input => input.Type == other.Product)).Select(other => 1 + DepthOf(other)).DefaultIfEmpty().Max();

        // What is made goes to those who use it in the measure of their needs.
        int ShareOf((ResourceType Type, int Count) input, int wanted) =>
            wanted == 0 ? 0 : (int)((long)made.GetValueOrDefault(input.Type) * wanted * input.Count / demand[input.Type]);
    }

    /// <summary>Works out, from the end of the chain back, the batches that each stage has time and a use for, and what they take.</summary>
    static (Dictionary<ResourceType, int> Batches, Dictionary<ResourceType, int> Demand) Plan(List<IdleStage> chain, double minutes)
    {
        Dictionary<ResourceType, int> batches = [], demand = [];
        foreach (var stage in Enumerable.Reverse(chain))
        {
            int inTime = (int)Math.Round(minutes * stage.Rate) / stage.Output;
            int ofUse = (stage.Room + demand.GetValueOrDefault(stage.Product) + stage.Output - 1) / stage.Output;
            batches[stage.Product] = Math.Min(inTime, ofUse);
            foreach (var (type, count) in stage.Inputs) demand[type] = demand.GetValueOrDefault(type) + count * batches[stage.Product];
        }
        return (batches, demand);
    }
}
