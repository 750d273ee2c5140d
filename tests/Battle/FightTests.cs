using Qel.Battle;
using Qel.Data;
using static Qel.Data.WarriorType;

namespace Tests.Battle;

public class FightTests
{
    [Theory]
    [InlineData(Swordsman, Knight, 1.5f)]
    [InlineData(Archer, Knight, 0.7f)]
    [InlineData(Catapult, Swordsman, 0.8f)]
    internal void ABlowTakesWhatTheTablesSay(WarriorType orc, WarriorType defender, float factor)
    {
        var fight = new Skirmish(new BattleWave([new(1, defender, 10, 20)]));
        var victim = fight.All<UnitAuthoring>().Single();
        fight.Land(orc, 5, 0, 18);
        Assert.True(fight.PlayUntil(() => victim.Life.Share < 1));
        Assert.Equal(factor * Skirmish.Stats.StatOf(orc, 5, 1).Damage, victim.Life.MaxLife - victim.Life.Life, 0.01f);
    }

    [Fact]
    public void BlowsFollowEachOtherByWindUpAndPause()
    {
        var fight = new Skirmish(new BattleWave([], Barriers: 6));
        var times = new List<double>();
        fight.World.Flash.OnHit += (_, _, _) => times.Add(fight.World.ElapsedTime);
        fight.Land(Swordsman, 1, 0, 8);
        fight.PlayUntil(() => times.Count == 3);
        Assert.Equal(0.4, times[0], 0.08);
        Assert.Equal(1.4, times[2] - times[1], 0.05);
    }

    [Fact]
    public void LevelsBeyondTheTablesCountAsTheNearest()
    {
        Assert.Equal(Skirmish.Stats.StatOf(Archer, 20, 5), Skirmish.Stats.StatOf(Archer, 99, 99));
        Assert.Equal(Skirmish.Stats.StatOf(Archer, 1, 1), Skirmish.Stats.StatOf(Archer, 0, 0));
    }

    [Fact]
    public void TheFortComesLastAndIsNoTargetOnceItHasFallen()
    {
        var fight = new Skirmish(new BattleWave([new(1, Swordsman, 8, 8)], Fort: 600, FortGuards: 1));
        var fort = fight.Level.CurrentWaveData.Fort!;
        fight.Land(Swordsman, 12, 0, 26);
        Assert.True(fight.PlayUntil(() => !fort.IsLocked));
        Assert.Equal(1, fort.Life.Share);
        Assert.True(fight.PlayUntil(() => fight.World.Status.IsWaveCleared));
        fight.PlayUntil(() => false, 0.1f);
        Assert.False(fight.World.Entities.Any(With.AttackPoint));
        Assert.All(fort.Defenders, guard => Assert.NotNull(guard.GoneAt));
    }

    [Fact]
    public void NobodyPassesAWallAndABarrierTakesOnlyItsOwnGroupWithIt()
    {
        var fight = new Skirmish(new BattleWave([new(3, Knight, 1, 14)], Barriers: 4));
        var others = BarrierAuthoring.Group(fight.World, 24, level: 6);
        foreach (var barrier in others) barrier.Activate();
        for (int i = 0; i < 24; i++) fight.Land(Swordsman, 3, 6, 2);
        Assert.True(fight.PlayUntil(() => fight.All<BarrierAuthoring>().All(barrier => barrier.GoneAt != null)
            || fight.Orcs.Any(orc => orc.Transform.Position.Z > 10)));
        Assert.All(fight.Orcs, orc => Assert.True(orc.Transform.Position.Z < 10));
        Assert.All(others, barrier => Assert.True(barrier.IsActive));
    }

    [Fact]
    public void AShotLandsThoughTheArcherHasFallen()
    {
        var fight = new Skirmish(new BattleWave([new(1, Swordsman, 10, 20)]));
        var archer = fight.Land(Archer, 5, 0, 11);
        fight.PlayUntil(() => fight.World.Entities.Any(With.Projectile));
        archer.Doom();
        Assert.True(fight.PlayUntil(() => fight.All<UnitAuthoring>().Single().Life.Share < 1, 1));
        Assert.True(fight.PlayUntil(() => !fight.World.Entities.Any(With.Projectile), 0.1f));
    }

    /// <summary>Or a single catapult would win an island.</summary>
    [Theory]
    [InlineData(Archer)]
    [InlineData(Catapult)]
    internal void NobodyStandsStillWhileHeIsShotAt(WarriorType shooter)
    {
        var fight = new Skirmish(new BattleWave([new(2, Swordsman, 20, 20)]));
        var orc = fight.Land(shooter, 1, 0, 2);
        Assert.True(fight.PlayUntil(() => fight.All<UnitAuthoring>().Any(defender => defender.Life.Share < 1)));
        Assert.True(fight.PlayUntil(() => orc.Life.Share < 1, 20));
    }

    [Fact]
    public void ADefenderGoesBackToHisPostAndFacesTheBeach()
    {
        var fight = new Skirmish(new BattleWave([new(1, Swordsman, 10, 14)]));
        var defender = fight.All<UnitAuthoring>().Single();
        var archer = fight.Land(Archer, 1, 3, 5);
        Assert.True(fight.PlayUntil(() => archer.GoneAt != null));
        Assert.True(defender.Transform.Position.Z < 11);
        fight.PlayUntil(() => false, 5);
        Assert.Equal(14, defender.Transform.Position.Z, 0.3f);
        Assert.Equal(-1, MathF.Cos(defender.Transform.Heading), 0.1f);
    }

    [Fact]
    public void WhoIsSentSomewhereStopsBesideAFriendWhoIsThere()
    {
        var fight = new Skirmish(new BattleWave([new(2, Swordsman, 1, 14)]));
        var entities = fight.World.Entities;
        var first = fight.All<UnitAuthoring>().First();
        var second = fight.All<UnitAuthoring>().Last();
        entities.Transform[second.Entity].Position = new(5, 0, 20);
        entities.Brain[second.Entity].State = UnitBrainState.Move;
        entities.Body[second.Entity].SetDestination(first.Transform.Position + new System.Numerics.Vector3(0, 0, -0.8f));
        Assert.True(fight.PlayUntil(() => entities.Brain[second.Entity].State == UnitBrainState.Idle, 5));
        Assert.True(entities.Body[second.Entity].RemainingDistance > 1);
    }

    [Fact]
    public void OrcsRideTheSlideAndFightOnAtItsEnd()
    {
        var fight = new Skirmish(new BattleWave([new(1, Swordsman, 1, 24)], Slide: true));
        var orc = fight.Land(Swordsman, 5, 0, 2);
        int bounces = 0;
        fight.World.Slide.OnBounceEvent += () => bounces++;
        Assert.True(fight.PlayUntil(() => orc.Transform.Position.Y > 4));
        Assert.True(fight.PlayUntil(() => fight.World.Status.IsWaveCleared));
        Assert.Equal(1, bounces);
    }

    [Fact]
    public void EveryFightEnds()
    {
        for (int seed = 0; seed < 200; seed++)
        {
            var fight = RandomFight(seed);
            Assert.True(fight.PlayUntil(() => fight.World.Status.IsWaveCleared || fight.Orcs.TrueForAll(orc => !orc.IsActive), 600), $"Fight {seed} goes on.");
        }
    }

    [Fact]
    public void TheSameLandingGivesTheSameFightAtAnyFrameRate()
    {
        Skirmish[] fights = [RandomFight(7), RandomFight(7)];
        for (int frame = 0; frame < 15 * 20; frame++) fights[0].World.Update(1 / 20f);
        for (int frame = 0; frame < 15 * 144; frame++) fights[1].World.Update(1 / 144f);
        Assert.Equal(fights[0].Orcs.Select(orc => (orc.Transform, orc.Life)), fights[1].Orcs.Select(orc => (orc.Transform, orc.Life)));
    }

    static Skirmish RandomFight(int seed)
    {
        var random = new Random(seed);
        var waves = new Tables().Read<BattleConfig>().Islands.Values.SelectMany(island => island.Waves).ToArray();
        var fight = new Skirmish(waves[seed % waves.Length]);
        WarriorType[] kinds = [Swordsman, Swordsman, Archer, Knight, Catapult];
        for (int i = random.Next(1, 25); i > 0; i--)
            fight.Land(kinds[random.Next(kinds.Length)], random.Next(5, 12), seed % 3 == 0 ? 7 : random.Next(-7, 8), random.Next(6));
        return fight;
    }
}
