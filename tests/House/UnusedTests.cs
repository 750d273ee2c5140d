using System.CodeDom.Compiler;
using System.Reflection;
using Engine.Core;
using R3;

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
        var silent = from type in types
                     where game.Contains(type.Assembly.GetName().Name) && !type.Name.StartsWith('<')
                     from method in type.GetMethods(References.Declared)
                     where usage.UserOf(method) == null && !Usage.IsMarked(method) && !usage.IsCalledFromOutside(method) && !GoesWithOthers(method)
                     select $"{type}.{method.Name}({string.Join(", ", method.GetParameters().Select(given => given.Name))})";
        var unheard = usage.Unheard.Where(message => !message.IsDefined(typeof(UnusedAttribute))).Select(message => $"{message}, which nobody hears");
        Expect("Nothing in the game uses these. Delete them, or mark them with [Unused] if they are what that is for:", [.. silent, .. unheard]);
    }

    [Fact]
    public void WhatSaysSoIsUnused()
    {
        var wrong = from member in types.Concat(types.SelectMany(type => type.GetMembers(References.Declared)))
                    let user = member.IsDefined(typeof(UnusedAttribute)) ? usage.UserOf(member) : null
                    where user != null
                    select $"{member.DeclaringType}.{member.Name} by {user}";
        Expect("These are used. Take [Unused] off them:", wrong);
    }

    [Fact]
    public void OnlyWhatLeadsSomewhereCounts()
    {
        var usage = new Usage([typeof(Shop), .. typeof(Shop).GetNestedTypes(References.Declared)]);
        var used = typeof(Shop).GetMethods().Where(method => usage.UserOf(method) != null).Select(method => method.Name);
        Assert.Equal(["get_Heard", "Greet"], used);
    }

    /// <summary>A customer is greeted, and a bell heard. Another bell only rings, and two clerks keep each other busy.</summary>
    sealed class Shop
    {
        public Shop()
        {
            Action open = () => Greet();
            Heard.Subscribe(_ => open());
            Rung.OnNext(default);
        }

        public Subject<Unit> Heard => new();
        public Subject<Unit> Rung => new();
        public void Greet() { }
        public void Fetch() => Bring();
        public void Bring() => Fetch();
    }

    static void Expect(string none, IEnumerable<string> names)
    {
        string[] lines = [.. names.Distinct().Order()];
        Assert.True(lines.Length == 0, string.Join('\n', [none, .. lines]));
    }

    /// <summary>With its type, or with the report of which it is the short form.</summary>
    static bool GoesWithOthers(MethodInfo method) => method.IsPrivate || method.IsFamily || method.IsDefined(typeof(GeneratedCodeAttribute));
}
