using System.Reflection;
using Engine.Core;
using Importer.Sheets;

namespace Importer.Reading;

/// <summary>Fills configurations: lists and tables with their sheets, all else with the lines of Settings.</summary>
sealed class ConfigReader(Content content, Origins origins, Problems problems)
{
    readonly RecordReader records = new(origins, problems);

    /// <param name="mayLack">Whether the map may have none of the sheets.</param>
    public object Read(Type type, string folder, bool mayLack)
    {
        object config = Activator.CreateInstance(type)!;
        Fill(config, type.Name, "", folder, mayLack, isCopy: false);
        return config;
    }

    void Fill(object target, string config, string group, string folder, bool mayLack, bool isCopy)
    {
        foreach (var part in target.GetType().GetProperties().Where(part => part.CanWrite))
        {
            var type = part.PropertyType;
            if (part.GetCustomAttribute<SheetAttribute>() is { } sheet) part.SetValue(target, ReadSheet(target, part, sheet, folder, mayLack));
            else if (part.GetCustomAttribute<FolderAttribute>() is { } other)
            {
                if (isCopy) continue;
                object copy = Activator.CreateInstance(type)!;
                Fill(copy, config, group, other.Scene, mayLack, isCopy: true);
                part.SetValue(target, copy);
            }
            else if (type.IsTable) part.SetValue(target, ReadForEachMap(type));
            else if (type.IsClass && type.GetConstructor([]) != null && !isCopy)
            {
                object inner = Activator.CreateInstance(type)!;
                bool mayBeEmpty = mayLack || part.GetCustomAttribute<ColumnAttribute>() is { MayBeEmpty: true };
                Fill(inner, config, $"{group}{part.Name}.", folder, mayBeEmpty, isCopy: type == target.GetType());
                part.SetValue(target, inner);
            }
            else
            {
                var cell = content.Setting(folder, config, group + part.Name);
                if (cell.Text != "") part.SetValue(target, records.ReadCells(type, [cell]));
                else if (cell.IsWritten ? type != typeof(string) : !mayLack && IsWithoutNumber(part, target))
                    problems.Add(cell, "This setting is missing.");
                origins.Keep(target, part.Name, cell);
            }
        }
        Spans.Check(target, property => origins.SettingOf(target, property), problems);
    }

    /// <summary>Whether the game would read a 0 or an empty list that nobody has written anywhere.</summary>
    static bool IsWithoutNumber(PropertyInfo part, object target) =>
        !part.IsDefined(typeof(UnusedAttribute)) && part.GetValue(target) is 0 or 0L or 0f or 0.0 or Array { Length: 0 };

    /// <summary>A table of configurations holds that of each map, by its scene.</summary>
    object ReadForEachMap(Type type) => Kinds.TableOf(type, content.Maps, content.Maps.Select(map => Read(type.GenericTypeArguments[1], map, mayLack: false)));

    object? ReadSheet(object target, PropertyInfo part, SheetAttribute wanted, string folder, bool mayLack)
    {
        var type = part.PropertyType;
        if (content.Find(folder, wanted.Name) is not { } sheet)
        {
            if (!mayLack && !wanted.MayLack) problems.Add(content.PathOf(folder, wanted.Name), "This sheet is missing.");
            return type.Nothing;
        }
        var rows = Row.In(sheet).ToList();
        if (rows.Count == 0) return type.Nothing;
        if (type.IsArray) return ReadList(type.GetElementType()!, rows, wanted.Column);
        if (!type.IsTable)
        {
            var cells = Cells(rows[0], wanted.Column);
            origins.Keep(target, part.Name, cells[0]);
            return records.ReadCells(type, cells);
        }
        object?[] keys = [.. rows.Select(row => records.ReadCells(type.GenericTypeArguments[0], [row.Key]))];
        if (!mayLack && !wanted.MayLack && !wanted.IsPartial) ExpectAll(type.GenericTypeArguments[0], keys, rows[^1].Key);
        var entries = rows.Select(row => ReadEntry(type.GenericTypeArguments[1], row, wanted.Column));
        return origins.Keep(Kinds.TableOf(type, keys, entries), rows);
    }

    /// <summary>The game takes what it needs out of a table without asking whether it is there.</summary>
    void ExpectAll(Type kind, object?[] keys, Cell last)
    {
        var missing = (kind.IsEnum ? Enum.GetNames(kind) : []).Where(name => name is not ("None" or "All") && !keys.Contains(Enum.Parse(kind, name)));
        if (string.Join(", ", missing) is not "" and var names)
            problems.Add(last, $"'{last.Text}' should be followed by {names}, since the game looks for every {kind.Name} here.");
    }

    Array ReadList(Type type, List<Row> rows, string? column) => type.IsRecord
        ? origins.Keep(Kinds.ListOf(type, rows.Select(row => (object?)records.Read(type, row))), rows)
        : origins.Keep((Array)records.ReadCells(type.MakeArrayType(), [.. rows.SelectMany(row => Cells(row, column))])!, rows);

    object? ReadEntry(Type type, Row row, string? column)
    {
        if (type.IsArray && type.GetElementType()!.IsRecord) return records.ReadLines(type.GetElementType()!, row);
        return type.IsRecord ? records.Read(type, row) : records.ReadCells(type, Cells(row, column));
    }

    IReadOnlyList<Cell> Cells(Row row, string? column)
    {
        if (column == null) return [row.Key];
        if (row.Cells(column) is [_, ..] cells) return cells;
        problems.Add(row.Key.Line.Sheet.File, $"The column '{column}' is missing.");
        return [row.Key];
    }
}
