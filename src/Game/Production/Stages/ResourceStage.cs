using Qel.Data;

namespace Qel.Production;

/// <summary>A stage where orcs harvest by hand. What its nodes give is in the table of machines.</summary>
sealed class ResourceStage(StageType stageType, SceneObject plot, SceneObject works) : ProductionStage(stageType, plot, works)
{
    [Inject] readonly NotificationPopup notification = null!;

    MachineStat NextMachine => MachineOf(MachineNextLevels[0]);

    public override float Output => MachineOf(DefaultMachineLevel).OutputPerMachine[0];
    public override float OutputNextLevel => NextMachine.OutputPerMachine[0];
    public override float Workload => MachineOf(DefaultMachineLevel).Workload;
    public override float WorkloadNextLevel => NextMachine.Workload;

    /// <summary>The first field has nothing to sell before there are customers, and a new player has his hands full.</summary>
    public override void ShowUI()
    {
        if (HasUnlocked ? StageType != StageType.Wheat || UserData.IsUnlockedOrder : CanUnlock) base.ShowUI();
        else notification.ShowNotification(HasUnlocked ? "Orcs cut the wheat here. Somebody is bound to want it." : $"{DisplayName}: {WaitsFor}");
    }
}
