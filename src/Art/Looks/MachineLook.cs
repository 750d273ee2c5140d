namespace Art.Looks;

/// <summary>Shows a place of work. Its parts only move while somebody works there, and go on from where they stopped.</summary>
/// <param name="look">From 0 on.</param>
public sealed class MachineLook(Machine machine, Func<int> look, Func<bool> isWorking) : Look
{
    float round, last;

    protected override void Draw(View view)
    {
        var form = look();
        var place = Owner.Place;
        var works = isWorking();
        if (works) round = (round + (view.Time - last) / machine.Seconds) % 1;
        last = view.Time;
        view.Draw(machine.Look(form), place, machine.Work, round);
        if (works && machine.Smoke?.Invoke(form) is var (plume, from)) plume.Draw(view, Vector3.Transform(from, place));
    }
}
