namespace Qel.Data;

/// <summary>The small gods go by the names from MultiplyOrderRewardValue to UnlockUpgradePriceReduce; God is the great one above them.</summary>
enum PantheonType
{
    None, Midas, Loki, Bacchus, Hermes, Oro, Elixiro, Crystallis,
    MultiplyOrderRewardValue, MultiplyOrderRewardChance, AddFlashSupplyValue, AddCapacityWorker, SpawnHigherWorkerChance, UnlockUpgradePriceReduce,
    God,
}
