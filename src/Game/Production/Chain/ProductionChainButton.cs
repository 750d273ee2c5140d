using Qel.Analytics;
using Qel.App;
using Qel.Data;

namespace Qel.Production;

/// <summary>Leads to the production chain. It comes when there is more than a field and a mill to keep in mind, and stays.</summary>
sealed class ProductionChainButton : Component
{
    [Inject] readonly HUDView hud = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly CameraController cameraController = null!;
    [Inject] readonly ProductionChain chain = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly LogManager log = null!;
    FeatureButton button = null!;
    ProductionChainView? view;

    protected override void Wake()
    {
        button = new("scroll", "Production", Open) { IsVisible = userData.HasUnlockedProductionChain };
        hud.Right.Children.Add(button);
        userData.OnLevelChanged.Subscribe(_ => Check()).UntilDestroyed(this);
    }

    void Check()
    {
        if (userData.HasUnlockedProductionChain || userData.Level < GameDefine.PRODUCTION_CHAIN_BUTTON_ACTIVATION_LEVEL) return;
        userData.HasUnlockedProductionChain = true;
        button.Appear();
    }

    void Open()
    {
        log.LogButtonInteract(userData.CurrentWorld + 1, userData.HighestUnlockedWorld + 1, userData.Level, userData.Gold, userData.Gem, userData.Elixir, "ProductionChain", log.Session, log.TotalRealPlayingTime);
        views.Show(view ??= new(new(userData.CurrentWorld, chain.Worlds, chain.StepsOf, chain.Look, Visit)));
    }

    void Visit(ChainStep step) => cameraController.MoveToStage(stages.FindStage(step.Stage)!);
}
