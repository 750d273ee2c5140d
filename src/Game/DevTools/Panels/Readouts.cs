/*
 * Turns the state of running game systems into plain text for debug panels. Each static class has
 * a Describe method that reads the objects it is given, changes nothing and returns a finished
 * string, so it can be called again and again. Where a feature can be locked, cooling down or
 * active, the first condition that holds decides the status, and so the order of the tests
 * matters.
 */
using Qel.Analytics;
using Qel.App;
using Qel.Data;
using Qel.Events;
using Qel.Features;
using Qel.Locks;
using Qel.Orders;
using Qel.Production;
using Qel.Shop;

namespace Qel.DevTools;

static class CameraStatusPanel
{
    /// <summary>
    /// Lists the conditions as lines with a box, such as "[x] Camera playing". The pointer counts
    /// as over the interface when no ray into the world is found for it. If no OrderCards is found,
    /// that half of the order test is simply false.
    /// </summary>
    public static string Describe(Game game, CameraController camera, WorldFrame frame, ViewManager views, TutorialManager tutorial)
    {
        (string Name, bool IsTrue)[] facts =
        [
            ("Dragging an object", camera.IsDraggingObject),
            ("Pointer over the interface", frame.World.RayAt(game.Screen.Pointer.At) == null),
            ("Stage info open", views.IsOpen<StageInfoView>()),
            ("Order open", views.IsOpen<PopupOrderView>() || game.Scope.Find<OrderCards>()?.Shown != null),
            ("Camera playing", camera.IsPlaying),
            ("Blocked by the tutorial", tutorial.IsDraggingBlocked),
            ("Playing the start sequence", camera.PlayingStartSequence),
        ];
        return string.Join('\n', facts.Select(fact => $"[{(fact.IsTrue ? 'x' : ' ')}] {fact.Name}"));
    }
}

static class CurrentProgressPanel
{
    /// <summary>
    /// Gives progress as "3/12". For a world without data the lookup is null, which prints as
    /// nothing, so only "/12" is left.
    /// </summary>
    public static string Describe(UserData player, WorldConfig worlds) =>
        $"{player.GetWorldData(player.CurrentWorld)?.CurrentProgressPoint}/{worlds.GetMaxProgressPoint(player.CurrentWorld)}";
}

static class MarketFestPanel
{
    public static string Describe(MarketFestManager fest, MarketFestConfig config)
    {
        // Picks the status together with the span that the progress is measured against: the
        // duration while active, the cooldown otherwise. A locked festival has no span, and null
        // becomes "-" below. With a span of 600 and a progress of 45.4, the remaining time is
        // 554.6, shown as 555.
        var (status, length) =
            !fest.IsUnlockedMarketFest ? ("Feature locked", null)
            : !fest.Data.IsUnlocked ? ("Not enough level", null)
            : fest.IsActive ? ("Active", config.Duration) : ("Cooldown", (float?)config.Cooldown);
        return $"""
            Status: {status}
            Remaining Time: {(length == null ? "-" : $"{length - fest.Data.CurrentProgress:0}")}
            Double speed: {fest.IsBoostActive}
            Multiplier: {config.Multiplier}
            Duration: {config.Duration} seconds
            Cooldown: {config.Cooldown} seconds
            Unlock Map: {config.UnlockMap}
            Unlock Level: {config.UnlockLevel}
            """;
    }
}

static class PlayerStatPanel
{
    public static string Describe(LogManager log, AdPart kept)
    {
        // Each entry brings its own line break, so the list hangs below its heading, and an empty
        // string means that no ad is on record.
        string ads = string.Concat(kept.WatchedAdCounts.Select(ad => $"\n  - {ad.Key}: {ad.Value}"));
        return $"""
            Session: {log.Session}
            Total Playing Time (this session): {Utility.TimeToString(TimeSpan.FromSeconds(log.TotalSessionDurationTime))}
            Total Playing Time (all sessions): {Utility.TimeToString(TimeSpan.FromSeconds(log.TotalRealPlayingTime))}
            {(ads == "" ? "No ad watched" : $"Ads Count:{ads}")}
            """;
    }
}

static class ThiefPanel
{
    public static string Describe(ThiefManager thieves, ThiefConfig config, UserData player, StageManager stages, OrderManager orders)
    {
        var record = player.MapData.ThiefData;
        // Each test takes for granted that those above it have failed: cooldown is told only of a
        // thief that is unlocked and has the level. The stuck areas are worked out only in the
        // last case, when the thief is active but not triggered.
        return "Status: " + (
            !thieves.IsInit ? "Not initialized"
            : !player.IsUnlockedThief ? "Locked"
            : !thieves.IsEnoughLevel ? "Not enough level"
            : !record.IsActive ? $"Cooldown\nCooldown: {Utility.TimeToString(TimeSpan.FromSeconds(config.Cooldown - record.CooldownProgress))}"
            : record.IsTriggered ? "Triggered"
            : $"{(player.IsThiefRequireDroppingWorker ? "Ready (requires dropping worker)" : "Ready")}\nStuck areas: {ListStuck(stages, orders)}");
    }

    /// <summary>Yellow are those that a thief would go for, as nobody has ordered their product.</summary>
    static string ListStuck(StageManager stages, OrderManager orders)
    {
        // Products that open orders still ask for; fulfilled orders no longer count. The query is
        // lazy and runs again for each area checked below.
        var ordered = orders.Orders.Where(order => !order.IsFulfilled).SelectMany(order => order.Requirements).Select(wanted => wanted.ResourceType);
        // The pattern also drops stages whose area is null. Only a stuck area, worked by hand or
        // by machine, gets as far as the select, which relies on its having a storage.
        var stuck =
            from stage in stages.UnlockedProductionStages
            let area = stage.ResourceArea
            where area is { MethodType: GetResourceMethodType.ByHand or GetResourceMethodType.ByMachine, IsStuck: true }
            let color = ordered.Contains(area.ProductType) ? "FFFFFF" : "FFE36B"
            select $"<color=#{color}>{area.ProductType} {area.GetStorage()!.TotalProductCount}</color>";
        return string.Join(", ", stuck);
    }
}
