using Qel.Features;

namespace Qel.Battle;

/// <summary>
/// What falls is counted and saved at once, and the loot up to then with it: a game that is killed in a fight costs no more than a retreat.
/// Only a replay pays nothing before its end, since it takes until then to know which towers still stand.
/// </summary>
partial class BattleManager
{
    Loot paid;

    /// <summary>Who falls has something on him that the island has not paid before.</summary>
    public event Action<BaseAuthoring, Loot>? OnLoot;

    IEnumerable<(ResourceTowerType, UnitLife)> StandingTowers =>
        LevelController.CurrentWaveData.Things.OfType<ResourceTowerAuthoring>().Where(tower => tower.IsActive).Select(tower => (tower.ResourceType, tower.Life));

    /// <summary>For developers: everything of the present wave falls.</summary>
    public void WinWave()
    {
        if (!TakesOrders) return;
        StartFight();
        foreach (var thing in LevelController.CurrentWaveData.Things)
            if (thing.IsRequired) thing.Doom();
    }

    /// <summary>For developers: the defenders stand again, and the orcs on the field go back into the boat.</summary>
    public void RestartWave()
    {
        if (!TakesOrders) return;
        world.Halt();
        spawner.RecallAll();
        LevelController.ResurrectEnemies();
        CountDefenders();
        Begin();
    }

    void Count(BaseAuthoring fallen)
    {
        var before = Tally.Accumulated;
        switch (fallen)
        {
            case UnitAuthoring { Owner: FactionId.Orc } orc:
                Tally.OnUnitLost(orc.Kind);
                if (!orc.IsFree) userData.RemoveWarrior(orc.WarriorData.Id);
                break;
            case UnitAuthoring { Owner: FactionId.Human, IsFortDefender: false }:
                Tally.OnKillEnemy();
                HumanEntity.Value--;
                break;
            case GateAuthoring:
                HumanEntity.Value--;
                break;
            case ResourceTowerAuthoring tower:
                Tally.OnTowerFallen(tower.ResourceType);
                break;
        }
        if (Tally.IsReplay) return;
        if (Tally.Accumulated != before) OnLoot?.Invoke(fallen, Tally.Accumulated - before);
        Pay(Tally.LootWith(StandingTowers));
    }

    void CountDefenders() =>
        HumanEntity.Value = LevelController.CurrentWaveData.Things.Count(thing => thing is GateAuthoring or UnitAuthoring { IsFortDefender: false });

    void End(BattleResult result)
    {
        Settle(result);
        Announce(result);
    }

    void Settle(BattleResult result)
    {
        world.Halt();
        Result = result;
        bool isWin = result == BattleResult.Win;
        Tally.Close(isWin, StandingTowers);
        selection.IsBattleCompleted = true;
        selection.PlayCompleteLevelAnim = isWin && expedition.Level == conquests.GetHighestUnlockedPvELevel();
        Pay(Tally.LootWith(StandingTowers));
        if (isWin) userData.Gold += Tally.Config.GoldReward;
        conquests.UpdateBattleProgressionData(expedition.Level, Tally.FinalRating);
        userData.SaveNow();
    }

    /// <param name="loot">All that this battle has brought. Only what is new is paid.</param>
    void Pay(Loot loot)
    {
        var more = loot - paid;
        userData.Gold += more.Gold;
        userData.Elixir += more.Elixir;
        conquests.NoteLoot(expedition.Level, more);
        paid = loot;
    }

    void Announce(BattleResult result)
    {
        Phase.Value = BattlePhase.Ended;
        Publish(new MsgBattleEnded(result));
    }
}
