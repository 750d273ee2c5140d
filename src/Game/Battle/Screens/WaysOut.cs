using Qel.Data;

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

/// <summary>Opens the chart from a world.</summary>
sealed class PvEButton() : HudButton(HudRank.PvE, "sword", "Battle")
{
    [Inject] readonly BattleSelectionManager selection = null!;

    public override bool IsUnlocked => userData.Level >= GameDefine.PVE_ACTIVATION_LEVEL;
    protected override HudMode HiddenIn => HudMode.Beanstalk | HudMode.Mine;
    protected override float RevealSeconds => 0.25f;

    protected override void Open() => selection.LoadBattleSelectionScene(GameMode.Main);
}

/// <summary>The fight waits for the answer.</summary>
sealed class PopupRetreatView : PopupView
{
    public const string YesId = "Retreat";
    Action? retreat;

    public PopupRetreatView() : base("Retreat", width: 860)
    {
        var yes = Buttons.Red("Retreat", OnClickYes).WithId(YesId).Growing();
        KeepFromPointer(yes);
        Hold(
            Icon("white_flag", 180).Centered(),
            Note("Who still stands comes home, with what he has picked up. The fallen stay gone.").Middle(),
            Row(30, Buttons.Green("Fight on", Close).Growing(), yes));
    }

    public void Ask(Action onYes)
    {
        retreat = onYes;
        Show();
    }

    void OnClickYes()
    {
        Close();
        retreat?.Invoke();
    }

    public static IEnumerable<Exhibit> Exhibits() => [new("Battle retreat", "", stand => stand.Layers.Views.Show(new PopupRetreatView()))];
}
