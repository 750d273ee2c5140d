using Art.Figures;
using Engine.World;

namespace Qel.Progression;

/// <summary>The poster of the pass: customers who have been served, and a big bunch of flowers. It takes the room that others leave.</summary>
sealed class Meadow() : SpareRoom(Paint(), least: 300)
{
    static Element Paint()
    {
        var bunch = Overlay(Ornaments.Rays(700), Icon("flowers", 280).Centered()).At(Align.Center, Align.Start).WithMargin(0, 70, 0, 0);
        bunch.Children[1].Rock();
        var guests = new ModelView(3.4f, Draw) { Speed = 0, Margin = new(0, 110, 0, 0) };
        return Overlay(bunch, guests).On(Theme.Well with { Top = 0xBDE7F5, Bottom = 0xB6E38A });
    }

    static void Draw(View view, Matrix4x4 place)
    {
        for (int i = 0; i < 3; i++)
        {
            var spot = Matrix4x4.CreateRotationY((1 - i) * 0.35f) * Matrix4x4.CreateTranslation((i - 1) * 1.9f, 0, 0);
            view.Draw(Guests.Of((Stature)((i + 1) % 3), i), spot * place, GuestMovements.Happy, (view.Time * 0.7f + i * 0.3f) % 1);
        }
    }
}
