/*
 * Takes one orc through a round as a state machine: to the face, dig, pick up, to the cart, put
 * down, and back. Update picks each step from State, and Enter alone changes State and the rest
 * that goes with it. Block, cart and worker level live in mine.Data, but state and position do
 * not, so Restart begins a round anew from the level. Until Store moves it to the cart, a finished
 * piece is known only by the block's state.
 */
using Art.Mine;
using Qel.Data;

namespace Qel.Miner;

/// <summary>A gallery with room for one orc. He breaks a piece from the block, carries it to the cart, and waits while that is full.</summary>
sealed class MinerAreaStope
{
    /// <summary>
    /// The order matters: IsCarrying compares with LoadingOre and counts that state and the later
    /// ones.
    /// </summary>
    public enum WorkerState { Idle, MovingToBlock, Working, LoadingOre, MovingToStorage, UnloadingOre, Waiting }

    const float DelayTransition = 0.5f;

    readonly EventMinerManager mine;
    readonly MinerStopeData data;
    readonly QuestDataTransfer onePiece;
    float pause, moveSpeed;

    public MinerAreaStope(EventMinerManager mine, MinerFloorConfig floor, int stopeIndex)
    {
        this.mine = mine;
        AreaIndex = floor.Area;
        StopeIndex = stopeIndex;
        Product = floor.MinerProduct;
        data = mine.Data.AreaDatas[AreaIndex].StopeDatas[stopeIndex];
        onePiece = new() { MinerProduct = Product, Count = 1 };
        Storage.OreMax = mine.Config.StorageStopeCapacity;
        Storage.MinerProduct = Product;
        // A workload that is already noted is kept, and only an unset one comes from the floor.
        // Progress divides by it.
        if (Block.TimeProcessMax <= 0) Block.TimeProcessMax = floor.Workload;
        // A piece broken off earlier goes straight into the cart. If that is full, the piece stays
        // at the block, and the orc fetches it without digging again.
        if (HasOre && Storage.Room > 0) Store();
        Restart();
    }

    public int AreaIndex { get; }
    public int StopeIndex { get; }
    public MinerProduct Product { get; }
    public MinerStage Area => mine.Stages[AreaIndex];
    public MinerBlockData Block => data.BlockDatas[0];
    public MinerStorageData Storage => data.StorageData;
    public WorkerState State { get; private set; }

    /// <summary>Where the orc is.</summary>
    public float X { get; private set; }
    public float Y => Shaft.FloorOf(AreaIndex, StopeIndex);
    public Vector2 CartPlace => new(Shaft.Cart, Y + Shaft.CartHeight);

    /// <summary>
    /// At area level 2, stopes 0 and 1 are open.
    /// </summary>
    public bool IsOpen => StopeIndex < Area.CurrentLevel;
    public int WorkerLevel => data.WorkerLevel;
    public bool CanAddWorker => IsOpen && WorkerLevel < 1;

    /// <summary>Work in a second, without any boost.</summary>
    public float WorkingSpeed { get; private set; }

    /// <summary>A piece is broken off. It counts at the block also while it is carried, so an orc who is taken away leaves it there.</summary>
    public bool HasOre => Block.BlockState == BlockState.FinishWork;
    public bool IsCarrying => HasOre && State >= WorkerState.LoadingOre;
    public float Progress => Math.Clamp(Block.TimeProcess / Block.TimeProcessMax, 0, 1);

    /// <summary>Seconds until the piece breaks off.</summary>
    public float RemainingTime => WorkingSpeed > 0 ? (1 - Progress) * Block.TimeProcessMax / (WorkingSpeed * mine.PaceOf(AreaIndex)) : 0;

    public void AttachWorker(int level)
    {
        SetLevel(Math.Max(level, mine.Workers.CurrentSpawnLevel));
        Restart();
        mine.Count(QuestKey.Miner_DragXOrcToStageY, new() { ProductionStageType = Area.StageType });
    }

    public void DetachWorker()
    {
        SetLevel(0);
        Restart();
    }

    /// <summary>Gives the orc of the stope another level. He goes on with what he was doing.</summary>
    public void SetLevel(int level)
    {
        data.WorkerLevel = level;
        LookUpSpeeds();
        mine.Save();
    }

    /// <summary>Sends the orc to the block, wherever he was.</summary>
    public void Restart()
    {
        LookUpSpeeds();
        X = Shaft.StopeMiddle;
        Enter(WorkerLevel > 0 ? WorkerState.MovingToBlock : WorkerState.Idle);
    }

    public void Update(float seconds)
    {
        // The rest runs in plain seconds; only walking and digging follow the pace. With steps of
        // 0.2, a rest of 0.5 falls to 0.3 and 0.1, and the third step acts.
        if (State == WorkerState.Idle || (pause -= seconds) > 0) return;
        float paced = seconds * mine.PaceOf(AreaIndex);
        switch (State)
        {
            case WorkerState.MovingToBlock when Reaches(Shaft.Face, paced): Enter(WorkerState.Working); break;
            // Must stand before the plain digging case, or a finished piece would be dug and
            // counted again.
            case WorkerState.Working when HasOre: Enter(WorkerState.LoadingOre, DelayTransition); break;
            case WorkerState.Working: Dig(paced); break;
            case WorkerState.LoadingOre: Enter(WorkerState.MovingToStorage); break;
            case WorkerState.MovingToStorage when Reaches(Shaft.CartSide, paced): Unload(); break;
            case WorkerState.Waiting: Unload(); break;
            case WorkerState.UnloadingOre: Enter(WorkerState.MovingToBlock); break;
        }
    }

    void LookUpSpeeds()
    {
        WorkingSpeed = mine.Workers.GetWorkerWorkingSpeed(WorkerLevel);
        moveSpeed = WorkerLevel > 0 ? mine.Config.GetMinerMoveSpeed(WorkerLevel) : 0;
    }

    void Enter(WorkerState state, float rest = 0)
    {
        State = state;
        pause = rest;
    }

    /// <summary>
    /// Moves the orc as well as testing. The exact comparison works because Step clamps, and so
    /// returns the goal itself once it is within reach.
    /// </summary>
    bool Reaches(float goal, float seconds) => (X = MinerWorkerManager.Step(X, goal, moveSpeed, seconds)) == goal;

    /// <summary>
    /// With a workload of 10 and a speed of 2, a piece takes 5 seconds at pace 1. Surplus work is
    /// lost, since Store sets the block back to 0.
    /// </summary>
    void Dig(float seconds)
    {
        Block.TimeProcess += WorkingSpeed * seconds;
        if (Block.TimeProcess < Block.TimeProcessMax) return;
        Block.BlockState = BlockState.FinishWork;
        Block.CollectOreRemain = 1;
        mine.Count(QuestKey.Miner_CollectXResource, onePiece);
    }

    void Unload()
    {
        // Waiting is entered first, so that a full cart leaves him there and Update tries again on
        // its next call.
        Enter(WorkerState.Waiting);
        if (Storage.Room == 0) return;
        Store();
        mine.OnOreMoved.OnNext(new(new(X, Y + Shaft.HandHeight), CartPlace, Product, 1));
        Enter(WorkerState.UnloadingOre, DelayTransition);
    }

    /// <summary>
    /// Callers check for room first. Clearing the block's state makes HasOre false, so one piece is
    /// not stored twice.
    /// </summary>
    void Store()
    {
        Storage.OreQuantity++;
        Block.BlockState = BlockState.None;
        Block.TimeProcess = 0;
        Block.CollectOreRemain = 0;
    }
}
