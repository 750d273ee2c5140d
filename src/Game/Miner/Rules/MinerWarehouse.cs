/*
 * Moves ore from the entrance to the counter with one orc, who walks, loads, walks back and
 * unloads. Update takes these steps by State, and Enter puts a short rest after each change. Both
 * stores live in mine.Data, where the lift fills the first, while Deliver empties the second and
 * passes the count to the order.
 */
using Art.Mine;

namespace Qel.Miner;

/// <summary>The warehouse, whose orc carries what the lift has brought from the entrance to the customer.</summary>
sealed class MinerWarehouse
{
    public enum WorkerState { Idle, MovingToLoad, Loading, MovingToUnload, Unloading }

    const float DelayTransition = 0.5f;

    readonly EventMinerManager mine;
    float pause, speed;

    public MinerWarehouse(EventMinerManager mine)
    {
        this.mine = mine;
        UpdateStat();
    }

    public MinerStorageData BeginStorage => mine.Data.WarehouseData.BeginStorageData;

    /// <summary>What the orc has in his arms.</summary>
    public MinerStorageData Load => mine.Data.WarehouseData.EndStorageData;
    public WorkerState State { get; private set; }

    /// <summary>Where the orc is.</summary>
    public float X { get; private set; } = Shaft.CounterSide;
    /// <summary>
    /// The "or" belongs to the pattern, so the rest must be over for both ways of walking.
    /// </summary>
    public bool IsWalking => pause <= 0 && State is WorkerState.MovingToLoad or WorkerState.MovingToUnload;
    public Vector2 HandPlace => new(X, Shaft.HandHeight);

    public void UpdateStat()
    {
        // Level 0 uses the row of level 1.
        var row = mine.Config.GetWarehouseConfig(Math.Max(1, mine.Data.WarehouseData.Level))!;
        BeginStorage.OreMax = row.StorageCapacity;
        Load.OreMax = row.WorkerCapacity;
        speed = row.Speed;
    }

    public void Update(float seconds)
    {
        if ((pause -= seconds) > 0) return;
        pause = 0;
        switch (State)
        {
            // Ore in his arms goes before ore at the entrance. This matters after a start with a
            // saved load, since State begins as Idle.
            case WorkerState.Idle when Load.OreQuantity > 0: Enter(WorkerState.MovingToUnload); break;
            case WorkerState.Idle when BeginStorage.OreQuantity > 0: Enter(WorkerState.MovingToLoad); break;
            case WorkerState.MovingToLoad when Reaches(Shaft.CartSide, seconds): Enter(WorkerState.Loading); break;
            case WorkerState.MovingToUnload when Reaches(Shaft.CounterSide, seconds): Enter(WorkerState.Unloading); break;
            case WorkerState.Loading:
                mine.HandOver(BeginStorage, Load, Shaft.Entrance, HandPlace);
                Enter(Load.OreQuantity > 0 ? WorkerState.MovingToUnload : WorkerState.Idle);
                break;
            case WorkerState.Unloading:
                Deliver();
                Enter(BeginStorage.OreQuantity > 0 ? WorkerState.MovingToLoad : WorkerState.Idle);
                break;
        }
    }

    void Enter(WorkerState state)
    {
        State = state;
        // A full round changes state four times, which adds 2 seconds to the walking.
        pause = DelayTransition;
    }

    bool Reaches(float goal, float seconds) => (X = MinerWorkerManager.Step(X, goal, speed, seconds)) == goal;

    void Deliver()
    {
        int count = Load.OreQuantity;
        if (count == 0) return; // an absence has taken it there
        // The arms are emptied before DeliveryOrder, because that saves. Otherwise the same ore
        // would be saved both as carried and as delivered.
        Load.OreQuantity = 0;
        mine.OnOreMoved.OnNext(new(HandPlace, Shaft.Counter, Load.MinerProduct ?? default, count));
        mine.Order.DeliveryOrder(count);
    }
}
