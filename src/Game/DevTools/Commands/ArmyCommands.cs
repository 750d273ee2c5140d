/*
 * Offers commands that fill the barracks with warriors, unlock the islands and open their chart.
 * Both forms of "army" end in Raise, one with level 1 and the other with a level given by the
 * caller.
 */
using Qel.Battle;
using Qel.Data;
using Qel.Features;
using Qel.Production;

namespace Qel.DevTools;

/// <summary>The way to a battle. What can be done in one is on the <see cref="PveCheatView"/>.</summary>
static class ArmyCommands
{
    const int Squad = 10;

    public static readonly Command[] All =
    [
        new("army", "Ten archers, knights and swordsmen of level 1", (StageManager stages, UserData player) => Raise(stages, player, level: 1)),
        new("army", "Ten archers, knights and swordsmen of a level", Raise),
        new("islands", "Unlock all islands", (Conquests conquests) => conquests.UnlockAllBattle()),
        new("pve", "Open the chart of the islands", (StageManager _, BattleSelectionManager chart) => chart.LoadBattleSelectionScene(GameMode.Main)),
    ];

    static void Raise(StageManager stages, UserData player, int level)
    {
        // A missing stage and one of another type both end up as null here. Both checks come
        // before the loop, so a refusal leaves no warriors behind.
        var barracks = stages.FindStage(StageType.ArmyBase) as ArmyBaseStage ?? throw new CommandException("This map has no barracks.");
        if (!barracks.HasUnlocked) throw new CommandException("The barracks are not open. Try: stages");
        // Three kinds of ten each make 30 warriors a call.
        foreach (var kind in (WarriorType[])[WarriorType.Archer, WarriorType.Knight, WarriorType.Swordsman])
            for (int i = 0; i < Squad; i++) barracks.Garrison.RaiseWarrior(kind, level.Within(1, 99), barracks.Owner.Position);
    }
}
