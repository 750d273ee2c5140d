using System.Numerics;
using Engine.Input;
using Engine.Interface;

namespace Tests;

/// <summary>Interfaces without a game or a window.</summary>
static class TestScreen
{
    extension(UserInterface screen)
    {
        /// <summary>Goes on frame by frame.</summary>
        public void Advance(float seconds)
        {
            for (int i = 0; i < seconds * 60; i++) screen.Update(1 / 60f, new(1080, 1920), new EvenRuler());
        }

        public void Tap(Vector2 at)
        {
            screen.Handle(new PointerPressed(at));
            screen.Handle(new PointerReleased(at));
        }
    }
}
