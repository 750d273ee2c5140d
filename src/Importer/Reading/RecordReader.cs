using System.Collections;
using System.Reflection;
using Importer.Sheets;

namespace Importer.Reading;

/// <summary>Fills records with the cells of a row: each property is a column.</summary>
sealed class RecordReader(Origins origins, Problems problems)
{
    public object Read(Type type, Row row, string group = "")
    {
        if (type.GetConstructor([]) == null && type.GetConstructors() is [var constructor])
            return constructor.Invoke([.. constructor.GetParameters().Select(part => ReadMember(part.ParameterType, Names(part, part.Name!), part.HasDefaultValue, part.HasDefaultValue ? part.DefaultValue : Nothing(part.ParameterType)))]);
        object item = Activator.CreateInstance(type)!;
        foreach (var part in type.GetProperties().Where(part => part.CanWrite))
            part.SetValue(item, ReadMember(part.PropertyType, Names(part, part.Name), true, part.GetValue(item)));
        return item;

        object? ReadMember(Type wanted, string[] names, bool mayLack, object? without)
        {
            string column = group + (Array.Find(names, name => row.Cells(group + name).Count > 0) ?? names[0]);
            if (row.Cells(column) is [_, ..] cells) return ReadCells(wanted, cells, mayLack, without);
            if (row.Group(column + ".").Any()) return IsDictionary(wanted) ? ReadGroup(wanted, row, column + ".") : Read(wanted, row, column + ".");
            if (mayLack) return without;
            if (wanted.IsArray && IsRecord(wanted.GetElementType()!)) return ReadLines(wanted.GetElementType()!, row);
            problems.Add(row.Key.Line.Sheet.File, $"The column '{column}' is missing.");
            return without;
        }
    }

    /// <summary>A list of records with a line for each.</summary>
    public Array ReadLines(Type type, Row row)
    {
        var parts = row.Parts.Where(part => Columns(type).Any(column => part.Cells(column) is [{ Text: not "" }])).ToArray();
        return origins.Keep(ListOf(type, parts.Select(part => (object?)Read(type, part))), parts);
    }

    /// <summary>A list takes what stands on all lines of its row, everything else stands on the first.</summary>
    public object? ReadCells(Type type, IReadOnlyList<Cell> cells, bool mayLack = false, object? without = null)
    {
        if (type.IsArray && type.GetElementType() is { } item)
            return ListOf(item, item.IsArray ? cells.Select(cell => ReadCell(item, cell)) : cells.SelectMany(cell => ((IEnumerable?)ReadCell(type, cell) ?? Array.Empty<object>()).Cast<object?>()));
        foreach (var cell in cells.Skip(1))
            if (cell.Text != "") problems.Add(cell, $"'{cell.Text}' belongs on the first line of its row.");
        return mayLack && cells[0].Text == "" ? without : ReadCell(type, cells[0]);
    }

    object? ReadCell(Type type, Cell cell)
    {
        try { return CellReader.Read(type, cell.Text); }
        catch (FormatException problem)
        {
            problems.Add(cell, problem.Message);
            return Nothing(type);
        }
    }

    object ReadGroup(Type type, Row row, string prefix)
    {
        var entries = (IDictionary)Activator.CreateInstance(type)!;
        foreach (string name in row.Group(prefix))
            entries.Add(CellReader.Read(type.GenericTypeArguments[0], name)!, ReadCells(type.GenericTypeArguments[1], row.Cells(prefix + name)));
        return entries;
    }

    static IEnumerable<string> Columns(Type type) => type.GetConstructors()[0].GetParameters().SelectMany(part => Names(part, part.Name!));

    /// <summary>How the sheets may call the column of a property.</summary>
    static string[] Names(ICustomAttributeProvider part, string name) => part.GetCustomAttributes(typeof(ColumnAttribute), false) is [ColumnAttribute column] ? column.Names : [name];

    public static object? Nothing(Type type) =>
        type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0) : type.IsValueType || IsDictionary(type) ? Activator.CreateInstance(type) : type == typeof(string) ? "" : null;

    public static bool IsDictionary(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>);

    /// <summary>Whether a type is one of ours with columns of its own.</summary>
    public static bool IsRecord(Type type) => !type.IsEnum && type.Namespace == typeof(RewardData).Namespace && type != typeof(RewardData);

    public static Array ListOf(Type type, IEnumerable<object?> items)
    {
        object?[] all = [.. items];
        var list = Array.CreateInstance(type, all.Length);
        all.CopyTo(list, 0);
        return list;
    }
}
