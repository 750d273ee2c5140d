using Qel.Data;
using Qel.Features;
using Qel.Production;

namespace Qel.DevTools;

/// <summary>The ways through a stage's screen.</summary>
static class StageMoves
{
    extension(Hand hand)
    {
        public void Build(Stage stage)
        {
            hand.Visit(stage);
            hand.Press(StageInfoView.BuildId, until: () => stage.HasUnlocked);
        }

        /// <summary>Presses the upgrade button, also where it says EVOLVE. The screen stays open.</summary>
        public void Upgrade(Stage stage)
        {
            int level = stage.CurrentLevel;
            hand.Visit(stage);
            if (hand.Front is MilitaryHouseView forge) hand.Press(Tabs.IdOf("Armory"), until: () => forge.SelectedTab == MilitaryHouseView.Tab.Armory);
            hand.Press(StageUpgradePanel.UpgradeId, until: () => stage.CurrentLevel > level);
        }

        public void Visit(Stage stage) => hand.Tap(stage, until: () => hand.Front != null);
    }

    extension(AutoPlayer bot)
    {
        /// <summary>Builds a stage if it is for sale and the gold is there.</summary>
        public bool TryBuild(Stage stage)
        {
            if (!stage.IsForSale || stage.IsUnderClouds || bot.Hand.Game.Scope.Get<UserData>().Gold < stage.UnlockPrice) return false;
            bot.Hand.Build(stage);
            return true;
        }

        /// <summary>Upgrades a stage if gold and cards are there.</summary>
        public void TryUpgrade(Stage stage)
        {
            if (!stage.CanUpgrade) return;
            bool evolves = stage.RequireEvolution;
            bot.Hand.Upgrade(stage);
            bot.Note(evolves ? "first evolution" : "first upgrade");
        }
    }
}
