using Engine.Tools;
using Qel.Data;
using Qel.Production;

namespace Qel.Workers;

/// <summary>An orc or a machine had to let go of something, and the world has no pile for it.</summary>
readonly record struct ProductWasLost(ResourceType ProductType, int Count);

/// <summary>Knows all areas of the world and finds the one that is wanted.</summary>
sealed class ResourceAreaManager : Component
{
    readonly List<ResourceArea> all = [];
    /// <summary>What automatic areas supply.</summary>
    readonly HashSet<ResourceType> endless = [];

    /// <summary>All areas but those that fill themselves.</summary>
    public List<ResourceArea> All => all;
    /// <summary>The areas that are open, without the hotel.</summary>
    public IEnumerable<ResourceArea> ResourceAreas => all.Where(IsOpen);

    /// <summary>To be told by each area when it comes and when it goes.</summary>
    public void Add(ResourceArea area)
    {
        if (area.MethodType == GetResourceMethodType.Automatic) endless.Add(area.ProductType);
        else all.Add(area);
    }

    public void Remove(ResourceArea area) => all.Remove(area);

    static bool IsOpen(ResourceArea area) => area is { MethodType: not GetResourceMethodType.Hotel, IsUnlocked: true, Owner.IsShown: true };

    /// <summary>The area that makes a product, or else one that stores it beside others.</summary>
    public ResourceArea? FindResourceArea(ResourceType productType, bool includeLockedArea)
    {
        foreach (var area in all)
            if (area.ProductType == productType && (includeLockedArea || IsOpen(area))) return area;
        foreach (var area in all)
            if (area.Stores(productType) && (includeLockedArea || IsOpen(area))) return area;
        return null;
    }

    /// <summary>The area of a stage, open or not.</summary>
    public ResourceArea? GetResourceAreaByType(StageType stageType) => all.Find(area => area.Stage?.StageType == stageType);

    public HotelArea? Hotel => (HotelArea?)all.Find(area => area.MethodType == GetResourceMethodType.Hotel);
    public bool HasWorkerIdle => Hotel?.WorkerCount > 0;
    public bool HasBed => Hotel is { IsUnlocked: true, IsFullWorker: false };

    /// <summary>Lets an orc rest at the hotel. False when there is no bed for him.</summary>
    public bool WorkerGotoHotel(Worker worker) => HasBed && Hotel!.Receive(worker);

    /// <summary>Lets the best orc of the hotel work in an area. False without one, and when there is no place for him.</summary>
    public bool WorkerStartingWorkFromHotel(ResourceArea area) => Hotel?.RemoveWorkerFromHotel(area) == true;

    /// <summary>Puts products that did not reach their goal back on a pile of their kind.</summary>
    public void TakeBack(ResourceType type, int count)
    {
        if (count <= 0) return;
        if (FindResourceArea(type, includeLockedArea: true)?.GetStorage(type) is { } piles) piles.ReturnProductIntoStorage(count);
        else if (endless.Contains(type)) Publish(new ProductsBooked(type, -count, "supply"));
        else Publish(new ProductWasLost(type, count));
    }

    /// <summary>All that lies on the piles of a product, promised or not.</summary>
    public float GetResourceCountInStorage(ResourceType resourceType) => StorageOf(resourceType)?.TotalProductCount ?? 0;

    /// <summary>What is neither promised nor set aside.</summary>
    public float GetResourceCountInStorageNotIncludeSpecialItem(ResourceType resourceType) =>
        StorageOf(resourceType) is { } storage ? storage.TotalProductCountCurrent - storage.BusyProductCount : 0;

    StorageController? StorageOf(ResourceType resourceType) => FindResourceArea(resourceType, includeLockedArea: false)?.GetStorage(resourceType);

    /// <summary>The nearest area with something of a product that is neither promised nor set aside.</summary>
    public ResourceArea? FindResourceAreaByProduct(ResourceType productType, Vector3 workerPosition) =>
        Nearest(productType, workerPosition, piles => piles.HasProductInStorage);

    /// <summary>The nearest area with something of a product, for those who fetch what was set aside.</summary>
    public ResourceArea? FindResourceAreaByProduct_ForSpecialArea(ResourceType productType, Vector3 workerPosition) =>
        Nearest(productType, workerPosition, piles => piles.HasProductInStorage_ForSpecialArea);

    ResourceArea? Nearest(ResourceType productType, Vector3 from, Predicate<StorageController> hasProduct)
    {
        var nearest = new Nearest<ResourceArea>();
        foreach (var area in all)
            if (area.Stores(productType) && IsOpen(area) && area.GetStorage(productType) is { } piles && hasProduct(piles))
                nearest.Offer(area, Vector3.DistanceSquared(piles.Storages[0].Owner.Position, from));
        return nearest.Found;
    }
}
