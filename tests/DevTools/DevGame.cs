/*
 * Starts a game with the developer tools on, in a folder of its own, and drives its console for
 * the tests. Run empties the list of echoed lines, enters the text, plays until the console is
 * idle and joins what was echoed; Obey does the same and fails the test if a line was a refusal.
 */
using Engine.Core;
using Qel.Composition;
using Qel.Data;
using Qel.DevTools;

namespace Tests.DevTools;

/// <summary>A game that was started with <c>--dev</c>.</summary>
sealed class DevGame : IDisposable
{
    /// <summary>
    /// Filled by the console's echo and emptied at the start of each Run, so it holds the lines
    /// since the latest Run.
    /// </summary>
    readonly List<string> said = [];

    public DevGame(string setUp = "")
    {
        Game = QelGame.StartInWorld(Folder, isDev: true, utc: new DateTime(2026, 3, 10, 9, 0, 0, DateTimeKind.Utc), more: new Silence());
        Game.Log.Write = Log.Add;
        // The echo is set before the first Obey, which would otherwise see no lines and so miss a
        // refusal.
        Console.Echo = said.Add;
        Obey(setUp);
    }

    public string Folder { get; } = TestFolder.Create();
    public Game Game { get; }
    public List<string> Log { get; } = [];
    public DevConsole Console => Get<DevConsole>();
    public UserData Player => Get<UserData>();
    public Hand Hand => new(Game);

    public T Get<T>() where T : class => Game.Scope.Get<T>();

    /// <summary>Runs commands of which none may be refused.</summary>
    public string Obey(string commands)
    {
        string answers = Run(commands);
        Assert.False(said.Exists(line => line.StartsWith(DevConsole.Refusal)), $"{commands}: {answers}");
        return answers;
    }

    /// <returns>The answers.</returns>
    public string Run(string commands)
    {
        said.Clear();
        Console.Enter(commands);
        Finish();
        return string.Join('\n', said.Where(line => !line.StartsWith(DevConsole.Prompt)));
    }

    /// <summary>Plays until the console has nothing left to do.</summary>
    public void Finish()
    {
        Game.Until(() => !Console.IsBusy);
        Game.Advance(0.05f);
    }

    public void Dispose() => Game.Dispose();
}
