namespace Qel.Workers;

/// <summary>Reckons how far a clan can still grow.</summary>
static class ClanRoom
{
    /// <summary>How many more orcs find a place, when all are merged that can be.</summary>
    /// <param name="level">The level at which new orcs come.</param>
    /// <param name="most">The number up to which it counts.</param>
    /// <param name="places">The level of the orc at each; 0 where one is free.</param>
    public static int For(int level, int most, IReadOnlyCollection<int> places, Predicate<int> canMerge)
    {
        var clan = new Dictionary<int, int>();
        int orcs = 0, added = 0;
        foreach (int known in places)
            if (known > 0) Add(known);
        for (; added < most && orcs < places.Count; added++) Add(level);
        return added;

        void Add(int newcomer)
        {
            for (; clan.GetValueOrDefault(newcomer) > 0 && canMerge(newcomer); newcomer++)
            {
                clan[newcomer]--;
                orcs--;
            }
            clan[newcomer] = clan.GetValueOrDefault(newcomer) + 1;
            orcs++;
        }
    }
}
