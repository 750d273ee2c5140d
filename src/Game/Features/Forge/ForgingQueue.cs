using Qel.Analytics;
using Qel.Data;

namespace Qel.Features;

/// <summary>There are other orders in the forge's queue, or more, or fewer.</summary>
readonly record struct ForgingQueueChanged;

/// <summary>
/// The player's orders, one for each kind of weapon, the oldest first. They outlast the world's scene, and a weapon that was on the anvil is begun anew.
/// </summary>
sealed class ForgingQueue : Component
{
    [Inject] readonly WeaponCodex codex = null!;
    [Inject] readonly ForgingOrders kept = null!;
    [Inject] readonly LogManager log = null!;
    readonly List<ForgingOrder> orders = [];

    public IReadOnlyList<ForgingOrder> Orders => orders;
    /// <summary>What is forged next. None while the queue is empty.</summary>
    public ResourceType Current => orders.Count > 0 ? orders[0].Weapon : ResourceType.None;

    public int WeaponCount
    {
        get
        {
            int count = 0;
            foreach (var order in orders) count += order.Count;
            return count;
        }
    }

    public int CalculateItemForging(ResourceType weapon) => orders.Find(order => order.Weapon == weapon).Count;

    /// <summary>How much of an ingredient all orders take together.</summary>
    public int NeedOf(ResourceType ingredient)
    {
        int need = 0;
        foreach (var order in orders)
            foreach (var part in codex.FormulaOf(order.Weapon))
                if (part.ResourceType == ingredient) need += part.Count * order.Count;
        return need;
    }

    public void AddItem(ResourceType weapon)
    {
        Change(weapon, by: 1);
        log.LogCraftWeaponStart(weapon, codex.GetCurrentUpgradeLevel(weapon));
    }

    /// <summary>Takes back one weapon of a kind.</summary>
    public void Cancel(ResourceType weapon)
    {
        if (CalculateItemForging(weapon) == 0) return;
        Change(weapon, by: -1);
        log.LogCraftWeaponCancel(weapon, codex.GetCurrentUpgradeLevel(weapon));
    }

    public void OnMachineFinish(ResourceType weapon)
    {
        Change(weapon, by: -1);
        log.LogCraftWeaponComplete(weapon, codex.GetCurrentUpgradeLevel(weapon));
    }

    /// <summary>Takes up what was ordered. A forge that is still to be built has none: its world has begun anew.</summary>
    protected override void Start()
    {
        if (Owner.Find<MilitaryHouse>()!.HasUnlocked)
            orders.AddRange(kept.Present.Where(order => order.Count > 0 && WeaponCodex.Weapons.Contains(order.Weapon)));
        if (kept.Present.Count > 0) Tell();
    }

    void Change(ResourceType weapon, int by)
    {
        int place = orders.FindIndex(order => order.Weapon == weapon);
        if (place < 0) orders.Add(new(weapon, by));
        else if (orders[place].Count + by > 0) orders[place] = new(weapon, orders[place].Count + by);
        else orders.RemoveAt(place);
        Tell();
    }

    void Tell()
    {
        kept.Present = orders;
        Publish(new ForgingQueueChanged());
    }
}
