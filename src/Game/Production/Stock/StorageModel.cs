using System.Collections.Immutable;

namespace Qel.Production;

/// <summary>Where a pile stands, seen from its group, and its products on it, from the bottom up.</summary>
/// <param name="Front">The side from which products are brought. They are fetched from the other one.</param>
sealed record StoragePlan(Vector3 Place, ImmutableArray<Vector3> Slots, Vector3 Front);

/// <summary>The piles of a group from a storage level of their stage on.</summary>
sealed record StorageModel(int StorageLevel, ImmutableArray<StoragePlan> Storages);
