using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Art.Audio;

namespace Tests.Sound;

/// <summary>A misspelt sound is only silent, and only when its moment comes.</summary>
public sealed class SoundNameTests
{
    [Fact]
    public void EverySoundThatTheCodeNamesExists()
    {
        var names = Directory.EnumerateFiles(Sources(), "*.cs", SearchOption.AllDirectories)
            .SelectMany(file => Regex.Matches(File.ReadAllText(file), """PlaySFX\([^,)]*|\bSound = "[^"]*."""))
            .SelectMany(call => Regex.Matches(call.Value, "\"([^\"]+)\""))
            .Select(name => name.Groups[1].Value)
            .ToHashSet();
        Assert.Contains("Click", names);
        Assert.All(names, name => Assert.NotEmpty(Sounds.Group(name)));
    }

    static string Sources([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "../../src");
}
