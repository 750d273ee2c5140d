using System.Reflection;
using System.Runtime.ExceptionServices;

namespace Qel.DevTools;

/// <summary>A command cannot do what it was asked to. The message is for the one who has typed it.</summary>
sealed class CommandException(string message) : Exception(message);

/// <summary>A line in the console's table. The same name may stand there again with another number of arguments.</summary>
/// <param name="Effect">
/// Its parameters that are numbers, texts, durations or choices are typed by the developer; all others are services of the open scene.
/// What it returns is the answer, and a task is waited for.
/// </param>
sealed record Command(string Name, string Description, Delegate Effect)
{
    readonly ParameterInfo[] parameters = Effect.Method.GetParameters();

    public int ArgumentCount => parameters.Count(IsTyped);

    public string Usage => string.Join(' ', [Name, .. parameters.Where(IsTyped).Select(Arguments.Describe)]);

    /// <summary>The first service that it needs and does not find.</summary>
    public Type? MissingIn(Scope scope) =>
        parameters.FirstOrDefault(wanted => !IsTyped(wanted) && Serve(wanted.ParameterType, scope) == null)?.ParameterType;

    /// <exception cref="CommandException">It was refused.</exception>
    public object? Run(Scope scope, IEnumerable<string> words)
    {
        if (MissingIn(scope) is { } missing) throw new CommandException($"{Name} does not work here: there is no {missing.Name}.");
        var rest = new Queue<string>(words);
        object?[] values = [.. parameters.Select(wanted => IsTyped(wanted) ? Arguments.Read(wanted, rest.Dequeue()) : Serve(wanted.ParameterType, scope))];
        try { return Effect.DynamicInvoke(values); }
        catch (TargetInvocationException wrapped)
        {
            ExceptionDispatchInfo.Throw(wrapped.InnerException!);
            throw;
        }
    }

    static bool IsTyped(ParameterInfo parameter) => parameter.ParameterType.IsValueType || parameter.ParameterType == typeof(string);

    static object? Serve(Type type, Scope scope) => type == typeof(Game) ? Game.Current : scope.Find(type);
}
