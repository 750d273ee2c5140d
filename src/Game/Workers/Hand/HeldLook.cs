using Art.Figures;
using Engine.World;

namespace Qel.Workers;

/// <summary>Shows the orc in the player's hand. It hangs by its hat and swings as it is carried about.</summary>
sealed class HeldLook : Look
{
    const float Size = 1.6f, Hat = 1.8f, Swing = 0.4f, MostSwing = 0.6f, Spring = 90, Friction = 7, LongestStep = 0.03f, OverClouds = 14;
    static readonly Vector3 boots = new(0, 1.1f, 0);
    [Inject] readonly WorkerDrag hand = null!;
    Vector3 feet, speed;

    protected override void LateUpdate(float seconds)
    {
        float step = MathF.Min(Game.InterfaceClock.Passed, LongestStep);
        speed += ((hand.Hanging - feet) * Spring - speed * Friction) * step;
        feet = hand.IsOverWorld ? feet + speed * step : hand.Hanging;
    }

    protected override void Draw(View view)
    {
        if (!hand.IsOverWorld) return;
        var lag = Vector3.Clamp((hand.Hanging - feet) * Swing, new(-MostSwing), new(MostSwing));
        var swing = Matrix4x4.CreateTranslation(0, -Hat, 0) * Matrix4x4.CreateFromYawPitchRoll(0, lag.Z / 2, -lag.X) * Matrix4x4.CreateTranslation(0, Hat, 0);
        var place = swing * Matrix4x4.CreateScale(Size) * Matrix4x4.CreateTranslation(hand.Hanging);
        view.Draw(Orcs.Of(hand.LevelShown), place, OrcMovements.Dangle, view.Time % 1, ahead: OverClouds);
        view.Draw(Plates.OfLevel(hand.Hanging + boots, hand.LevelShown, rises: hand.LevelShown > hand.Held?.Level) with { Ahead = OverClouds + Size });
    }
}
