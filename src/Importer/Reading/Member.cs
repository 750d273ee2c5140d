using System.Collections.Concurrent;
using System.Reflection;
using Importer.Sheets;

namespace Importer.Reading;

/// <summary>A property of a record, and how the sheets may call its column.</summary>
/// <param name="Without">What it is where there is no such column.</param>
sealed record Member(string Name, string[] Columns, Type Type, object? Without, bool MayLack, bool MayBeEmpty)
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

    static Member Of(ParameterInfo part) => part.HasDefaultValue
        ? new(part.Name!, ColumnsOf(part, part.Name!), part.ParameterType, part.DefaultValue, MayLack: true, MayBeEmpty: true)
        : new(part.Name!, ColumnsOf(part, part.Name!), part.ParameterType, part.ParameterType.Nothing, MayLack: false, MayBeEmpty: false);

    static Member Of(PropertyInfo part, object? without) =>
        new(part.Name, ColumnsOf(part, part.Name), part.PropertyType, without, MayLack: true, part.GetCustomAttribute<ColumnAttribute>()?.MayBeEmpty ?? false);

    static string[] ColumnsOf(ICustomAttributeProvider part, string name) =>
        part.GetCustomAttributes(typeof(ColumnAttribute), false) is [ColumnAttribute column] ? column.Names : [name];

    /// <summary>The cell of a property, or the row's key if it has none of its own.</summary>
    public static Cell CellOf(Row row, Type type, string property)
    {
        var member = type.IsRecord ? Array.Find(Of(type), member => member.Name == property) : null;
        return (member?.Columns ?? [property]).SelectMany(row.Cells).DefaultIfEmpty(row.Key).First();
    }
}
