using Qel.Data;

namespace Qel.Miner;

/// <param name="BuyOrcCount">New orcs come at this level once so many have been bought.</param>
sealed record MinerWorkerConfig([Column("Id")] int Level, float Speed, int BuyOrcCount, float MoveSpeed);

/// <summary>What an order pays at a player level: something between the two.</summary>
sealed record MinerOrderConfig(int Id, int Level, float Min, float Max);

/// <summary>A stope.</summary>
/// <param name="Workload">Seconds for each of its blocks, at a speed of 1.</param>
sealed record MinerFloorConfig(int Id, int Area, MinerProduct MinerProduct, float Workload);

sealed record MinerWarehouseConfig([Column("Id")] int Level, float Speed, int StorageCapacity, int WorkerCapacity);

/// <param name="Capacity">The ore that it brings up at once.</param>
sealed record MinerElevatorConfig([Column("Id")] int Level, float Speed, int Capacity);

/// <summary>What is paid for each piece of an ore.</summary>
sealed record MinerProductConfig(int Id, MinerProduct MinerProduct, float Cash, int Exp, float Point);

/// <param name="Token">Cards of its elder that are needed.</param>
sealed record MinerUpgradeConfig(int Id, [Column("StageType")] StageType Stage, int Level, int Cost, int Token);

sealed record MinerAreaConfig(int Id, [Column("StageType")] StageType Stage, int LevelUnlock, string Name);
