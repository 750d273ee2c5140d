using System.Runtime.CompilerServices;
using Importer.Reading;

namespace Importer.Rules;

/// <summary>Rules that some tables must follow. They read the same configurations as the game.</summary>
abstract class RuleSet(SheetTables tables)
{
    protected SheetTables Tables => tables;

    /// <summary>The rows of a list, and where they stand.</summary>
    protected IEnumerable<(T Row, Place At)> Each<T>(T[] table) =>
        table.Zip(tables.Origins.RowsOf(table), (row, from) => (row, new Place(from.Key.Text, property => Member.CellOf(from, typeof(T), property), tables.Problems)));

    protected IEnumerable<(TKey Key, T Row, Place At)> Each<TKey, T>(Dictionary<TKey, T> table) where TKey : notnull =>
        table.Zip(tables.Origins.RowsOf(table), (entry, from) => (entry.Key, entry.Value, new Place(from.Key.Text, property => Member.CellOf(from, typeof(T), property), tables.Problems)));

    protected Place SettingsOf(object config) => new("", field => tables.Origins.SettingOf(config, field), tables.Problems);

    /// <param name="number">By default the key.</param>
    protected void ExpectNumbered<T>(T[] table, Func<T, int>? number = null, int first = 1, [CallerArgumentExpression(nameof(number))] string property = "")
    {
        foreach (var (row, at) in Each(table))
        {
            at.Expect(row, (number == null ? at.Key : $"{number(row)}") == $"{first}", $"{first}, since these rows are numbered without gaps", property);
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
}
