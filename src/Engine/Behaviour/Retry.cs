namespace Engine.Behaviour;

/// <summary>Tries a task until it succeeds. Before each new attempt it runs a second task, whose result is ignored.</summary>
public sealed class Retry(TreeTask task, TreeTask between) : TreeTask
{
    bool isBetween;

    protected internal override TreeTask Inner => isBetween ? between : task;

    protected override void Start() => isBetween = false;

    protected override Outcome Update(float seconds)
    {
        var outcome = Inner.Tick(seconds);
        if (outcome == Running || !IsRunning) return Running;
        if (!isBetween && outcome == Success) return Success;
        isBetween = !isBetween;
        return Running;
    }
}
