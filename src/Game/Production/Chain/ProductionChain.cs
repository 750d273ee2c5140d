using Qel.Data;
using Qel.Workers;

namespace Qel.Production;

/// <summary>Knows what is made of what in each world and, where the player is, how it goes.</summary>
sealed class ProductionChain(Tables tables, WorldConfig worlds, UserData userData, UserDataConfig names, ResourceAreaManager areas)
{
    /// <summary>The names of all main worlds.</summary>
    public string[] Worlds => [.. Enumerable.Range(0, worlds.TotalWorld).Select(worlds.GetDisplayName)];

    /// <summary>All stages of a world that make something out of what it has, in the order in which they open.</summary>
    public ChainStep[] StepsOf(int world)
    {
        var makers = tables.Read<MachineStatsConfig>(worlds.GetSceneName(world)).Dict.Where(row => row.Key != StageType.MilitaryHouse).ToList();
        var made = makers.Select(row => row.Value.Stats[0].OutputType[0]).ToHashSet();
        var variants = tables.Read<StageVariantsConfig>(worlds.GetSceneName(world));
        return
        [
            .. from row in makers
               let machine = row.Value.Stats[0]
               select new ChainStep(row.Key, variants.NameOf(row.Key, names), machine.OutputType[0], [.. machine.InputType.Where(made.Contains)]),
        ];
    }

    /// <summary>Null for a stage that is not in this world.</summary>
    public ChainFacts? Look(int world, ChainStep step)
    {
        if (world != userData.CurrentWorld || areas.GetResourceAreaByType(step.Stage) is not { Stage: { } stage } area) return null;
        if (!stage.HasUnlocked) return new(IsOpen: false) { CanVisit = stage.IsForSale, WaitsFor = stage.WaitsFor == "" ? PriceOf(stage) : stage.WaitsFor };
        return new(IsOpen: true)
        {
            CanVisit = true,
            Stock = MathF.Max(0, (area.GetStorage()?.TotalProductCount ?? 0) - area.BusyProductCount),
            Made = area.MadePerMinute,
            Used = areas.ResourceAreas.Sum(user => user.CalculateUse(step.Product) * user.DoubleSpeedValue),
            HasOrcs = area.WorkerCount > 0,
            HasDoubleSpeed = area.HasDoubleSpeedBuff,
        };
    }

    static string PriceOf(Stage stage) => $"<sprite name={stage.Coin}> {Utility.MoneyToString(stage.UnlockPrice)}";

    /// <summary>The stage of this world that makes a product.</summary>
    public Stage? FindMaker(ResourceType product) => areas.FindResourceArea(product, includeLockedArea: true)?.Stage;

    public StageFacts FactsOf(Stage stage) =>
        stage.Describe(StageFacts.Of(stage) with { Inputs = stage is ProductionStage { ProductValue: > 0 } maker ? InputsOf(maker) : [] });

    StageInput[] InputsOf(ProductionStage stage) =>
    [
        .. from input in stage.MachineOf(stage.DefaultMachineLevel).InputType
           let area = stage.ResourceArea as ResourceAreaUseMachine
           let supply = area?.SupplyOf(input)
           let stock = supply?.TotalProductCount ?? Math.Max(0, (int)areas.GetResourceCountInStorageNotIncludeSpecialItem(input))
           let source = supply != null ? "On the house" : FindMaker(input)?.DisplayName ?? ""
           let isLacking = supply == null && (stage.HasUnlocked ? area?.Lacks(input) == true : stock == 0)
           select new StageInput(input, source, stock, stage.ResourceArea.CalculateUse(input) * stage.ResourceArea.DoubleSpeedValue, isLacking),
    ];
}
