using Art.Figures;
using Engine.World;
using Qel.App;

namespace Qel.Workers;

/// <summary>
/// Shows how two orcs of the map become one: the one that was dropped dives into the other, who ducks, flies up in a ring of light, and lands as
/// somebody greater. It only follows what has already happened.
/// </summary>
sealed class MergeShow : Look
{
    const float DiveTime = 0.16f, LandTime = 0.82f, CheerEnd = 1.7f, CheerRange = 7;
    static readonly Vector3 overHead = new(0, 2, 0);

    [Inject] readonly ParticleInstanceManager effects = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly Camera camera = null!;
    Vector3 from, to;
    double start = double.NegativeInfinity;
    int level;

    /// <param name="into">Who has taken in the other one.</param>
    /// <param name="from">Where that one hung.</param>
    public void Play(Worker into, Vector3 from)
    {
        this.from = from;
        to = into.Owner.Position;
        level = into.Level - 1;
        start = Game.InterfaceClock.Now;
        var place = to;
        string text = $"Lv {into.Level}";
        Link<Worker> risen = into;
        After(DiveTime, () =>
        {
            effects.Spawn("Merge", place);
            layers.OverWorld.Float(text, Theme.Gain, () => camera.Project(place + overHead), Icons.Get("up"));
        }, isInterface: true);
        After(LandTime, () => risen.Target?.Looks.Land(), isInterface: true);
    }

    /// <summary>Whether somebody nearby has seen it and jumps for joy.</summary>
    public bool IsCheeredBy(Worker other) =>
        Game.InterfaceClock.Now - start is > DiveTime and < CheerEnd && other.Agent.HasArrived
            && Vector3.Distance(other.Owner.Position, to) is > 0.1f and < CheerRange;

    protected override void Draw(View view)
    {
        float share = (float)(Game.InterfaceClock.Now - start) / DiveTime;
        if (share >= 1) return;
        var place = Matrix4x4.CreateScale(1 - 0.5f * share) * Matrix4x4.CreateRotationX(share * 2.4f);
        place.Translation = Vector3.Lerp(from, to, Ease.InQuad(share));
        view.Draw(Orcs.Of(level), place, OrcMovements.Dangle);
    }
}
