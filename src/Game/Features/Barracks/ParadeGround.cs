using Art.Stages;
using Engine.World;

namespace Qel.Features;

/// <summary>Where warriors stand, seen from the barracks. Each place that the level allows is marked on the ground.</summary>
sealed class ParadeGround(ArmyBaseStage stage) : Look
{
    const int Files = 6, Ranks = 4;
    static readonly Vector3 forCatapult = new(3.6f, 0, -0.9f);

    public static IEnumerable<Vector3> Places => Enumerable.Range(0, Files * Ranks).Select(PlaceOf).Append(forCatapult);

    /// <summary>Each rank fills from its middle, and stands in the gaps of the one behind it.</summary>
    public static Vector3 PlaceOf(int number)
    {
        var (rank, file) = Math.DivRem(number % (Files * Ranks), Files);
        float side = (file % 2 == 0 ? -1 : 1) * (file / 2 + 0.5f);
        return new(1.3f * side + (rank % 2 == 0 ? -0.25f : 0.25f), 0, 1.7f + 1.15f * rank);
    }

    public static Vector3 PlaceOfCatapult(int number) => forCatapult - number * 2 * Vector3.UnitZ;

    protected override void Draw(View view)
    {
        if (!view.Camera.Sees(Owner.Position, 8)) return;
        for (int i = stage.CurrentArmyMaxSize - 1; i >= 0; i--) view.Draw(Barracks.Mark, Matrix4x4.CreateTranslation(Owner.Position + PlaceOf(i)));
    }
}
