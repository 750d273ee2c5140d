using Qel.Analytics;
using Qel.Beanstalk;
using Qel.Data;
using Qel.Events;
using Qel.Orders;
using Qel.Progression;
using Qel.Shop;

namespace Tests;

/// <summary>The system's clock was behind for some seconds, as after a start without battery or network, and then right again.</summary>
public sealed class ClockBehindTests
{
    static readonly TimeSpan over = TimeSpan.FromHours(-1);

    /// <summary>What is under way, and how long it still lasts.</summary>
    static readonly Dictionary<string, Func<EventPlayer, TimeSpan>> terms = new()
    {
        ["VIP card"] = player => player.World.Get<VipCardManager>() is { HasVipCard: true, RemainingTime: { } left } ? left : over,
        ["season pass"] = player =>
        {
            var pass = player.World.Get<KelvraPassManager>();
            return pass is { IsReady: true, HasEnded: false, IsActivated: true } ? TimeSpan.FromDays(14) - TimeSpan.FromSeconds(pass.Season.ElapsedSeconds) : over;
        },
        ["event"] = player => player.Data.CaravanPoint == 832 && player.Rotation.Running is { } kind ? kind.RemainingTime : over,
        ["beanstalk"] = player => player.World.Get<BeanstalkEventManager>().RemainingTime,
        ["vault"] = player => player.World.Get<GoldVaultManager>() is { Value: > 100, RemainingTime: { } left } ? left : over,
        ["porter"] = player => TimeSpan.FromSeconds(player.World.Scene.FindAll<Porter>().Single().RemainPorterTime),
    };

    [Theory]
    [InlineData(0.5, false)]
    [InlineData(2, false)]
    [InlineData(16, false)]
    [InlineData(40, false)]
    [InlineData(3650, false)]
    [InlineData(0.5, true)]
    [InlineData(2, true)]
    [InlineData(16, true)]
    [InlineData(40, true)]
    [InlineData(3650, true)]
    public void NothingEndsOrShortens(double days, bool atStart)
    {
        using var player = Begin();
        var before = Left(player);
        var start = player.Game.Wall.Utc;
        Turn(-days);
        Turn(days);
        var passed = player.Game.Wall.Utc - start;
        string report = string.Join(", ", Left(player).Select(term => $"{term.Key}: {before[term.Key].TotalHours:0.00} -> {term.Value.TotalHours:0.00} h"));
        foreach (var (name, left) in Left(player))
            Assert.True((before[name] - passed - left).Duration() < TimeSpan.FromMinutes(1), report);

        void Turn(double by)
        {
            if (atStart) player.Restart(TimeSpan.FromDays(by));
            else player.Game.Jump(TimeSpan.FromDays(by));
            player.Game.Advance(5);
        }
    }

    static Dictionary<string, TimeSpan> Left(EventPlayer player) => terms.ToDictionary(term => term.Key, term => term.Value(player));

    static EventPlayer Begin()
    {
        var player = new EventPlayer(EventServerType.Caravan);
        var world = player.World;
        player.Game.Call(() =>
        {
            world.Get<PassBook>().HasUnlockedKelvraPass = true;
            player.Data.ActivateBeanstalkEvent(player.Game.Wall.Utc);
            return 0;
        });
        player.Settle();
        player.Skip(TimeSpan.FromHours(23));
        player.Settle();
        player.Data.CaravanPoint = 832;
        player.Game.Call(() =>
        {
            foreach (string sku in (string[])[world.Get<VipCardManager>().Sku, PremiumTrack.Sku])
                world.Get<IAPManager>().ProcessPurchase(new(sku, $"order of {sku}", PurchaseState.Paid));
            world.Get<GoldVaultManager>().Trigger();
            world.Get<GoldVaultManager>().Record.Value = 500;
            world.Scene.FindAll<Porter>().Single().PorterWorkerStartWorking();
            return 0;
        });
        player.Game.Advance(2);
        return player;
    }
}
