/*
 * Subscribes once in Wake and sends a battle's start and end to the log, both with the army text
 * taken there.
 */
using Qel.Analytics;

namespace Qel.Battle;

/// <summary>Reports the first landing and the end.</summary>
sealed class PveLogger : Component
{
    [Inject] readonly BattleManager battle = null!;
    [Inject] readonly Expedition expedition = null!;
    [Inject] readonly LogManager log = null!;

    protected override void Wake()
    {
        string army = BattleSelectionManager.FormatArmyForLog(expedition.Army);
        // Take(1) ends the stream after the first Fighting, so a later return to that phase logs
        // nothing.
        battle.Phase.Where(phase => phase == BattlePhase.Fighting).Take(1).Subscribe(_ => log.LogPveStart(expedition.Level, army)).UntilDestroyed(this);
        Listen<MsgBattleEnded>(end => log.LogPveEnd(expedition.Level, $"{end.BattleResult}".ToUpperInvariant(), army));
    }
}
