/*
 * Builds configuration objects from sheets by reflection. Read creates the object and walks its
 * writable properties, where an attribute, the property's type or a line of Settings decides how
 * each is filled; one that nothing covers keeps its initial value. ReadSheet turns sheets into
 * lists or dictionaries, and RecordReader turns their cells into values.
 */
using System.Collections;
using System.Reflection;

namespace Qel.Data;

/// <summary>Fills configurations: lists and dictionaries with their sheets, all else with the lines of Settings.</summary>
sealed class ConfigReader(Content content, Problems problems)
{
    readonly RecordReader records = new(problems);

    public object Read(Type type, string folder, bool isCopy = false)
    {
        object config = Activator.CreateInstance(type)!;
        var settings = content.Settings(folder, type.Name);
        Fill(config, "");
        return config;

        // The group is the prefix of names in Settings: for Min inside Short it is "Short.", so
        // "Short.Min" is looked up. An inner record is made only if such a line exists.
        void Fill(object target, string group)
        {
            foreach (var part in target.GetType().GetProperties().Where(part => part.CanWrite))
            {
                var wanted = part.PropertyType;
                // The order counts: a dictionary with a sheet takes its rows, and only one without
                // is read map by map. A copy gets null for its FolderAttribute properties, or a
                // configuration that holds a copy of itself would be read without end.
                if (part.GetCustomAttribute<SheetAttribute>() is { } sheet) part.SetValue(target, ReadSheet(wanted, sheet, folder));
                else if (part.GetCustomAttribute<FolderAttribute>() is { } other) part.SetValue(target, isCopy ? null : Read(wanted, other.Scene, isCopy: true));
                else if (RecordReader.IsDictionary(wanted)) part.SetValue(target, ReadForEachMap(wanted));
                else if (settings.TryGetValue(group + part.Name, out var cell)) part.SetValue(target, records.ReadCells(wanted, [cell]));
                else if (wanted.IsClass && RecordReader.IsRecord(wanted) && settings.Keys.Any(name => name.StartsWith($"{group}{part.Name}.", StringComparison.OrdinalIgnoreCase)))
                {
                    object inner = Activator.CreateInstance(wanted)!;
                    Fill(inner, $"{group}{part.Name}.");
                    part.SetValue(target, inner);
                }
            }
        }
    }

    /// <summary>A dictionary of configurations holds that of each map, by its scene.</summary>
    IDictionary ReadForEachMap(Type type)
    {
        var all = (IDictionary)Activator.CreateInstance(type)!;
        foreach (string map in content.Maps) all.Add(map, Read(type.GenericTypeArguments[1], map));
        return all;
    }

    object? ReadSheet(Type type, SheetAttribute wanted, string folder)
    {
        // A sheet that is not found gives an empty result and reports no problem here.
        if (content.Find(folder, wanted.Name) is not { } sheet) return type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0) : Activator.CreateInstance(type);
        var rows = Row.In(sheet, wanted.With == null ? null : content.Find(folder, wanted.With)).ToList();
        if (!RecordReader.IsDictionary(type)) return type.IsArray ? ReadList(type.GetElementType()!, rows, wanted.Column) : records.ReadCells(type, Cells(rows[0], wanted.Column ?? "Id"));
        var entries = (IDictionary)Activator.CreateInstance(type)!;
        // A row whose key reads as null is skipped, and of two rows with the same key the later
        // one stays.
        foreach (var row in rows)
            if (records.ReadCells(type.GenericTypeArguments[0], [row.Key]) is { } key) entries[key] = ReadEntry(type.GenericTypeArguments[1], row, wanted.Column);
        return entries;
    }

    Array ReadList(Type type, List<Row> rows, string? column) => RecordReader.IsRecord(type)
        ? RecordReader.ListOf(type, rows.Select(row => (object?)records.Read(type, row)))
        : (Array)records.ReadCells(type.MakeArrayType(), [.. rows.SelectMany(row => Cells(row, column ?? "Id"))])!;

    object? ReadEntry(Type type, Row row, string? column)
    {
        if (type.IsArray && RecordReader.IsRecord(type.GetElementType()!)) return records.ReadLines(type.GetElementType()!, row);
        // Without a column the value is the second cell of the line, as columns count from 0.
        return RecordReader.IsRecord(type) ? records.Read(type, row) : records.ReadCells(type, column == null ? [row.Key with { Column = 1 }] : Cells(row, column));
    }

    IReadOnlyList<Cell> Cells(Row row, string column)
    {
        if (row.Cells(column) is [_, ..] cells) return cells;
        // Each row reports this, but Problems keeps equal texts once. Returning the key's cell
        // gives callers something to read, so further problems can still be found.
        problems.Add(row.Key.Line.Sheet, $"The column {column} is missing.");
        return [row.Key];
    }
}
