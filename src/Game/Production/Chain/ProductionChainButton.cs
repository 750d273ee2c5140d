using Qel.App;
using Qel.Data;

namespace Qel.Production;

/// <summary>Leads to the production chain. It comes when there is more than a field and a mill to keep in mind, and stays.</summary>
sealed class ProductionChainButton() : HudButton(HudRank.ProductionChain, "scroll", "Production")
{
    [Inject] readonly CameraController cameraController = null!;
    [Inject] readonly ProductionChain chain = null!;
    [Inject] readonly StageManager stages = null!;
    ProductionChainView? view;

    public override bool IsUnlocked { get => userData.HasUnlockedProductionChain; protected set => userData.HasUnlockedProductionChain = value; }
    protected override bool MeetsUnlockCondition => userData.Level >= GameDefine.PRODUCTION_CHAIN_BUTTON_ACTIVATION_LEVEL;
    protected override bool UnlocksOnLevelChangeOnly => true;
    protected override HudMode HiddenIn => HudMode.Beanstalk | HudMode.Mine;
    protected override float RevealSeconds => 0.25f;
    protected override string ReportName => "ProductionChain";

    protected override void Open() => views.Show(view ??= new(new(userData.LastWorld, chain.Worlds, chain.StepsOf, chain.Look, Visit)));

    void Visit(ChainStep step) => cameraController.MoveToStage(stages.FindStage(step.Stage)!);
}
