using Engine.Geometry;
using Qel.App;
using Qel.Data;

namespace Qel.Battle;

/// <summary>The boat: who still waits in it, and the landing of the chosen kind wherever the player presses on the beach.</summary>
sealed class UnitSpawner : Component
{
    public const float SpawnInterval = 0.15f;
    public static readonly WarriorType[] Kinds = [WarriorType.Swordsman, WarriorType.Archer, WarriorType.Knight, WarriorType.Catapult];
    [Inject] readonly Expedition expedition = null!;
    [Inject] readonly BattleManager battle = null!;
    [Inject] readonly BattleWorld world = null!;
    [Inject] readonly WorldFrame frame = null!;
    [Inject] readonly WorldUIManager remarks = null!;
    readonly Dictionary<WarriorType, Stack<WarriorData>> stocks = [];
    double nextSpawnTime;

    /// <summary>The kind that a press lands, if any.</summary>
    public ReactiveProperty<WarriorType> Selected { get; } = new();
    public ReactiveProperty<int> SpawnedCount { get; } = new();
    /// <summary>All that have landed, the fallen too.</summary>
    public List<UnitAuthoring> SpawnedUnits { get; } = [];
    /// <summary>Warriors in the boat when it left home.</summary>
    public int AvailableUnitCount { get; private set; }
    public int Waiting { get; private set; }

    /// <summary>For developers: lands warriors of these levels without end, who are nobody of the barracks.</summary>
    public bool IsFreeSpawn { get; set; }

    /// <summary>For developers: the cards show no counts.</summary>
    public bool LooksUnlimited { get; set; }

    public int CheatUnitLevel { get; set; } = 1;
    public int CheatWeaponLevel { get; set; } = 1;

    public event Action<UnitAuthoring>? OnSpawned;

    /// <summary>Fills the boat. The weakest warriors lie on top, and land first.</summary>
    protected override void Wake()
    {
        foreach (var kind in Kinds)
            stocks[kind] = new(expedition.Army.Where(warrior => warrior.WarriorType == kind).OrderByDescending(warrior => warrior.Level));
        AvailableUnitCount = Waiting = stocks.Values.Sum(stock => stock.Count);
        Listen<MsgWaveEnded>(_ => Selected.Value = WarriorType.None);
    }

    /// <summary>Listens for clicks, too, as one may be over before a frame has seen it.</summary>
    protected override void Start() => frame.World.TappedElsewhere = Press;

    protected override void Update(float seconds)
    {
        var pointer = Game.Screen.Pointer;
        if (pointer.Pressed == frame.World && !frame.World.IsCarrying && frame.World.RayAt(pointer.At) is { } ray) Press(ray);
    }

    public int GetRemainingSpawnableUnit(WarriorType kind) => stocks.TryGetValue(kind, out var stock) ? stock.Count : 0;

    /// <summary>Chooses a kind, or none if it was chosen.</summary>
    public void OnSelectUnit(WarriorType kind)
    {
        if (battle.TakesOrders) Selected.Value = Selected.Value == kind ? WarriorType.None : kind;
    }

    /// <summary>Whether a press there is meant as a landing.</summary>
    public bool IsAimedAtBeach(Ray pointer) =>
        Selected.Value != WarriorType.None && battle.LevelController.CurrentDeployZone.Contains(expedition.Field.Under(pointer));

    /// <param name="at">On the plan of the field.</param>
    public void Deploy(WarriorType kind, Vector3 at)
    {
        var warrior = IsFreeSpawn ? new(0, kind, CheatUnitLevel) : stocks[kind].Pop();
        if (!IsFreeSpawn) Waiting--;
        var unit = UnitAuthoring.Orc(world, warrior, IsFreeSpawn ? CheatWeaponLevel : expedition.WeaponLevel(kind), at, IsFreeSpawn);
        unit.Activate();
        SpawnedUnits.Add(unit);
        nextSpawnTime = world.ElapsedTime + SpawnInterval - BattleWorld.Step / 2; // the nearest step
        battle.StartFight();
        OnSpawned?.Invoke(unit);
        SpawnedCount.Value++;
    }

    /// <summary>Takes those who still stand back into the boat. They land unharmed next time.</summary>
    public void RecallAll()
    {
        foreach (var unit in SpawnedUnits.Where(unit => unit.IsActive))
        {
            unit.ReturnForNextWave();
            if (unit.IsFree) continue;
            stocks[unit.Kind].Push(unit.WarriorData);
            Waiting++;
        }
    }

    void Press(Ray pointer)
    {
        var kind = Selected.Value;
        if (kind == WarriorType.None || !battle.TakesOrders || world.ElapsedTime < nextSpawnTime) return;
        var at = expedition.Field.Under(pointer);
        bool isBoatEmpty = Waiting == 0 && !IsFreeSpawn; // the camera then follows the army, and takes the beach from under the pointer
        if (!IsAimedAtBeach(pointer) && !isBoatEmpty) remarks.ShowFloatingText(expedition.Field.ToWorld(at), "Can't deploy unit in restricted area");
        else if (IsFreeSpawn || stocks[kind].Count > 0) Deploy(kind, at);
        else remarks.ShowFloatingText(expedition.Field.ToWorld(at), "No More Units");
    }
}
