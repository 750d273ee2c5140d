using System.Reflection;
using System.Runtime.CompilerServices;
using Engine.Core;
using Engine.Reactive;
using Engine.Scenes;
using R3;

namespace Tests.House;

/// <summary>
/// Follows compiled code from what is called from outside to all that this uses, and notes who was the first to use it.
/// An event or a message is used by those who listen. What is marked as unused is not followed.
/// </summary>
sealed class Usage
{
    readonly Dictionary<(Module, int), string> users = [];
    readonly Dictionary<(Module, int), MethodBase> written;
    readonly HashSet<(Module, int)> implemented;
    readonly HashSet<Type> sent = [];
    readonly Queue<MethodBase> ahead;

    public Usage(Type[] types)
    {
        written = types.SelectMany(References.MethodsOf).ToDictionary(Id);
        implemented = [.. from type in types
                          where !type.IsInterface
                          from face in type.GetInterfaces()
                          from method in type.GetInterfaceMap(face).TargetMethods
                          select Id(method)];
        ahead = new(written.Values.Where(method => IsCalledFromOutside(method) && !IsMarked(method) && !IsWrittenByCompiler(method)));
        while (ahead.TryDequeue(out var user)) Follow(user);
    }

    /// <summary>Messages that are sent to nobody.</summary>
    public IEnumerable<Type> Unheard => sent.Where(message => UserOf(message) == null);

    /// <returns>One who uses it; null if nobody does.</returns>
    public string? UserOf(MemberInfo member) => users.GetValueOrDefault(Id(member is PropertyInfo property ? ReaderOf(property) : member));

    /// <summary>What is called to read it, or to write it where it cannot be read.</summary>
    static MethodInfo ReaderOf(PropertyInfo property)
    {
        var reader = property.GetMethod ?? property.SetMethod!;
        return IsExtension(property.DeclaringType!) ? property.DeclaringType!.DeclaringType!.GetMethod(reader.Name, References.Declared)! : reader;
    }

    /// <summary>The properties of an <c>extension</c> stand in a type of their own, but the code that is called in the one around it.</summary>
    static bool IsExtension(Type type) => type.Name.StartsWith("<G>");

    /// <summary>By the system, by the one whom it overrides, by the gallery; and sheets and saves fill what can be written.</summary>
    public bool IsCalledFromOutside(MethodBase method) =>
        method is not MethodInfo called || called == called.Module.Assembly.EntryPoint
        || called.GetBaseDefinition() != called || implemented.Contains(Id(called)) || IsWrittenByCompiler(called)
        || References.IsForGallery(called) || PropertyOf(called) is { CanWrite: true }
        || called.DeclaringType!.IsAssignableTo(typeof(Delegate)) || called.DeclaringType.IsAssignableTo(typeof(Attribute));

    public static bool IsMarked(MethodBase method) =>
        method.IsDefined(typeof(UnusedAttribute)) || PropertyOf(method)?.IsDefined(typeof(UnusedAttribute)) == true
        || method is MethodInfo { IsVirtual: true } own && own.GetBaseDefinition() is var first && first != own && IsMarked(first);

    /// <summary>As the equality of records. Lambdas are written by somebody.</summary>
    static bool IsWrittenByCompiler(MethodBase method) =>
        method.Name is "<Clone>$" or "get_EqualityContract"
        || method.IsDefined(typeof(CompilerGeneratedAttribute)) && !method.Name.StartsWith('<') && PropertyOf(method) == null;

    /// <summary>The property that a method reads or writes.</summary>
    static PropertyInfo? PropertyOf(MethodBase method) =>
        method.Name is ['g' or 's', 'e', 't', '_', .. var name]
            ? method.DeclaringType!.GetNestedTypes(References.Declared).Where(IsExtension).Append(method.DeclaringType)
                .SelectMany(type => type.GetProperties(References.Declared)).FirstOrDefault(property => property.Name == name)
            : null;

    void Follow(MethodBase user)
    {
        MethodBase? asked = null;
        foreach (var used in References.MembersIn(user).OfType<MethodBase>())
        {
            bool isEvent = IsEvent((used as MethodInfo)?.ReturnType);
            if (asked != null && (isEvent || used.Module == typeof(Subject<>).Module || Raises(used)))
            {
                if (!Raises(used)) Add(asked, user);
                asked = null;
            }
            if (isEvent) asked = used;
            else Add(used, user);
            if (used.IsGenericMethod && (used.DeclaringType == typeof(Broker) || used.DeclaringType == typeof(Component))) AddMessage(used, user);
        }
        Add(asked, user);
    }

    /// <summary>Whoever listens to an event takes it as an <see cref="Observable{T}"/>.</summary>
    static bool Raises(MethodBase method) =>
        method.Name == nameof(Subject<>.OnNext) || method.GetParameters().Any(given => IsEvent(given.ParameterType));

    static bool IsEvent(Type? type) => type is { IsGenericType: true } && type.GetGenericTypeDefinition() == typeof(Subject<>);

    void AddMessage(MethodBase method, MethodBase user)
    {
        var message = method.GetGenericArguments()[0];
        if (message.IsGenericParameter) return; // passed on within the engine
        if (method.Name == nameof(Broker.Publish)) sent.Add(message);
        else Add(message, user);
    }

    void Add(MemberInfo? used, MethodBase user)
    {
        if (used == null || Id(used) == Id(user)) return;
        if (!users.TryAdd(Id(used), $"{Writer(user).Name}.{References.WrittenName(user.Name)}")) return;
        if (written.TryGetValue(Id(used), out var next) && !IsCalledFromOutside(next) && !IsMarked(next)) ahead.Enqueue(next);
    }

    /// <summary>The type in whose text a method stands.</summary>
    static Type Writer(MethodBase method)
    {
        var type = method.DeclaringType!;
        while (type.Name.StartsWith('<') && type.DeclaringType is { } outer) type = outer;
        return type;
    }

    static (Module, int) Id(MemberInfo member) => (member.Module, member.MetadataToken);
}
