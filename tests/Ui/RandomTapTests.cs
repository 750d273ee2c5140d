/*
 * Plays a staffed village at random, with taps, drags and the Escape key, to see whether anything
 * throws. Each round picks a place and an action, then lets up to 0.6 s pass. The fixed seed gives
 * the same draws in the same order, and a final count of orders, upgrades and orcs shows that the
 * game was really played.
 */
using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Qel.Data;
using Qel.Orders;

namespace Tests;

public sealed class RandomTapTests
{
    /// <summary>Whatever is thrown on the way fails the test, as it is logged.</summary>
    [Fact]
    public void AChildWithTheGameInItsHandsBreaksNothing()
    {
        using var world = new TestWorld();
        var game = world.Game;
        var player = world.UserData;
        var chance = new Random(1);
        world.RaisePlayerTo(6);
        world.PileOf(StageType.Wheat).ChangeCount(20);
        foreach (var stage in (StageType[])[StageType.Wheat, StageType.Flour, StageType.Egg]) world.Staff(stage, level: 2);
        game.Advance(20);
        world.Scene.Find<OrderArea>()!.SpawnWorker(level: 2);
        for (int i = 0; i < Effort.Rounds(usually: 2500, onDemand: 100_000); i++)
        {
            // New money from time to time, so that purchases do not end when the first sum is
            // spent.
            if (i % 500 == 0)
            {
                player.Gold = chance.Next(100_000);
                player.Elixir = chance.Next(3000);
                player.Gem = chance.Next(20);
            }
            var buttons = game.Screen.Root.All().OfType<Button>().ToArray();
            Vector2 at = chance.Next(3) > 0 ? buttons[chance.Next(buttons.Length)].CenterOnScreen : Anywhere();
            // Of 15 rounds about 12 tap, 2 drag and 1 presses Escape.
            if (chance.Next(5) > 0) game.Tap(at);
            else if (chance.Next(3) > 0) Drag(at, Anywhere());
            else game.Handle(new KeyPressed(Key.Escape));
            game.Advance(chance.NextSingle() * 0.6f);
        }
        Assert.True(player.MapData.CompletedOrderCount + player.UpgradeCount + player.BuyOrcCount > 3, "Hardly anything was touched.");

        Vector2 Anywhere() => game.Screen.Size * new Vector2(chance.NextSingle(), chance.NextSingle());

        void Drag(Vector2 from, Vector2 to)
        {
            game.Handle(new PointerPressed(from));
            game.Handle(new PointerMoved(to));
            game.Advance(0.2f);
            game.Handle(new PointerReleased(to));
        }
    }
}
