using Engine.Tools;
using Qel.Data;
using Qel.Workers;

namespace Qel.Production;

/// <summary>
/// Keeps what lies on no pile: what orcs carry, and what is in machines and on the ground. It is counted whenever the world is saved, and laid
/// on the piles when the world opens again.
/// </summary>
sealed class GoodsUnderWay : Component
{
    static readonly int firstId = NameHash.Of("Under way");
    [Inject] readonly UserData userData = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    readonly Dictionary<ResourceType, int> counts = [];

    /// <summary>Brings the world's record up to date.</summary>
    public void Note()
    {
        foreach (var product in counts.Keys) counts[product] = 0;
        foreach (var area in areas.All) area.CountUnderWay(this);
        foreach (var (product, count) in counts) Store(product, count);
    }

    /// <summary>Counts products that lie on no pile. Areas call it when they are asked for what they have.</summary>
    public void Add(ResourceType product, int count)
    {
        if (count > 0) counts[product] = counts.GetValueOrDefault(product) + count;
    }

    protected override void Start()
    {
        foreach (var (id, (product, count)) in userData.MapData.StorageDatas.ToArray())
        {
            if (id != IdOf(product)) continue;
            Store(product, 0);
            areas.TakeBack(product, (int)count);
        }
        userData.OnSaveMapData.Subscribe(_ => Note()).UntilDestroyed(this);
        Listen<ProductsBooked>(_ => userData.SaveMapData());
    }

    /// <summary>Strikes everything off the record, since those who held something are gone by now, and have given it back.</summary>
    protected override void Destroyed()
    {
        foreach (var product in counts.Keys) Store(product, 0);
    }

    void Store(ResourceType product, int count) => userData.UpdateStorage(IdOf(product), product, count);

    static int IdOf(ResourceType product) => firstId + (int)product;
}
