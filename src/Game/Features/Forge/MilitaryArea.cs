using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Features;

/// <summary>Where smiths work, and where finished weapons wait for recruits.</summary>
sealed class MilitaryArea : ResourceArea
{
    /// <summary>While a tutorial leads the player: the seconds that a weapon takes, and the spears that each order brings at once.</summary>
    public const int DurationTimeTest = 10, ProductCountTest = 5;
    static readonly Template<Worker> smith = Worker.Template<Smith>("Smith");
    [Inject] readonly WeaponCodex codex = null!;

    public MilitaryArea() : base(GetResourceMethodType.ByMachine, ResourceType.None)
    {
        Stock = new(this);
        Machine = new(this);
    }

    public override Template<Worker> WorkerTemplate => smith;
    public ForgeStock Stock { get; }
    public ForgingQueue Queue { get; } = new();
    public MilitaryMachine Machine { get; }
    /// <summary>A tutorial leads the player, so nothing is ever missing.</summary>
    public bool HasTutorial { get; set; }

    public int CountOf(ResourceType weapon) => GetStorage(weapon)!.TotalProductCount;

    /// <summary>Why no such weapon can be ordered now. Null when it can.</summary>
    public string? WhyNot(ResourceType weapon)
    {
        if (WorkerCount == 0) return "Need Orc workers";
        bool isThere = codex.HasUnlocked(weapon) && Array.TrueForAll(codex.FormulaOf(weapon), IsEnough);
        return isThere ? null : "Missing resources";
    }

    public bool IsEnough(MilitaryHouseConfig.Data part) => HasTutorial || Stock.FreeOf(part.ResourceType) >= part.Count;

    /// <summary>Queues one weapon, if there are smiths and ingredients for it.</summary>
    public bool Order(ResourceType weapon)
    {
        if (WhyNot(weapon) != null) return false;
        if (HasTutorial) HelpOut(weapon);
        Queue.AddItem(weapon);
        return true;
    }

    void HelpOut(ResourceType weapon)
    {
        foreach (var (type, count) in codex.FormulaOf(weapon))
            if (Stock.FreeOf(type) < count) Stock.Make(type, count);
        int room = Stage!.StorageValue - CountOf(ResourceType.Spear);
        if (room > 0) GetStorageNotFull(ResourceType.Spear).ChangeCount(Math.Min(room, ProductCountTest), ForgeStock.Why);
    }

    protected override void Start()
    {
        ShowStands();
        Listen<CodexChanged>(_ => ShowStands());
        base.Start();
    }

    void ShowStands()
    {
        foreach (var weapon in WeaponCodex.Weapons)
        {
            var stand = GetStorage(weapon)!;
            stand.Owner.IsActive = codex.HasUnlocked(weapon);
            stand.Icon = Icons.Get(codex.GetIcon(weapon));
        }
    }
}
