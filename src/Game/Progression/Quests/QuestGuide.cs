using Qel.App;
using Qel.Data;
using Qel.Production;
using Qel.Workers;

namespace Qel.Progression;

/// <summary>Shows the player where a quest is to be done: <see cref="GoalKind.Guides"/> says which way it is.</summary>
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
    [Inject] readonly UserDataConfig names = null!;
    int shownStage;

    public void ShowTaskInfo(Goal? goal)
    {
        if (goal != null && !camera.IsPlaying) goal.Kind.Guides(this, goal.Row);
    }

    public void LookAtWell() => LookAt(stages.AllStages.FirstOrDefault(stage => stage.TakesOrders), GameDefine.ZOOM_ORTHO_SIZE);
    public void LookAt(StageType stage) => LookAt(stages.FindAnyStage(stage), GameDefine.ZOOM_ORTHO_SIZE);

    /// <summary>Looks at where a product is made. While its pile is full, nobody makes any, so the player hears what makes room.</summary>
    public void LookAtMakerOf(ResourceType product)
    {
        var area = areas.FindResourceArea(product, includeLockedArea: true);
        LookAt(area?.Stage, WideView);
        if (area is not { Stage: { } stage } || area.GetStorage(product) is not { IsAllStoragesFull: true }) return;
        string grow = stage.HasNextLevel ? $", or upgrade the {stage.DisplayName}" : "";
        notification.ShowNotification($"No room for more {names.ProductNames[product].Plural}. Sell or use some{grow}.");
    }

    /// <summary>Looks at the first open field of the map. On islands that is the wheat.</summary>
    public void LookAtField()
    {
        if (areas.ResourceAreas.FirstOrDefault(area => area is ResourceAreaUseHand) is { } field) LookAtMakerOf(field.ProductType);
    }

    /// <summary>Looks at a stage that is below the level, another one each time.</summary>
    public void LookAtNextBelow(int level)
    {
        var behind = stages.UnlockedStages.Where(stage => stage.HasNextLevel && stage.CurrentLevel < level).ToList();
        if (behind.Count > 0) LookAt(behind[shownStage++ % behind.Count], GameDefine.ZOOM_ORTHO_SIZE);
    }

    /// <summary>Takes the player there. Of a place under clouds nothing is to be seen, so he only hears when they go.</summary>
    void LookAt(Stage? stage, float size)
    {
        views.HideAllView();
        if (stage is { IsUnderClouds: true, WaitsFor: not "" }) notification.ShowNotification($"{stage.DisplayName}: {stage.WaitsFor}");
        else if (stage != null) camera.MoveToPosition(stage.ZoomPos, orthoSize: size);
    }

    public void Offer(StageType stage) => Offer(stages.FindAnyStage(stage)!);

    /// <summary>Opens what sells the stage. Some have nothing to say before they can be had.</summary>
    public void Offer(Stage stage)
    {
        views.HideAllView();
        if (!stage.IsUnderClouds) stage.ShowUI();
        if (!views.BlockOverworldInteraction) LookAt(stage, GameDefine.ZOOM_ORTHO_SIZE);
    }

    public void PointOutUpgrade(StageType stage) => PointOutUpgrade(stages.FindAnyStage(stage));

    /// <summary>Shows the cheapest upgrade among the stages whose next level waits for nothing but gold.</summary>
    public void PointOutCheapestUpgrade() =>
        PointOutUpgrade(stages.UnlockedStages.Where(stage => stage.HasNextLevel && stage.ElderCards >= stage.RequireToken).MinBy(stage => stage.UpgradePrice));

    void PointOutUpgrade(Stage? stage)
    {
        if (stage is { HasUnlocked: true }) stage.PointOutUpgrade();
        else if (stage != null) Offer(stage);
    }

    public void ShowWorlds() => views.Get<WorldView>().Show();

    public void PointOut(CurrencyType purse) => resourcesBar.PlayHighlight(purse);

    /// <summary>Orcs are bought and merged on the bar, which is always there. When it is full, this leads to where room can be made.</summary>
    public void PointOutSpawnButton()
    {
        var bar = bars.ActiveActionBar!;
        PointOut(bar.SpawnButton);
        if (bar.FirstEmptySlot != null) return;
        if (bar.WhereToMakeRoom is { } area) ShowRoom(area);
        else if (bar.WhomToMerge is [var one, ..] pair) camera.MoveToBoth(one.Owner.Position, pair[^1].Owner.Position);
        bar.SpawnButton.Explain(bar.SpawnButton, bar.HowToMakeRoom());
    }

    void ShowRoom(ResourceArea area)
    {
        if (area is { IsFullWorker: true, Stage: { } stage }) stage.PointOutUpgrade();
        else camera.MoveToPosition(area.Owner.Position, orthoSize: GameDefine.ZOOM_ORTHO_SIZE);
    }

    public void PointOut(HudPlace feature)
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
