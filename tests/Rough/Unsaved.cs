using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Qel.Data;

namespace Tests.Rough;

/// <summary>Finds a forgotten <c>Save()</c>: a part of a record that is not in the files, although they have just been written.</summary>
static class Unsaved
{
    static readonly string[] excused =
    [
        // Clocks, which are saved from time to time or with the next deed.
        ".LevelPlayingTime", ".MarketFestData.CurrentProgress", ".ThiefData.CooldownProgress",
        // The work in the mine, which is saved with the time of the visit. What comes after that is caught up on.
        ".QuantityInProgress", ".blockState", ".collectOreRemain", ".timeProcess", ".oreQuantity", ".minerProduct",
        // The same blank shop is made at each start, until the first beanstalk grows.
        "BEANSTALK_SHOP_DATA.itemId",
    ];

    public static IEnumerable<string> PartsOf(UserData player) => player.CompareWithFiles()
        .SelectMany(record => Differences(record.Present, record.Stored).Select(path => $"{record.Name}{path}"))
        .Where(part => !excused.Any(part.EndsWith));

    /// <summary>Without the numbers of places in lists.</summary>
    static IEnumerable<string> Differences(object present, object? stored)
    {
        var leaves = LeavesOf(present);
        leaves.SymmetricExceptWith(LeavesOf(stored ?? new()));
        return leaves.Select(leaf => Regex.Replace(leaf.Path, @"\[\d+\]|\.\d+", "")).Distinct();
    }

    /// <summary>What is empty counts as not there: many records make such parts when they are first asked for them.</summary>
    static HashSet<(string Path, string Value)> LeavesOf(object record) =>
        [.. LeavesOf(JsonSerializer.SerializeToNode(record, RecordText.Form), "").Where(leaf => leaf.Value is not ("" or "0" or "0.0" or "false"))];

    static IEnumerable<(string Path, string Value)> LeavesOf(JsonNode? part, string path) => part switch
    {
        JsonObject members => members.SelectMany(member => LeavesOf(member.Value, $"{path}.{member.Key}")),
        JsonArray list => list.SelectMany((entry, place) => LeavesOf(entry, $"{path}[{place}]")),
        _ => [(path, $"{part}")],
    };
}
