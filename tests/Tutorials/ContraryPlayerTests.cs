using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Qel.Data;
using Qel.Tutorials;

namespace Tests.Tutorials;

/// <summary>Before each thing that he is asked for, he does some that he is not: all but pressing Skip.</summary>
public sealed class ContraryPlayerTests
{
    [Theory]
    [MemberData(nameof(FlowTests.All), MemberType = typeof(FlowTests))]
    public void HeIsLedThroughAllTheSame(int number)
    {
        var flow = (TutorialId)number;
        for (int round = 0; round < Effort.Rounds(usually: 1, onDemand: 8); round++)
        {
            int seed = Effort.Seed + round;
            var chance = new Random(100 * number + seed);
            using var pupil = new Pupil(isWide: (number + seed) % 2 == 0);
            pupil.Meet(flow);
            pupil.Follow(meanwhile: () =>
            {
                for (int deed = chance.Next(4); deed > 0 && pupil.IsBlocked; deed--) Stray(pupil, chance);
            });
            pupil.AssertFree();
            Assert.True(FlowTests.HasLearned(flow, pupil));
        }
    }

    static void Stray(Pupil pupil, Random chance)
    {
        var game = pupil.Game;
        var view = pupil.Get<TutorialView>();
        var hand = view.Hand;
        float scale = new ReferenceCanvas(game.ScreenPixels).Scale;
        switch (chance.Next(7))
        {
            case 0: game.Handle(new KeyPressed(Key.Escape)); break;
            case 1: game.Handle(new WheelTurned(Anywhere() * scale, chance.Next(-5, 6))); break;
            case 2: Drag(hand.At ?? Anywhere(), Anywhere()); break;
            case 3: Drag(Anywhere(), Anywhere()); break;
            case 4 when hand.At is { } asked:
                Tap(asked);
                Tap(asked);
                break;
            case 5 when view.Block.Lifted is [var bright, ..]: Tap(bright.CenterOnScreen); break;
            default: Tap(Anywhere()); break;
        }
        pupil.Hand.Wait(chance.NextSingle() * 0.3f);

        Vector2 Anywhere() => game.Screen.Size * new Vector2(chance.NextSingle(), chance.NextSingle());

        void Tap(Vector2 at) => Drag(at, at);

        void Drag(Vector2 from, Vector2 to)
        {
            if (!pupil.IsBlocked || game.Screen.Root.FindAt(from)?.Name == TutorialView.SkipId) return;
            game.Handle(new PointerPressed(from * scale));
            if (to != from)
            {
                game.Handle(new PointerMoved(Vector2.Lerp(from, to, 0.2f) * scale));
                game.Handle(new PointerMoved(to * scale));
                pupil.Hand.Wait(chance.NextSingle());
            }
            game.Handle(new PointerReleased(to * scale));
            pupil.Hand.Wait(0.05f);
        }
    }
}
