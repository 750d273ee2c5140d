using Art.Figures;
using Engine.World;

namespace Qel.Gacha;

/// <summary>An elder beside his stage. He stands, has a thought, walks a few steps and has another.</summary>
sealed class ElderAvatar(Model model, Vector3 pointA, Vector3 pointB) : Look
{
    const float Rest = 4, Walk = 3, Size = 1.1f, TurnSeconds = 0.3f;

    protected override void Draw(View view)
    {
        // Where he is follows from the time alone, so he costs nothing while nobody looks.
        float time = view.Time + MathF.Abs(pointA.X * 3 + pointA.Z);
        int leg = (int)(time / (Rest + Walk));
        float walked = time % (Rest + Walk) - Rest;
        var (from, to) = leg % 2 == 0 ? (pointA, pointB) : (pointB, pointA);
        float turned = Math.Clamp(MathF.Min(walked, Walk - walked) / TurnSeconds, 0, 1);
        var place = Matrix4x4.CreateScale(Size)
            * Matrix4x4.CreateRotationY(MathF.Atan2(to.X - from.X, to.Z - from.Z) * turned)
            * Matrix4x4.CreateTranslation(Vector3.Lerp(from, to, MathF.Max(0, walked / Walk)));
        if (walked > 0) view.Draw(model, place, OrcMovements.Walk, walked % 1);
        else view.Draw(model, place, Elders.Pastimes[leg % Elders.Pastimes.Length], walked / Rest + 1);
    }
}
