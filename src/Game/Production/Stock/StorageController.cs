using System.Collections.Immutable;
using Qel.Data;
using Qel.Workers;

namespace Qel.Production;

/// <summary>All piles of one product in an area, and what is set aside of them.</summary>
sealed class StorageController(ResourceArea area, ResourceType resourceType, ImmutableArray<StorageModel> models) : Component
{
    readonly List<Storage> storages = [];
    readonly List<Reservation> reservations = [];
    Action? rebuilt;

    public ResourceArea Area => area;
    public ResourceType ResourceType => resourceType;
    /// <summary>The picture of what lies there.</summary>
    public Picture Icon { get; set; } = Icons.Get($"{resourceType}");
    public IReadOnlyList<Storage> Storages => storages;
    /// <summary>Where orcs work nearby, seen from the piles. Those who bring and take keep off.</summary>
    public Vector3[] WorkPlaces { get; set; } = [];

    /// <summary>How much fits on each pile, as far as the stage says so. A siege machine fills its stand alone.</summary>
    public int StorageValue => resourceType == ResourceType.SiegeMachine ? 1 : area.Stage?.StorageValue ?? 0;
    public int TotalProductCount => Sum(storage => storage.ProductCount);
    /// <summary>What nobody has come for yet.</summary>
    public float TotalProductCountCurrent => Sum(storage => storage.AvailableProduct);
    public int TotalStorageValue => Sum(storage => storage.StorageValue);
    /// <summary>What is set aside.</summary>
    public float BusyProductCount => reservations.Count == 0 ? 0 : Sum(reservations);

    /// <summary>Whether there is something that is neither promised nor set aside.</summary>
    public bool HasProductInStorage => HasProductInStorage_ForSpecialArea && TotalProductCountCurrent > BusyProductCount;
    /// <summary>Whether there is something for those who fetch what was set aside.</summary>
    public bool HasProductInStorage_ForSpecialArea => storages.Exists(storage => storage.HasProduct);
    public bool IsAllStoragesFull => storages.Count > 0 && storages.TrueForAll(storage => storage.IsFull2);

    /// <summary>Keeps some for a purpose, also when they are not there yet, until the reservation is disposed.</summary>
    public Reservation SetAside(float count, string keeper = "others") => new(reservations, count, keeper);

    /// <summary>How much of what lies there is set aside, and for whom.</summary>
    public (int Count, string Keepers) Kept
    {
        get
        {
            string[] keepers = [.. reservations.Where(kept => kept.Count > 0).Select(kept => kept.Keeper).Distinct()];
            string named = keepers is [.. { Length: > 0 } others, var last] ? $"{string.Join(", ", others)} and {last}" : string.Concat(keepers);
            return ((int)MathF.Min(TotalProductCountCurrent, BusyProductCount), named);
        }
    }

    /// <summary>How much an orc may take.</summary>
    public int FreeFor(Worker worker) => worker.Reservation != null ? int.MaxValue : (int)MathF.Ceiling(TotalProductCount - BusyProductCount);

    /// <summary>A pile with room; the first of all when none has any.</summary>
    public Storage GetStorageNotFull() => storages.Find(storage => !storage.IsFull) ?? storages[0];

    /// <summary>A pile with products, picked by chance. Null if there is none.</summary>
    public Storage? GetStorageHasProduct() => Game.Random.Pick(storages, storage => storage.HasProduct);

    /// <summary>Takes back what somebody could not bring to its goal.</summary>
    public void ReturnProductIntoStorage(int pieces) => GetStorageNotFull().ReturnProductIntoStorage(pieces);

    /// <summary>Gives the piles the form of a storage level, one for one, and adds those that are new. Without such a form nothing happens.</summary>
    public void UpgradeStorage(int storageLevel, Action? onCompleted = null)
    {
        if (ModelOf(storageLevel) is not { } next) return;
        rebuilt += onCompleted;
        for (int i = 0; i < next.Storages.Length; i++)
            if (i < storages.Count) storages[i].Rebuild(next.Storages[i]);
            else Add(next.Storages[i]);
    }

    internal void HasRebuilt()
    {
        if (storages.Exists(storage => storage.IsRebuilding)) return;
        rebuilt?.Invoke();
        rebuilt = null;
    }

    protected override void Wake()
    {
        foreach (var plan in (ModelOf(area.Stage?.StorageLevel ?? 0) ?? models[0]).Storages) Add(plan);
    }

    StorageModel? ModelOf(int storageLevel) => models.FirstOrDefault(model => model.StorageLevel == storageLevel);

    void Add(StoragePlan plan)
    {
        var storage = new Storage(this, $"{area.Owner.Name} {resourceType} {storages.Count + 1}", plan);
        storages.Add(storage);
        Owner.Children.Add(new($"Storage {storages.Count}")
        {
            LocalPosition = plan.Place,
            Components = { storage, new StorageLabel(storage), new StorageInfoLabel(storage) },
        });
    }

    T Sum<T>(Func<Storage, T> count) where T : INumber<T>
    {
        var sum = T.Zero;
        foreach (var storage in storages) sum += count(storage);
        return sum;
    }

    static float Sum(List<Reservation> reservations)
    {
        float sum = 0;
        foreach (var reservation in reservations) sum += reservation.Count;
        return sum;
    }
}
