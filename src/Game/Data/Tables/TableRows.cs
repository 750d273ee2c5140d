namespace Qel.Data;

/// <summary>The ways in which the rows of a table are looked up. None of them makes garbage.</summary>
static class TableRows
{
    /// <summary>The first row that fits. Without one: null, or the default for value types.</summary>
    public static T? Find<T, TKey>(this T[] rows, TKey key, Func<T, TKey, bool> fits)
    {
        foreach (var row in rows)
            if (fits(row, key)) return row;
        return default;
    }

    /// <summary>The row of a level, counted from 1, if there is one.</summary>
    public static T? OfLevel<T>(this T[] rows, int level) => level >= 1 && level <= rows.Length ? rows[level - 1] : default;

    /// <summary>The row at a place, or the nearest one.</summary>
    public static T Nearest<T>(this T[] rows, int index) => rows[Math.Clamp(index, 0, rows.Length - 1)];

    /// <summary>The highest level, counted from 1, that an elder of some level allows.</summary>
    [Unused]
    public static int HighestAvailable<T>(this T[] rows, int elderLevel, Func<T, int> needed)
    {
        int most = 0;
        for (int level = rows.Length; level > 0; level--)
        {
            int needs = needed(rows[level - 1]);
            if (needs == elderLevel) return level;
            most = Math.Max(most, needs);
        }
        return elderLevel < most ? 1 : rows.Length;
    }
}
