using Qel.Battle;
using Qel.Data;
using Qel.DevTools;
using Qel.Features;

namespace Tests.Battle;

/// <summary>A player with an army, who goes to battles with the mouse.</summary>
sealed class Campaign : IDisposable
{
    public Campaign(params (int Count, WarriorType Kind, int Level)[] army)
    {
        Hand = new(World.Game);
        World.RaisePlayerTo(GameDefine.PVE_ACTIVATION_LEVEL);
        foreach (var (count, kind, level) in army)
            for (int i = 0; i < count; i++) Player.AddWarrior(Player.Warriors?.Count ?? 0, kind, level);
    }

    public TestWorld World { get; } = new();
    public Hand Hand { get; }
    public UserData Player => Get<UserData>();
    public BattleManager Battle => Get<BattleManager>();
    public UnitSpawner Spawner => Get<UnitSpawner>();
    public bool IsHome => World.Game.Scope.Find<PvEButton>() != null;

    public T Get<T>() where T : class => World.Game.Scope.Get<T>();

    /// <summary>Without the chart, and whether the island is open or not.</summary>
    public void SailTo(int level)
    {
        Get<BattleSelectionManager>().GoToPvE(level);
        WaitForBeach();
    }

    public void WaitForBeach() => Assert.True(Hand.WaitUntil(() => World.Game.Scope.Find<BattleManager>() is { TakesOrders: true }, 20));

    public BattleTally FightToTheEnd()
    {
        while (Battle.Result == null)
        {
            Hand.LandArmy();
            Assert.True(Hand.WaitUntil(() => Battle.Result != null || Battle.Phase.Value == BattlePhase.Ready, 300), "The fight does not end.");
        }
        Assert.True(Hand.WaitUntil(() => Hand.Front is PopupBattleResultView));
        return Battle.Tally;
    }

    /// <summary>One of those who have landed falls.</summary>
    public void LoseSomebody()
    {
        int fallen = Battle.Tally.UnitLost;
        Spawner.SpawnedUnits.First(orc => orc.IsActive).Doom();
        World.Game.PlayUntil(() => Battle.Tally.UnitLost > fallen);
    }

    public void Dispose() => World.Dispose();
}
