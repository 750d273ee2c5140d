namespace Importer.Reading;

/// <summary>The words that features have beside those of the game's enums.</summary>
static class FeatureWords
{
    /// <summary>All words of features, from the game and from whatever else is loaded that knows it.</summary>
    public static readonly (string Name, object Value)[] All =
    [
        .. from assembly in AppDomain.CurrentDomain.GetAssemblies()
           where assembly == typeof(WordsAttribute).Assembly
               || assembly.GetReferencedAssemblies().Any(known => known.Name == typeof(WordsAttribute).Assembly.GetName().Name)
           from type in assembly.GetTypes()
           where type.IsDefined(typeof(WordsAttribute), inherit: false)
           from word in type.GetFields()
           select (word.Name, Enum.ToObject(word.FieldType, word.GetRawConstantValue()!)),
    ];

    /// <summary>Null for a word of no feature.</summary>
    public static object? Find(Type kind, string name) => All.FirstOrDefault(word => word.Name == name && word.Value.GetType() == kind).Value;
}
