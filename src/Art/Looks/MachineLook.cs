namespace Art.Looks;

/// <summary>Shows a place of work. Its parts only move while somebody works there, and go on from where they stopped.</summary>
/// <param name="look">From 0 on.</param>
public sealed class MachineLook(Machine machine, Func<int> look, Func<bool> isWorking) : Look
{
    float round, last;

    protected override void Draw(View view)
    {
        if (isWorking()) round = (round + (view.Time - last) / machine.Seconds) % 1;
        last = view.Time;
        view.Draw(machine.Look(look()), Owner.Place, machine.Work, round);
    }
}
