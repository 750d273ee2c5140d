namespace Qel.Battle;

/// <summary>Before a fight it leads to the chart; during one it asks whether to retreat.</summary>
sealed class BackToMainGameButton() : HudButton(HudRank.BackToMainGame, "map", "Back")
{
    [Inject] readonly BattleManager battle = null!;

    protected override bool IsShown => battle.TakesOrders;

    protected override void Begin() => RefreshOn(battle.Phase);

    protected override void Dress(FeatureButton button)
    {
        button.Title = battle.IsBattleStarted ? "Retreat" : "Back";
        button.ShowIcon(battle.IsBattleStarted ? "white_flag" : "map");
    }

    protected override void Open()
    {
        if (battle.IsBattleStarted) views.Get<PopupRetreatView>().Ask(battle.LoadBattleSelectionScene);
        else battle.LoadBattleSelectionScene();
    }
}
