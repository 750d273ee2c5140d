using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using Art.Building;
using Engine.Core;
using Importer.Reading;
using Importer.Sheets;

namespace Importer.Rules;

/// <summary>Rules that some tables must follow. They read the same configurations as the game.</summary>
abstract class RuleSet(SheetTables tables)
{
    static readonly ConcurrentDictionary<Type, PropertyInfo[]> columnsOf = [];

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

    /// <summary>Expects one of the looks that places of work and piles have.</summary>
    protected static void ExpectLook(Place at, int look, int first = 0, [CallerArgumentExpression(nameof(look))] string property = "")
    {
        int last = first + Workplace.Looks - 1;
        at.Expect(look, look >= first && look <= last, $"{first} to {last}, one of its looks", property);
    }

    /// <summary>Nobody pays for a level that is not better than the one before in something, or worse in anything.</summary>
    /// <param name="needed">The columns that tell, as <c>row => new { row.Speed, row.Capacity }</c>. Without any of it, there is no work.</param>
    /// <param name="more">What else may get better.</param>
    protected static void ExpectBetter<T>(IEnumerable<(T Row, Place At)> levels, Func<T, object> needed, Func<T, object>? more = null)
    {
        more ??= _ => new { };
        levels = [.. levels];
        ExpectSomeAndNoFall(levels, needed);
        ExpectNoFall(levels, more);
        (string Column, double Number)[] above = [];
        foreach (var (row, at) in levels)
        {
            (string Column, double Number)[] now = [.. NumbersIn(needed(row)), .. NumbersIn(more(row))];
            at.Expect(row, !now.SequenceEqual(above), "part of a level that is better than the one above in something", now[0].Column);
            above = now;
        }
    }

    /// <summary>Expects columns such as prices, in which a level may be like the one before.</summary>
    protected static void ExpectSomeAndNoFall<T>(IEnumerable<(T Row, Place At)> levels, Func<T, object> numbers)
    {
        ExpectSome(levels, numbers);
        ExpectNoFall(levels, numbers);
    }

    /// <summary>Expects more than 0 in some columns.</summary>
    protected static void ExpectSome<T>(IEnumerable<(T Row, Place At)> rows, Func<T, object> numbers)
    {
        foreach (var (row, at) in rows)
            foreach (var (column, number) in NumbersIn(numbers(row))) at.Expect(row, number > 0, "more than 0", column);
    }

    /// <summary>Expects that no number is less than the one above it. Lists neither get shorter nor add up to less.</summary>
    /// <param name="numbers">The columns, or the row itself for all of them.</param>
    protected static void ExpectNoFall<T>(IEnumerable<(T Row, Place At)> levels, Func<T, object> numbers)
    {
        foreach (var ((row, at), (above, before)) in levels.Skip(1).Zip(levels))
            foreach (var ((column, now), (_, last)) in NumbersIn(numbers(row)).Zip(NumbersIn(numbers(above))))
                if (now < last) at.Expect(row, false, $"no less than {before.TextOf(column)}, which stands above", column);
    }

    static IEnumerable<(string Column, double Number)> NumbersIn(object columns) =>
        from column in columnsOf.GetOrAdd(columns.GetType(), type => [.. type.GetProperties().Where(column => !column.IsDefined(typeof(UnusedAttribute)))])
        from number in column.GetValue(columns) switch
        {
            int[] list => [list.Length, list.Sum(number => (double)number)],
            float[] list => [list.Length, list.Sum()],
            var number and (int or long or float or double) => new[] { Convert.ToDouble(number) },
            _ => [],
        }
        select (column.Name, number);
}
