using Qel.Analytics;
using Qel.Beanstalk;
using Qel.Events;
using Qel.Online;
using Qel.Orders;
using Qel.Progression;
using Qel.Shop;
using Tests.Events;

namespace Tests.Data;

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

    public static TheoryData<double, bool, bool> Clocks
    {
        get
        {
            var clocks = new TheoryData<double, bool, bool>();
            foreach (double days in (double[])[0.5, 2, 16, 40, 3650])
                foreach (var (startsWrong, startsRight) in ((bool, bool)[])[(false, false), (true, false), (true, true)]) clocks.Add(days, startsWrong, startsRight);
            return clocks;
        }
    }

    /// <param name="startsWrong">The clock is behind when the game starts, and not set back in the middle of it.</param>
    /// <param name="startsRight">It is right again only at the next start.</param>
    [Theory]
    [MemberData(nameof(Clocks))]
    public void NothingEndsOrShortens(double days, bool startsWrong, bool startsRight)
    {
        using var player = Begin();
        var before = Left(player);
        var start = player.Game.Wall.Utc;
        Turn(-days, startsWrong);
        Turn(days, startsRight);
        var after = Left(player);
        var passed = player.Game.Wall.Utc - start;
        string table = string.Join(", ", after.Select(term => $"{term.Key}: {before[term.Key].TotalHours:0.00} -> {term.Value.TotalHours:0.00} h"));
        Assert.True(player.Game.Scope.Get<NetworkManager>().KnowsTime(player.Game.Wall.Local), "The server was not asked anew.");
        Assert.True(after.All(term => (before[term.Key] - passed - term.Value).Duration() < TimeSpan.FromMinutes(1)), table);

        void Turn(double by, bool atStart)
        {
            if (atStart) player.Restart(TimeSpan.FromDays(by));
            else player.Game.Jump(TimeSpan.FromDays(by));
            player.Game.Scope.Get<NetworkManager>().FinishLogin(); // on a busy machine it can outlast the five seconds of play
            player.Game.Advance(5);
        }
    }

    static Dictionary<string, TimeSpan> Left(EventPlayer player) => terms.ToDictionary(term => term.Key, term => term.Value(player));

    static EventPlayer Begin()
    {
        var player = new EventPlayer(EventServerType.Caravan);
        var world = player.World;
        player.AwaitScheduledRun();
        player.Game.Call(() =>
        {
            world.Get<PassBook>().HasUnlockedKelvraPass = true;
            player.Data.ActivateBeanstalkEvent(player.Game.Wall.Utc);
            return 0;
        });
        player.Settle();
        player.Skip(player.Rotation.Running!.RemainingTime - TimeSpan.FromHours(25));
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
