using Art.Stages;

namespace Art.Looks;

/// <summary>Shows something that is harvested, at any point of the work.</summary>
/// <param name="look">The number of its look, from 0 on.</param>
public sealed class NodeLook(Node node, Func<int> look, Func<Ripeness> ripeness) : Look
{
    const float ShakeTime = 0.6f, Lean = 0.14f, Swings = 22, MovesFor = 1.2f;
    Ripeness? shown;
    float grownAt = float.NegativeInfinity;

    /// <summary>Seconds since it was last hit. It shakes for a moment.</summary>
    public Func<float> SinceHit { get; init; } = () => MovesFor;
    /// <summary>How far it has fallen over, from 0 to 1.</summary>
    public Func<float> Fall { get; init; } = () => 0;

    protected override void Draw(View view)
    {
        var now = ripeness();
        if (shown == Ripeness.Growing && now == Ripeness.Ripe) grownAt = view.Time;
        shown = now;
        int form = look();
        float fall = Fall(), sinceHit = SinceHit();
        var place = Squash.At(view.Time - grownAt) * Owner.Place;
        if (fall > 0) view.Draw(node.Look(form, Ripeness.Empty), place);
        float lean = fall > 0 ? -MathF.PI / 2 * fall * fall * fall : Shake(sinceHit);
        view.Draw(node.Look(form, now), Matrix4x4.CreateRotationZ(lean) * place);
        if (node.Mover is { } mover) view.Draw(mover.Look(form), place, mover.Work, sinceHit < MovesFor ? view.Time / mover.Seconds % 1 : 0);
    }

    static float Shake(float time) => time >= ShakeTime ? 0 : Lean * MathF.Sin(Swings * time) * (1 - time / ShakeTime);
}
