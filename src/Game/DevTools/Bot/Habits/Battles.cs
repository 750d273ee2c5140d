using Qel.Battle;
using Qel.Data;
using Qel.Features;

namespace Qel.DevTools;

/// <summary>Sails to the next island as soon as the army is as strong as the one that it is made for.</summary>
sealed class SailingToBattle : Habit
{
    [Inject] readonly PvEButton button = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly Conquests conquests = null!;
    [Inject] readonly BattleConfig config = null!;
    [Inject] readonly BattleSelectionManager selection = null!;

    public override double Period => 60;

    public override void Act()
    {
        int level = conquests.GetHighestUnlockedPvELevel();
        if (!button.IsUnlocked || conquests.HasCompleteBattle(level) || !config.Islands[level].IsMatchedBy(userData.Warriors)) return;
        Hand.Open<BattleSelectionView>(HudRank.PvE.Id);
        Hand.Press(BattleIsland.PreviewId, until: () => selection.CurrentMode == GameMode.Pve);
    }
}

/// <summary>Lands everybody at once. The result and the chart are closed like all popups, which leads home.</summary>
sealed class Fighting : Habit
{
    [Inject] readonly BattleManager battle = null!;
    [Inject] readonly Expedition expedition = null!;

    public override void Act()
    {
        if (battle.TakesOrders) Hand.LandArmy();
    }

    public override bool Answer(UIView view)
    {
        if (view is PopupBattleResultView) Bot.Note($"battle {expedition.Level} {(battle.Result == BattleResult.Win ? "won" : "lost")}");
        return false;
    }
}

static class BattleMoves
{
    const float LongestLanding = 10;
    static readonly WarriorType[] toughFirst = [WarriorType.Swordsman, WarriorType.Knight, WarriorType.Archer, WarriorType.Catapult];

    extension(Hand hand)
    {
        /// <summary>Empties the boat, kind by kind, by holding on the beach.</summary>
        public void LandArmy()
        {
            var scope = hand.Game.Scope;
            var battle = scope.Get<BattleManager>();
            var spawner = scope.Get<UnitSpawner>();
            var beach = scope.Get<Expedition>().Field.ToWorld(battle.LevelController.CurrentDeployZone.Middle);
            foreach (var kind in toughFirst)
            {
                if (IsDone()) continue;
                if (spawner.Selected.Value != kind) hand.Press(UnitSelectionPanel.IdOf(kind), until: () => spawner.Selected.Value == kind || IsDone());
                hand.Hold(beach, IsDone, LongestLanding);

                bool IsDone() => spawner.GetRemainingSpawnableUnit(kind) == 0 || !battle.TakesOrders;
            }
        }
    }
}
