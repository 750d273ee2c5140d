using Art.Stages;

namespace Art.Looks;

/// <summary>Shows something that is harvested, at any point of the work.</summary>
/// <param name="look">From 0 on.</param>
public sealed class NodeLook(Node node, Func<int> look, Func<Ripeness> ripeness) : Look
{
    const float ShakeTime = 0.6f, Lean = 0.14f, Swings = 22;

    /// <summary>Seconds since it was last hit. It shakes for a moment.</summary>
    public Func<float> SinceHit { get; init; } = () => ShakeTime;

    protected override void Draw(View view) => view.Draw(node.Look(look(), ripeness()), Shaken(Owner.Place, SinceHit()));

    static Matrix4x4 Shaken(in Matrix4x4 place, float time) =>
        time >= ShakeTime ? place : Matrix4x4.CreateRotationZ(Lean * MathF.Sin(Swings * time) * (1 - time / ShakeTime)) * place;
}
