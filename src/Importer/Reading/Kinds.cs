namespace Importer.Reading;

/// <summary>What kinds of properties configurations have, and how to make them.</summary>
static class Kinds
{
    extension(Type type)
    {
        /// <summary>Whether it is one of the game's own types, with columns of its own.</summary>
        public bool IsRecord => !type.IsEnum && type.Namespace == typeof(RewardData).Namespace && type != typeof(RewardData);

        public bool IsTable => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Table<,>);

        /// <summary>What stands where nothing was found.</summary>
        public object? Nothing => type switch
        {
            { IsArray: true } => Array.CreateInstance(type.GetElementType()!, 0),
            { IsValueType: true } or { IsTable: true } => Activator.CreateInstance(type),
            _ => type == typeof(string) ? "" : null,
        };
    }

    public static Array ListOf(Type type, IEnumerable<object?> items)
    {
        object?[] all = [.. items];
        var list = Array.CreateInstance(type, all.Length);
        all.CopyTo(list, 0);
        return list;
    }

    public static object TableOf(Type type, IEnumerable<object?> keys, IEnumerable<object?> rows) =>
        Activator.CreateInstance(type, ListOf(type.GenericTypeArguments[0], keys), ListOf(type.GenericTypeArguments[1], rows))!;
}
