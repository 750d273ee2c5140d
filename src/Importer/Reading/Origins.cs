using Importer.Sheets;

namespace Importer.Reading;

/// <summary>Remembers where all that was read has stood, so that rules can name the cell.</summary>
sealed class Origins
{
    readonly Dictionary<object, IReadOnlyList<Row>> rows = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<(object Config, string Field), Cell> settings = [];

    /// <param name="table">A list or table; its entries stand in these rows, in the same order.</param>
    public T Keep<T>(T table, IReadOnlyList<Row> from) where T : class
    {
        rows[table] = from;
        return table;
    }

    public void Keep(object config, string field, Cell from) => settings[(config, field)] = from;

    public IReadOnlyList<Row> RowsOf(object table) => rows.GetValueOrDefault(table, []);

    public IEnumerable<(object Config, string Field)> Settings => settings.Keys;

    public Cell SettingOf(object config, string field) => settings[(config, field)];
}
