using Engine.Scenes;
using Qel.App;
using Qel.Composition;
using Qel.Data;
using Qel.DevTools;
using Qel.Features;
using Qel.Orders;
using Qel.Production;
using Qel.Workers;

namespace Tests.Features;

/// <summary>Looks over the bot's shoulder. On demand for ten hours: LONG_TESTS=1 ./test --filter NothingForgottenTests</summary>
public sealed class NothingForgottenTests
{
    const int LooksAnHour = 120, LongestErrand = 10; // in looks

    [Fact]
    public void WhatIsSetAsideHasAnOwnerAndEveryErrandEnds()
    {
        using var game = QelGame.StartInWorld(TestFolder.Create(), seed: 2);
        var bot = new AutoPlayer(game, 20);
        Dictionary<(Worker, object), int> errands = [];
        int hours = Effort.Rounds(usually: 0, onDemand: 10);
        for (int look = 0; look < Math.Max(10, hours * LooksAnHour); look++)
        {
            bot.Play(3600 / LooksAnHour);
            if (!game.Scope.Get<ITravel>().IsLoadingFinished || game.Scope.Find<TradingDockManager>() is not { } dock) continue;
            foreach (var piles in dock.Scene.FindAll<StorageController>())
                Assert.True(piles.BusyProductCount <= Wanted(dock, piles.ResourceType), $"{piles.ResourceType} has no owner at look {look}.");
            errands = Errands(dock.Scene).ToDictionary(errand => errand, errand => errands.GetValueOrDefault(errand) + 1);
            Assert.All(errands, errand => Assert.True(errand.Value <= LongestErrand, $"{errand.Key.Item1.Owner.Name} is stuck at look {look}."));
        }
        Assert.Contains(hours > 0 ? "first warrior" : "first order paid", bot.Milestones.Keys);
    }

    static int Wanted(TradingDockManager dock, ResourceType product)
    {
        var barracks = dock.Scene.Find<GarrisonArea>()!;
        int forOrders = dock.Scene.Scope.Get<OrderManager>().ConfirmedOrders
            .Sum(order => order.Requirements.Where(wanted => wanted.ResourceType == product).Sum(order.MissingOf));
        int forBoats = dock.Boats.ToArray().Where(boat => boat is { Data.IsLoading: true }).SelectMany(boat => boat!.Cabins)
            .Where(cabin => cabin.Data.Wanted.ResourceType == product).Sum(cabin => cabin.ToCarry);
        int forTrainees = barracks.Workers.Cast<TrainingWorker>().Select(orc => orc.Unit!).Distinct()
            .SelectMany(unit => unit.Config.Items).Where(item => item.ResourceType == product).Sum(item => item.Count);
        return forOrders + forBoats + forTrainees + barracks.MilitaryArea.Queue.NeedOf(product);
    }

    /// <summary>Trainees with their units, and carriers with the uppermost piece of their load.</summary>
    static IEnumerable<(Worker, object)> Errands(Scene world) =>
        from orc in world.FindAll<Worker>()
        let errand = orc switch { TrainingWorker trainee => trainee.Unit, Carrier { Hands.Count: > 0 } => (object)orc.Hands.Top, _ => null }
        where errand != null
        select (orc, errand);
}
