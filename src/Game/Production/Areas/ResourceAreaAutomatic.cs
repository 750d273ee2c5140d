using Qel.Data;

namespace Qel.Production;

/// <summary>
/// A pile beside machines that fills itself: what is taken comes back at once. Only the orcs of those machines know of it,
/// so nobody orders or steals from it.
/// </summary>
sealed class ResourceAreaAutomatic(ResourceType productType) : ResourceArea(GetResourceMethodType.Automatic, productType)
{
    protected override void Start()
    {
        Listen<ProductCountChanged>(message =>
        {
            if (message.Storage.Group.Area == this) ProductionAutomatic();
        });
        ProductionAutomatic();
    }

    void ProductionAutomatic()
    {
        var piles = GetStorage()!;
        int room = piles.TotalStorageValue - piles.TotalProductCount;
        if (room > 0) piles.Storages[0].ChangeCount(room, "supply");
    }
}
