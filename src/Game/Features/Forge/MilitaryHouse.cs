using Qel.Data;
using Qel.Production;

namespace Qel.Features;

/// <summary>The forge as a stage. Its levels bring more smiths, quicker work and longer stands.</summary>
sealed class MilitaryHouse(SceneObject plot, SceneObject works) : ProductionStage(StageType.MilitaryHouse, plot, works)
{
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly WeaponCodex codex = null!;

    public MilitaryArea MilitaryArea => (MilitaryArea)ResourceArea;
    public override float Workload => MachineOf(DefaultMachineLevel).Workload;
    public override float WorkloadNextLevel => MachineOf(MachineNextLevels[0]).Workload;

    public override StageFacts Describe(StageFacts facts) => facts with
    {
        Product = ResourceType.Sword,
        Glance = ("BlackSmith", string.Join("  ", WeaponCodex.Weapons.Where(codex.HasUnlocked).Select(StockOf))),
    };

    string StockOf(ResourceType weapon) =>
        $"<sprite name={codex.GetIcon(weapon)}> {MilitaryArea.CountOf(weapon)}/{MilitaryArea.GetStorage(weapon)!.StorageValue}";

    public override void ShowUI()
    {
        if (HasUnlocked) Show(startTab: null);
        else base.ShowUI();
    }

    public override void PointOutUpgrade()
    {
        if (HasUnlocked) Show(MilitaryHouseView.Tab.Armory).HighlightUpgradeButton();
        else base.PointOutUpgrade();
    }

    MilitaryHouseView Show(MilitaryHouseView.Tab? startTab)
    {
        codex.UnlockFirstWeapon();
        var view = views.Get<MilitaryHouseView>();
        view.Desk = new ForgeDesk(this, codex, StageManager);
        Present(view);
        if (startTab is { } tab) view.SetTab(tab);
        return view;
    }
}
