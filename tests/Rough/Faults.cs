using Engine.Core;
using Qel.Data;

namespace Tests.Rough;

/// <summary>Collects what goes wrong in a long run, each thing once, so that one run tells all of it.</summary>
sealed class Faults
{
    readonly Dictionary<string, string> found = [];

    public void Add(string fault, string when) => found.TryAdd(fault.Split('\n')[0], $"{fault}\n    ({when})");

    public void TakeFrom(Visit visit, string when)
    {
        while (visit.Log.TryDequeue(out string? line)) Add(line, when);
        FindUnsaved(visit.Game, when);
    }

    public void FindUnsaved(Game game, string when)
    {
        foreach (string part in Unsaved.PartsOf(game.Scope.Get<UserData>())) Add($"{part} has changed, and nobody has saved it.", when);
    }

    /// <summary>What is thrown ends only this part of the run.</summary>
    public void Try(Action part, Func<string> when)
    {
        try { part(); }
        catch (Exception problem) { Add($"{problem}", when()); }
    }

    public void AssertNone() => Assert.True(found.Count == 0, string.Join("\n\n", found.Values));
}
