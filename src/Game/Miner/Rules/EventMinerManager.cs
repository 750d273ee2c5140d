using Qel.Data;

namespace Qel.Miner;

/// <summary>Pieces have changed hands. The places are those of <see cref="Art.Mine.Shaft"/>.</summary>
readonly record struct OreMoved(Vector2 From, Vector2 To, MinerProduct Product, int Count);

/// <summary>
/// The mine at work. Stopes, lift and warehouse know each other only by their piles: each looks at what lies there, so none waits for a word
/// that could be missed. They change the record in place, and it goes to the disk with the time of the last visit, which
/// <see cref="Events.EventAbsence"/> notes with every payment, and now and then. So progress and absence always fit together.
/// </summary>
sealed class EventMinerManager : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly MinerConfig config = null!;
    [Inject] readonly ElderConfig elders = null!;
    [Inject] readonly UserLevelConfig levels = null!;
    [Inject] readonly MinerDoubleSpeed doubleSpeed = null!;

    public Subject<OreMoved> OnOreMoved { get; } = new();

    /// <summary>A station has been opened, or has a new level.</summary>
    public Subject<MinerStage> OnStageRaised { get; } = new();

    public MinerConfig Config => config;
    public MinerData Data { get; private set; } = null!;

    /// <summary>The five areas, the lift and the warehouse.</summary>
    public MinerStage[] Stages { get; private set; } = [];

    /// <summary>The stopes of the five areas, from the top down.</summary>
    public MinerAreaStope[] Stopes { get; private set; } = [];
    public MinerElevator Elevator { get; private set; } = null!;
    public MinerWarehouse Warehouse { get; private set; } = null!;
    public MinerWorkerManager Workers { get; private set; } = null!;
    public EventMinerOrder Order { get; private set; } = null!;

    /// <summary>Pieces that have left the stopes and have not reached the customer.</summary>
    public int OreUnderWay => Elevator.Cabin.OreQuantity + Warehouse.BeginStorage.OreQuantity + Warehouse.Load.OreQuantity;

    public MinerStage StageOf(StageType type) => Stages[config.GetAreaConfig(type)!.Id];

    public ArraySegment<MinerAreaStope> StopesOf(int areaIndex) =>
        new(Stopes, areaIndex * MinerConfig.NUMBER_OF_MINER_STOPES, MinerConfig.NUMBER_OF_MINER_STOPES);

    public bool IsDoubled(int areaIndex) => doubleSpeed.IsMinerDoubleSpeedActive(areaIndex);

    /// <summary>How much faster than usual the orcs of an area are.</summary>
    public float PaceOf(int areaIndex) => IsDoubled(areaIndex) ? config.SpeedMultiplier : 1;

    /// <summary>Tells the goals.</summary>
    public void Count(QuestKey key, QuestDataTransfer? did = null) => Publish(did == null ? new PlayerDid(key) : new(key, did));

    public void Save() => userData.SaveMinerMainData();

    /// <summary>Moves pieces from one pile to another, as far as there are any and they fit.</summary>
    public int HandOver(MinerStorageData from, MinerStorageData to, Vector2 start, Vector2 end, int most = int.MaxValue)
    {
        int count = from.MoveTo(to, most);
        if (count > 0) OnOreMoved.OnNext(new(start, end, from.MinerProduct ?? default, count));
        return count;
    }

    /// <summary>Lets every block that is being worked be finished at once. For developers.</summary>
    public void SkipWorkload()
    {
        foreach (var stope in Stopes)
            if (stope.State == MinerAreaStope.WorkerState.Working) stope.Block.TimeProcess = stope.Block.TimeProcessMax;
    }

    public void CheatUnlockAllMinerAreas()
    {
        foreach (var stage in Stages)
            if (!stage.HasUnlocked) stage.Open();
    }

    protected override void Wake()
    {
        userData.Mine.InitializeMinerData();
        Data = userData.MinerData;
        Stages = [.. config.AreaConfigs.Select(row => new MinerStage(this, row, userData, elders.GetElderConfigDataFromStage(row.Stage)!))];
        Workers = new(this, userData, levels);
        Stopes = [.. config.Floors.Select((floor, number) => new MinerAreaStope(this, floor, number % MinerConfig.NUMBER_OF_MINER_STOPES))];
        Elevator = new(this);
        Warehouse = new(this);
        Order = new(this, userData, Game.Random);
        Listen<WorldEnds>(_ => Order.CompleteOrder());
        Save();
    }

    protected override void Update(float seconds)
    {
        if (seconds > 0) Work(seconds);
    }

    /// <summary>Does in one go what would have been done in some seconds of play.</summary>
    public void Replay(float seconds)
    {
        const float step = 0.1f;
        for (; seconds > 0; seconds -= step) Work(MathF.Min(seconds, step));
    }

    void Work(float seconds)
    {
        foreach (var stope in Stopes) stope.Update(seconds);
        Elevator.Update(seconds);
        Warehouse.Update(seconds);
    }
}
