/*
 * Keeps the books of a battle and closes it. Count hears of each death and passes it to the tally,
 * the user data and the number of defenders. At the end, Settle closes the tally, pays and saves,
 * and Announce then tells the others. End does both at once, while a won last wave leaves a pause
 * between them.
 */
namespace Qel.Battle;

/// <summary>What falls is counted and saved at once; the pay comes with the end.</summary>
partial class BattleManager
{
    /// <summary>For developers: everything of the present wave falls.</summary>
    public void WinWave()
    {
        if (!TakesOrders) return;
        // Waves are judged only while there is fighting, so the phase must change even if nobody
        // has landed.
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
        // Comes last: it switches the status that judges the wave on again and lets the player
        // land warriors.
        Begin();
    }

    void Count(BaseAuthoring fallen)
    {
        switch (fallen)
        {
            case UnitAuthoring { Owner: FactionId.Orc } orc:
                Tally.OnUnitLost(orc.Kind);
                if (!orc.IsFree) userData.RemoveWarrior(orc.WarriorData.Id);
                break;
            // A fort defender matches no case, so its fall changes neither the tally nor the
            // number of defenders.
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
    }

    /// <summary>
    /// Must count the same kinds for which Count takes one off, or the number drifts from those
    /// that stand.
    /// </summary>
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
        var towers = LevelController.CurrentWaveData.Things.OfType<ResourceTowerAuthoring>().Where(tower => tower.IsActive);
        // Close has to come before the pay and the progression, since it sets the loot and the
        // rating that they read. Towers still standing pay for their damage: one with a quarter of
        // its life left gives 75% of its reward.
        Tally.Close(isWin, towers.Select(tower => (tower.ResourceType, tower.Life)));
        selection.IsBattleCompleted = true;
        // Read before the progression is updated, so the level is compared with the highest one as
        // it was before this result.
        selection.PlayCompleteLevelAnim = isWin && expedition.Level == userData.GetHighestUnlockedPvELevel();
        PayLoot();
        userData.UpdateBattleProgressionData(expedition.Level, Tally.FinalRating);
        userData.SaveNow();
    }

    /// <summary>
    /// Adds the whole sum each time, so it may run only once in a battle.
    /// </summary>
    void PayLoot()
    {
        userData.Gold += Tally.AccumulatedGold;
        userData.Elixir += Tally.AccumulatedElixir;
    }

    void Announce(BattleResult result)
    {
        Phase.Value = BattlePhase.Ended;
        Publish(new MsgBattleEnded(result));
    }
}
