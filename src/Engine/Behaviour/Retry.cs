namespace Engine.Behaviour;

/// <summary>Does a task until it succeeds, and another one before each new attempt, whatever comes of that.</summary>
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
