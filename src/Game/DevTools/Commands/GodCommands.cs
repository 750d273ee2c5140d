using Qel.Data;
using Qel.Gacha;

namespace Qel.DevTools;

static class GodCommands
{
    public static readonly Command[] All =
    [
        new("relic", "Add relic", AddRelic),
        new("relicall", "Add all relic", (UserData player, PantheonConfig gods) => AddAllRelics(player, gods, 999)),
        new("relicall", "Add all relic", AddAllRelics),
        new("pantheonReset", "Reset pantheon", Reset),
        new("pantheonReset", "Reset all pantheon", ResetAll),
        new("pantheon100", "pantheon  trigger chance 100", (PantheonManager gods) => gods.CheatTriggerAllChance = !gods.CheatTriggerAllChance),
        new("pantheonOn", "pantheon trigger all", (PantheonManager gods) =>
        {
            gods.CheatTriggerAllChance = !gods.CheatTriggerAllChance;
            return gods.CheatAllAvailable = !gods.CheatAllAvailable;
        }),
        new("godup", "UpgradeGod", (UserData player) => player.AddGodPoint(10)),
        new("godup", "UpgradeGod", (UserData player, int points) => player.AddGodPoint(points.Within(0, 1_000_000))),
    ];

    static void AddRelic(UserData player, PantheonConfig gods, string card)
    {
        var god = gods.GetConfigFromCardId(card)
            ?? throw new CommandException($"The relics are: {string.Join(", ", gods.Collection.Values.Select(known => known.CardId))}.");
        player.AddItemPantheonRelic(god.Id, 1, gachaSet: null);
    }

    static void AddAllRelics(UserData player, PantheonConfig gods, int count)
    {
        foreach (string god in gods.Collection.Keys) player.AddItemPantheonRelic(god, count, gachaSet: null);
    }

    static void Reset(UserData player, string god)
    {
        var data = player.PantheonData;
        if (!data.PantheonOwned.Remove(god))
            throw new CommandException($"The player has: {string.Join(", ", data.PantheonOwned.Keys.DefaultIfEmpty("no god"))}.");
        if (data.UnClaimRewards.ContainsKey(god)) data.UnClaimRewards[god] = new(PantheonType.None, 0, []);
        player.SavePantheonData();
    }

    static void ResetAll(UserData player)
    {
        var data = player.PantheonData;
        foreach (string god in data.PantheonOwned.Keys.ToList()) Reset(player, god);
        data.GodLevel = data.GodPoint = data.GodPointTotal = 0;
        data.OrderCompleted = data.CountWatchAdsSupply = data.CountWatchAdsBoost = data.DayOfYearRecord = 0;
        player.SavePantheonData();
    }
}
