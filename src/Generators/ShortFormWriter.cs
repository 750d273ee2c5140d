using Microsoft.CodeAnalysis;

namespace Generators;

/// <summary>
/// Gives each public report a short form that fills in world, level, purses and times by itself. Of
/// <code>LogOrderReject(int mapId, int userLevel, string orderItem)</code>
/// it makes
/// <code>public void LogOrderReject(string orderItem) => LogOrderReject((int)(MapNumber), (int)(userData.Level), orderItem);</code>
/// </summary>
[Generator]
public sealed class ShortFormWriter : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var reporters = context.SyntaxProvider.ForAttributeWithMetadataName("Qel.Analytics.FillsInAttribute", (_, _) => true, (found, _) =>
        {
            string table = (string)found.Attributes[0].ConstructorArguments[0].Value!;
            return WriteAll((INamedTypeSymbol)found.TargetSymbol, ReadValues(table));
        });
        context.RegisterSourceOutput(reporters, (output, source) => output.AddSource("ShortForms.g.cs", source));
    }

    /// <summary>Reads what the short forms fill in, by the names of the arguments. Each line is like "Session: session sessionId".</summary>
    static Dictionary<string, string> ReadValues(string table)
    {
        var values = new Dictionary<string, string>();
        foreach (string[] line in table.Split('\n').Select(line => line.Split(':')))
        {
            foreach (string argument in line[1].Trim().Split(' ')) values.Add(argument, line[0]);
        }
        return values;
    }

    static string WriteAll(INamedTypeSymbol reporter, Dictionary<string, string> values)
    {
        var shortForms =
            from report in reporter.GetMembers().Concat(reporter.BaseType!.GetMembers()).OfType<IMethodSymbol>()
            where report is { DeclaredAccessibility: Accessibility.Public, IsOverride: false } && report.Name.StartsWith("Log")
            where report.Parameters.Any(argument => values.ContainsKey(argument.Name))
            select Write(report, values);
        return $$"""
            namespace {{reporter.ContainingNamespace}};

            partial class {{reporter.Name}}
            {
            {{string.Join("\n", shortForms)}}
            }
            """;
    }

    static string Write(IMethodSymbol report, Dictionary<string, string> values)
    {
        var asked = report.Parameters.Where(argument => !values.ContainsKey(argument.Name)).Select(argument => $"{TypeOf(argument)} {argument.Name}");
        var passed = report.Parameters.Select(Pass);
        return $"""
                [System.CodeDom.Compiler.GeneratedCode("{nameof(ShortFormWriter)}", null)]
                public void {report.Name}({string.Join(", ", asked)}) => {report.Name}({string.Join(", ", passed)});
            """;

        string Pass(IParameterSymbol argument) => values.TryGetValue(argument.Name, out string value) ? $"({TypeOf(argument)})({value})" : argument.Name;
    }

    static string TypeOf(IParameterSymbol argument) => argument.Type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);
}
