using Qel.Battle;
using Qel.Data;
using Qel.Features;
using Qel.Production;
using Qel.Progression;

namespace Qel.DevTools;

/// <summary>Sails to the next island as soon as the army is as strong as the one that it is made for.</summary>
sealed class SailingToBattle : Habit
{
    [Inject] readonly PvEButton button = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly Conquests conquests = null!;
    [Inject] readonly BattleConfig config = null!;

    public override double Period => 60;

    public override void Act()
    {
        int level = conquests.GetHighestUnlockedPvELevel();
        if (!button.IsUnlocked || conquests.HasCompleteBattle(level) || !config.Islands[level].IsMatchedBy(userData.Warriors)) return;
        Hand.SailTo(level);
    }
}

/// <summary>
/// Wins an island again when it lacks gold, and that pays more than orders do meanwhile. That should hardly ever be so, or the quickest way to
/// riches would be the dullest.
/// </summary>
sealed class FightingAgain : Habit
{
    /// <summary>Minutes from the world to an island and back.</summary>
    const float Journey = 1.5f;
    [Inject] readonly PvEButton button = null!;
    [Inject] readonly UserData player = null!;
    [Inject] readonly Conquests conquests = null!;
    [Inject] readonly BattleConfig config = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly Archipelago archipelago = null!;

    public override double Period => 60;

    bool LacksGold =>
        BuildingStages.NextOf(stages) is { IsForSale: true } place ? place.UnlockPrice > player.Gold
        : archipelago.All.FirstOrDefault(world => world.IsForSale) is { } island ? !archipelago.CanBuy(island)
        : stages.UnlockedStages.Any(stage => stage.HasNextLevel && stage.UpgradePrice > player.Gold);

    public override void Act()
    {
        if (!button.IsUnlocked || !LacksGold) return;
        var best = config.Collection.Where(IsSureOf).DefaultIfEmpty().MaxBy(island => island.GoldReward);
        if (Bot.Logbook.OrderPay(player.CurrentWorld) is not { } pay || best.GoldReward <= Journey * pay) return;
        Hand.SailTo(best.Level);
        Bot.Logbook.Replays++;
    }

    bool IsSureOf(BattleConfigData island) => conquests.HasCompleteBattle(island.Level) && config.Islands[island.Level].IsMatchedBy(player.Warriors);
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
        public void SailTo(int island)
        {
            var chart = hand.Open<BattleSelectionView>(HudRank.PvE.Id);
            var shore = hand.All<BattleIsland>(chart).Find(other => other.Level == island)!;
            if (!shore.IsChosen) hand.Press(shore.Shore, until: () => shore.IsChosen);
            var selection = hand.Game.Scope.Get<BattleSelectionManager>();
            hand.Press(BattleIsland.PreviewId, until: () => selection.CurrentMode == GameMode.Pve);
        }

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
