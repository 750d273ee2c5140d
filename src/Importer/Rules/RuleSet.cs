using System.Runtime.CompilerServices;
using Importer.Reading;
using Importer.Sheets;

namespace Importer.Rules;

/// <summary>Rules that some tables must follow. They read the same configurations as the game.</summary>
abstract class RuleSet(SheetTables tables)
{
    protected SheetTables Tables => tables;

    protected T Read<T>() where T : class => tables.Read<T>();
    protected T Read<T>(string scene) where T : class => tables.Read<T>(scene);

    /// <summary>The rows of a list, and where they stand.</summary>
    protected IEnumerable<(T Row, Place At)> Each<T>(T[] table) =>
        table.Zip(tables.Origins.RowsOf(table), (row, from) => (row, PlaceOf<T>(from)));

    protected IEnumerable<(TKey Key, T Row, Place At)> Each<TKey, T>(Table<TKey, T> table) where TKey : notnull =>
        table.Zip(tables.Origins.RowsOf(table), (entry, from) => (entry.Key, entry.Value, PlaceOf<T>(from)));

    Place PlaceOf<T>(Row row) => new(row.Key.Text, property => Member.CellOf(row, typeof(T), property), tables.Problems);

    protected Place SettingsOf(object config) => new("", field => tables.Origins.SettingOf(config, field.Split('.')[^1]), tables.Problems);

    /// <summary>Expects a row for each of these. The last one says which are missing.</summary>
    protected static void ExpectEach<TKey>(IEnumerable<(TKey Key, Place At)> rows, IEnumerable<TKey> wanted, string reason)
    {
        var there = rows.ToList();
        string missing = string.Join(", ", wanted.Except(there.Select(row => row.Key)));
        foreach (var (key, at) in there.TakeLast(1)) at.Expect(key, missing == "", $"followed by {missing}, since {reason}");
    }

    protected void ExpectNumbered<T>(T[] table, int first = 1) => ExpectNumbered(Each(table).Select(row => row.At), first);

    protected void ExpectNumbered<TKey, T>(Table<TKey, T> table, int first = 1) where TKey : notnull =>
        ExpectNumbered(Each(table).Select(row => row.At), first);

    static void ExpectNumbered(IEnumerable<Place> rows, int first)
    {
        foreach (var row in rows)
        {
            row.Expect(row, row.Key == $"{first}", $"{first}, since these rows are numbered without gaps");
            first++;
        }
    }

    /// <summary>Expects a column other than the key to count up without gaps.</summary>
    protected void ExpectNumbered<T>(T[] table, Func<T, int> number, int first = 1, [CallerArgumentExpression(nameof(number))] string property = "")
    {
        foreach (var (row, at) in Each(table))
        {
            at.Expect(row, number(row) == first, $"{first}, since these rows are numbered without gaps", property);
            first++;
        }
    }

    protected void ExpectRising<T>(T[] table, Func<T, double> value, [CallerArgumentExpression(nameof(value))] string property = "")
    {
        double last = double.NegativeInfinity;
        foreach (var (row, at) in Each(table))
        {
            at.Expect(row, value(row) > last, $"more than {last}, which stands above", property);
            last = value(row);
        }
    }

    /// <summary>Nobody pays for a level that is not better than the one before in something, or worse in anything.</summary>
    /// <param name="worth">What a level is worth. Its column is named where a level is no better.</param>
    /// <param name="others">What else may get better.</param>
    protected void ExpectBetter<T>(
        IEnumerable<(T Row, Place At)> levels,
        Func<T, double> worth,
        Func<T, double[]>? others = null,
        [CallerArgumentExpression(nameof(worth))] string property = "")
    {
        double[]? last = null;
        foreach (var (row, at) in levels)
        {
            double[] now = [worth(row), .. others?.Invoke(row) ?? []];
            bool isBetter = last == null || now.Zip(last).All(pair => pair.First >= pair.Second) && !now.SequenceEqual(last);
            at.Expect(row, isBetter, "part of a level that is better than the one above in something, and worse in nothing", property);
            last = now;
        }
    }
}
