using Qel.Workers;

namespace Qel.Production;

/// <summary>Numbered places to stand at. Whoever comes gets the first free one and keeps it until he leaves.</summary>
sealed class StandingRoom
{
    readonly List<Link<Worker>> holders = [];

    /// <summary>Says the number of his place.</summary>
    public int Take(Worker worker)
    {
        int free = holders.Count;
        for (int i = holders.Count - 1; i >= 0; i--)
        {
            if (holders[i].Target == worker) return i;
            if (holders[i].Target == null) free = i;
        }
        if (free < holders.Count) holders[free] = worker;
        else holders.Add(worker);
        return free;
    }

    public void Free(Worker worker)
    {
        for (int i = 0; i < holders.Count; i++)
            if (holders[i].Target == worker) holders[i] = null;
    }
}
