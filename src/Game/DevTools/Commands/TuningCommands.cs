using Qel.Data;
using Qel.Events;
using Qel.Features;

namespace Qel.DevTools;

/// <summary>Tries other numbers than the sheets have, until the game ends. Nothing else may change a configuration.</summary>
static class TuningCommands
{
    enum FestField { Multiplier, Duration, Cooldown, UnlockMap, UnlockLevel }

    enum LoneWolfField { Cooldown, Hp, Speed, BeHitSpeed, BeHitDuration, EscapeDuration, StealDuration }

    enum TrioField { Hp, Speed, BeHitSpeed }

    public static readonly Command[] All =
    [
        new("configMf", "Modify Market Fest Config", (MarketFestConfig fest, FestField field, int value) => Set(fest, $"{field}", value)),
        new("configThief1", "Modify Thief Config", (ThiefConfig thief, LoneWolfField field, float value) =>
            Set(field == LoneWolfField.Cooldown ? thief : thief.LoneWolf, $"{field}", value)),
        new("configThief3", "Modify Thief Config", (ThiefConfig thief, TrioField field, float value) => Set(thief.ThievesTrio, $"{field}", value)),
        new("setPrestigePercent", "Set Prestige Percent", SetPrestigePercent),
        new("q", "Quality level", (Game game, int level) => game.QualityLevel = level.Within(0, 2)),
        new("cam", "Camera sort mode: 1 draws near things first, any other as they come", (Game game, int mode) =>
            (game.View.IsSortedByDistance = mode == 1) ? "Front to back" : "No distance sort"),
    ];

    /// <summary>Changes a value by reflection, since the members of a configuration have no setters for the game to call.</summary>
    static void Set(object config, string field, float value)
    {
        var member = config.GetType().GetProperty(field == nameof(TrioField.BeHitSpeed) ? nameof(HeistData.BeHitSpeedReduction) : field)!;
        member.SetValue(config, member.PropertyType == typeof(int) ? (int)value : (object)value);
    }

    static void SetPrestigePercent(WorldConfig worlds, int world, float share)
    {
        int place = Array.FindIndex(worlds.Collection, known => known.Id == world);
        if (place < 0) throw new CommandException($"Cannot find world with id {world}");
        worlds.Collection[place] = worlds.Collection[place] with { PrestigeCompletionCondition = share };
    }
}
