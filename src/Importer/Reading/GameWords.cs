using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using Qel.Tutorials;

namespace Importer.Reading;

/// <summary>The words that the game's code is written with. What a lesson says is named there and nowhere else.</summary>
static class GameWords
{
    public static HashSet<string> Read()
    {
        using var file = new PEReader(File.OpenRead(typeof(Flows).Assembly.Location));
        var code = file.GetMetadataReader();
        HashSet<string> words = [];
        for (var word = code.GetNextHandle(MetadataTokens.UserStringHandle(0)); !word.IsNil; word = code.GetNextHandle(word)) words.Add(code.GetUserString(word));
        return words;
    }
}
