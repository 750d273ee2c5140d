using Qel.Workers;

namespace Qel.Production;

/// <summary>Orcs in order of arrival. A despawned orc drops out by itself.</summary>
sealed class WorkerList
{
    readonly List<Link<Worker>> links = [];

    public int Count
    {
        get
        {
            Forget();
            return links.Count;
        }
    }

    /// <param name="place">Below <see cref="Count"/>.</param>
    public Worker this[int place] => links[place].Target!;

    public List<Worker> ToList() => [.. links.Select(link => link.Target).OfType<Worker>()];

    /// <summary>Adds an orc. False when it is already there.</summary>
    public bool Add(Worker worker)
    {
        if (Contains(worker)) return false;
        links.Add(worker);
        return true;
    }

    public bool Remove(Worker worker)
    {
        int place = IndexOf(worker);
        if (place >= 0) links.RemoveAt(place);
        return place >= 0;
    }

    public bool Contains(Worker worker) => IndexOf(worker) >= 0;

    /// <summary>The place of an orc in the list; -1 when it is not there.</summary>
    public int IndexOf(Worker worker)
    {
        Forget();
        for (int i = 0; i < links.Count; i++)
            if (links[i].Target == worker) return i;
        return -1;
    }

    /// <summary>The first who has a status, and fits.</summary>
    public Worker? First(WorkerStatus status, Predicate<Worker>? fits = null)
    {
        foreach (var link in links)
            if (link.Target is { } worker && worker.WorkerStatus == status && fits?.Invoke(worker) != false) return worker;
        return null;
    }

    /// <summary>Whether there are some orcs, and all stand where they work.</summary>
    public bool AreReady
    {
        get
        {
            bool isAnybodyThere = false;
            foreach (var link in links)
            {
                if (link.Target is not { } worker) continue;
                if (worker.WorkerStatus is not (WorkerStatus.Already or WorkerStatus.WaitingStorage)) return false;
                isAnybodyThere = true;
            }
            return isAnybodyThere;
        }
    }

    /// <summary>Whether one of them carries nothing, and could fetch something.</summary>
    public bool HasFreeHands
    {
        get
        {
            foreach (var link in links)
                if (link.Target is { Hands.Count: 0 }) return true;
            return false;
        }
    }

    /// <summary>How many products they mean to bring or to take. Those who fetch what was set aside are left out, as that is counted already.</summary>
    public float Promised()
    {
        float sum = 0;
        foreach (var link in links)
            if (link.Target is { Reservation: null } worker) sum += worker.TargetCollectAmount;
        return sum;
    }

    /// <summary>How many products those before an orc carry.</summary>
    public int LoadBefore(Worker worker)
    {
        int load = 0;
        foreach (var link in links)
        {
            if (link.Target == worker) break;
            load += link.Target?.Hands.Count ?? 0;
        }
        return load;
    }

    /// <summary>What they do together in a second of work.</summary>
    public float WorkerLoad()
    {
        float sum = 0;
        foreach (var link in links) sum += link.Target?.WorkerLoad ?? 0;
        return sum;
    }

    void Forget()
    {
        for (int i = links.Count - 1; i >= 0; i--)
            if (links[i].IsLost) links.RemoveAt(i);
    }
}
