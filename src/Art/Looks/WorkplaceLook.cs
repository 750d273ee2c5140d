namespace Art.Looks;

/// <summary>Shows a place of work. Its parts only move while somebody works there, and go on from where they stopped.</summary>
/// <param name="look">The number of the workplace's look, from 0 on.</param>
public sealed class WorkplaceLook(Workplace workplace, Func<int> look, Func<bool> isWorking) : Look
{
    const float Size = 4.5f, Heave = 0.18f;
    static readonly Aura fire = new() { Light = 2.2f, Strength = 0.5f, Plumes = [(Aura.Sparks with { Way = new(0.2f, 1.2f, 0.3f) }, default)] };
    float round, last;

    /// <summary>How far it is with what lies on it. None while nothing does.</summary>
    public Func<Pass?>? Pass { get; init; }
    /// <summary>Seconds since its last batch ended. It gives a heave then.</summary>
    public Func<float> SinceDone { get; init; } = () => float.PositiveInfinity;

    /// <summary>How high it stands in the world, at its present look.</summary>
    public float Height => workplace.HeightOf(look()) * Vector3.TransformNormal(Vector3.UnitY, Owner.Place).Y;

    protected override void Draw(View view)
    {
        bool works = isWorking();
        if (works) round = (round + (view.Time - last) / workplace.Seconds) % 1;
        last = view.Time;
        if (view.Camera.Sees(Owner.Position, Size * Owner.LocalScale.Y + Size)) Draw(view, Owner.Place, look(), works);
    }

    void Draw(View view, in Matrix4x4 place, int form, bool works)
    {
        var pass = Pass?.Invoke();
        var figures = view.Scenery.Of(workplace.Look(form));
        figures.Straighten();
        workplace.Work.Apply(figures.Pose, round);
        workplace.Slide?.Apply(figures.Pose, pass?.Along ?? 0);
        figures.Add(Squash.At(SinceDone(), Heave) * place);
        if (pass != null) workplace.Workpiece?.Invoke(view, place, pass.Value);
        if (!works) return;
        if (workplace.SmokeOf(form) is var (plume, from)) plume.Draw(view, Vector3.Transform(from, place));
        if (workplace.Fire is { } hearth) fire.Draw(view, Vector3.Transform(hearth, place));
    }
}
