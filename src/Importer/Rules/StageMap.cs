using Importer.Reading;
using Qel.Events;

namespace Importer.Rules;

/// <summary>What many rules want to know of a map with stages.</summary>
sealed class StageMap
{
    /// <summary>The largest price in gold: beyond it, single coins are lost in the player's purse.</summary>
    public const float MostGold = 200_000_000;

    static readonly StageType[] notProducing = [StageType.TradingDock, StageType.MilitaryHouse, StageType.ArmyBase];

    readonly SheetTables tables;

    public StageMap(SheetTables tables, string scene)
    {
        this.tables = tables;
        Scene = scene;
        Stages = tables.Read<ProductionStageConfig>(scene).Dict;
        Machines = tables.Read<MachineStatsConfig>(scene).Dict;
        Graph = tables.Read<ProductionChainGraph>(scene);
        Levels = tables.Read<UserLevelConfig>(scene).Datas;
        foreach (var (stage, machine) in Machines)
            foreach (var product in Makes(stage) ? machine.Stats[0].OutputType : []) MakerOf.TryAdd(product, stage);
    }

    public string Scene { get; }
    public Table<StageType, ProductionStageConfig.Data> Stages { get; }
    public Table<StageType, MachineData> Machines { get; }
    public ProductionChainGraph Graph { get; }
    public UserLevelData[] Levels { get; }
    /// <summary>The stage of each product.</summary>
    public Dictionary<ResourceType, StageType> MakerOf { get; } = [];

    /// <summary>How far a stage can be upgraded.</summary>
    public int LevelsOf(StageType stage) => stage switch
    {
        StageType.Order => tables.Read<OrderConfig>(Scene).Levels.Length,
        StageType.Caravan => Fair.Levels.Length,
        _ => Stages.GetValueOrDefault(stage)?.MaxLevel ?? 0,
    };

    /// <summary>How many orcs can work here at most. The barracks have places for warriors.</summary>
    public int Places => Stages.Where(stage => stage.Key != StageType.ArmyBase).Sum(stage => stage.Value.Stats[^1].NumberOfMachine)
        + (Graph.HasType(StageType.Caravan) ? Fair.Levels : tables.Read<OrderConfig>(Scene).Levels).Max(row => row.MaxOrcWorker);

    /// <summary>The town hall of this map, if it is an event.</summary>
    public CaravanRateConfig Fair => tables.Read<CaravanRateConfig>() is var fair && Scene == GameDefine.MAP_FIESTA ? fair.FiestaRateConfig! : fair;

    /// <summary>Whether a stage of this map makes products to sell.</summary>
    public bool Makes(StageType stage) => Stages.ContainsKey(stage) && !notProducing.Contains(stage);
}
