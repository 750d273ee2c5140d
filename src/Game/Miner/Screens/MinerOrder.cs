/*
 * Shows the present order in a panel beside the shaft, and in short on a chip for narrow windows.
 * The panel compares the order and its delivered count with what it last laid out and rebuilds its
 * body only when they differ, while the status line is worked out anew at every update. Claiming
 * and pointing out the gallery are handed to the desk.
 */
namespace Qel.Miner;

/// <summary>The order beside the shaft: how far it is, what it pays, what holds it up, and who comes next.</summary>
sealed class MinerOrder(MineDesk desk) : SidePanel
{
    public const string ClaimId = "MinerPanelClaim", ChipId = "MinerOrderChip";

    readonly Label status = Note("").Middle().High(80);
    (MinerOrderData? Order, int Delivered) shown;

    /// <summary>Makes the button that shows the order in short while the counter is out of sight in a narrow window, and leads back up.</summary>
    public static Button CreateChip(MineDesk desk)
    {
        var orders = desk.Mine.Order;
        var words = new ValueLabel(() => Fingerprint(orders.CurOrder), _ => Write(orders.CurOrder), Theme.Number.Scale(1.2f)) { Pictures = Icons.Find };
        var face = Column(6, Icon("up", 48).Centered(), words.Middle());
        return Fill(new Button { Clicked = () => desk.View.ScrollToTop() }, face, new Badge(() => orders.CurOrder.IsDelivered ? 1 : 0, hasNumber: false))
            .On(Theme.Pill, 24, 14).WithId(ChipId);

        // Packs product, need and delivered count into one number, so that a change in any of them
        // changes the label's value. Product 2 with 5 of 12 delivered gives 200120005. The parts
        // stay apart as long as both counts are below 10000.
        static double Fingerprint(MinerOrderData order) => (int)order.MinerProduct * 1e8 + order.QuantityNeed * 1e4 + order.CurOrderDelivered;

        static string Write(MinerOrderData order) => $"<sprite name={MinerStage.IconOf(order.MinerProduct)}> {MinerOrderItemUi.Requirement(order)}";
    }

    protected override void UpdateSelf(float seconds)
    {
        var order = desk.Mine.Order.CurOrder;
        // While the pointer holds something in the panel the rebuild is put off, since it would
        // replace the button being pressed. What is shown stays unchanged meanwhile, so a later
        // update catches up.
        if (shown != (order, order.CurOrderDelivered) && !Game.Current.Screen.Pointer.HoldsIn(this)) Lay(order);
        status.Text = StatusOf(order);
        base.UpdateSelf(seconds);
    }

    /// <summary>
    /// The first reason that fits wins, so the order matters. A waiting lift is named before ore on
    /// its way, and a shut gallery only after no orc is found in its stopes.
    /// </summary>
    string StatusOf(MinerOrderData order)
    {
        var mine = desk.Mine;
        if (order.IsDelivered) return "All there. Claim the crystals.";
        if (mine.Elevator.State == MinerElevator.ElevatorState.Waiting) return "The lift waits for room at the top.";
        if (mine.OreUnderWay > 0) return "Some of it is on its way.";
        if (mine.Elevator.State == MinerElevator.ElevatorState.Collecting) return "The lift is going down, under protest.";
        foreach (var stope in mine.StopesOf(mine.Order.AreaIndex))
            if (stope.WorkerLevel > 0) return "It is still in the rock.";
        if (mine.Stages[mine.Order.AreaIndex] is { HasUnlocked: false } gallery) return $"It is in the {gallery.DisplayName}, which is still shut.";
        return "Nobody digs for this. Drag an orc to its gallery.";
    }

    void Lay(MinerOrderData order)
    {
        shown = (order, order.CurOrderDelivered);
        var ore = new Button { Clicked = () => desk.PointOut(desk.Mine.Stages[desk.Mine.Order.AreaIndex]) };
        Fill(ore, Ornaments.Rays(220), Icon(MinerStage.IconOf(order.MinerProduct), 130).Centered()).On(Theme.Well, 15, 15);
        var progress = new Meter(54).Show(order.CurOrderDelivered, order.QuantityNeed);
        var claim = Buttons.Green("Claim", () => desk.Claim(ore.CenterOnScreen)).WithId(ClaimId).OnlyIf(() => order.IsDelivered, "Some ore is still missing.");
        // The status label is one lasting element that goes back into each new body, which lets
        // UpdateSelf write to it without a rebuild. The ore button, meter and claim button are
        // made afresh.
        Body.Children.Clear();
        Fill(Body,
            Heading("Order").Sized(46).Middle(),
            Row(21, ore, Column(9, Heading($"{order.MinerProduct} x{order.QuantityNeed}"), progress).CenteredVertically().Growing()),
            status,
            Row(12, Cell("xp", order.ExpReward), Cell("miner_currency", desk.Mine.Order.CashInAll), Cell("miner_point", order.PointReward)).Centered(),
            order.IsDelivered ? claim.Shining() : claim,
            Row(24, [Note("Next").CenteredVertically().Growing(), .. desk.Mine.Order.PreserveOrders.Select(Waiting)]).On(Theme.Inset, 24, 12));

        static RewardCell Cell(string icon, float amount) => new(new(icon, amount), 140);

        static Element Waiting(MinerOrderData next) =>
            Row(6, Icon(MinerStage.IconOf(next.MinerProduct), 60), Heading($"{next.QuantityNeed}").CenteredVertically());
    }
}
