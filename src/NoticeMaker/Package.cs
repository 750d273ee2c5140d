using System.Xml.Linq;

namespace NoticeMaker;

/// <summary>Somebody's work that ships with the game, and the terms on which it may be given on.</summary>
sealed class Package
{
    readonly string folder;
    readonly XElement about;

    public Package(string folder)
    {
        this.folder = folder;
        about = XDocument.Load(Directory.GetFiles(folder, "*.nuspec").Single()).Root!.Elements().First();
        string[] licence = [.. FilesNamed("licen"), .. FilesNamed("copying")];
        if (licence.Length == 0) licence = TextOf(Licence);
        IsClear = licence.Length > 0;
        Terms = string.Join("\n\n\n", [.. licence, .. FilesNamed("notice"), .. TextOf(Name)]);
    }

    public string Name => Tell("id");
    /// <summary>The short name of its licence, as "MIT".</summary>
    public string Licence => Tell("license");
    public string Title => $"{Name} {Tell("version")}\n{(Tell("copyright") is { Length: > 0 } holder ? holder : $"By {Tell("authors")}")}";

    /// <summary>Whether it brings its licence along, or names one whose text lies in Texts.</summary>
    public bool IsClear { get; }
    /// <summary>Also those of the work of others that it contains. Where it is silent about that, they lie in Texts under its name.</summary>
    public string Terms { get; }

    /// <summary>Where the package lies that a file comes from. The game's own files come from none.</summary>
    public static string? FolderOf(string file)
    {
        string? folder = Path.GetDirectoryName(file);
        while (folder != null && Directory.GetFiles(folder, "*.nuspec").Length == 0) folder = Path.GetDirectoryName(folder);
        return folder;
    }

    IEnumerable<string> FilesNamed(string part) =>
        Directory.GetFiles(folder).Where(file => Path.GetFileName(file).Contains(part, StringComparison.OrdinalIgnoreCase)).Order().Select(Read);

    static string[] TextOf(string name) =>
        Path.Combine(AppContext.BaseDirectory, "Texts", $"{name}.txt") is var file && File.Exists(file) ? [Read(file)] : [];

    static string Read(string file) => File.ReadAllText(file).ReplaceLineEndings("\n").Trim('\n');

    string Tell(string what) => about.Elements().FirstOrDefault(element => element.Name.LocalName == what)?.Value ?? "";
}
