using System.Diagnostics;

namespace Importer.Sheets;

/// <summary>What is wrong with the sheets. Builds and editors know this form and lead to the line; the second number counts cells.</summary>
sealed class Problems
{
    readonly HashSet<string> all = [];

    public IReadOnlyCollection<string> All => all;

    public void Add(Cell cell, string text) => all.Add($"{cell.Line.Sheet.File}({cell.Line.Number},{cell.Column + 1}): error: {cell.Name}: {text}");

    public void Add(string file, string text, int line = 1) => all.Add($"{file}({line},1): error: {text}");

    /// <summary>Does a part of the check. A fault that it meets in the code is named with its place there, unless the sheets may have led to it.</summary>
    public void Try(Action part)
    {
        try { part(); }
        catch (Exception fault)
        {
            if (all.Count == 0) Add(fault.GetBaseException());
        }
    }

    void Add(Exception cause)
    {
        int thrower = cause is ArgumentException ? 1 : 0; // that one blames its caller
        var place = new StackTrace(cause, fNeedFileInfo: true).GetFrames().Skip(thrower).FirstOrDefault(frame => frame.GetFileName() != null);
        Add(place?.GetFileName() ?? "src", cause.Message, place?.GetFileLineNumber() ?? 1);
    }
}
