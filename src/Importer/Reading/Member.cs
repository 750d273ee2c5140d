using System.Collections.Concurrent;
using System.Reflection;
using Importer.Sheets;

namespace Importer.Reading;

/// <summary>A property of a record, and how the sheets may call its column.</summary>
/// <param name="Without">What it is where there is no such column.</param>
sealed record Member(string Name, string[] Columns, Type Type, object? Without, bool MayLack, bool MayBeEmpty, bool MayBeNegative)
{
    static readonly ConcurrentDictionary<Type, Member[]> known = [];

    /// <summary>The members of a type, in the order of the constructor for records that have one.</summary>
    public static Member[] Of(Type type) => known.GetOrAdd(type, Find);

    /// <summary>Whether a record is made by a constructor that takes all its properties.</summary>
    public static bool HasConstructor(Type type) => type.GetConstructor([]) == null;

    static Member[] Find(Type type)
    {
        if (HasConstructor(type)) return [.. type.GetConstructors().Single().GetParameters().Select(Of)];
        object empty = Activator.CreateInstance(type)!;
        return [.. type.GetProperties().Where(part => part.CanWrite).Select(part => Of(part, part.GetValue(empty)))];
    }

    static Member Of(ParameterInfo part)
    {
        var column = part.GetCustomAttribute<ColumnAttribute>() ?? new(part.Name!);
        object? without = part.HasDefaultValue ? part.DefaultValue : part.ParameterType.Nothing;
        return new(part.Name!, column.Names, part.ParameterType, without, part.HasDefaultValue, part.HasDefaultValue || column.MayBeEmpty, column.MayBeNegative);
    }

    static Member Of(PropertyInfo part, object? without)
    {
        var column = part.GetCustomAttribute<ColumnAttribute>() ?? new(part.Name);
        return new(part.Name, column.Names, part.PropertyType, without, MayLack: true, column.MayBeEmpty, column.MayBeNegative);
    }

    /// <summary>The cell of a property, or the row's key if it has none of its own.</summary>
    public static Cell CellOf(Row row, Type type, string property, string group = "")
    {
        var member = type.IsRecord ? Array.Find(Of(type), member => member.Name == property) : null;
        return (member?.Columns ?? [property]).SelectMany(column => row.Cells(group + column)).DefaultIfEmpty(row.Key).First();
    }
}
