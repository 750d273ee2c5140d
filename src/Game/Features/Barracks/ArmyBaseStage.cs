/*
 * Runs the barracks as a production stage whose level sets how many warriors there is room for. It
 * unlocks by message when the MilitaryHouse stage does, and ShowUI opens the ArmyBaseView or says
 * what a locked stage waits for. GarrisonArea and ParadeGround read their limit from
 * CurrentArmyMaxSize.
 */
using Qel.Data;
using Qel.Production;

namespace Qel.Features;

/// <summary>The barracks as a stage. They come with the forge, for nothing, and their levels make room for more warriors.</summary>
sealed class ArmyBaseStage(SceneObject plot, SceneObject works) : ProductionStage(StageType.ArmyBase, plot, works)
{
    [Inject] readonly ArmyBaseConfig config = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly NotificationPopup notification = null!;

    public GarrisonArea Garrison => (GarrisonArea)ResourceArea;
    public int CurrentArmyMaxSize => SizeAt(CurrentLevel);
    public int NextLevelArmyMaxSize => SizeAt(CurrentLevel + 1);

    /// <summary>
    /// Levels count from 1 and rows are taken by position. Beyond the table the last row holds:
    /// with 5 rows, level 6 reads row 5, so at the top the next size equals the present one.
    /// </summary>
    int SizeAt(int level) => config.ArmyBaseConfigList[Math.Min(level, config.ArmyBaseConfigList.Length) - 1].ArmyCount;

    public override StageFacts Describe(StageFacts facts) =>
        facts with { Glance = ("Army Base", $"<sprite name=Swordsman> {Garrison.ArmyCount}/{CurrentArmyMaxSize}") };

    protected override void Wake()
    {
        Listen<MsgUnlockStage>(opened =>
        {
            if (opened.StageType == StageType.MilitaryHouse) Unlock(unlockImmediately: true);
        });
        Listen<ArmyPlaceRequested>(asked => StageManager.FindAnyStage(asked.Place)?.ShowUI());
    }

    public override void ShowUI()
    {
        if (!HasUnlocked)
        {
            notification.ShowNotification($"{DisplayName}: {WaitsFor}");
            return;
        }
        var view = views.Get<ArmyBaseView>();
        // Set before the view is presented, because its OnShow already reads the desk.
        view.Desk = new ArmyDesk(this);
        Present(view);
    }

    public override void PointOutUpgrade()
    {
        ShowUI();
        // ShowUI opens no view for a locked stage, so the lock is checked again here.
        if (HasUnlocked) views.Get<ArmyBaseView>().HighlightUpgradeButton();
    }
}
