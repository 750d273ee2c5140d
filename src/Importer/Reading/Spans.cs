using System.Collections.Concurrent;
using System.Reflection;
using Importer.Sheets;

namespace Importer.Reading;

/// <summary>Two numbers between which something lies, called like MinScale and MaxScale.</summary>
static class Spans
{
    static readonly ConcurrentDictionary<Type, (PropertyInfo Min, PropertyInfo Max)[]> known = [];

    /// <summary>Expects that those of a record or a configuration do not end before they begin.</summary>
    /// <param name="find">Gives the cell of a property.</param>
    public static void Check(object target, Func<string, Cell> find, Problems problems)
    {
        foreach (var (min, max) in known.GetOrAdd(target.GetType(), Find))
            if (Convert.ToDouble(min.GetValue(target)) > Convert.ToDouble(max.GetValue(target)) && find(max.Name) is { Text: not "" } end)
                problems.Add(end, $"'{end.Text}' should be {find(min.Name).Text} or more, like {find(min.Name).Name}.");
    }

    static (PropertyInfo, PropertyInfo)[] Find(Type type) =>
    [
        .. from min in type.GetProperties()
           where min is { CanWrite: true, PropertyType.IsPrimitive: true } && min.Name.Contains("Min")
           let max = type.GetProperty(min.Name.Replace("Min", "Max"))
           where max is { CanWrite: true, PropertyType.IsPrimitive: true }
           select (min, max),
    ];
}
