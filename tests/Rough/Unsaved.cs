using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;
using Qel.Data;

namespace Tests;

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
        "BEANSTALK_SHOP_DATA..itemId",
    ];

    public static IEnumerable<string> PartsOf(UserData player) => player.CompareWithFiles()
        .SelectMany(record => Differences(record.Present, record.Stored).Select(path => $"{record.Name}.{path}"))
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
    [
        .. ((JContainer)JToken.FromObject(record)).Descendants().OfType<JValue>().Select(leaf => (leaf.Path, $"{leaf}"))
            .Where(leaf => leaf.Item2 is not ("" or "0" or "False")),
    ];
}
