using Qel.App;

namespace Qel.Production;

/// <summary>Lets a building spring up anew whenever its stage has risen by a level.</summary>
sealed class UpgradeBounce(Stage stage) : Component
{
    [Inject] readonly ParticleEffectManager effects = null!;

    protected override void Wake() => Listen<StageUpgraded>(upgraded =>
    {
        if (upgraded.Stage != stage) return;
        effects.PlayUpgradeVFX(Owner);
        Owner.LocalScale = Vector3.Zero;
        Play(Owner.ScaleTo(Vector3.One, 0.3f, Ease.OutBack));
    });
}
