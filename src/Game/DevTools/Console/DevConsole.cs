using System.Collections.Concurrent;
using Qel.App;

namespace Qel.DevTools;

/// <summary>
/// Runs commands, one in a frame and none during a journey, so that each finds what the one before it has done.
/// It keeps the last lines of its talk and of the game's log.
/// </summary>
sealed class DevConsole(IReadOnlyList<CommandGroup> groups) : Component
{
    public const string Prompt = "> ", Refusal = "! ";
    const int KeptLines = 300;

    [Inject] readonly ITravel travel = null!;

    readonly Queue<string> waiting = [];
    readonly ConcurrentQueue<string> heard = [];
    readonly List<string> lines = [];

    /// <summary>The log has grown.</summary>
    public Subject<Unit> Changed { get; } = new();

    public IReadOnlyList<CommandGroup> Groups => groups;
    public IEnumerable<Command> Commands => groups.SelectMany(group => group.Commands);
    public IReadOnlyList<string> Lines => lines;

    /// <summary>Gets a copy of commands and answers.</summary>
    public Action<string>? Echo { get; set; }

    /// <summary>The line whose command has not ended yet.</summary>
    public string? Running { get; private set; }

    [Unused] public bool IsBusy => Running != null || waiting.Count > 0 || !travel.IsLoadingFinished;

    /// <param name="text">One command, or several with semicolons between them.</param>
    public void Enter(string text)
    {
        foreach (string line in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)) waiting.Enqueue(line);
    }

    /// <summary>The answer of a command that only tells something, at once and past the log. Null where that command does not work.</summary>
    public string? Ask(string name) =>
        travel.IsLoadingFinished && Find(name, 0) is var command && command.MissingIn(Game.Scope) == null ? $"{command.Run(Game.Scope, [])}" : null;

    public void Say(string text)
    {
        heard.Enqueue(text);
        Echo?.Invoke(text);
    }

    protected override void Wake() => Game.Log.Said += heard.Enqueue;

    protected override void Destroyed() => Game.Log.Said -= heard.Enqueue;

    protected override void Update(float seconds)
    {
        if (Running == null && travel.IsLoadingFinished && waiting.TryDequeue(out string? line)) Run(Obey(line));
        if (heard.IsEmpty) return;
        while (heard.TryDequeue(out string? text)) lines.AddRange(text.Split('\n'));
        lines.RemoveRange(0, Math.Max(0, lines.Count - KeptLines));
        Changed.OnNext(default);
    }

    async Task Obey(string line)
    {
        Running = line;
        try
        {
            Say(Prompt + line);
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            object? answer = Find(words[0], words.Length - 1).Run(Game.Scope, words[1..]);
            if (answer is Task<string> later) answer = await later;
            if (answer != null) Say($"{answer}");
        }
        catch (CommandException refusal) { Say(Refusal + refusal.Message); }
        finally { Running = null; }
    }

    Command Find(string name, int argumentCount)
    {
        var named = Commands.Where(command => command.Name.Equals(name, StringComparison.OrdinalIgnoreCase)).ToList();
        if (named.Count == 0) throw new CommandException($"There is no command '{name}'. Try: help, or: help {name}");
        return named.Find(command => command.ArgumentCount == argumentCount)
            ?? throw new CommandException($"It is written: {string.Join(", or: ", named.Select(command => command.Usage))}");
    }
}
