namespace Qel.Data;

/// <summary>What the machines of a world take and make. Its gathering stages stand here, too: they take nothing.</summary>
sealed class MachineStatsConfig
{
    [Sheet("MachineStatsSheet", IsPartial = true)] public Table<StageType, MachineData> Dict { get; init; } = new();
}

/// <param name="Stats">A row for each machine level, the first one for level 1.</param>
sealed record MachineData(MachineStat[] Stats);

/// <summary>A machine at one of its levels.</summary>
/// <param name="InputPerMachine">How much of each input one batch takes.</param>
/// <param name="OutputPerMachine">How much of each output one batch gives.</param>
/// <param name="Workload">Seconds of work for an orc of level 1.</param>
readonly record struct MachineStat(
    int MachineLevel,
    ResourceType[] InputType,
    int[] InputPerMachine,
    ResourceType[] OutputType,
    int[] OutputPerMachine,
    int Workload,
    int MaxOrcPerMachine);
