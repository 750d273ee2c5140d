using Qel.App;
using Qel.Data;
using Qel.Gacha;
using Qel.Production;
using Qel.Workers;

namespace Qel.Progression;

/// <summary>Shows the player where a quest is to be done.</summary>
sealed class QuestGuide : Component
{
    const float WideView = 30, AfterViews = 0.5f;
    [Inject] readonly CameraController camera = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly ResourceAreaManager areas = null!;
    [Inject] readonly ResourcesBar resourcesBar = null!;
    [Inject] readonly ActionBars bars = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly NotificationPopup notification = null!;
    int shownStage;

    public void ShowTaskInfo(Goal? goal)
    {
        if (goal is not { Row: var row } || camera.IsPlaying) return;
        switch (row.QuestKey)
        {
            case QuestKey.UpToLevelX:
                resourcesBar.PlayHighlight(CurrencyType.Xp);
                break;
            case QuestKey.SpendXCurrency:
                resourcesBar.PlayHighlight(CurrencyType.Gold);
                break;
            case QuestKey.CompleteXOrder or QuestKey.CompleteXOrderOfProductTypeY:
                LookAt(stages.AllStages.FirstOrDefault(stage => stage.TakesOrders), GameDefine.ZOOM_ORTHO_SIZE);
                break;
            case QuestKey.DragXOrcToStageY:
                LookAt(stages.FindAnyStage(row.ProductionStageType), GameDefine.ZOOM_ORTHO_SIZE);
                break;
            case QuestKey.CollectXResource or QuestKey.ProductionXQuantityOfProductTypeY:
                LookAt(areas.FindResourceArea(row.ResourceType, includeLockedArea: true)?.Stage, WideView);
                break;
            case QuestKey.CutDownXTree:
                LookAt(stages.FindAnyStage(StageType.Wheat), WideView);
                break;
            case QuestKey.UnlockStageTypeX:
                Offer(stages.FindAnyStage(row.ProductionStageType)!);
                break;
            case QuestKey.UpgradeStageTypeXToLevelY or QuestKey.UpgradeStageXToLevelYAtMapZ:
                PointOutUpgrade(stages.FindAnyStage(row.ProductionStageType));
                break;
            case QuestKey.UpgradeXStage:
                PointOutUpgrade(Upgradable.MinBy(stage => stage.UpgradePrice));
                break;
            case QuestKey.UnlockMapX:
                views.Get<WorldView>().Show();
                break;
            case QuestKey.UpgradeXStageToLevelY:
                LookAtNext(row.Second);
                break;
            case QuestKey.BuyXOrc or QuestKey.HaveXOrc or QuestKey.MergeXOrcToLevelY or QuestKey.HaveXOrcLevelY or QuestKey.HaveXWorkerLevelYAtMapZ:
                PointOutSpawnButton();
                break;
            default:
                goal.Kind.Guides?.Invoke(this, row);
                break;
        }
    }

    /// <summary>The stages whose next level waits for nothing but gold.</summary>
    IEnumerable<Stage> Upgradable => stages.UnlockedStages.Where(stage => stage.HasNextLevel && stage.ElderCards >= stage.RequireToken);

    /// <summary>Takes the player there. Of a place under clouds nothing is to be seen, so he only hears when they go.</summary>
    public void LookAt(Stage? stage, float size)
    {
        views.HideAllView();
        if (stage is { IsUnderClouds: true, WaitsFor: not "" }) notification.ShowNotification($"{stage.DisplayName}: {stage.WaitsFor}");
        else if (stage != null) camera.MoveToPosition(stage.ZoomPos, orthoSize: size);
    }

    /// <summary>Opens what sells the stage. Some have nothing to say before they can be had.</summary>
    public void Offer(Stage stage)
    {
        views.HideAllView();
        if (!stage.IsUnderClouds) stage.ShowUI();
        if (!views.BlockOverworldInteraction) LookAt(stage, GameDefine.ZOOM_ORTHO_SIZE);
    }

    void PointOutUpgrade(Stage? stage)
    {
        if (stage is { HasUnlocked: true }) stage.PointOutUpgrade();
        else if (stage != null) Offer(stage);
    }

    /// <summary>Looks at a stage that is below the level, another one each time.</summary>
    void LookAtNext(int level)
    {
        var behind = stages.UnlockedStages.Where(stage => stage.HasNextLevel && stage.CurrentLevel < level).ToList();
        if (behind.Count > 0) LookAt(behind[shownStage++ % behind.Count], GameDefine.ZOOM_ORTHO_SIZE);
    }

    /// <summary>Orcs are bought and merged on the bar, which is always there. When it is full, this leads to where room can be made.</summary>
    public void PointOutSpawnButton()
    {
        var bar = bars.ActiveActionBar!;
        PointOut(bar.SpawnButton);
        if (bar.FirstEmptySlot != null) return;
        if (bar.WhereToMakeRoom is { } area) ShowRoom(area);
        bar.SpawnButton.Explain(bar.SpawnButton, bar.HowToMakeRoom());
    }

    void ShowRoom(ResourceArea area)
    {
        if (area is { IsFullWorker: true, Stage: { } stage }) stage.PointOutUpgrade();
        else camera.MoveToPosition(area.Owner.Position, orthoSize: GameDefine.ZOOM_ORTHO_SIZE);
    }

    public void PointOut(HudRank feature)
    {
        if (layers.Hud.Find(feature.Id) is { } button) PointOut(button);
    }

    /// <summary>Lets a button of the HUD beat, as soon as nothing is in front of it.</summary>
    void PointOut(Element button)
    {
        if (views.HideAllView()) After(AfterViews, () => button.Beat(0.2f, times: 2), isInterface: true);
        else button.Beat(0.2f, times: 2);
    }
}
