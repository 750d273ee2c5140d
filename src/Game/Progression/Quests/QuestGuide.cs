using Qel.App;
using Qel.Data;
using Qel.Production;
using Qel.Ui;
using Qel.Workers;

namespace Qel.Progression;

/// <summary>Shows the player where a quest is to be done.</summary>
sealed class QuestGuide : Component
{
    const float WideView = 30;
    [Inject] readonly CameraController camera = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly HUDView hud = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    [Inject] readonly ResourcesBar resourcesBar = null!;
    int shownStage;

    public void ShowTaskInfo(Goal? goal)
    {
        if (goal is not { Row: var row } || camera.IsPlaying) return;
        switch (row.QuestKey)
        {
            case QuestKey.CompleteXOrder or QuestKey.CompleteXOrderOfProductTypeY: LookAt(Find(StageType.Order), GameDefine.ZOOM_ORTHO_SIZE); break;
            case QuestKey.DragXOrcToStageY: LookAt(Find(row.ProductionStageType), GameDefine.ZOOM_ORTHO_SIZE); break;
            case QuestKey.CollectXResource or QuestKey.ProductionXQuantityOfProductTypeY: LookAt(areas.FindResourceArea(row.ResourceType, includeLockedArea: true)?.Stage, WideView); break;
            case QuestKey.CutDownXTree: LookAt(Find(StageType.Wheat), WideView); break;
            case QuestKey.UnlockStageTypeX: Find(row.ProductionStageType)?.ShowUI(); break;
            case QuestKey.UpgradeStageTypeXToLevelY:
                Find(row.ProductionStageType)?.ShowUI();
                views.Get<StageInfoView>().HighlightUpgradeButton();
                break;
            case QuestKey.UpgradeXStage: LookAtNext(stage => stage.HasNextLevel); break;
            case QuestKey.UpgradeXStageToLevelY: LookAtNext(stage => stage.CurrentLevel < row.Second); break;
            case QuestKey.UpToLevelX: resourcesBar.PlayHighlight(CurrencyType.Xp); break;
            case QuestKey.SpendXCurrency: resourcesBar.PlayHighlight(CurrencyType.Gold); break;
            default: // it is done on the bar of orcs, which is always there
                views.HideAllView();
                hud.HighlightActionBar();
                break;
        }
    }

    Stage? Find(StageType type) => stages.AllStages.FirstOrDefault(stage => stage.StageType == type);

    void LookAt(Stage? stage, float size)
    {
        views.HideAllView();
        if (stage != null) camera.Focus(stage.ZoomPos, size);
    }

    /// <summary>Another one each time.</summary>
    void LookAtNext(Predicate<Stage> fits)
    {
        var fitting = stages.UnlockedStages.Where(stage => stage is not ExpansionStage && fits(stage)).ToList();
        if (fitting.Count > 0) LookAt(fitting[shownStage++ % fitting.Count], GameDefine.ZOOM_ORTHO_SIZE);
    }
}
