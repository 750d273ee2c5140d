using System.Collections;
using Importer.Sheets;

namespace Importer.Reading;

/// <summary>Fills records with the cells of a row: each property is a column.</summary>
sealed class RecordReader(Origins origins, Problems problems)
{
    public object Read(Type type, Row row, string group = "")
    {
        object item = Make(type, row, group);
        Spans.Check(item, property => Member.CellOf(row, type, property, group), problems);
        return item;
    }

    object Make(Type type, Row row, string group)
    {
        var members = Member.Of(type);
        object?[] values = [.. members.Select(member => ReadMember(member, row, group))];
        if (Member.HasConstructor(type)) return type.GetConstructors()[0].Invoke(values);
        object item = Activator.CreateInstance(type)!;
        foreach (var (member, value) in members.Zip(values)) type.GetProperty(member.Name)!.SetValue(item, value);
        return item;
    }

    object? ReadMember(Member member, Row row, string group)
    {
        foreach (string name in member.Columns)
            if (row.Cells(group + name) is [_, ..] cells)
                return member.MayBeEmpty && cells.All(cell => cell.Text == "") ? member.Without : ReadCells(member.Type, cells, member.MayBeNegative);
        string column = group + member.Columns[0];
        if (row.Group(column + ".").Any()) return member.Type.IsTable ? ReadGroup(member.Type, row, column + ".") : Read(member.Type, row, column + ".");
        if (!member.MayLack && member.Type.IsArray && member.Type.GetElementType()!.IsRecord) return ReadLines(member.Type.GetElementType()!, row);
        if (!member.MayLack) problems.Add(row.Key.Line.Sheet.File, $"The column '{column}' is missing.");
        return member.Without;
    }

    /// <summary>A list of records with a line for each.</summary>
    public Array ReadLines(Type type, Row row)
    {
        var columns = Member.Of(type).SelectMany(member => member.Columns);
        var parts = row.Parts.Where(part => columns.Any(column => part.Cells(column) is [{ Text: not "" }])).ToArray();
        return origins.Keep(Kinds.ListOf(type, parts.Select(part => (object?)Read(type, part))), parts);
    }

    /// <summary>A list takes what stands on all lines of its row, everything else stands on the first.</summary>
    public object? ReadCells(Type type, IReadOnlyList<Cell> cells, bool mayBeNegative = false)
    {
        if (type.IsArray && type.GetElementType() is { } item)
            return Kinds.ListOf(item, item.IsArray ? cells.Select(cell => ReadCell(item, cell, mayBeNegative)) : cells.SelectMany(ItemsIn));
        foreach (var cell in cells.Skip(1))
            if (cell.Text != "") problems.Add(cell, $"'{cell.Text}' belongs on the first line of its row.");
        return ReadCell(type, cells[0], mayBeNegative);

        IEnumerable<object?> ItemsIn(Cell cell) => ((IEnumerable?)ReadCell(type, cell, mayBeNegative))?.Cast<object?>() ?? [];
    }

    object? ReadCell(Type type, Cell cell, bool mayBeNegative)
    {
        try { return CellReader.Read(type, cell.Text, mayBeNegative: mayBeNegative); }
        catch (FormatException problem)
        {
            problems.Add(cell, problem.Message);
            return type.Nothing;
        }
    }

    object ReadGroup(Type type, Row row, string prefix)
    {
        string[] names = [.. row.Group(prefix)];
        var keys = names.Select(name => CellReader.Read(type.GenericTypeArguments[0], name));
        var values = names.Select(name => ReadCells(type.GenericTypeArguments[1], row.Cells(prefix + name)));
        return Kinds.TableOf(type, keys, values);
    }
}
