using Art.Battle;

namespace Qel.Battle;

/// <summary>
/// Sorts things into square cells of the lane, so that a search only meets those nearby. It tests no distances:
/// who lies in a cell that the search touches is found. Cells are visited from the beach on, so a wall comes before those behind it.
/// </summary>
sealed class SpatialIndex<T>(float cell, float length) where T : struct
{
    readonly int columns = (int)(Lane.Width / cell) + 1, lines = (int)(length / cell) + 1;
    int[] starts = [];
    (int Cell, T Item)[] added = new (int, T)[64];
    T[] sorted = new T[64];
    int count;

    public Span<T> All => sorted.AsSpan(0, count);

    public void Clear() => count = 0;

    public void Add(Vector3 at, in T item)
    {
        if (count == added.Length)
        {
            Array.Resize(ref added, count * 2);
            sorted = new T[count * 2];
        }
        added[count++] = (LineOf(at.Z) * columns + ColumnOf(at.X), item);
    }

    /// <summary>To be called after all have been added, and before any search.</summary>
    public void Sort()
    {
        if (starts.Length == 0) starts = new int[columns * lines + 2];
        Array.Clear(starts);
        for (int i = 0; i < count; i++) starts[added[i].Cell + 2]++;
        for (int i = 2; i < starts.Length; i++) starts[i] += starts[i - 1];
        for (int i = 0; i < count; i++) sorted[starts[added[i].Cell + 1]++] = added[i].Item;
    }

    /// <summary>What lies round a place, line by line.</summary>
    public Lines Around(Vector3 at, float radius) =>
        new(this, ColumnOf(at.X - radius), ColumnOf(at.X + radius), LineOf(at.Z - radius), LineOf(at.Z + radius));

    int ColumnOf(float x) => Math.Clamp((int)((x + Lane.Width / 2) / cell), 0, columns - 1);
    int LineOf(float z) => Math.Clamp((int)(z / cell), 0, lines - 1);

    public struct Lines(SpatialIndex<T> index, int left, int right, int first, int last)
    {
        int line = first - 1;

        public readonly ReadOnlySpan<T> Current =>
            index.sorted.AsSpan(index.starts[line * index.columns + left]..index.starts[line * index.columns + right + 1]);

        public readonly Lines GetEnumerator() => this;
        public bool MoveNext() => ++line <= last;
    }
}
