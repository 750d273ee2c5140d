using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Generators;

/// <summary>
/// Writes what the reports of the game do. Of
/// <code>
/// [Appsflyer("unlock_map", "target_map user_level /af_place=place")]
/// public partial void LogUnlockMap(int userLevel, int unlockedMapId, string place);
/// </code>
/// it makes
/// <code>
/// public partial void LogUnlockMap(int userLevel, int unlockedMapId, string place)
/// {
///     Appsflyer.Send("zur_unlock_map", ("zur_target_map", Fact.Of(unlockedMapId)), ("zur_user_level", Fact.Of(userLevel)), ("af_place", Fact.Of(place)));
/// }
/// </code>
/// </summary>
[Generator]
public sealed class ReportWriter : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var catalogues = context.SyntaxProvider.ForAttributeWithMetadataName("Qel.Analytics.UsualNamesAttribute", (_, _) => true,
            (found, _) => WriteAll((INamedTypeSymbol)found.TargetSymbol, new Names((string)found.Attributes[0].ConstructorArguments[0].Value!)));
        context.RegisterSourceOutput(catalogues, (output, source) => output.AddSource("Reports.g.cs", source));
    }

    static string WriteAll(INamedTypeSymbol catalogue, Names names)
    {
        var reports = catalogue.GetMembers().OfType<IMethodSymbol>().Where(method => method.IsPartialDefinition);
        return $$"""
            namespace {{catalogue.ContainingNamespace}};

            partial class {{catalogue.Name}}
            {
            {{string.Join("\n", reports.Select(report => Write(report, names)))}}
            }
            """;
    }

    static string Write(IMethodSymbol report, Names names)
    {
        var declaration = (MethodDeclarationSyntax)report.DeclaringSyntaxReferences[0].GetSyntax();
        var arguments = report.Parameters.Select(argument => $"{argument.Type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat)} {argument.Name}");
        var events = report.GetAttributes().Where(mark => mark.AttributeClass!.BaseType!.Name == "SentAttribute");
        return $$"""
                {{declaration.Modifiers}} void {{report.Name}}({{string.Join(", ", arguments)}})
                {
            {{string.Join("\n", events.Select(sent => Send(sent, report, names)))}}
                }
            """;
    }

    /// <summary>Writes the line that sends an event to the place that the attribute is called after.</summary>
    static string Send(AttributeData sent, IMethodSymbol report, Names names)
    {
        string sink = sent.AttributeClass!.Name.Replace("Attribute", "");
        string[] arguments = [.. report.Parameters.Select(argument => argument.Name)];
        var facts = sent.ConstructorArguments[1].Value is string wanted ? names.Find(wanted, arguments) : names.Find(arguments);
        string[] parts = [Full((string)sent.ConstructorArguments[0].Value!), .. facts.Select(fact => $"({Full(fact.Name)}, Fact.Of({fact.Value}))")];
        return $"        {sink}.Send({string.Join(", ", parts)});";

        string Full(string name) => name[0] == '/' ? $"\"{name.Substring(1)}\"" : $"$\"{{{sink}Manager.HeaderPrefix}}_{name}\"";
    }
}
