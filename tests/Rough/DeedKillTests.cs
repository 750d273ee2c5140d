using Qel.Analytics;
using Qel.Data;
using Qel.DevTools;
using Qel.Shop;
using Xunit.Abstractions;

namespace Tests.Rough;

// A kill loses nothing and gives nothing twice. These are classes of their own so that they run side by side.

public sealed class ChildKillTests(ITestOutputHelper output)
{
    [Theory]
    [MemberData(nameof(Place.Names), MemberType = typeof(Place))]
    public void AtWhateverAChildBuysOrClaims(string name)
    {
        var (place, child, faults) = (Place.Called(name), new Child(Effort.Seed), new Faults());
        var killer = new Killer(place, faults);
        for (int seed = Effort.Seed; seed < Effort.Seed + Effort.Rounds(usually: 1, onDemand: 2); seed++)
        {
            using var visit = Visit.To(place, seed);
            killer.Watch(visit);
            faults.Try(() =>
            {
                for (int i = 0; i < Effort.Rounds(usually: 100, onDemand: 300); i++)
                {
                    child.Act(visit.Game);
                    if (!killer.HasNews) child.Pause();
                    if (killer.HasNews) killer.Strike(visit, When());
                }
            }, When);

            string When() => $"seed {seed}, after {child.Trail}";
        }
        output.WriteLine($"Killed at: {string.Join(' ', killer.Met)}");
        faults.AssertNone();
    }
}

public sealed class BotKillTests(ITestOutputHelper output)
{
    [Theory]
    [MemberData(nameof(Place.Names), MemberType = typeof(Place))]
    public void AtWhateverTheBotBuysOrClaims(string name)
    {
        var (place, faults) = (Place.Called(name), new Faults());
        var killer = new Killer(place, faults);
        using var visit = Visit.To(place, Effort.Seed);
        killer.Watch(visit);
        int waits = 0;
        var bot = new AutoPlayer(visit.Game, Child.FramesPerSecond) { Pays = true, Waited = Look };
        while (bot.Now < Effort.Rounds(usually: 60, onDemand: 600))
            try { bot.Play(10); }
            catch (OperationCanceledException)
            {
                visit.Game.Screen.Pointer.Cancel();
                killer.Strike(visit, $"after {bot.Now:0} s");
            }
        output.WriteLine($"Killed at: {string.Join(' ', killer.Met)}");
        faults.AssertNone();

        void Look()
        {
            if (killer.HasNews) throw new OperationCanceledException();
            if (++waits % 20 == 0) faults.TakeFrom(visit, $"after {visit.Game.RunningClock.Now:0} s");
        }
    }
}

public sealed class ProductKillTests
{
    /// <summary>One product of each kind; on demand the whole catalogue. On an island, those for an event wait for its map.</summary>
    [Theory]
    [InlineData("second island", "qel.", false)]
    [InlineData("second island", "qel.", true)]
    [InlineData("carnival", "qel.event.caravan.", true)]
    [InlineData("mine", "qel.event.miner.", true)]
    public void BeforeAndAfterEachDelivery(string where, string products, bool isDelivered)
    {
        var (place, faults) = (Place.Called(where), new Faults());
        var killer = new Killer(place, faults);
        using var visit = Visit.To(place);
        visit.Settle();
        var skus = visit.Game.Scope.Get<IAPConfig>().Collection.Select(pack => pack.SKU).Where(sku => sku.StartsWith(products));
        foreach (string sku in Effort.IsLong ? skus : skus.DistinctBy(Killer.KindOf))
        {
            visit.Game.Call(() => visit.Game.Scope.Get<IAPManager>().ProcessPurchase(new(sku, "order", PurchaseState.Paid)));
            if (isDelivered) visit.Hand.Wait(0);
            killer.Strike(visit, sku);
            Assert.DoesNotContain(visit.Player.PendingPurchase.Value, waiting => place.Map >= WorldConfig.EVENT_MAP_ID || !waiting.StartsWith("qel.event."));
        }
        faults.AssertNone();
    }
}
