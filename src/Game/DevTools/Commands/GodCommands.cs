using Qel.Data;
using Qel.Gacha;

namespace Qel.DevTools;

static class GodCommands
{
    public static readonly Command[] All =
    [
        new("relic", "Add relic", AddRelic),
        new("relicall", "Add all relic", (KnownGods gods, PantheonConfig table) => AddAllRelics(gods, table, 999)),
        new("relicall", "Add all relic", AddAllRelics),
        new("pantheonReset", "Reset pantheon", Reset),
        new("pantheonReset", "Reset all pantheon", ResetAll),
        new("pantheon100", "pantheon  trigger chance 100", (PantheonManager gods) => gods.CheatTriggerAllChance = !gods.CheatTriggerAllChance),
        new("pantheonOn", "pantheon trigger all", (PantheonManager gods) =>
        {
            gods.CheatTriggerAllChance = !gods.CheatTriggerAllChance;
            return gods.CheatAllAvailable = !gods.CheatAllAvailable;
        }),
        new("godup", "UpgradeGod", (KnownGods gods) => gods.AddGodPoint(10)),
        new("godup", "UpgradeGod", (KnownGods gods, int points) => gods.AddGodPoint(points.Within(0, 1_000_000))),
    ];

    static void AddRelic(KnownGods gods, PantheonConfig table, string card)
    {
        var god = table.GetConfigFromCardId(card)
            ?? throw new CommandException($"The relics are: {string.Join(", ", table.Collection.Values.Select(known => known.CardId))}.");
        gods.AddItemPantheonRelic(god.Id, 1);
    }

    static void AddAllRelics(KnownGods gods, PantheonConfig table, int count)
    {
        foreach (string god in table.Collection.Keys) gods.AddItemPantheonRelic(god, count);
    }

    static void Reset(KnownGods gods, string god)
    {
        var data = gods.PantheonData;
        if (!data.PantheonOwned.Remove(god))
            throw new CommandException($"The player has: {string.Join(", ", data.PantheonOwned.Keys.DefaultIfEmpty("no god"))}.");
        if (data.UnClaimRewards.ContainsKey(god)) data.UnClaimRewards[god] = new(PantheonType.None, 0, []);
        gods.SavePantheonData();
    }

    static void ResetAll(KnownGods gods)
    {
        var data = gods.PantheonData;
        foreach (string god in data.PantheonOwned.Keys.ToList()) Reset(gods, god);
        data.GodLevel = data.GodPoint = data.GodPointTotal = 0;
        data.OrderCompleted = data.CountWatchAdsSupply = data.CountWatchAdsBoost = data.DayOfYearRecord = 0;
        gods.SavePantheonData();
    }
}
