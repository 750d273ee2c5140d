/*
 * Holds plain data without logic: a table keyed by chain type, where each entry carries an array
 * of steps, and each step joins a stage with its worker needs, products and shipping times.
 */
namespace Qel.Data;

/// <summary>
/// Counting restarts after None at 0, so an unset field reads as Wood, not None.
/// </summary>
enum ProductionChainType { None = -1, Wood, Copper, Tin, Bronze }

/// <summary>The long chains of the smithies, step by step.</summary>
sealed class MasterProductionChainConfig
{
    [Sheet("MasterProductionChainSheet", IsPartial = true), Unused]
    public Table<ProductionChainType, ProductionChainConfig> ProductionChainConfigs { get; init; } = new();
}

sealed record ProductionChainConfig([Column("ProductionChainType")] ProductionChainType Type, ProductionStepData[] StepDatas);

sealed record ProductionStepData(StageType MachineName, StepProperty StepProperty, IOProduct IOProduct, ShipTime ShipTime);

/// <summary>
/// The three strings need parsing before any arithmetic; a default value leaves them null.
/// </summary>
readonly record struct StepProperty(string MinInputRequired, int InputTypeCount, int MinWorkerPerMachine, string MaxWorkerPerMachine, string ProductionRatio);

readonly record struct IOProduct(string InputName, string OutputName);

/// <summary>Seconds on the way.</summary>
readonly record struct ShipTime(int InputShipTime, int OutputShipTime);
