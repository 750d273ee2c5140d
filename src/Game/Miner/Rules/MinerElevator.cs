using Art.Mine;

namespace Qel.Miner;

/// <summary>Fetches the ore that the order still needs, from each stope once in a round, and takes it up to the warehouse.</summary>
sealed class MinerElevator
{
    public enum ElevatorState { Idle, Collecting, Shipping, Waiting }

    /// <summary>Units of the shaft in a second, for each unit of speed.</summary>
    const float SPEED_RATIO = 0.15f;
    const float ShortPause = 0.5f, AfterLoading = 1;

    readonly EventMinerManager mine;
    readonly List<MinerAreaStope> traveled = [];
    MinerAreaStope? target;
    LiftTrip trip;
    float pause, speed;

    public MinerElevator(EventMinerManager mine)
    {
        this.mine = mine;
        UpdateStat();
    }

    public MinerStorageData Cabin => mine.Data.ElevatorData;
    public ElevatorState State { get; private set; }

    /// <summary>Height of the cabin's floor; 0 at the surface.</summary>
    public float Y { get; private set; }
    public bool IsRiding => !trip.IsOver;
    public Vector2 CabinPlace => new(Shaft.Lift + 0.3f, Y + 0.2f);

    public void UpdateStat()
    {
        var row = mine.Config.GetElevatorConfig(Math.Max(1, mine.Data.ElevatorData.Level))!;
        Cabin.OreMax = row.Capacity;
        speed = row.Speed * SPEED_RATIO;
    }

    public void Update(float seconds)
    {
        if ((pause -= seconds) > 0) return;
        pause = 0;
        if (IsRiding) Ride(seconds);
        else if (State is ElevatorState.Shipping or ElevatorState.Waiting) TryToUnload();
        else if (target != null) Load(target);
        else TryToPickup();
    }

    void Ride(float seconds)
    {
        Y = trip.Go(seconds, speed);
        if (trip.IsOver && State == ElevatorState.Collecting) pause = ShortPause;
    }

    /// <summary>Sends the lift to the next ore. With nothing left to fetch it ships what it has, or rests.</summary>
    void TryToPickup()
    {
        var stope = GetCollectableStorage();
        if (stope != null && State == ElevatorState.Idle)
        {
            State = ElevatorState.Collecting;
            pause = ShortPause;
        }
        else if (stope != null)
        {
            target = stope;
            trip = new(Y, stope.Y, speed);
        }
        else if (Cabin.OreQuantity > 0)
        {
            State = ElevatorState.Shipping;
            trip = new(Y, 0, speed);
        }
        else Rest();
    }

    MinerAreaStope? GetCollectableStorage()
    {
        if (Cabin.Room == 0 || mine.Order.OrderNeed <= 0) return null;
        foreach (var stope in mine.StopesOf(mine.Order.AreaIndex))
            if (stope.Storage.OreQuantity > 0 && !traveled.Contains(stope)) return stope;
        return null;
    }

    void Load(MinerAreaStope stope)
    {
        var order = mine.Order.CurOrder;
        int wanted = stope.Product == order.MinerProduct ? mine.Order.OrderNeed : 0; // the customer may have changed on the way
        order.QuantityInProgress += mine.HandOver(stope.Storage, Cabin, stope.CartPlace, CabinPlace, wanted);
        traveled.Add(stope);
        target = null;
        pause = AfterLoading;
    }

    void TryToUnload()
    {
        mine.HandOver(Cabin, mine.Warehouse.BeginStorage, CabinPlace, Shaft.Entrance);
        if (Cabin.OreQuantity > 0) State = ElevatorState.Waiting;
        else Rest();
    }

    void Rest()
    {
        State = ElevatorState.Idle;
        traveled.Clear();
    }
}

/// <summary>A ride in jerks of at most a second, with a short rest between two. A lift that has become faster hurries through the same jerks.</summary>
struct LiftTrip(float from, float to, float firstSpeed)
{
    const float Rest = 0.2f;

    readonly float seconds = MathF.Abs(to - from) / firstSpeed;
    float passed;

    readonly int Legs => (int)MathF.Ceiling(seconds);
    public readonly bool IsOver => passed >= seconds + (Legs - 1) * Rest;

    /// <returns>Where the cabin is afterwards.</returns>
    public float Go(float time, float speed)
    {
        passed += time * speed / firstSpeed;
        if (IsOver) return to;
        float length = seconds / Legs, leg = MathF.Floor(passed / (length + Rest));
        float share = MathF.Min(1, (passed - leg * (length + Rest)) / length);
        return float.Lerp(from, to, (leg + (to > from ? Ease.OutQuad(share) : Ease.InQuad(share))) / Legs);
    }
}
