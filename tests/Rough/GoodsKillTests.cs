using Qel.Data;
using Qel.DevTools;
using Qel.Workers;
using Xunit.Abstractions;

namespace Tests.Rough;

/// <summary>A kill costs no product and no pay, whoever carries what at that moment.</summary>
public sealed class GoodsKillTests(ITestOutputHelper output)
{
    public static TheoryData<string> Names => Effort.IsLong
        ? ["first island", "second island", "third island", "fourth island", "fifth island", "sixth island", "carnival", "beach"]
        : ["second island", "carnival"];

    static Habit[] Work() =>
    [
        new CatchingThieves(), new CollectingPay(), new TrainingWarriors(), new AnsweringOrders(), new Trading(), new ForgingWeapons(), new Dealing(),
        new SharingOneOrc(), new SharingOrcs(), new BuyingOrcs(), new PlacingCards(),
    ];

    /// <summary>It strikes as soon as a carrier, a smith or another kind of orc is first seen with a load; on demand also at any moment.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void WhateverIsUnderWayIsThereAgain(string name)
    {
        var (place, faults, chance, met) = (Place.Called(name), new Faults(), new Random(Effort.Seed), new SortedSet<string>());
        using var visit = Visit.To(place, Effort.Seed);
        string scene = visit.Get<WorldConfig>().GetSceneName(place.Map)!;
        int kills = 0, trades = place.Map < WorldConfig.EVENT_MAP_ID ? 5 : 3; // so many kinds of orcs carry something there
        var bot = new AutoPlayer(visit.Game, Child.FramesPerSecond) { Habits = Work, Waited = Look };
        while (kills < Effort.Rounds(usually: 0, onDemand: 30) || met.Count < trades && bot.Now < 3600) bot.Play(10);
        output.WriteLine($"{kills} kills in {bot.Now:0} s with {string.Join(", ", met)}");
        faults.AssertNone();
        Assert.Equal(trades, met.Count);

        void Look()
        {
            bool isNews = false;
            foreach (var orc in visit.Get<WorkerManager>().Workers)
                if (orc.Hands.Count > 0) isNews |= met.Add(orc.GetType().Name);
            if (!isNews && (!Effort.IsLong || chance.Next(30) > 0)) return;
            string when = $"after {visit.Game.RunningClock.Now:0} s";
            kills++;
            var before = Belongings.Of(visit.Game);
            using var back = new TestWorld(visit.FilesNow(), name: scene, utc: Visit.Today); // so early that no absence is paid
            var after = Belongings.Of(back.Game);
            foreach (string thing in before.Keys.Union(after.Keys))
                if (before.GetValueOrDefault(thing) is var had && after.GetValueOrDefault(thing) is var has && had != has)
                    faults.Add($"A kill makes {has} {thing} of {had}.", when);
        }
    }
}
