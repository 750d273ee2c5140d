using Art.Figures;
using Art.Village;
using Engine.World;
using Qel.Data;

namespace Qel.Features;

/// <summary>Shows a boat as it bobs, with its trader and what lies in its cabins.</summary>
sealed class BoatLook(Boat boat) : Look
{
    const float Reach = 8;

    [Inject] readonly StageVariantsConfig variants = null!;

    protected override void Draw(View view)
    {
        var helm = boat.Helm;
        if (!helm.IsInSight || !view.Camera.Sees(Owner.Position, Reach)) return;
        int cabins = boat.Cabins.Length, berth = boat.Data.Index;
        var place = Matrix4x4.CreateScale(helm.Size) * BuoyancyAt(view.Time + berth * 1.7f, helm.Canvas) * Owner.Place;
        Barges.Draw(view, place, cabins, berth, helm.Canvas);
        if (helm.Canvas > 0) Barges.DrawWake(view, place, cabins, helm.Canvas * helm.Size);
        for (int cabin = 0; cabin < cabins; cabin++)
        {
            var (type, count) = boat.Cabins[cabin].Cargo;
            Barges.DrawCargo(view, place, cabins, cabin, variants.WareOf(type).Mesh, count);
        }
        var (mood, seconds) = boat.Data switch
        {
            { IsLoading: true } => (GuestMovements.Impatient, 3),
            { TradingBoatStatus: TradingBoatStatus.Leaving } or { IsUnloading: true } => (GuestMovements.Happy, 1.2f),
            _ => (GuestMovements.Idle, 2.4f),
        };
        var trader = Guests.Of((Stature)(cabins % 2), (berth + 2) % Guests.Coats);
        view.Draw(trader, Matrix4x4.CreateTranslation(Barges.Helm(cabins)) * place, mood, view.Time / seconds % 1);
    }

    /// <summary>How a boat moves on the waves. Under sail it pitches more.</summary>
    static Matrix4x4 BuoyancyAt(float time, float canvas) =>
        Matrix4x4.CreateFromYawPitchRoll(0, (0.012f + 0.04f * canvas) * MathF.Sin(time * 2.3f), 0.045f * MathF.Sin(time * 1.6f))
        * Matrix4x4.CreateTranslation(0, 0.1f + 0.05f * MathF.Sin(time * 1.9f), 0);
}
