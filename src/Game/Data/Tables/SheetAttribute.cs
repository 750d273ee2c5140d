namespace Qel.Data;

/// <summary>
/// Names the sheet that fills a list or a <see cref="Table{TKey, TRow}"/> of a configuration. The columns follow from the records in it:
/// each property is a column, a record in a record a group of columns ("Short.Min"), and a list of records takes a line for each.
/// </summary>
/// <param name="column">Where the values are no records: the column that holds them. By default the key.</param>
[AttributeUsage(AttributeTargets.Property)]
sealed class SheetAttribute(string name, string? column = null) : Attribute
{
    public string Name => name;
    public string? Column => column;
    /// <summary>Maps can do without it.</summary>
    public bool MayLack { get; init; }
    /// <summary>
    /// Whether a table by names needs only some of them: the game asks before it takes a row, or a rule of the importer tells which are needed.
    /// All other tables have a row for every name.
    /// </summary>
    public bool IsPartial { get; init; }
}
