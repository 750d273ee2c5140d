using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Qel.Gallery;

namespace Tests.House;

/// <summary>Reads from compiled code which types a type uses. Source would not tell: global usings and <c>var</c> hide them.</summary>
static partial class References
{
    public const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly Dictionary<short, OpCode> codes = typeof(OpCodes).GetFields()
        .Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(code => code.Value);

    /// <summary>What a type uses, with the member that does. What only its exhibits use is left out.</summary>
    public static IEnumerable<(string Member, Type Used)> Of(Type type)
    {
        var exhibits = type.GetMethods(Declared).Where(IsForGallery).Select(method => method.Name).ToHashSet();
        return from use in InAndBelow(type, within: null)
               where !exhibits.Contains(use.Member)
               from used in PartsOf(use.Used)
               select (use.Member, used);
    }

    public static bool IsForGallery(MethodInfo method) =>
        PartsOf(method.ReturnType).Contains(typeof(Exhibit)) || method.GetParameters().Any(given => given.ParameterType == typeof(Stand));

    /// <param name="within">The method for which the compiler has made this type.</param>
    static IEnumerable<(string Member, Type? Used)> InAndBelow(Type type, string? within)
    {
        if (!type.IsDefined(typeof(CompilerGeneratedAttribute)))
        {
            foreach (var above in type.GetInterfaces().Append(type.BaseType)) yield return (type.Name, above);
            foreach (var field in type.GetFields(Declared)) yield return (WrittenName(field.Name), field.FieldType);
        }
        foreach (var method in MethodsOf(type))
            foreach (var used in In(method)) yield return (within ?? WrittenName(method.Name), used);
        foreach (var nested in type.GetNestedTypes(Declared))
        {
            string written = WrittenName(nested.Name);
            foreach (var use in InAndBelow(nested, written == nested.Name ? within : written)) yield return use;
        }
    }

    static IEnumerable<Type?> In(MethodBase method)
    {
        foreach (var given in method.GetParameters()) yield return given.ParameterType;
        yield return (method as MethodInfo)?.ReturnType;
        foreach (var member in MembersIn(method))
        {
            yield return member as Type ?? member.DeclaringType;
            if (member is not MethodInfo { IsGenericMethod: true } generic) continue;
            foreach (var argument in generic.GetGenericArguments()) yield return argument;
        }
    }

    /// <summary>What a type declares itself: methods, constructors, and what reads and writes its properties.</summary>
    public static IEnumerable<MethodBase> MethodsOf(Type type) => type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared));

    /// <summary>What the code of a method names, in its order.</summary>
    public static IEnumerable<MemberInfo> MembersIn(MethodBase method)
    {
        byte[] body = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        var ofType = method.DeclaringType!.GetGenericArguments();
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (int at = 0; at < body.Length;)
        {
            var code = codes[body[at] == 0xFE ? (short)(0xFE00 | body[at + 1]) : body[at]];
            at += code.Size;
            if (code.OperandType is OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineType or OperandType.InlineTok)
                yield return method.Module.ResolveMember(BitConverter.ToInt32(body, at), ofType, ofMethod)!;
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, at),
                _ => 4,
            };
        }
    }

    /// <summary>A list of arrays of orders uses orders.</summary>
    static IEnumerable<Type> PartsOf(Type? type) => type switch
    {
        null or { IsGenericParameter: true } => [],
        { HasElementType: true } => PartsOf(type.GetElementType()),
        _ => type.GenericTypeArguments.SelectMany(PartsOf).Append(type),
    };

    /// <summary>Lambdas, local functions and iterators carry the name of the member in which they were written.</summary>
    public static string WrittenName(string name) => Generated().Match(name) is { Success: true } match ? match.Groups[1].Value : name;

    [GeneratedRegex(@"^<+([\w.]+)>")]
    private static partial Regex Generated();
}
