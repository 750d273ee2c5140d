using System.Reflection;
using Engine.Core;

namespace Tests.House;

/// <summary>What nothing uses either says so, or goes. <see cref="UnusedAttribute"/> tells what may stay.</summary>
public sealed class UnusedTests
{
    static readonly string[] game = ["Art", "Game", "Server", "ServerHost", "Play"];

    /// <summary>Boxes of tools, which may have more of them than this game needs.</summary>
    static readonly string[] tools = ["Engine", "Desktop", "Protocol"];

    static readonly Type[] types = [.. game.Concat(tools).SelectMany(room => Assembly.Load(room).GetTypes())];

    /// <summary>The feature in <see cref="PlugInTests"/> stands for those to come.</summary>
    static readonly Usage usage = new([.. types, .. Assembly.Load("Importer").GetTypes(), .. typeof(PlugInTests).GetNestedTypes(References.Declared)]);

    [Fact]
    public void WhatNothingUsesSaysSo()
    {
        var implemented = types.Where(type => !type.IsInterface).SelectMany(Implemented).ToHashSet();
        var silent = from type in types
                     where game.Contains(type.Assembly.GetName().Name) && !type.Name.StartsWith('<') && !type.IsAssignableTo(typeof(Attribute))
                     from method in type.GetMethods(References.Declared)
                     where usage.UserOf(method) == null && !Usage.IsMarked(method) && !IsCalledFromOutside(method) && !implemented.Contains(method)
                     select $"{type}.{method.Name}({string.Join(", ", method.GetParameters().Select(given => given.Name))})";
        var unheard = usage.Unheard.Where(message => !message.IsDefined(typeof(UnusedAttribute))).Select(message => $"{message}, which nobody hears");
        Expect("Nothing in the game uses these. Delete them, or mark them with [Unused] if they are what that is for:", [.. silent, .. unheard]);
    }

    [Fact]
    public void WhatSaysSoIsUnused()
    {
        var marked = types.Concat(types.SelectMany(type => type.GetMembers(References.Declared))).Where(member => member.IsDefined(typeof(UnusedAttribute)));
        var wrong = from member in marked.Distinct()
                    let user = usage.UserOf(member)
                    where user != null
                    select $"{member.DeclaringType}.{member.Name} by {user}";
        Expect("These are used. Take [Unused] off them:", wrong);
    }

    static void Expect(string none, IEnumerable<string> names)
    {
        string[] lines = [.. names.Distinct().Order()];
        Assert.True(lines.Length == 0, string.Join('\n', [none, .. lines]));
    }

    static IEnumerable<MethodInfo> Implemented(Type type) => type.GetInterfaces().SelectMany(face => type.GetInterfaceMap(face).TargetMethods);

    /// <summary>
    /// By the system, by the one whom it overrides, by the gallery; and sheets and saves fill what can be written.
    /// Private and protected ones go with their type.
    /// </summary>
    static bool IsCalledFromOutside(MethodInfo method) =>
        method.IsPrivate || method.IsFamily || Usage.IsWrittenByCompiler(method) || Usage.IsGenerated(method)
        || method.GetBaseDefinition() != method || References.IsForGallery(method) || Usage.PropertyOf(method) is { CanWrite: true }
        || method.DeclaringType!.IsAssignableTo(typeof(Delegate)) || method == method.Module.Assembly.EntryPoint;
}
