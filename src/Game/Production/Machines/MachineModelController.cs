using Qel.App;

namespace Qel.Production;

/// <summary>Shows a machine once the stage has it, and lets everybody see when it has a new level.</summary>
/// <param name="plot">Where it will stand.</param>
/// <param name="body">The machine itself.</param>
sealed class MachineModelController(Machine machine, SceneObject plot, SceneObject body) : Component
{
    [Inject] readonly ParticleEffectManager effects = null!;

    public void Show(bool isUpgrade)
    {
        plot.IsActive = !machine.CanUse;
        body.IsActive = machine.CanUse;
        if (!isUpgrade) return;
        effects.PlayUpgradeVFX(Owner);
        body.LocalScale = Vector3.Zero;
        Play(body.ScaleTo(Vector3.One, 0.3f, Ease.OutBack));
    }
}
