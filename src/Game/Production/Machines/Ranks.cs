using Qel.Workers;

namespace Qel.Production;

/// <summary>Who has which place at a machine. Whoever is left keeps his own until the ranks close; a newcomer takes the first free one.</summary>
sealed class Ranks
{
    readonly List<Link<Worker>> places = [];

    /// <summary>The number of an orc's place, from 0 on. The first one for an orc who works elsewhere.</summary>
    public int PlaceOf(Worker worker)
    {
        for (int place = 0; place < places.Count; place++)
            if (places[place].Target == worker) return place;
        return 0;
    }

    public void Join(Worker worker)
    {
        int free = places.FindIndex(place => place.Target == null);
        if (free < 0) places.Add(worker);
        else places[free] = worker;
    }

    public void Leave(Worker worker)
    {
        for (int place = 0; place < places.Count; place++)
            if (places[place].Target == worker) places[place] = null;
    }

    public void Close() => places.RemoveAll(place => place.Target == null);
}
