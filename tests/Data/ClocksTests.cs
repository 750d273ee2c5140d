using Engine.Core;
using Qel.Data;

namespace Tests.Data;

/// <summary>The clock is wrong now and then, by up to ten years in either direction, and each time it is set right again.</summary>
public sealed class ClocksTests
{
    static readonly TimeSpan month = TimeSpan.FromDays(30);

    [Fact]
    public void WhatRunsOutDoesSoNeitherSoonerNorNever()
    {
        int first = 1000 * Effort.Seed;
        foreach (int seed in Enumerable.Range(first, Effort.Rounds(40, 2000)))
        {
            using var life = new Life(new(seed));
            for (int i = 0; i < 40; i++)
            {
                life.GoOn();
                Assert.True(life.MostTaken < TimeSpan.FromHours(1), $"Seed {seed}, {life}: {life.MostTaken} were taken.");
            }
            life.SetRight();
            for (int i = 0; i < 200; i++) life.Pass(TimeSpan.FromDays(1));
            Assert.True(life.IsAllOver, $"Seed {seed}, {life}: something does not run out.");
        }
    }

    [Fact]
    public void ABackupWithManySetBacksCostsNoMoreThanOneWithFew()
    {
        using var game = TestGame.StartWhole();
        var clocks = game.Scope.Get<UserData>().Clocks;
        var setBacks = Enumerable.Range(1, 22).Select(days => new SetBack(TimeSpan.FromDays(days), IsOpen: true));
        game.Preferences.Replace(new() { ["CLOCKS"] = RecordText.Of(new ClockRecord { Seen = game.Wall.Utc, SetBacks = [.. setBacks] }) });
        long before = GC.GetAllocatedBytesForCurrentThread();
        clocks.Latest(game.Wall.Utc);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1_000_000);
    }

    sealed class Life : IDisposable
    {
        readonly Random random;
        readonly Game game = TestGame.StartWhole();
        readonly List<(DateTime Date, DateTime Truth)> begun = [];
        readonly HashSet<(DateTime, DateTime)> over = [];
        readonly List<string> story = [];
        DateTime truth = new(2030, 3, 5, 12, 0, 0, DateTimeKind.Utc);
        TimeSpan error;

        public Life(Random random)
        {
            this.random = random;
            Pass(default);
        }

        Clocks Clocks => game.Scope.Get<UserData>().Clocks;

        /// <summary>By how much something is nearer to its end than it should be. A clock that is ahead now looks like an absence.</summary>
        public TimeSpan MostTaken => error > TimeSpan.Zero ? default : begun.Select(start => Passed(start.Date) - (truth - start.Truth)).Append(default).Max();
        public bool IsAllOver => begun.TrueForAll(over.Contains);

        TimeSpan Passed(DateTime start) => Clocks.For(game.Wall.Utc, start) - start;

        public void GoOn()
        {
            switch (random.Next(4))
            {
                case 0:
                    for (int i = random.Next(60); i > 0; i--) Pass(TimeSpan.FromSeconds(30));
                    break;
                case 1: // nobody plays; a wrong clock is found out before it has gone on for as long as it is wrong
                    Pass(Math.Pow(random.NextDouble(), 4) * (error == default ? TimeSpan.FromDays(20) : error.Duration() / 2));
                    break;
                case 2:
                    begun.Add((Clocks.Latest(game.Wall.Utc), truth));
                    story.Add("begins");
                    break;
                case 3 when error == default:
                    error = TimeSpan.FromDays((random.NextDouble() - 0.5) * random.Next(4) switch { 0 => 0.1, 1 => 2, 2 => 40, _ => 7300 });
                    story.Add($"{error.TotalDays:0.00}");
                    break;
                case 3: SetRight(); break;
            }
            Pass(default);
        }

        public void SetRight()
        {
            error = default;
            story.Add("right");
            Pass(default);
        }

        public void Pass(TimeSpan time)
        {
            truth += time;
            game.Wall.Set(truth + error);
            Clocks.Latest(truth); // it looks at the clock
            over.UnionWith(begun.Where(start => Passed(start.Date) >= month));
        }

        public override string ToString() => string.Join(", ", story);
        public void Dispose() => game.Dispose();
    }
}
