using System.Text.RegularExpressions;

namespace Generators;

/// <summary>Knows under which names the arguments of reports go out.</summary>
/// <param name="table">In each line a name and the values that it may stand for: "user_rank: Rank(rank) Rank(userRank)". A dash stands for no name.</param>
sealed class Names(string table)
{
    readonly (string Name, string Value)[] usual = [..
        from line in table.Split('\n')
        let parts = line.Split([' ', ':', '\r'], StringSplitOptions.RemoveEmptyEntries)
        from value in parts.Skip(1)
        select (parts[0], value)];

    /// <summary>All arguments in their order.</summary>
    public IEnumerable<(string Name, string Value)> Find(string[] arguments) =>
        arguments.Select(argument => usual.FirstOrDefault(entry => Uses(entry.Value, argument)) is { Name: not null } known ? known : (Own(argument), argument))
            .Where(fact => fact.Item1 != "-").Distinct();

    /// <summary>What is asked for: "user_level boost_type=stageType".</summary>
    public IEnumerable<(string Name, string Value)> Find(string wanted, string[] arguments) =>
        from fact in wanted.Split([' '], StringSplitOptions.RemoveEmptyEntries)
        let parts = fact.Split(['='], 2)
        select (parts[0], parts.Length > 1 ? parts[1] : Value(parts[0].TrimStart('/'), arguments));

    string Value(string name, string[] arguments) =>
        usual.FirstOrDefault(entry => entry.Name == name && arguments.Any(argument => Uses(entry.Value, argument))).Value
        ?? arguments.FirstOrDefault(argument => Own(argument) == name) ?? name;

    static bool Uses(string value, string argument) => Regex.IsMatch(value, $@"\b{argument}\b");

    /// <summary>orderRate as order_rate.</summary>
    static string Own(string argument) => Regex.Replace(argument, "(?<=[a-z0-9])(?=[A-Z])", "_").ToLowerInvariant();
}
