using System.Numerics;
using Engine.Interface;
using Engine.World;
using Qel.Data;
using Qel.DevTools;
using Qel.Production;
using Qel.Ui;
using Qel.Workers;
using static Qel.Ui.Placing;

namespace Tests.Workers;

/// <summary>What keeps orcs from their work, as the player is told.</summary>
public sealed class ReasonTests : IDisposable
{
    readonly TestWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void AtAFullPileOneOrcInSightSaysSoForAllAndCanBeReadFromWhereTheCameraRests()
    {
        var field = world.Open(StageType.Wheat).ResourceArea;
        world.RaiseTo(StageType.Wheat, 3);
        world.Staff(StageType.Wheat, level: 1);
        world.PileOf(StageType.Wheat).ChangeCount(field.Stage!.StorageValue);
        world.Get<Layers>().Hud.ShowHUD();
        world.Game.Advance(60);
        Assert.Equal(4, field.Workers.FindAll(orc => orc.Bubble.BubbleState == WorkerState.StorageFull).Count);
        AnotherSpeaksWhereTheFirstIsHidden(sign => sign is BubbleSign);
    }

    [Fact]
    public void OneMachineInSightSaysForAllWhatIsMissing()
    {
        world.RaiseTo(StageType.Flour, 3);
        world.Staff(StageType.Flour, level: 1);
        world.Clear(StageType.Wheat);
        world.Get<Layers>().Hud.ShowHUD();
        world.Game.Advance(60);
        AnotherSpeaksWhereTheFirstIsHidden(sign => sign.Farthest == BubbleSign.Far);
    }

    void AnotherSpeaksWhereTheFirstIsHidden(Predicate<WorldSign> isOfThem)
    {
        var camera = world.Get<Camera>();
        var first = Assert.Single(Readable());
        var at = camera.Project(first.Place()) - new Vector2(0, 30);
        var button = new Element { Children = { new Element() } }.Wide(4).High(4);
        world.Get<HUDView>().Bottom.Children.Add(Overlay(button).At(Align.Start, Align.Start).WithMargin(at.X, at.Y, 0, 0));
        world.Game.Advance(1);
        Assert.NotSame(first, Assert.Single(Readable()));

        WorldSign[] Readable() => [.. world.Get<SignLayer>().Children.OfType<WorldSign>()
            .Where(sign => sign.IsVisible && camera.Size <= sign.Farthest && isOfThem(sign))];
    }

    /// <summary>Wheat that is carried off the pile at once is not missing.</summary>
    [Fact]
    public void AMillsScreenSpeaksOnlyOfWhatWorkWaitsForAndItsButtonsKeepTheirPlace()
    {
        var hand = new Hand(world.Game);
        var mill = world.Open(StageType.Flour);
        world.Staff(StageType.Flour, level: 1);
        world.PileOf(StageType.Wheat).ChangeCount(4);
        hand.CloseAll();
        hand.Visit(mill);
        hand.Wait(1);
        var upgrade = hand.All<PriceButton>(hand.Front!)[0];
        var place = upgrade.CenterOnScreen;
        var machine = ((ResourceAreaUseMachine)mill.ResourceArea).MachineController.Machines[0];
        List<bool> spoken = [];
        for (int second = 0; second < 90; second++)
        {
            hand.Wait(1);
            Assert.Equal(place, upgrade.CenterOnScreen);
            bool speaks = hand.All<Label>(hand.Front!).Exists(label => label.Opacity == 1 && label.Text.EndsWith("from the Wheat Field."));
            Assert.False(speaks && machine.IsWorking);
            if (spoken.Count == 0 || spoken[^1] != speaks) spoken.Add(speaks);
        }
        Assert.Equal([false, true], spoken);
    }
}
