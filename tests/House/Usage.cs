using System.CodeDom.Compiler;
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine.Core;
using Engine.Reactive;
using Engine.Scenes;
using Qel.Data;
using R3;

namespace Tests.House;

/// <summary>
/// Knows from compiled code who uses what. An event or a message is used by those who listen. What is itself marked as unused uses nothing.
/// </summary>
sealed class Usage
{
    readonly Dictionary<(Module, int), string> users = [];
    readonly HashSet<Type> sent = [];

    public Usage(IEnumerable<Type> callers)
    {
        foreach (var method in callers.SelectMany(References.MethodsOf).OrderBy(IsGenerated))
            if (!IsWrittenByCompiler(method) && !IsMarked(method) && (!IsGenerated(method) || UserOf(method) != null)) Note(method);
    }

    /// <summary>Messages that are sent to nobody.</summary>
    public IEnumerable<Type> Unheard => sent.Where(message => UserOf(message) == null);

    /// <returns>One who uses it; null if nobody does.</returns>
    public string? UserOf(MemberInfo member) =>
        users.GetValueOrDefault(Id(member is PropertyInfo property ? property.GetMethod ?? property.SetMethod! : member));

    public static bool IsMarked(MethodBase method) =>
        method.IsDefined(typeof(UnusedAttribute)) || PropertyOf(method)?.IsDefined(typeof(UnusedAttribute)) == true
        || method is MethodInfo { IsVirtual: true } own && own.GetBaseDefinition() is var first && first != own && IsMarked(first);

    /// <summary>Our generators write more than is needed, as the short form of every report.</summary>
    public static bool IsGenerated(MethodBase method) => method.IsDefined(typeof(GeneratedCodeAttribute));

    /// <summary>As the equality of records. Lambdas are written by somebody.</summary>
    public static bool IsWrittenByCompiler(MethodBase method) =>
        method.Name is "<Clone>$" or "get_EqualityContract"
        || method.IsDefined(typeof(CompilerGeneratedAttribute)) && !method.Name.StartsWith('<') && PropertyOf(method) == null;

    /// <summary>The property that a method reads or writes. Those of an <c>extension</c> stand in a type of their own.</summary>
    public static PropertyInfo? PropertyOf(MethodBase method) =>
        method.Name is ['g' or 's', 'e', 't', '_', .. var name]
            ? method.DeclaringType!.GetNestedTypes(References.Declared).Where(type => type.Name.StartsWith("<G>")).Append(method.DeclaringType)
                .SelectMany(type => type.GetProperties(References.Declared)).FirstOrDefault(property => property.Name == name)
            : null;

    void Note(MethodBase user)
    {
        MethodBase? asked = null;
        foreach (var used in References.MembersIn(user).OfType<MethodBase>())
        {
            bool isEvent = IsEvent(used);
            if (isEvent || used.Module == typeof(Subject<>).Module || used.DeclaringType == typeof(KeptValues))
            {
                bool isRaised = used.Name is nameof(Subject<>.OnNext) or nameof(KeptValues.Set);
                if (!isRaised) Add(asked, user);
                asked = isEvent ? used : null;
            }
            if (!isEvent) Add(used, user);
            if (used.IsGenericMethod && (used.DeclaringType == typeof(Broker) || used.DeclaringType == typeof(Component))) NoteMessage(used, user);
        }
        Add(asked, user);
    }

    void NoteMessage(MethodBase method, MethodBase user)
    {
        var message = method.GetGenericArguments()[0];
        if (message.IsGenericParameter) return; // passed on within the engine
        if (method.Name == nameof(Broker.Publish)) sent.Add(message);
        else Add(message, user);
    }

    void Add(MemberInfo? used, MethodBase user)
    {
        if (used == null || Id(used) == Id(user) || used is MethodBase method && IsEvent(method) && Writer(user) == used.DeclaringType) return;
        users.TryAdd(Id(used), $"{Writer(user).Name}.{References.WrittenName(user.Name)}");
    }

    /// <summary>The type in whose text a method stands.</summary>
    static Type Writer(MethodBase method)
    {
        var type = method.DeclaringType!;
        while (type.Name.StartsWith('<') && type.DeclaringType is { } outer) type = outer;
        return type;
    }

    static bool IsEvent(MethodBase method) =>
        method is MethodInfo { ReturnType: { IsGenericType: true } type } && type.GetGenericTypeDefinition() == typeof(Subject<>);

    static (Module, int) Id(MemberInfo member) => (member.Module, member.MetadataToken);
}
