using Engine.Core;

namespace Engine.Files;

/// <summary>Writes on another thread whenever there is something to write, and leaves nothing to collect on the game's own.</summary>
sealed class Writer(Action write, Log log) : IThreadPoolWorkItem
{
    readonly object gate = new();
    int underWay;

    public void Start()
    {
        lock (gate) underWay++;
        ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    /// <summary>Returns when all that was started is over.</summary>
    public void Finish()
    {
        lock (gate)
            while (underWay > 0) Monitor.Wait(gate);
    }

    void IThreadPoolWorkItem.Execute()
    {
        try { write(); }
        catch (Exception problem) { log.Report("Writing files", problem); }
        lock (gate)
        {
            underWay--;
            Monitor.PulseAll(gate);
        }
    }
}
