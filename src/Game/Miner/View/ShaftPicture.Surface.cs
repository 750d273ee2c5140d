/*
 * Draws the pithead, the hauling orc and the queue into the view that Draw has prepared. SeeOff
 * restarts sinceClaim, Update advances it, and places, sizes and movements of the customers follow
 * from that one clock. Looks follow from customer plus the place in the queue, so SeeOff has to go
 * with the step of mine.Order to its next order, or the figures would change their looks.
 */
using Art.Figures;
using Art.Mine;

namespace Qel.Miner;

/// <summary>What is over the ground: the wheel, the orc of the warehouse, and the queue of customers, which moves up after each claim.</summary>
partial class ShaftPicture
{
    const float MoveUpSeconds = 2, LeaveSeconds = 3;

    MinerOrderData? leaving;
    /// <summary>The number of the customer at the counter. It settles his looks, so no two neighbours are alike.</summary>
    int customer = mine.Order.CurOrder.OrderId;
    /// <summary>
    /// Starts at its end value, so that nobody hops or leaves before the first claim.
    /// </summary>
    float sinceClaim = LeaveSeconds;

    public void SeeOff(MinerOrderData served)
    {
        leaving = served;
        sinceClaim = 0;
        customer++;
    }

    /// <summary>Where a customer is at the moment; 0 is the one who is served.</summary>
    public float XOf(int number) => Shaft.QueuePlace(PlaceInQueue(number));

    /// <summary>
    /// Right after a claim customer 1 has become 0 but still stands at place 1; within two seconds
    /// he eases to 0.
    /// </summary>
    float PlaceInQueue(int number) => number + 1 - Ease.OutQuad(MathF.Min(1, sinceClaim / MoveUpSeconds));

    void DrawSurface()
    {
        Pithead.Draw(view, surface);
        // The angle is the height over the radius: a ride of 0.62 turns the wheel by one radian.
        view.Draw(Timberwork.Wheel, Matrix4x4.CreateRotationZ(mine.Elevator.Y / 0.62f) * At(Shaft.Lift - 0.6f, Shaft.WheelHeight, 0.1f));
        DrawWarehouse();
        var order = mine.Order.CurOrder;
        DrawPile(order.MinerProduct, order.CurOrderDelivered, Shaft.Counter);
        DrawCustomer(order, 0);
        for (int waiting = 0; waiting < mine.Order.PreserveOrders.Count; waiting++) DrawCustomer(mine.Order.PreserveOrders[waiting], waiting + 1);
        if (leaving != null && sinceClaim < LeaveSeconds) DrawLeaving(leaving, sinceClaim / LeaveSeconds);
    }

    void DrawWarehouse()
    {
        var house = mine.Warehouse;
        view.Draw(Timberwork.OreCart, At(Shaft.Cart, 0, 0.1f));
        DrawPile(house.BeginStorage.MinerProduct, house.BeginStorage.OreQuantity, Shaft.Entrance);
        bool isLaden = house.Load.OreQuantity > 0;
        float way = house.State is MinerWarehouse.WorkerState.MovingToLoad or MinerWarehouse.WorkerState.Loading ? -1 : 1;
        var movement = house.IsWalking ? isLaden ? OrcMovements.Carry : OrcMovements.Walk : isLaden ? OrcMovements.Hold : OrcMovements.Idle;
        float yaw = house.State == MinerWarehouse.WorkerState.Idle ? 0.2f : way * 0.9f;
        view.Draw(Orcs.Of(HouseCrewLevel), At(house.X, 0, 0, CrewSize, yaw), movement, time * (house.IsWalking ? 1.8f : 0.4f) % 1);
        // The hands stay empty while pieces still fly to them. The flights aim at a fixed spot,
        // but this pile moves with the orc, so DrawPile could not subtract them.
        if (Flights.BoundFor(new(Shaft.CartSide, Shaft.HandHeight)) == 0)
            DrawPile(house.Load.MinerProduct, house.Load.OreQuantity, new(house.X + way * 0.35f, Shaft.HandHeight), z: 0.7f);
    }

    void DrawCustomer(MinerOrderData order, int number)
    {
        bool isMoving = sinceClaim < MoveUpSeconds, isNew = number == mine.Order.PreserveOrders.Count;
        var (movement, speed) = isMoving ? (GuestMovements.HopIn, 2)
            : order.IsDelivered ? (GuestMovements.Happy, 1) : (number == 1 ? GuestMovements.Impatient : GuestMovements.Idle, 0.3f);
        // The last in the queue pops up within 0.4 seconds, as 0.4 * 2.5 is 1.
        float size = isNew ? Ease.OutBack(MathF.Min(1, sinceClaim * 2.5f)) : 1;
        float behind = PlaceInQueue(number);
        var place = At(XOf(number), 0, -0.9f * behind, size * (0.95f - 0.08f * behind), -0.5f);
        view.Draw(ModelOf(customer + number), place, movement, (time * speed + number * 0.3f) % 1);
    }

    void DrawLeaving(MinerOrderData order, float share)
    {
        // He shrinks in the last eighth of his way, from 2.625 of the 3 seconds on.
        var place = At(Shaft.QueuePlace(share * 6), 0, MathF.Min(0.85f, share * 8), 0.95f * MathF.Min(1, (1 - share) * 8), 0.9f);
        var body = view.Draw(ModelOf(customer - 1), place, GuestMovements.HopOut, sinceClaim * 2 % 1);
        DrawPiece(order.MinerProduct, Matrix4x4.CreateScale(1.3f) * Matrix4x4.CreateTranslation(Guests.Tray(StatureOf(customer - 1))) * body);
    }

    static Stature StatureOf(int customer) => (Stature)(customer % 3);
    /// <summary>
    /// The quotient shifts the coat after each round of three statures: 4 and 7 share stature 1,
    /// but take coats 5 and 9, modulo Coats.
    /// </summary>
    static Engine.World.Model ModelOf(int customer) => Guests.Of(StatureOf(customer), (customer + customer / 3) % Guests.Coats);
}
