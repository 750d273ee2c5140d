/*
 * Shows the chart in Main mode when pressed, and counts as unlocked from PVE_ACTIVATION_LEVEL on,
 * so a player exactly at that level has it already.
 */
using Qel.Data;

namespace Qel.Battle;

/// <summary>Opens the chart from a world.</summary>
sealed class PvEButton() : HudButton(HudRank.PvE, "sword", "Battle")
{
    [Inject] readonly BattleSelectionManager selection = null!;

    public override bool IsUnlocked => userData.Level >= GameDefine.PVE_ACTIVATION_LEVEL;
    protected override HudMode HiddenIn => HudMode.Beanstalk | HudMode.Mine;
    protected override float RevealSeconds => 0.25f;

    protected override void Open() => selection.LoadBattleSelectionScene(GameMode.Main);
}
