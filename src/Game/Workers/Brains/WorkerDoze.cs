namespace Qel.Workers;

/// <summary>Falls asleep when there has been nothing to do for a while.</summary>
sealed class WorkerDoze(Worker worker) : TreeTask
{
    const double BeforeSleep = 5, LongestGap = 2;
    double since, last;

    protected override Outcome Update(float seconds)
    {
        double now = worker.Game.Clock.Now;
        if (now - last > LongestGap) since = now; // it was at work meanwhile
        last = now;
        if (now - since > BeforeSleep) worker.Animation.WorkerSleep(true);
        return Success;
    }
}
