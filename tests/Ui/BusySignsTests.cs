/*
 * Plays prepared DevGame worlds and measures that signs, payments and button names stay readable
 * on a crowded island. A test loads its state from a command string, sets up the screen, lets time
 * run and then reads the areas of what is shown. BoxOf supplies the drawn box of a sign, and
 * overlaps are found by clipping one box with another, with a few units forgiven.
 */
using System.Numerics;
using Engine.Geometry;
using Engine.Interface;
using Engine.World;
using Qel.Data;
using Qel.Orders;
using Qel.Production;
using Qel.Ui;
using Tests.DevTools;

namespace Tests.Ui;

public sealed class BusySignsTests
{
    [Fact]
    public void OnAFullIslandNoSignLiesOnAnotherOrUnderTheHud()
    {
        using var world = new DevGame("canceltutorial; m 1; level 12; stages; upgrade 3; orcs; fill; f; close");
        foreach (var window in (Vector2[])[new(1600, 900), new(1280, 720), new(720, 1280)])
        {
            world.Game.ScreenPixels = window;
            world.Game.Advance(5);
            var signs = world.Get<SignLayer>().Children.OfType<WorldSign>().Where(sign => !sign.IsAway && sign.Kind != SignKind.Mark).ToList();
            List<Rect> taken = [];
            world.Get<HUDView>().AddWhatCovers(taken);
            // Without enough signs and covered areas the loop below would pass with nothing to
            // compare.
            Assert.True(signs.Count > 5 && taken.Count > 12);
            Assert.Contains(world.Get<HUDView>().Top.All().OfType<ClanChip>().Single().Area, taken);
            foreach (var sign in signs)
            {
                var box = BoxOf(sign);
                // An overlap counts when it is over 3 in both directions: 40 by 2 passes, 40 by 4
                // fails. The box then joins the taken ones, so later signs are held against it,
                // too.
                Assert.DoesNotContain(taken, other => other.Clip(box) is { Width: > 3, Height: > 3 });
                taken.Add(box);
            }
        }
    }

    [Theory]
    [InlineData(1600, 900)]
    [InlineData(720, 1280)]
    public void SixPaymentsHideNeitherOneAnotherNorACustomerAndEachCanBeClicked(int width, int height)
    {
        using var world = new DevGame("canceltutorial; plain; m 5; level 12; stages; upgrade 8; orcs; godup 1000000; close");
        world.Game.ScreenPixels = new(width, height);
        var orders = world.Get<OrderManager>();
        var camera = world.Get<Camera>();
        var well = world.Get<StageManager>().FindAnyStage(StageType.Order)!.Scene.Find<OrderArea>()!;
        world.Game.PlayUntil(() => orders.Orders.Count == 6, 0.5f);
        world.Hand.CloseAll();
        world.Hand.LookAt(well.Owner.Position);
        foreach (var order in orders.Orders.ToArray()) Serve(order);
        world.Game.Advance(4);
        var signs = world.Hand.All<CollectOrderRewardButton>().ConvertAll(button => (WorldSign)button.Parent!.Parent!);
        var boxes = signs.ConvertAll(BoxOf);
        Rect[] customers = [.. well.DeliveryPoints.Select(point => FaceOf(point.Customer!))];
        Assert.Equal(6, boxes.Count);
        // The third box is compared with the first two and with the customers, so no pair of
        // payments is missed.
        foreach (var (number, box) in boxes.Index())
            Assert.DoesNotContain([.. boxes[..number], .. customers], other => other.Clip(box) is { Width: > 6, Height: > 6 });

        world.Game.Advance(2);
        // The taps below use these stored boxes, so the signs may not have drifted meanwhile.
        Assert.Equal(boxes, signs.ConvertAll(BoxOf));
        foreach (var box in boxes) // quickly, and where each stood at first
        {
            world.Game.Tap(box.Center * new ReferenceCanvas(world.Game.ScreenPixels).Scale);
            world.Game.Advance(0.15f);
        }
        Assert.DoesNotContain(orders.Orders, order => order.IsFulfilled);

        // Confirms first, then delivers unit by unit; the loop ends because a delivery lowers what
        // is missing.
        void Serve(Order order)
        {
            order.MultiplyRewards(1_541_000 / order.GoldReward); // the gods' share has six digits, too
            orders.Confirm(order);
            foreach (var wanted in order.Requirements)
                while (order.MissingOf(wanted) > 0) order.Deliver(wanted.ResourceType);
        }

        // The upper half of the projected figure: top at 300 and foot at 380 give a box from 300
        // to 340.
        Rect FaceOf(Customer customer)
        {
            Vector2 top = camera.Project(customer.Top), foot = camera.Project(customer.Owner.Position);
            return new(top.X - 20, top.Y, 40, (foot.Y - top.Y) / 2);
        }
    }

    static Rect BoxOf(WorldSign sign) => Rect.Around(sign.CenterOnScreen, sign.Area.Width * sign.Scale.X, sign.Area.Height * sign.Scale.Y);

    [Theory, InlineData(5), InlineData(1001), InlineData(1002), InlineData(2001)]
    public void NamesOfButtonsHaveTheirFullSize(int map)
    {
        using var world = new DevGame($"canceltutorial; m {map}; level 12; close");
        world.Hand.CloseAll(); // and lets the tour of a new part end
        var buttons = world.Hand.All<FeatureButton>(world.Get<HUDView>());
        Assert.True(buttons.Count > 5);
        // A style of 30 asks for letters larger than 27 here.
        foreach (var label in buttons.SelectMany(button => button.All().OfType<Label>()).Where(label => label.Text != "" && label.LetterSize > 0))
            Assert.True(label.LetterSize > 0.9f * label.Style.Size, label.Text);
    }
}
