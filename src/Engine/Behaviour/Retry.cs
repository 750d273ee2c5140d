namespace Engine.Behaviour;

/// <summary>Tries a task until it succeeds. Before each new attempt it runs a second task, whose result is ignored.</summary>
public sealed class Retry(TreeTask task, TreeTask between) : TreeTask
{
    bool isBetween;

    TreeTask Current => isBetween ? between : task;

    protected override void Start() => isBetween = false;

    protected override Outcome Update(float seconds)
    {
        var outcome = Current.Tick(seconds);
        if (outcome == Running || !IsRunning) return Running;
        if (!isBetween && outcome == Success) return Success;
        isBetween = !isBetween;
        return Running;
    }

    protected override void End() => Current.Stop();

    protected override void Pause(bool isPaused) => Current.SetPaused(isPaused);
}
