using Engine.Tools;
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Features;

/// <summary>
/// The forge's ingredients. What the queue still lacks is set aside on the piles, and worked out anew after each change, so no order
/// can leave anything behind. What has been brought is saved; if no order needs it, it goes back as soon as its pile has room.
/// </summary>
sealed class ForgeStock(MilitaryArea area) : Component
{
    public const string Why = "forge";
    const float BetweenTidyings = 1;
    [Inject] readonly MilitaryHouseConfig config = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    [Inject] readonly UserData userData = null!;
    readonly Dictionary<ResourceType, int> brought = [];
    readonly Dictionary<ResourceType, Reservation> reservations = [];
    ResourceType[] ingredients = [];
    float untilTidying;

    /// <summary>What lies at the anvil.</summary>
    public int CountOf(ResourceType type) => brought.GetValueOrDefault(type);
    public Reservation? ReservationOf(ResourceType type) => reservations.GetValueOrDefault(type);

    /// <summary>What a further order could use, here and on the piles.</summary>
    public int FreeOf(ResourceType type) =>
        (int)areas.GetResourceCountInStorageNotIncludeSpecialItem(type) + Math.Max(0, CountOf(type) - area.Queue.NeedOf(type));

    public bool Holds(MilitaryHouseConfig.Data[] formula)
    {
        foreach (var part in formula)
            if (CountOf(part.ResourceType) < part.Count) return false;
        return true;
    }

    /// <summary>Adds products that nobody has brought; with a negative count, uses them up. Both are booked.</summary>
    public void Make(ResourceType type, int count)
    {
        Add(type, count);
        Publish(new ProductsBooked(type, count, Why));
    }

    /// <summary>Counts products that somebody lays down at the anvil; with a negative count, those that he takes away.</summary>
    public void Add(ResourceType type, int count)
    {
        brought[type] = CountOf(type) + count;
        userData.UpdateStorage(IdOf(type), type, brought[type]);
    }

    static int IdOf(ResourceType type) => NameHash.Of($"Anvil {type}");

    protected override void Wake()
    {
        var parts = config.Codex.Values.SelectMany(weapon => weapon.Formulas).SelectMany(formula => formula);
        ingredients = [.. parts.Select(part => part.ResourceType).Distinct()];
        foreach (var type in ingredients)
            if (userData.MapData.StorageDatas.TryGetValue(IdOf(type), out var stored)) brought[type] = Math.Max(0, (int)stored.Capacity);
        Listen<ForgingQueueChanged>(_ => SetAside());
        Listen<CodexChanged>(_ => SetAside());
    }

    protected override void Update(float seconds)
    {
        if ((untilTidying -= seconds) > 0) return;
        untilTidying = BetweenTidyings;
        foreach (var type in ingredients) GiveBack(type);
    }

    void GiveBack(ResourceType type)
    {
        int spare = CountOf(type) - area.Queue.NeedOf(type);
        if (spare <= 0 || PilesOf(type)?.GetStorageNotFull() is not { } pile) return;
        for (; spare > 0 && !pile.IsFull2; spare--)
        {
            Add(type, -1);
            pile.ReturnProductIntoStorage(1);
        }
    }

    void SetAside()
    {
        foreach (var type in ingredients)
        {
            int carried = area.Workers.Cast<Smith>().Where(smith => smith.ResourceTypeFocusing == type).Sum(smith => smith.Hands.Count);
            int lacking = Math.Max(0, area.Queue.NeedOf(type) - CountOf(type) - carried);
            // Smiths on their way hold on to the reservation, so it is changed rather than replaced.
            if (ReservationOf(type) is { } kept)
            {
                kept.Take((int)kept.Count);
                kept.Return(lacking);
            }
            else if (lacking > 0 && PilesOf(type) is { } piles) reservations[type] = piles.SetAside(lacking, "the forge");
        }
    }

    StorageController? PilesOf(ResourceType type) => areas.FindResourceArea(type, includeLockedArea: true)?.GetStorage(type);
}
