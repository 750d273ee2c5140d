using System.Reflection;
using Qel.Tutorials;

namespace Importer.Reading;

/// <summary>The words that the lessons' code is written with. The names of their texts stand nowhere else.</summary>
static class LessonWords
{
    const BindingFlags AllOfItsOwn = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    /// <summary>In compiled code, the instruction for a word, and the last byte of the number by which it names that.</summary>
    const byte LoadWord = 0x72, KindOfWord = 0x70;

    public static HashSet<string> Read() =>
    [
        .. from type in typeof(Flows).Assembly.GetTypes()
           where type.Namespace == typeof(Flows).Namespace
           from method in type.GetMethods(AllOfItsOwn)
           from word in WordsIn(method)
           select word,
    ];

    static IEnumerable<string> WordsIn(MethodInfo method)
    {
        byte[] code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (int i = 0; i + 4 < code.Length; i++)
            if (code[i] == LoadWord && code[i + 4] == KindOfWord) yield return method.Module.ResolveString(BitConverter.ToInt32(code, i + 1));
    }
}
