using Qel.Beanstalk;
using Qel.Data;
using Qel.Features;
using Qel.Gacha;
using Qel.Miner;
using Qel.Progression;
using Qel.Shop;
using System.Globalization;

namespace Qel.DevTools;

/// <summary>Each brings some waits nearer to their end, by so many minutes.</summary>
static class TimerCommands
{
    public static readonly Command[] All =
    [
        new("skip", "Skip Countdown Time by x minute(s)", SkipCountdowns),
        new("skip_escd", "Skip Emergency Supply Cooldown", SkipSupply),
        new("skip_beanbox", "Skip beanstalk Emergency Supply Cooldown", SkipBeanstalkSupply),
        new("skip_minerbox", "Skip miner Emergency Supply Cooldown", (UserData player, int minutes) =>
        {
            player.NextMinerEmergencySupplyTriggerTime = Sooner(player.NextMinerEmergencySupplyTriggerTime, minutes);
        }),
        new("skipIAPTime", "Skip IAP Time", SkipOffers),
        new("skipvipcardtime", "Skip Vip Card Time", (VipCardManager card, int minutes) =>
        {
            card.Record.NextDailyRewards = Sooner(card.Record.NextDailyRewards, minutes);
            card.Record.End = Sooner(card.Record.End, minutes);
        }),
    ];

    static DateTime Now => Game.Current.Wall.Local;

    /// <summary>No sooner than now. What is over already, or was never set, stays as it is.</summary>
    static long Sooner(long ticks, int minutes) =>
        ticks <= Now.Ticks ? ticks : Math.Max(Now.Ticks, ticks - minutes.Within(0, int.MaxValue) * TimeSpan.TicksPerMinute);

    static DateTime Sooner(DateTime time, int minutes) => new(Sooner(time.Ticks, minutes), time.Kind);

    static void SkipCountdowns(Game game, UserData player, int minutes)
    {
        player.FreeChests.NextFreeSetTime = Sooner(player.FreeChests.NextFreeSetTime, minutes);
        player.FreeChests.NextRefillAllAdvanceSetTime = Sooner(player.FreeChests.NextRefillAllAdvanceSetTime, minutes);
        player.FreeChests.UpdateCurrentAdvanceSetCount();
        SkipSupply(player, minutes);
        SkipBeanstalkSupply(player, minutes);
        foreach (var world in player.WorldData) player.UpdateWorldClaimRewardTime(world.Id, Sooner(world.NextClaimRewardTime, minutes));
        SkipBoost(player, minutes.Within(0, 10_000_000));
        game.Scope.Find<BoosterArea>()?.Load();
    }

    static void SkipSupply(UserData player, int minutes) => player.NextEmergencySupplyTriggerTime = Sooner(player.NextEmergencySupplyTriggerTime, minutes);

    static void SkipBeanstalkSupply(UserData player, int minutes) =>
        player.NextBeanstalkEmergencySupplyTriggerTime = Sooner(player.NextBeanstalkEmergencySupplyTriggerTime, minutes);

    /// <summary>The witch keeps when she began, so that moves into the past.</summary>
    static void SkipBoost(UserData player, int minutes)
    {
        var witch = player.ReadBoosterData();
        var culture = CultureInfo.InvariantCulture;
        if (!DateTime.TryParseExact(witch.CurrentDoubleSpeedTime, BoosterArea.Pattern, culture, default, out var start)) return;
        witch.CurrentDoubleSpeedTime = start.AddMinutes(-minutes).ToString(BoosterArea.Pattern, culture);
        player.SaveBoosterData(witch);
    }

    static void SkipOffers(StarterPackManager starterPack, DailyOffersManager daily, GoldVaultManager vault, TreasureTrailManager trail, int minutes)
    {
        OfferRecord[] offers = [starterPack.Record, daily.Record, vault.Record, trail.Record];
        foreach (var offer in offers) offer.End = Sooner(offer.End, minutes);
        trail.Record.NextReset = Sooner(trail.Record.NextReset, minutes);
    }
}
