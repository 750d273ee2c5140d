using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Qel.Data;

/// <summary>
/// Rows by their keys, in the order of their sheet. With a few dozen of them, looking through the keys is as fast as any index.
/// And it consists of nothing but arrays: a dictionary would have to be compiled for each kind of key when the game starts.
/// </summary>
sealed class Table<TKey, TRow>(TKey[] keys, TRow[] values) : IEnumerable<KeyValuePair<TKey, TRow>> where TKey : notnull
{
    public Table() : this([], []) { }

    public Table(IReadOnlyDictionary<TKey, TRow> rows) : this([.. rows.Keys], [.. rows.Values]) { }

    public TKey[] Keys => keys;
    public TRow[] Values => values;
    public int Count => keys.Length;

    public TRow this[TKey key] => TryGetValue(key, out var row) ? row : throw new KeyNotFoundException($"No {typeof(TRow).Name} is called '{key}'.");

    public bool ContainsKey(TKey key) => Array.IndexOf(keys, key) >= 0;

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TRow row)
    {
        int place = Array.IndexOf(keys, key);
        row = place >= 0 ? values[place] : default;
        return place >= 0;
    }

    public TRow? GetValueOrDefault(TKey key) => TryGetValue(key, out var row) ? row : default;
    public TRow GetValueOrDefault(TKey key, TRow without) => TryGetValue(key, out var row) ? row : without;

    public IEnumerator<KeyValuePair<TKey, TRow>> GetEnumerator()
    {
        for (int i = 0; i < keys.Length; i++) yield return new(keys[i], values[i]);
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
